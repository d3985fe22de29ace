/*
 * Puts the stylus plug-ins behind one contract: touches and taps leave as text through five
 * actions, and two queries tell what the double tap can do. The dummy logs each call, refuses
 * custom input and raises no action. DesktopPenAdapter polls the engine's pen every frame and
 * writes the text that ApplePencil2Controller parses.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>The stylus plug-in of one platform.</summary>
public interface INativeApplePencil2Adapter : IDisposable
{
    MutableAction<string> OnDoubleTap { get; set; }
    MutableAction<string> OnTouchBegan { get; set; }
    MutableAction<string> OnTouchesMoved { get; set; }
    MutableAction<string> OnTouchesEnded { get; set; }
    MutableAction<string> OnTouchesCancelled { get; set; }
    /// <summary>
    /// Comes before the other calls: until then the iOS adapter has no bridge and the desktop one
    /// does not watch the pen.
    /// </summary>
    void Initialize(bool enableVerboseLogs);
    void TryRegisterToDoubleTapAction(bool wasApplePencilEverConnected);
    bool CouldUseCustomInput();
    DoubleTapSystemAction GetSystemDoubleTapAction();
}

/// <summary>The five actions that every adapter has.</summary>
public abstract class PencilEvents : OrvaneObject
{
    public MutableAction<string> OnDoubleTap { get; set; } = new();
    public MutableAction<string> OnTouchBegan { get; set; } = new();
    public MutableAction<string> OnTouchesMoved { get; set; } = new();
    public MutableAction<string> OnTouchesEnded { get; set; } = new();
    public MutableAction<string> OnTouchesCancelled { get; set; } = new();
}

public sealed class ApplePencil2_Adapter_Dummy : PencilEvents, INativeApplePencil2Adapter
{
    public void Initialize(bool enableVerboseLogs) => Note(nameof(Initialize));

    public void TryRegisterToDoubleTapAction(bool wasApplePencilEverConnected) => Note(nameof(TryRegisterToDoubleTapAction));

    public bool CouldUseCustomInput()
    {
        Note(nameof(CouldUseCustomInput));
        return false;
    }

    public DoubleTapSystemAction GetSystemDoubleTapAction()
    {
        Note(nameof(GetSystemDoubleTapAction));
        return DoubleTapSystemAction.Off;
    }

    protected override void OnDispose()
    {
        Note(nameof(Dispose));
        base.OnDispose();
    }

    private void Note(string operation) => OVL.Debug("ApplePencil2_Adapter_Dummy. " + operation + ". invoked!");
}

/// <summary>For developers: the engine's own pen, told as the plug-in would tell it.</summary>
public sealed class DesktopPenAdapter : PencilEvents, INativeApplePencil2Adapter
{
    private bool isRegistered;

    public void Initialize(bool enableVerboseLogs)
    {
        Input.PenDoubleTapped += TellDoubleTap;
        Async.Run(() => Async.EachFrame(TellTouch));
    }

    /// <summary>
    /// Nothing is registered here; the flag alone decides what CouldUseCustomInput answers.
    /// </summary>
    public void TryRegisterToDoubleTapAction(bool wasApplePencilEverConnected) => isRegistered = wasApplePencilEverConnected;

    public bool CouldUseCustomInput() => isRegistered;

    public DoubleTapSystemAction GetSystemDoubleTapAction() => DoubleTapSystemAction.Off;

    protected override void OnDispose()
    {
        // Undoes the subscription of Initialize, or the input would go on calling a disposed
        // adapter.
        Input.PenDoubleTapped -= TellDoubleTap;
        base.OnDispose();
    }

    /// <summary>
    /// The name only fills the parameter, as ApplePencil2Controller ignores the text of a tap.
    /// </summary>
    private void TellDoubleTap() => OnDoubleTap.Invoke(nameof(DoubleTapSystemAction.Off));

    private void TellTouch()
    {
        // No pen, or one that only hovers, sends nothing. Below, a phase without an arm of its own
        // counts as moved.
        if (Input.Pen is not { IsHovering: false } pen) return;

        var action = pen.Phase switch
        {
            TouchPhase.Began => OnTouchBegan,
            TouchPhase.Ended => OnTouchesEnded,
            TouchPhase.Cancelled => OnTouchesCancelled,
            _ => OnTouchesMoved,
        };
        // The reverse of what the controller does: Y 1600 on a screen 2000 high is sent as 200,
        // and the controller makes 2000 - 2 * 200 = 1600 of it. The invariant culture keeps the
        // decimal point that the controller expects.
        action.Invoke(FormattableString.Invariant($"{pen.Pressure};{pen.Altitude};{pen.Azimuth};{pen.Position.X / 2};{(Screen.Height - pen.Position.Y) / 2};"));
    }
}
