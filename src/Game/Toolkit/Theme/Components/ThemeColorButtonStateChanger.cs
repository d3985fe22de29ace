/*
 * Writes colours of the theme into the tints of a button, state by state. OnEnabled registers a
 * callback for each entry and, if there is a default, for each state that has none. The themes
 * manager passes colours to these callbacks, and SetStateColor replaces the one tint. OnDisabled
 * removes them again.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public enum ButtonColorState
{
    Normal = 0,
    Highlighted = 1,
    Pressed = 2,
    Selected = 3,
    Disabled = 4,
}

public sealed class ButtonColorEntry
{
    [Field] public ColorPlacement colorPlacement;
    [Field] public ButtonColorState targetColorState;
    [Field] public Color colorMultiplier = Color.White;
}

/// <summary>The colour of all states that have no entry.</summary>
public sealed class ButtonColorDefault
{
    [Field] public ColorPlacement colorPlacement;
    [Field] public Color colorMultiplier = Color.White;
}

/// <summary>Tints a button in its states by colours of the theme. Its image stays white.</summary>
public sealed class ThemeColorButtonStateChanger : OrvaneSceneObject
{
    [Field] private ButtonColorDefault? defaultEntry;
    [Field] private List<ButtonColorEntry> entries = [];
    [Inject] private readonly IThemesManager _themesManager = null!;
    /// <summary>
    /// Holds the registered delegates themselves: Register makes a new closure each time, so they
    /// could not be built again for removal.
    /// </summary>
    private readonly List<Action<Color>> _callbacks = [];
    private Button _button = null!;

    protected override void OnWake()
    {
        base.OnWake();
        _button = Get<Button>()!;
    }

    protected override void OnEnabled()
    {
        _callbacks.Clear();
        foreach (var entry in entries) Register(entry.targetColorState, entry.colorPlacement, entry.colorMultiplier);
        // Without a default, states that have no entry keep the tints the button already has.
        if (defaultEntry is null) return;

        // With entries for Normal and Disabled, the default goes to Highlighted, Pressed and
        // Selected.
        foreach (var state in Enum.GetValues<ButtonColorState>())
            if (!entries.Exists(entry => entry.targetColorState == state)) Register(state, defaultEntry.colorPlacement, defaultEntry.colorMultiplier);
    }

    protected override void OnDisabled()
    {
        foreach (var callback in _callbacks) _themesManager.RemoveFromColorChange(callback);
        _callbacks.Clear();
    }

    private void Register(ButtonColorState state, ColorPlacement placement, Color multiplier)
    {
        // The multiplier is applied to each colour that comes in, so it still holds after a theme
        // change.
        Action<Color> callback = color => SetStateColor(state, color * multiplier);
        _callbacks.Add(callback);
        _themesManager.RegisterForColorChange(callback, placement);
    }

    /// <summary>
    /// Assigns a copy with one state changed, so the other tints stay as they are.
    /// </summary>
    private void SetStateColor(ButtonColorState state, Color color) => _button.Tints = state switch
    {
        ButtonColorState.Normal => _button.Tints with { Normal = color },
        ButtonColorState.Highlighted => _button.Tints with { Highlighted = color },
        ButtonColorState.Pressed => _button.Tints with { Pressed = color },
        ButtonColorState.Selected => _button.Tints with { Selected = color },
        _ => _button.Tints with { Disabled = color },
    };
}
