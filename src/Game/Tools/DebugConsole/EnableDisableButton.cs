/*
 * Keeps an on/off state, shows it by colour and reports each change. Initialize sets the starting
 * state without calling the handler; a click flips the state, recolours the button and then calls
 * it with the new value.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>A switch of the console: green when on, red when off.</summary>
public sealed class EnableDisableButton : OrvaneSceneObject
{
    [Field] private Image buttonImage = null!;

    private Action<bool>? _onStateChanged;
    private bool _enable;

    public void Initialize(bool enable, Action<bool> onStateChanged)
    {
        _enable = enable;
        // Adds to the handlers already there, so a second Initialize makes both run on each click.
        _onStateChanged += onStateChanged;
        SetButtonColor(enable);
    }

    public void SetButtonColor(bool enable) => buttonImage.Color = ConsoleColors.Of(enable);

    public void OnStateChangedButton()
    {
        _enable = !_enable;
        SetButtonColor(_enable);
        _onStateChanged?.Invoke(_enable);
    }

    protected override void OnDispose()
    {
        _onStateChanged = null;
        base.OnDispose();
    }
}
