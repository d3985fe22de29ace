namespace Orvane.Gameplays.GridPainting;

public interface IGridPaintingScrollComponent : IDisposable
{
    IGridPaintingScrollController Controller { get; }

    void Setup(Node spawningPoint, IEnumerable<ScrollColor> colors, float bottomInset);
}

/// <summary>Drives the strip and its elements. Insets are pixels below the strip.</summary>
public interface IGridPaintingScrollController
{
    Node Strip { get; }

    OrvaneEventSource<Color> OnColorSelectRequested { get; set; }

    void UpdateColorProgress(Color color, float progress);

    void SelectColor(Color color, bool centerOnColor);

    void CenterOnSelectedColor();

    /// <returns>Whether it was selected.</returns>
    bool UnselectColor(Color color);

    void UpdateSafeArea(float bottomInset);

    void MoveColorAsLast(Color color);

    void Show(float bottomInset);

    void Hide(bool withAnimation);

    float GetScrollHeightWithoutSafeAreaPixels();

    void ShowClue(Color color);
}

[AutoRegisterComponent]
public sealed class GridPaintingScrollComponent : OrvaneComponent, IGridPaintingScrollComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;
    private readonly List<IScrollElementComponent> _elementComponents = [];
    private GridPaintingScrollView? _scrollView;

    [AutoDispose] public IGridPaintingScrollController Controller { get; private set; } = null!;

    public void Setup(Node spawningPoint, IEnumerable<ScrollColor> colors, float bottomInset)
    {
        _scrollView = _gameResources.Spawn<GridPaintingScrollView>("GridPaintingScroll", spawningPoint);
        Controller = new GridPaintingScrollController(_scrollView, CreateElements(colors, _scrollView.ItemContainer), bottomInset);
    }

    protected override void OnDispose()
    {
        _elementComponents.ForEach(element => element.Dispose());
        if (_scrollView != null) EngineObject.Destroy(_scrollView.GetSceneObject());
        base.OnDispose();
    }

    private Dictionary<Color, IScrollElementController> CreateElements(IEnumerable<ScrollColor> colors, Node container)
    {
        foreach (var color in colors)
        {
            _elementComponents.Add(CreateComponent<IScrollElementComponent>());
            _elementComponents[^1].Create(container, color);
        }
        return _elementComponents.ToDictionary(element => element.Controller.Color, element => element.Controller);
    }
}

public sealed class GridPaintingScrollController : OrvaneObject, IGridPaintingScrollController
{
    private readonly IGridPaintingScrollView _view;
    private readonly IReadOnlyDictionary<Color, IScrollElementController> _elements;
    [AutoDispose] private readonly HoverElementsAnimationController _hoverController;
    private readonly float _initialHeight;
    private Color? _currentSelectedColor;
    private bool _isShowing = true;

    public GridPaintingScrollController(IGridPaintingScrollView view, IReadOnlyDictionary<Color, IScrollElementController> elements, float bottomInset)
    {
        (_view, _elements, _initialHeight) = (view, elements, view.Height);
        foreach (var element in elements.Values) element.OnSelectClicked += CreateHandler(() => OnColorSelectRequested.Invoke(element.Color));
        _hoverController = new HoverElementsAnimationController(new ScrollElementsFinder([.. elements.Values]));
        UpdateSafeArea(bottomInset);
    }

    public OrvaneEventSource<Color> OnColorSelectRequested { get; set; } = new();

    public Node Strip => _view.GetSceneObject();

    private float ScaleFactor => _view.Canvas?.ScaleFactor ?? 1;

    public void UpdateColorProgress(Color color, float progress) => Find(color)?.SetProgress(progress);

    public void SelectColor(Color color, bool centerOnColor)
    {
        if (_currentSelectedColor == color) return;
        if (_currentSelectedColor is { } before) UnselectColor(before);
        _currentSelectedColor = color;
        if (Find(color) is not { } element) return;
        element.SetSelected(true);
        if (centerOnColor) CenterOnSelectedColor();
        else _view.ShowWhole(element.Rect);
    }

    public void CenterOnSelectedColor()
    {
        if (_currentSelectedColor is { } color && Find(color) is { } element) Async.Run(() => _view.ScrollToTargetHorizontalAsync(element.Rect, 0.5f));
    }

    public bool UnselectColor(Color color)
    {
        if (_currentSelectedColor != color) return false;
        _elements.GetValueOrDefault(color)?.SetSelected(false);
        _currentSelectedColor = null;
        return true;
    }

    public void UpdateSafeArea(float bottomInset)
    {
        if (_isShowing) _view.Height = TargetHeight(bottomInset);
    }

    public void MoveColorAsLast(Color color)
    {
        Find(color)?.MoveAsLast();
        OVL.Info($"Color moved as last {color}");
    }

    public void Show(float bottomInset)
    {
        // Each move of the camera asks for it.
        if (!_isShowing) _view.Show(TargetHeight(bottomInset));
        _isShowing = true;
    }

    public void Hide(bool withAnimation)
    {
        if (_isShowing || !withAnimation) _view.Hide(withAnimation);
        _isShowing = false;
    }

    public float GetScrollHeightWithoutSafeAreaPixels()
    {
        OVL.Info($"Scroll height in pixels: {_initialHeight * ScaleFactor}");
        return _initialHeight * ScaleFactor;
    }

    public void ShowClue(Color color)
    {
        if (_elements.TryGetValue(color, out var element)) Async.Run(element.ShowClue);
    }

    private float TargetHeight(float bottomInset) => _initialHeight + bottomInset / ScaleFactor;

    private IScrollElementController? Find(Color color)
    {
        if (!_elements.TryGetValue(color, out var element)) OVL.Error($"No scroll element found for color: {color}");
        return element;
    }
}
