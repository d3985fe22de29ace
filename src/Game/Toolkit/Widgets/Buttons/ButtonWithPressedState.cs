using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public interface IButtonStateListener
{
    void OnPress();
    void OnRelease();
}

/// <summary>A button that tells a listener on its node when it goes down and comes up.</summary>
public sealed class ButtonWithPressedState : Button
{
    private IButtonStateListener? listener;

    public override void OnPointerDown(Press press)
    {
        base.OnPointerDown(press);
        listener?.OnPress();
    }

    public override void OnPointerUp(Press press)
    {
        base.OnPointerUp(press);
        listener?.OnRelease();
    }

    protected override void OnWake() => listener = Get<IButtonStateListener>();
}

/// <summary>A button whose pictures and texts all turn grey while it is off.</summary>
public sealed class UIButtonWithMultipleGraphicsController : OrvaneSceneObject
{
    [Field] private Button button = null!;
    [Field] private UIGraphicsGroup? graphicsGroup;
    [Field] private Color[] _disabledColors = [];

    public bool Interactable
    {
        get => button.IsInteractable;
        set
        {
            button.IsInteractable = value;
            if (value) graphicsGroup?.RestoreOriginalColors();
            else graphicsGroup?.SetColorsToGraphics(_disabledColors);
        }
    }

    public void EnableInteractable() => Interactable = true;

    public void DisableInteractable() => Interactable = false;

    public void SwitchButtonInteractable() => Interactable = !Interactable;
}
