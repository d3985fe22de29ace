/*
 * Makes the palette element under a hovering stylus grow and lets the others sink back to normal
 * size. HoverElementsAnimationController takes each hover sample, has the finder look up the
 * element at that position, moves it one step towards its larger size and moves the rest one step
 * back. No animation runs by itself: the current size is read from the node's scale each time, so
 * movement goes on only while samples arrive.
 */
namespace Orvane.Gameplays.GridPainting;

/// <summary>Grows under a hovering stylus; each call is one frame's step.</summary>
public interface IHoverElementView
{
    /// <param name="distance">From the screen, from 0 to 1.</param>
    void HighlightElement(float distance);

    void UnhighlightElement();
}

public sealed class HoverElementAnimationView(Rectangle element) : IHoverElementView
{
    private const float SELECT_TIME_SECONDS = 0.1f;
    private const float RETURN_TO_DEFAULT_TIME_SECONDS = 0.2f;
    private const float DEFAULT_SCALE_VALUE = 1;
    private const float MAX_SCALE_VALUE = 1.25f;

    public void HighlightElement(float distance) =>
        Approach(float.Lerp(MAX_SCALE_VALUE, DEFAULT_SCALE_VALUE, Math.Clamp(distance, 0, 1)), SELECT_TIME_SECONDS);

    public void UnhighlightElement() => Approach(DEFAULT_SCALE_VALUE, RETURN_TO_DEFAULT_TIME_SECONDS);

    private void Approach(float scale, float seconds)
    {
        var current = element.Node.LocalScale.X;
        if (current == scale) return;
        // Covers a share of the remaining way, so the change slows down near its end: with 0.02 s
        // frames and 0.1 s, scale 1 goes to 1.05, then 1.09. The cap of 1 prevents overshoot in a
        // long frame, and the snap within 0.001 lets the equality test above end the work.
        var next = Math.Abs(current - scale) < 1e-3f ? scale : float.Lerp(current, scale, Math.Min(GameTime.Delta / seconds, 1));
        element.Node.LocalScale = new Vector3(next, next, 1);
    }
}

public interface IScrollElementsFinder
{
    IReadOnlyList<IHoverElementView> Elements { get; }

    IHoverElementView? GetElementOnScreenPosition(Vector2 position);
}

public sealed class ScrollElementsFinder(IReadOnlyList<IScrollElementController> elements) : IScrollElementsFinder
{
    public IReadOnlyList<IHoverElementView> Elements => elements;

    public IHoverElementView? GetElementOnScreenPosition(Vector2 position) =>
        HitTest.Topmost(position)?.Node.GetInParents<Button>() is { } hit ? elements.FirstOrDefault(element => element.SelectButtonObject == hit.Node) : null;
}

public sealed class HoverElementsAnimationController : OrvaneObject
{
    [Inject] private readonly IHoverInformation _hoverInformation = null!;
    private readonly IScrollElementsFinder _elementFinder;

    public HoverElementsAnimationController(IScrollElementsFinder elementFinder)
    {
        _elementFinder = elementFinder;
        _hoverInformation.StartTrackingHover();
        _hoverInformation.OnHoverInfoProvided += CreateHandler<Optional<HoverInfo>>(OnHoverHanged);
    }

    protected override void OnDispose()
    {
        _hoverInformation.StopTrackingHover();
        base.OnDispose();
    }

    private void OnHoverHanged(Optional<HoverInfo> sample)
    {
        // An empty sample becomes null, and the step back below must still run for it, or the last
        // hovered element would stay enlarged.
        var hover = sample.GetValueOrDefault();
        var hovered = hover is null ? null : _elementFinder.GetElementOnScreenPosition(hover.Position);
        hovered?.HighlightElement(hover!.DistanceFromScreen);
        UpdateElementsToDefault(except: hovered);
    }

    private void UpdateElementsToDefault(IHoverElementView? except)
    {
        var elements = _elementFinder.Elements;
        for (var i = 0; i < elements.Count; i++)
            if (elements[i] != except)
                elements[i].UnhighlightElement();
    }
}
