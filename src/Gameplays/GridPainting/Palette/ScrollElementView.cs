/*
 * Shows one palette colour as a two-sided tile: the normal side with its symbol, and a clue side
 * in the plain colour that turns up for a moment. Setup puts the tile into its starting state,
 * after which sprite, colours and progress are set from outside. The clue is one tween that feeds
 * elapsed seconds to ShowClueAt, which works out the whole pose from that time alone, so time 0 is
 * also the way to reset it.
 */
namespace Orvane.Gameplays.GridPainting;

public interface IScrollElementView
{
    /// <summary>By hue in degrees: yellow and green look lighter than they measure.</summary>
    Curve HueThresholdCurve { get; }

    Rectangle LayoutRectangle { get; }
    Node SelectButtonObject { get; }
    OrvaneEventSource OnSelectClicked { get; set; }

    void Setup();

    void SetSymbolSprite(Sprite? sprite);

    void SetProgress(float progress);

    void SetActiveState(bool isActive);

    void ApplyColors(Color primary, Color complementary, bool isDark, bool isDarkMode);

    void SetSelectedFrameVisible(bool isVisible);

    void MoveAsLastSibling();

    Task PlayClueAnimation();

    void DisableClueAnimation();
}

/// <summary>One colour of the palette. Each game gives it its own look; it flips over to draw the eye.</summary>
public abstract class ScrollElementView : OrvaneSceneObject, IScrollElementView
{
    private const float ClueSeconds = 1.2f;

    [Field] protected Node selectedAnimationObject = null!;
    [Field] private Node clueAnimationObject = null!;
    [Field] private Image baseSpriteClue = null!;
    [Field] private Image clueSign = null!;
    [Field] private Node finishedSymbol = null!;
    [Field] private Node symbols = null!;
    [Field] private Button selectButton = null!;
    private Tween? _animationClue;

    /// <summary>
    /// A factor for the lightness below which a thread counts as dark, applied in full only at full
    /// saturation. At hue 60 the controller's limit of 0.68 falls to about 0.62.
    /// </summary>
    [Field] public Curve HueThresholdCurve { get; set; } =
        new(new(0, 1), new(60, 0.91f), new(120, 0.96f), new(180, 0.95f), new(240, 0.98f), new(300, 0.97f), new(360, 1));

    public Rectangle LayoutRectangle => Rectangle;
    public Node SelectButtonObject => selectButton.Node;
    public OrvaneEventSource OnSelectClicked { get; set; } = new();

    public void Setup()
    {
        ShowClueAt(0);
        finishedSymbol.SetActive(false);
    }

    public virtual void SetSymbolSprite(Sprite? sprite)
    {
        foreach (var image in symbols.GetAllInChildren<Image>()) (image.Sprite, image.Enabled) = (sprite, sprite != null);
    }

    public virtual void SetProgress(float progress)
    {
        // Works one way: anything short of 1 leaves the symbols as they are, and a finished
        // element is not turned back by a lower value.
        if (!MathMethods.Approximately(progress, 1)) return;
        symbols.SetActive(false);
        finishedSymbol.SetActive(true);
    }

    public void SetActiveState(bool isActive) => Node.SetActive(isActive);

    public virtual void ApplyColors(Color primary, Color complementary, bool isDark, bool isDarkMode) =>
        (baseSpriteClue.Color, clueSign.Color) = (primary, ColorTypeCategorisation.CategoriseColor(primary));

    public abstract void SetSelectedFrameVisible(bool isVisible);

    public void MoveAsLastSibling() => Node.MoveToLast();

    public void Click() => OnSelectClicked.Invoke();

    public Task PlayClueAnimation()
    {
        DisableClueAnimation();
        // Start value, end value and duration are chosen so that, with linear easing, the tweened
        // number is the elapsed time in seconds.
        _animationClue = Tween.To(() => 0f, ShowClueAt, ClueSeconds, ClueSeconds).Ease(Easing.Linear).For(this).OnEnd(() => ShowClueAt(0));
        // A plain delay, so the task ends after 1.2 s even if the tween is killed earlier.
        return Async.Delay(ClueSeconds);
    }

    public void DisableClueAnimation()
    {
        // Killing may leave the tile half turned, so the pose is reset afterwards.
        _animationClue?.Kill();
        ShowClueAt(0);
    }

    /// <summary>Without an edge in a deep shade of its own tint, a pale symbol cannot be read.</summary>
    protected static void SetEdge(Image symbol) => symbol.Get<Outline>()!.Color = symbol.Color.Map(part => part * part * 0.42f);

    /// <summary>Half a turn in 0.2 s, two beats in 0.8 s, and the other half.</summary>
    private void ShowClueAt(float time)
    {
        // Goes from 0 to 180 degrees by 0.2 s, rests there until 1 s and reaches 360 at 1.2 s. The
        // sides swap at 90 and 270 degrees, where the height is 0 and the change cannot be seen.
        var angle = 180 * (Math.Clamp(time / 0.2f, 0, 1) + Math.Clamp((time - 1) / 0.2f, 0, 1));
        var isTurned = angle is > 90 and < 270;
        var height = Math.Abs(MathF.Cos(float.DegreesToRadians(angle)));
        // Swings between 1 and 1.1 with a period of 0.4 s: the peaks are at 0.4 and 0.8 s, and it
        // is back at 1 before the second half turn.
        var beat = 1.05f - 0.05f * MathF.Cos(Math.Clamp(time - 0.2f, 0, 0.8f) / 0.4f * MathF.Tau);
        selectedAnimationObject.SetActive(!isTurned);
        clueAnimationObject.SetActive(isTurned);
        selectedAnimationObject.LocalScale = clueAnimationObject.LocalScale = new Vector3(beat, beat * height, 1);
    }
}
