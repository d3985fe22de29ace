namespace Orvane.Gameplays.GridPainting;

/// <summary>One colour of the palette. Each game gives it its own look; it flips over to draw the eye.</summary>
public abstract class ScrollElementView : OrvaneSceneObject
{
    private const float LIGHTNESS_THRESHOLD = 0.68f;
    private const float SELECT_TIME_SECONDS = 0.1f;
    private const float RETURN_TO_DEFAULT_TIME_SECONDS = 0.2f;
    private const float MAX_SCALE_VALUE = 1.25f;

    [Inject] private readonly IThemesManager _themesManager = null!;
    [Field] protected Node selectedAnimationObject = null!;
    [Field] private Node clueAnimationObject = null!;
    [Field] private Image baseSpriteClue = null!;
    [Field] private Image clueSign = null!;
    [Field] private Node finishedSymbol = null!;
    [Field] private Node symbols = null!;

    /// <summary>By hue in degrees: yellow and green look lighter than they measure.</summary>
    [Field] private Curve hueThresholdCurve =
        new(new(0, 1), new(60, 0.91f), new(120, 0.96f), new(180, 0.95f), new(240, 0.98f), new(300, 0.97f), new(360, 1));

    private Color _color;
    private Tween? clue;

    public OrvaneEventSource OnSelectClicked { get; set; } = new();
    public bool IsSelected { get; private set; }

    public void Setup(Color color, Sprite? symbol)
    {
        _color = color;
        foreach (var image in symbols.GetAllInChildren<Image>()) (image.Sprite, image.Enabled) = (symbol, symbol != null);
        OnSymbolSet(symbol);
        ApplyColor(_themesManager.IsDarkMode);
        _themesManager.OnDarkModeStateChanged += CreateHandler<bool>(ApplyColor);
    }

    public void SetProgress(float progress)
    {
        ShowProgress(progress);
        symbols.SetActive(progress < 1);
        finishedSymbol.SetActive(progress >= 1);
    }

    public void SetSelected(bool isSelected)
    {
        if (isSelected == IsSelected) return;
        IsSelected = isSelected;
        SetSelectedFrameVisible(isSelected);
        if (!isSelected) DisableClueAnimation();
    }

    public void HandleSelectClicked()
    {
        DisableClueAnimation();
        OnSelectClicked.Invoke();
    }

    public void PlayClueAnimation()
    {
        const float seconds = 1.2f;
        DisableClueAnimation();
        clue = Tween.To(() => 0f, ShowClueAt, seconds, seconds).Ease(Easing.Linear).For(this).OnEnd(() => ShowClueAt(0));
    }

    /// <param name="distance">Of a hovering stylus, from 0 to 1.</param>
    public void HighlightElement(float distance) => Approach(float.Lerp(MAX_SCALE_VALUE, 1, Math.Clamp(distance, 0, 1)), SELECT_TIME_SECONDS);

    public void UnhighlightElement() => Approach(1, RETURN_TO_DEFAULT_TIME_SECONDS);

    protected virtual void OnSymbolSet(Sprite? symbol) { }

    protected abstract void ShowProgress(float progress);

    protected abstract void SetSelectedFrameVisible(bool isVisible);

    protected abstract void ApplyColors(Color primary, bool isDark, bool isDarkMode);

    /// <summary>Without an edge in a deep shade of its own tint, a pale symbol cannot be read.</summary>
    protected static void SetEdge(Image symbol) => symbol.Get<Outline>()!.Color = symbol.Color.Map(part => part * part * 0.42f);

    private void ApplyColor(bool isDarkMode)
    {
        var (hue, saturation, _) = _color.ToHsv();
        var isDark = _color.RGBToLightness() < LIGHTNESS_THRESHOLD * float.Lerp(1, hueThresholdCurve.Evaluate(hue * 360), saturation);
        (baseSpriteClue.Color, clueSign.Color) = (_color, ColorTypeCategorisation.CategoriseColor(_color));
        ApplyColors(_color, isDark, isDarkMode);
    }

    private void DisableClueAnimation()
    {
        clue?.Kill();
        ShowClueAt(0);
    }

    /// <summary>Half a turn in 0.2 s, two beats in 0.8 s, and the other half.</summary>
    private void ShowClueAt(float time)
    {
        var angle = 180 * (Math.Clamp(time / 0.2f, 0, 1) + Math.Clamp((time - 1) / 0.2f, 0, 1));
        var isTurned = angle is > 90 and < 270;
        var height = Math.Abs(MathF.Cos(float.DegreesToRadians(angle)));
        var beat = 1.05f - 0.05f * MathF.Cos(Math.Clamp(time - 0.2f, 0, 0.8f) / 0.4f * MathF.Tau);
        selectedAnimationObject.SetActive(!isTurned);
        clueAnimationObject.SetActive(isTurned);
        selectedAnimationObject.LocalScale = clueAnimationObject.LocalScale = new Vector3(beat, beat * height, 1);
    }

    private void Approach(float scale, float seconds)
    {
        var current = Node.LocalScale.X;
        if (current == scale) return;
        var next = Math.Abs(current - scale) < 1e-3f ? scale : float.Lerp(current, scale, Math.Min(GameTime.Delta / seconds, 1));
        Node.LocalScale = new Vector3(next, next, 1);
    }
}
