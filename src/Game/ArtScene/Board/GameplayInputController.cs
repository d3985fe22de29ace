/*
 * Receives the gestures that the input registrar assigns to the board and raises them again as
 * events in screen positions. Drags and taps pass straight through, while the fingers of a pinch
 * go to a PinchInputController, which decides between start, step and end and whose events are
 * forwarded here. A check in each frame adds the pinch steps of a wheel used beside a finger. The
 * service at the end creates the controller, names the three event interfaces it serves, and
 * attaches the frame logger.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.ArtScene;

/// <summary>Drags of one finger. Each step leads from the point of the last frame to that of this one.</summary>
public interface IGameplayDragEvents
{
    OrvaneEventSource<ScreenPosition, ScreenPosition> OnDragStarted { get; set; }
    OrvaneEventSource<ScreenPosition, ScreenPosition> OnDragging { get; set; }

    /// <summary>No finger is down any more.</summary>
    OrvaneEventSource<ScreenPosition> OnDragEnded { get; set; }
}

public interface IGameplayPinchEvents
{
    /// <summary>
    /// The first frame of a finger pinch raises only this; OnPinching follows from the next frame
    /// on.
    /// </summary>
    OrvaneEventSource<GameplayPinchInfo> OnPinchStarted { get; set; }

    /// <summary>With the previous and the present moment. The wheel beside a finger raises it alone: it is no gesture of its own there.</summary>
    OrvaneEventSource<GameplayPinchInfo, GameplayPinchInfo> OnPinching { get; set; }

    /// <summary>
    /// Carries the last moment with two fingers, not the state of the frame that ended the pinch.
    /// </summary>
    OrvaneEventSource<GameplayPinchInfo> OnPinchEnded { get; set; }
}

public interface IGameplayTapEvents
{
    OrvaneEventSource<ScreenPosition> OnTap { get; set; }
}

/// <summary>Takes, for the board, every gesture that no area registered before it claims.</summary>
public class GameplayInputController : OrvaneObject, IInteractableArea, IGameplayDragEvents, IGameplayPinchEvents, IGameplayTapEvents,
    IDraggableAreaEventHandler, IPinchableAreaEventHandler, ITappableAreaEventHandler
{
    [Inject] private readonly IInputRegistrar _inputRegistrar = null!;
    private readonly PinchInputController _pinchInputController;

    public GameplayInputController()
    {
        // The registrar is used inside the constructor, so injection must have filled the field
        // before this body runs.
        _inputRegistrar.Register(this);
        _pinchInputController = new PinchInputController();
        // The controller's own event sources serve as the handlers, so each pinch event is raised
        // again with the same values.
        _pinchInputController.OnPinchStarted += CreateHandler(OnPinchStarted);
        _pinchInputController.OnPinching += CreateHandler(OnPinching);
        _pinchInputController.OnPinchEnded += CreateHandler(OnPinchEnded);
        _ = Async.EachFrame(HearWheelBesideFinger);
    }

    public OrvaneEventSource<ScreenPosition, ScreenPosition> OnDragStarted { get; set; } = new();
    public OrvaneEventSource<ScreenPosition, ScreenPosition> OnDragging { get; set; } = new();
    public OrvaneEventSource<ScreenPosition> OnDragEnded { get; set; } = new();
    public OrvaneEventSource<GameplayPinchInfo> OnPinchStarted { get; set; } = new();
    public OrvaneEventSource<GameplayPinchInfo, GameplayPinchInfo> OnPinching { get; set; } = new();
    public OrvaneEventSource<GameplayPinchInfo> OnPinchEnded { get; set; } = new();
    public OrvaneEventSource<ScreenPosition> OnTap { get; set; } = new();

    public bool Contains(Vector2 point) => true;

    void IDraggableAreaEventHandler.OnDragStarted(DragInfo drag) => OnDragStarted.Invoke(new ScreenPosition(drag.Start), new ScreenPosition(drag.End));
    void IDraggableAreaEventHandler.OnDragged(DragInfo drag) => OnDragging.Invoke(new ScreenPosition(drag.Start), new ScreenPosition(drag.End));
    /// <summary>
    /// Contains accepts every point, so the board has no bounds for a drag to cross.
    /// </summary>
    void IDraggableAreaEventHandler.OnDragEnteredBounds(DragInfo drag) { }
    void IDraggableAreaEventHandler.OnDragExceededBounds(DragInfo drag) { }
    void IDraggableAreaEventHandler.OnDragEnded(Vector2 position) => OnDragEnded.Invoke(new ScreenPosition(position));
    void IPinchableAreaEventHandler.OnPinched(PinchInfo pinch) => _pinchInputController.Pinch(pinch.Fingers);
    void IPinchableAreaEventHandler.OnPinchEnded() => _pinchInputController.EndPinch();
    void ITappableAreaEventHandler.OnTap(TouchInfo touch) => OnTap.Invoke(new ScreenPosition(touch.Position));

    private void HearWheelBesideFinger()
    {
        // Matches only two fingers that both have a previous position; otherwise nothing is
        // raised. Fingers going from (100, 100) and (200, 100) to (90, 100) and (210, 100) keep
        // the middle (150, 100), while the distance grows from 100 to 120.
        if (Fingers.WheelBesideFinger is [{ PreviousPosition: { } leftBefore } left, { PreviousPosition: { } rightBefore } right])
            OnPinching.Invoke(GameplayPinchInfo.Between(leftBefore, rightBefore), GameplayPinchInfo.Between(left.Position, right.Position));
    }

    protected override void OnDispose()
    {
        // Unregistering comes first, so that the registrar lets go of this area before the pinch
        // controller it feeds is disposed.
        _inputRegistrar.Unregister(this);
        _pinchInputController.Dispose();
        base.OnDispose();
    }
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public class GameplayInputControllerService : OrvaneService<GameplayInputController>
{
    private OnGameplayInputCurrentFrameLogger? _logger;

    public override Type[] Interfaces { get; } = [typeof(IGameplayDragEvents), typeof(IGameplayPinchEvents), typeof(IGameplayTapEvents)];

    protected override void OnStart()
    {
        Service = new GameplayInputController();
        // The logger subscribes to the controller's events in its constructor, so Service must be
        // set before this line.
        _logger = new OnGameplayInputCurrentFrameLogger(Service);
    }

    protected override void OnStop()
    {
        // The null check covers a stop without a start.
        _logger?.Dispose();
        base.OnStop();
    }
}
