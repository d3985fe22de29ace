/*
 * Passes stylus input from the provider to the controller, which replaces each double tap with the
 * player's chosen action and forwards touches. The provider listens to the engine's pen only on
 * developer devices; elsewhere it raises nothing itself. The controller subscribes in its
 * constructor, so the provider has to exist first.
 */
using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>What the stylus of the system reports. Without its plug-in the engine's own pen stands in, for developers.</summary>
public sealed class OrvaneApplePencil2InputProvider : OrvaneObject
{
    /// <summary>
    /// Once true it stays true, whether set by the constructor or by OnApplePencilDetected.
    /// </summary>
    private bool _wasApplePencilEverConnected;

    public OrvaneApplePencil2InputProvider(bool wasApplePencilEverConnected)
    {
        _wasApplePencilEverConnected = wasApplePencilEverConnected;
        if (!Device.IsDeveloper) return;

        Input.PenDoubleTapped += OnPenDoubleTapped;
        Async.Run(WatchPen);
    }

    public OrvaneEventSource<DoubleTapSystemAction> OnDoubleTap { get; set; } = new();
    public OrvaneEventSource<Pen> OnTouchData { get; set; } = new();

    public DoubleTapSystemAction GetSystemPencilDoubleTapAction() => DoubleTapSystemAction.Off;

    public bool CouldUseCustomInput() => Device.IsDeveloper && _wasApplePencilEverConnected;

    public void OnApplePencilDetected() => _wasApplePencilEverConnected = true;

    protected override void OnDispose()
    {
        // Without this the pen would still call the object after its disposal.
        Input.PenDoubleTapped -= OnPenDoubleTapped;
        base.OnDispose();
    }

    private void OnPenDoubleTapped() => OnDoubleTap.Invoke(DoubleTapSystemAction.Off);

    /// <summary>
    /// Raises touch data on each frame in which a pen is there and not hovering, even if nothing
    /// has changed.
    /// </summary>
    private Task WatchPen() => Async.EachFrame(() =>
    {
        if (Input.Pen is { IsHovering: false } pen) OnTouchData.Invoke(pen);
    });
}

/// <summary>Turns what the stylus reports into the action that the player has chosen.</summary>
public sealed class ApplePencil2Controller : OrvaneObject
{
    private DoubleTapCustomAction _action;

    public ApplePencil2Controller(OrvaneApplePencil2InputProvider inputProvider, DoubleTapCustomAction action)
    {
        _action = action;
        // The reported system action is ignored. _action is read at the tap, so SetCustomAction
        // takes effect from the next tap on.
        inputProvider.OnDoubleTap.Join(CreateHandler<DoubleTapSystemAction>(_ => OnDoubleTap.Invoke(_action)));
        inputProvider.OnTouchData.Join(CreateHandler(OnTouchDataChanged));
    }

    public OrvaneEventSource<DoubleTapCustomAction> OnDoubleTap { get; set; } = new();
    public OrvaneEventSource<Pen> OnTouchDataChanged { get; set; } = new();

    public void SetCustomAction(DoubleTapCustomAction action) => _action = action;
}
