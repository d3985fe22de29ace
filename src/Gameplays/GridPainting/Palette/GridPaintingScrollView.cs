namespace Orvane.Gameplays.GridPainting;

/// <summary>The strip at the bottom of the screen.</summary>
public interface IGridPaintingScrollView
{
    Node ItemContainer { get; }
    Canvas? Canvas { get; }

    /// <summary>Setting it ends an opening or closing.</summary>
    float Height { get; set; }

    Node GetSceneObject();

    void Show(float targetHeight);

    void Hide(bool withAnimation);

    /// <summary>Brings the element into the middle, as far as the ends allow, as soon as all stand in their places.</summary>
    Task ScrollToTargetHorizontalAsync(Rectangle element, float duration);

    /// <summary>Moves on only as far as the edge of the strip cuts the element off.</summary>
    void ShowWhole(Rectangle element);
}

public sealed class GridPaintingScrollView : OrvaneSceneObject, IGridPaintingScrollView
{
    /// <summary>Room beside an element for the ring of the chosen one and a little air.</summary>
    private const float Margin = 24;

    [Field] private Rectangle elementsContainer = null!;
    [Field] private ScrollView scroll = null!;

    /// <summary>Faded out while the strip is closed, or its shadow would lie on the edge of the screen.</summary>
    [Field] private Group bar = null!;

    private Tween? _hidingShowingAnim;
    private Tween? centring;

    public Node ItemContainer => elementsContainer.Node;
    public Canvas? Canvas => HitTest.CanvasOf(Node);

    public float Height
    {
        get => Rectangle.SizeDelta.Y;
        set
        {
            _hidingShowingAnim?.Kill();
            (Rectangle.SizeDelta, bar.Alpha) = (Rectangle.SizeDelta with { Y = value }, value > 0 ? 1 : 0);
        }
    }

    public Node GetSceneObject() => Node;

    public void Show(float targetHeight) => Slide(targetHeight);

    public void Hide(bool withAnimation)
    {
        if (withAnimation) Slide(0);
        else Height = 0;
    }

    public async Task ScrollToTargetHorizontalAsync(Rectangle element, float duration)
    {
        await Async.DelayFrame();
        Layouts.Rebuild(elementsContainer);
        // At the end of the frame the bar becomes as wide as what it holds.
        await Async.DelayFrame();
        MoveTo(scroll.Rectangle.Width / 2 - element.LocalPosition.X, duration);
        await Async.Delay(duration);
    }

    public void ShowWhole(Rectangle element)
    {
        var (middle, reach) = (element.LocalPosition.X, element.Width / 2 + Margin);
        var place = elementsContainer.AnchoredPosition.X;
        var whole = Math.Max(Math.Min(place, scroll.Rectangle.Width - reach - middle), reach - middle);
        // Also where it stands already: it may be on its way to another colour.
        MoveTo(whole, 0.3f);
    }

    private void MoveTo(float place, float duration)
    {
        var leftmost = scroll.Rectangle.Width - elementsContainer.Width;
        var target = Math.Min(Math.Max(place, leftmost), 0);
        OVL.Info($"Scroll pos: {target} {leftmost} {0}");
        scroll.StopMovement();
        centring?.Kill();
        centring = elementsContainer.TweenAnchoredPosition(elementsContainer.AnchoredPosition with { X = target }, duration).Ease(Easing.OutCubic);
    }

    private void Slide(float height)
    {
        _hidingShowingAnim?.Kill();
        bar.Alpha = 1;
        _hidingShowingAnim = Rectangle.TweenSizeDelta(Rectangle.SizeDelta with { Y = height }, 0.2f)
            .Ease(Easing.InOutCubic).OnEnd(() => bar.Alpha = height > 0 ? 1 : 0);
    }
}
