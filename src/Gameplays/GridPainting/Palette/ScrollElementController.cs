namespace Orvane.Gameplays.GridPainting;

/// <summary>A thread as the palette shows it. The dark version is a light thread, which gets a dark symbol.</summary>
public readonly record struct DMCSymbolColor(Color Color, string Id, bool IsDarkVersion, int? SymbolIndex);

public sealed record ScrollColor(DMCSymbolColor DMCColor, float Progress, Sprite? SymbolSprite);

/// <summary>One colour of the palette. Each game has its own kind.</summary>
public interface IScrollElementComponent : IDisposable
{
    IScrollElementController Controller { get; }

    void Create(Node parent, ScrollColor scrollColor);
}

/// <summary>Makes an <see cref="IScrollElementComponent"/>; the game's own class names that contract, under which it is found.</summary>
/// <param name="template">Among the scene's ready-made objects.</param>
public abstract class ScrollElementComponent<TView>(string template) : OrvaneComponent where TView : ScrollElementView
{
    [Inject] private readonly IGameResources _gameResources = null!;

    [AutoDispose] public IScrollElementController Controller { get; private set; } = null!;

    public void Create(Node parent, ScrollColor scrollColor)
    {
        var view = _gameResources.Spawn<TView>(template, parent);
        view.Name = scrollColor.DMCColor.Id;
        Controller = Control(view, scrollColor);
    }

    protected abstract IScrollElementController Control(TView view, ScrollColor scrollColor);
}

public interface IScrollElementController : IHoverElementView
{
    Color Color { get; }
    Rectangle Rect { get; }
    Node SelectButtonObject { get; }
    OrvaneEventSource OnSelectClicked { get; set; }

    void SetProgress(float progress);

    void SetSelected(bool isSelected);

    /// <summary>Flips over to draw the eye.</summary>
    Task ShowClue();

    void MoveAsLast();
}

/// <summary>Chooses the colours of an element so that its symbol can be read on any thread, in both themes.</summary>
public abstract class ScrollElementController : OrvaneObject, IScrollElementController
{
    private const float LIGHTNESS_THRESHOLD = 0.68f;

    [Inject] private readonly IThemesManager _themesManager = null!;
    private readonly IScrollElementView _view;
    private readonly HoverElementAnimationView _hover;
    private bool _isSelected;

    protected ScrollElementController(IScrollElementView view, ScrollColor scrollColor)
    {
        (_view, Color) = (view, scrollColor.DMCColor.Color);
        view.Setup();
        _hover = new HoverElementAnimationView(view.LayoutRectangle);
        view.SetSymbolSprite(scrollColor.SymbolSprite);
        ApplyColor(_themesManager.IsDarkMode);
        view.SetProgress(scrollColor.Progress);
        view.SetActiveState(true);
        view.OnSelectClicked += CreateHandler(HandleSelectClicked);
        _themesManager.OnDarkModeStateChanged += CreateHandler<bool>(ApplyColor);
    }

    public Color Color { get; }
    public Rectangle Rect => _view.LayoutRectangle;
    public Node SelectButtonObject => _view.SelectButtonObject;
    public OrvaneEventSource OnSelectClicked { get; set; } = new();

    public void SetProgress(float progress) => _view.SetProgress(progress);

    public void SetSelected(bool isSelected)
    {
        if (isSelected == _isSelected) return;
        _isSelected = isSelected;
        _view.SetSelectedFrameVisible(isSelected);
        if (!isSelected) _view.DisableClueAnimation();
    }

    public Task ShowClue() => _view.PlayClueAnimation();

    public void MoveAsLast() => _view.MoveAsLastSibling();

    public void HighlightElement(float distance) => _hover.HighlightElement(distance);

    public void UnhighlightElement() => _hover.UnhighlightElement();

    protected abstract Color GetComplement(bool isDark);

    private void HandleSelectClicked()
    {
        _view.DisableClueAnimation();
        OnSelectClicked.Invoke();
    }

    private void ApplyColor(bool isDarkMode)
    {
        var (hue, saturation, _) = Color.ToHsv();
        var isDark = Color.RGBToLightness() < LIGHTNESS_THRESHOLD * float.Lerp(1, _view.HueThresholdCurve.Evaluate(hue * 360), saturation);
        _view.ApplyColors(Color, GetComplement(isDark), isDark, isDarkMode);
    }
}
