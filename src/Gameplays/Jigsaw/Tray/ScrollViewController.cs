namespace Orvane.Gameplays.Jigsaw;

/// <summary>Slides the tray in and out; it begins hidden.</summary>
public sealed class ScrollViewController : IScrollView, IDisposable
{
    private const float SlideSeconds = 0.3f;

    private readonly ScrollCameraAdjuster scrollCameraAdjuster;
    private readonly Rectangle footer;
    private readonly IScrollItemsPositionUpdate scrollItemsPositionUpdate;
    private readonly float scaleFactor, scrollInitialHeight, defaultFooterSize;
    private float heightInCanvasUnits;
    private bool isScrollHiddenPermanently;
    private Tween? slide;

    /// <param name="initialHeight">In units of the canvas, of which each has so many pixels as the scale says.</param>
    public ScrollViewController(ScrollCameraAdjuster camera, Rectangle footer, float initialHeight, float scale, IScrollItemsPositionUpdate row)
    {
        scrollCameraAdjuster = camera;
        this.footer = footer;
        scrollInitialHeight = initialHeight;
        scaleFactor = scale;
        scrollItemsPositionUpdate = row;
        defaultFooterSize = footer.Height * scale;
        FitToSafeArea(new Rect(Vector2.Zero, Screen.Size));
    }

    public OrvaneEventSource<float> OnScrollHeightChanged { get; set; } = new();
    public bool IsHiding { get; private set; } = true;
    public bool IsHidden { get; private set; } = true;

    private float FooterHeightInPixels => heightInCanvasUnits * scaleFactor;

    /// <summary>The tray grows downwards, to the edge of the screen.</summary>
    public void FitToSafeArea(Rect safeArea)
    {
        slide?.Kill();
        scrollCameraAdjuster.Adjust();
        heightInCanvasUnits = safeArea.YMin / scaleFactor + scrollInitialHeight;
        footer.SizeDelta = new Vector2(0, heightInCanvasUnits);
        IsHidden |= IsHiding;
        SetFooterOffset(IsHidden ? -heightInCanvasUnits : 0);
        ReportHeight();
        scrollItemsPositionUpdate.SetScrollVerticalOffset(FooterHeightInPixels - defaultFooterSize);
    }

    public void ShowScroll()
    {
        if (isScrollHiddenPermanently) return;

        IsHiding = IsHidden = false;
        Slide(0).OnEnd(ReportHeight);
    }

    public void HideScroll(bool shouldHidePermanently)
    {
        if (isScrollHiddenPermanently) return;

        (isScrollHiddenPermanently, IsHiding) = (shouldHidePermanently, true);
        Slide(-heightInCanvasUnits).OnEnd(() =>
        {
            (IsHiding, IsHidden) = (false, true);
            ReportHeight();
        });
    }

    public void Dispose() => slide?.Kill();

    private Tween Slide(float offset)
    {
        slide?.Kill();
        return slide = Tween.To(() => footer.AnchoredPosition.Y, SetFooterOffset, offset, SlideSeconds).Ease(Easing.InOutCubic).For(footer);
    }

    private void ReportHeight() => OnScrollHeightChanged.Invoke(IsHidden ? 0 : FooterHeightInPixels);

    private void SetFooterOffset(float offset)
    {
        footer.AnchoredPosition = footer.AnchoredPosition with { Y = offset };
        scrollItemsPositionUpdate.SetScrollVerticalPosition(offset * scaleFactor);
    }
}
