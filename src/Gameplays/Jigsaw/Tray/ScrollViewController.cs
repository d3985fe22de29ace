namespace Orvane.Gameplays.Jigsaw;

/// <summary>Slides the tray in and out; it begins hidden.</summary>
public sealed class ScrollViewController : IScrollView, IDisposable
{
    private const float SlideSeconds = 0.3f;

    private readonly Rectangle footer;
    private readonly PositionController row;
    private readonly float scaleFactor, scrollInitialHeight;
    private bool isScrollHiddenPermanently;
    private Tween? slide;

    public ScrollViewController(ScrollDependencies parts, PositionController row)
    {
        (footer, this.row, scaleFactor, scrollInitialHeight) =
            (parts.FooterRectTransform, row, parts.Canvas.ScaleFactor, parts.FooterRectTransform.Height);
        (parts.ScrollCamera.Size, parts.ScrollCamera.Position) = (Screen.Height / 2f, new Vector3(Screen.Size / 2, 0));
        SetFooterOffset(-footer.Height);
    }

    public OrvaneEventSource<float> OnScrollHeightChanged { get; set; } = new();
    public bool IsHiding { get; private set; } = true;
    public bool IsHidden { get; private set; } = true;

    /// <summary>The pixels that it covered when it last came to rest.</summary>
    public float Height { get; private set; }

    /// <summary>The tray grows downwards, to the edge of the screen.</summary>
    public void FitToSafeArea(Rect safeArea)
    {
        slide?.Kill();
        footer.SizeDelta = new Vector2(0, safeArea.YMin / scaleFactor + scrollInitialHeight);
        IsHidden |= IsHiding;
        SetFooterOffset(IsHidden ? -footer.Height : 0);
        ReportHeight();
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
        Slide(-footer.Height).OnEnd(() =>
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

    private void ReportHeight() => OnScrollHeightChanged.Invoke(Height = IsHidden ? 0 : footer.Height * scaleFactor);

    private void SetFooterOffset(float offset)
    {
        footer.AnchoredPosition = footer.AnchoredPosition with { Y = offset };
        row.SetScrollVerticalPosition((offset + footer.Height - scrollInitialHeight) * scaleFactor);
    }
}
