/*
 * Keeps the switches for the double-tap action in step with the stored setting. A switch change
 * goes through Choose, which stores the action; Refresh then reads it back and sets the switches
 * from it, so the setting decides what is shown. OnWake joins the handlers before the first
 * Refresh, and the off switch may be absent.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>The three choices for the double tap as switches, of which one is on.</summary>
public sealed class UIApplePencil2OptionSetter : OrvaneSceneObject
{
    [Field] private UIToggle nearestShapeFinderToggle = null!;
    [Field] private UIToggle zoomInOutToggle = null!;
    [Field] private UIToggle? offToggle;
    [Inject] private readonly IChangeApplePencilSettings _changeApplePencilSettings = null!;

    protected override void OnWake()
    {
        base.OnWake();
        nearestShapeFinderToggle.onStateChanged.Join(CreateHandler<bool>(OnNearestShapeFinderToggle));
        zoomInOutToggle.onStateChanged.Join(CreateHandler<bool>(OnInOutToggle));
        if (offToggle != null) offToggle.onStateChanged.Join(CreateHandler<bool>(OnOffToggle));
        Refresh();
    }

    /// <summary>
    /// Turning the active switch off stores Off, so there is no state without a choice.
    /// </summary>
    private void OnNearestShapeFinderToggle(bool isOn) => Choose(isOn ? DoubleTapCustomAction.FocusToNearestShape : DoubleTapCustomAction.Off);

    private void OnInOutToggle(bool isOn) => Choose(isOn ? DoubleTapCustomAction.ZoomOut : DoubleTapCustomAction.Off);

    /// <summary>
    /// Ignores isOn: turning this switch off stores Off again, and Refresh turns it back on.
    /// </summary>
    private void OnOffToggle(bool isOn) => Choose(DoubleTapCustomAction.Off);

    private void Choose(DoubleTapCustomAction action)
    {
        _changeApplePencilSettings.SetCustomAction(action);
        Refresh();
    }

    private void Refresh()
    {
        var action = _changeApplePencilSettings.GetCustomAction();
        nearestShapeFinderToggle.SetState(action == DoubleTapCustomAction.FocusToNearestShape);
        zoomInOutToggle.SetState(action == DoubleTapCustomAction.ZoomOut);
        if (offToggle != null) offToggle.SetState(action == DoubleTapCustomAction.Off);
    }
}
