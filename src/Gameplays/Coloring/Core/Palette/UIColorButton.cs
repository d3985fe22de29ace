using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>A paint of the bar. Once all its shapes are done it shows a tick and no longer reacts.</summary>
public sealed class UIColorButton : OrvaneSceneObject, IPointerClick
{
    private const float NearWhite = 0.95f;

    [Field] private Image image = null!;
    [Field] private Text colorIDText = null!;
    [Field] private Image tickNormal = null!;
    [Field] private Image tickEmpty = null!;
    [Field] private Image emptyFill = null!;
    [Field] private Sprite? normalSprite = null;
    [Field] private Sprite? selectedSprite = null;
    [Field] private ThemeColorPaletteButtonChanger imageColorTintChanger = null!;
    private Action<int, bool, bool> onClick = static (_, _, _) => { };
    private bool isInteractable = true;
    private float startYPos;

    public Color Color { get; private set; }
    public int ColorID { get; private set; }
    public bool IsSelected { get; private set; }
    public bool IsCompleted => !isInteractable;

    [LogEvent("Milestones", "ColorPaletteUsed")]
    public OrvaneEventSource OnColorPaletteUsed { get; set; } = new();

    /// <param name="callback">Gets the colour, whether it came from the bar, and whether from the start.</param>
    public void Initialize(Color color, int colorID, int visualNumber, Action<int, bool, bool> callback)
    {
        (Color, ColorID, onClick) = (color, colorID, callback);
        image.Color = color;
        imageColorTintChanger.Enabled = true;
        startYPos = colorIDText.Node.LocalPosition.Y;
        colorIDText.Content = visualNumber.ToString();
        var isDark = Mean(color) < 0.5f;
        colorIDText.Color = isDark ? Grey(0.88f) : Grey(0.2f);
        // On a middle tone, such as the green of leaves, neither grey can be read by itself.
        colorIDText.Get<Outline>()!.Color = Color.Lerp(color, isDark ? Color.Black : Color.White, 0.5f);
        foreach (var hidden in (Image[])[tickNormal, tickEmpty, emptyFill]) hidden.Node.SetActive(false);
        Deactivate();
    }

    public void Activate()
    {
        IsSelected = true;
        image.Sprite = selectedSprite;
    }

    public void Deactivate()
    {
        IsSelected = false;
        image.Sprite = normalSprite;
        colorIDText.Node.LocalPosition = colorIDText.Node.LocalPosition with { Y = startYPos };
    }

    public void SetAsCompleted()
    {
        colorIDText.Node.SetActive(false);
        image.Node.SetActive(false);
        emptyFill.Node.SetActive(true);
        // A finished colour is a third as strong as one that waits.
        emptyFill.Color = GetCompletedColor(Color, 2) with { A = emptyFill.Color.A };
        SetupRightTick(Color);
        isInteractable = false;
    }

    public void OnPointerClick(Press press) => Choose();

    public void Choose()
    {
        if (!isInteractable) return;

        Activate();
        onClick(ColorID, true, false);
        OnColorPaletteUsed.Invoke();
    }

    private void SetupRightTick(Color color)
    {
        var tick = IsWhiteColor(color) ? tickEmpty : tickNormal;
        tick.Node.SetActive(true);
        tick.Color = GetCompletedColor(color, 5);
    }

    private static bool IsWhiteColor(Color color) => Mean(color) > NearWhite;

    private static Color GetCompletedColor(Color color, float scale) =>
        IsWhiteColor(color) ? new Color(color.R - 0.05f * scale, color.G - 0.05f * scale, color.B - 0.05f * scale) : color;

    private static float Mean(Color color) => (color.R + color.G + color.B) / 3;

    private static Color Grey(float value) => new(value, value, value);
}
