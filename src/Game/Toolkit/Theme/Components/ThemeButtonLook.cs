using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>
/// What a button has beyond its body's colour. At rest it stands up with a lip and a shadow; pressed it goes down;
/// switched off it lies flat, and what is written on it is quiet.
/// </summary>
public sealed class ThemeButtonLook : OrvaneSceneObject
{
    /// <summary>For a coloured thing on the button, such as a coin.</summary>
    private const string KeepsColorTag = "KeepsColor";

    private static readonly Vector2 Down = new(0, -5);

    /// <summary>The lip and the light edge.</summary>
    [Field] private Node? gloss;

    /// <summary>Text and icon.</summary>
    [Field] private Rectangle content = null!;

    [Field] private ColorPlacement colorPlacement = ColorPlacement.v2_Text8__GreyscaleLightMode_F__GreyscaleDarkMode_0;
    [Field] private ColorPlacement disabledColorPlacement = ColorPlacement.DownBarIconAndDailyIcons;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private Button _button = null!;
    private (bool IsInteractable, bool IsPressed)? _shown;

    protected override void OnWake()
    {
        base.OnWake();
        _button = Get<Button>()!;
    }

    protected override void OnEnabled()
    {
        _shown = null;
        _themesManager.RegisterForColorChange(OnThemeChanged, colorPlacement);
    }

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(OnThemeChanged);

    protected override void OnLateUpdate()
    {
        if (_shown != (_button.IsInteractable, _button.IsPressed)) Show();
    }

    private void OnThemeChanged(Color color) => Show();

    private void Show()
    {
        _shown = (_button.IsInteractable, _button.IsPressed);
        var isRaised = _button is { IsInteractable: true, IsPressed: false };
        if (gloss != null) gloss.SetActive(isRaised);
        if (Get<Shadow>() is { } shadow) shadow.Enabled = isRaised;
        content.AnchoredPosition = _button.IsPressed ? Down : Vector2.Zero;

        var color = _themesManager.GetColorByColorPlacement(_button.IsInteractable ? colorPlacement : disabledColorPlacement);
        foreach (var graphic in content.Node.GetAllInChildren<Graphic>(includeInactive: true))
            if (graphic.Node.Tag != KeepsColorTag) graphic.Color = color;
    }
}
