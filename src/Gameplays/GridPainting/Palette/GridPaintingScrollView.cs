namespace Orvane.Gameplays.GridPainting;

/// <summary>The strip at the bottom of the screen. It begins out of sight.</summary>
public sealed class GridPaintingScrollView : OrvaneSceneObject
{
    [Inject] private readonly IHoverInformation _hoverInformation = null!;
    [Field] private Rectangle elementsContainer = null!;
    [Field] private ScrollView scroll = null!;

    /// <summary>Faded out while the strip is closed, or its shadow would lie on the edge of the screen.</summary>
    [Field] private Group bar = null!;

    private float _initialHeight;
    private float bottomInset;
    private bool _isShowing;
    private Tween? _hidingShowingAnim;
    private Tween? centring;

    public Node ItemContainer => elementsContainer.Node;

    /// <summary>Without what lies below it.</summary>
    public float HeightInPixels => _initialHeight * ScaleFactor;

    private float ScaleFactor => HitTest.CanvasOf(Node)?.ScaleFactor ?? 1;
    private Vector2 TargetSize => new(Rectangle.SizeDelta.X, _isShowing ? _initialHeight + bottomInset / ScaleFactor : 0);

    public void UpdateSafeArea(float bottomInsetInPixels)
    {
        bottomInset = bottomInsetInPixels;
        if (!_isShowing) return;
        _hidingShowingAnim?.Kill();
        Rectangle.SizeDelta = TargetSize;
    }

    public void SetShown(bool isShown)
    {
        if (isShown == _isShowing) return;
        _isShowing = isShown;
        _hidingShowingAnim?.Kill();
        bar.Alpha = 1;
        _hidingShowingAnim = Rectangle.TweenSizeDelta(TargetSize, 0.2f).Ease(Easing.InOutCubic).OnEnd(() => bar.Alpha = isShown ? 1 : 0);
    }

    /// <summary>Brings the element into the middle, as far as the ends allow; in the next frame, when all stand in their places.</summary>
    public void ScrollToTargetHorizontal(Rectangle element) => Async.RunAfterFrame(() =>
    {
        Layouts.Rebuild(elementsContainer);
        var width = scroll.Rectangle.Width;
        var target = Math.Min(Math.Max(width / 2 - element.LocalPosition.X, width - elementsContainer.Width), 0);
        scroll.StopMovement();
        centring?.Kill();
        centring = elementsContainer.TweenAnchoredPosition(elementsContainer.AnchoredPosition with { X = target }, 0.5f).Ease(Easing.OutCubic);
    });

    protected override void OnWake()
    {
        base.OnWake();
        _initialHeight = Rectangle.SizeDelta.Y;
        Rectangle.SizeDelta = TargetSize;
    }

    protected override void OnStart()
    {
        if (_hoverInformation is null) return;
        _hoverInformation.StartTrackingHover();
        _hoverInformation.OnHoverInfoProvided += CreateHandler<Optional<HoverInfo>>(OnHoverHanged);
    }

    protected override void OnDispose()
    {
        _hoverInformation?.StopTrackingHover();
        base.OnDispose();
    }

    private void OnHoverHanged(Optional<HoverInfo> sample)
    {
        var hover = sample.GetValueOrDefault();
        var hovered = hover is null ? null : HitTest.Topmost(hover.Position)?.Node.GetInParents<ScrollElementView>();
        for (var i = 0; i < ItemContainer.Children.Count; i++)
        {
            var element = ItemContainer.Children[i].Get<ScrollElementView>()!;
            if (element == hovered) element.HighlightElement(hover!.DistanceFromScreen);
            else element.UnhighlightElement();
        }
    }
}
