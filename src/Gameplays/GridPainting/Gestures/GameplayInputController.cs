using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

public interface IGameplayInputController
{
    /// <summary>No new gesture begins; one that runs goes on.</summary>
    void BlockUserInput();

    void UnblockUserInput();
}

/// <summary>Turns gestures into painting, moving and zooming, one at a time.</summary>
public sealed class GameplayInputController : OrvaneObject, IGameplayInputController
{
    [Inject] private readonly IUserActionsTracker _userActionsTracker = null!;
    [AutoDispose] private readonly IScreenTapUseCase _screenTapUseCase;
    [AutoDispose] private readonly IScreenDragUseCase _screenDragUseCase;
    [AutoDispose] private readonly UserFirstTimeGestureLogger _firstTimeGestureLogger = new();
    private readonly GameplayInputControllerActionsTracker _actionsTracker = new();

    /// <summary>Of the pinch during the present drag, if there was one.</summary>
    private ScreenPosition? pinchCenter;

    public GameplayInputController() => (_screenTapUseCase, _screenDragUseCase) = (CreateUseCase<IScreenTapUseCase>(), CreateUseCase<IScreenDragUseCase>());

    public void BlockUserInput() => _actionsTracker.BlockInput();

    public void UnblockUserInput() => _actionsTracker.UnblockInput();

    public void HandleUserInput()
    {
        GetDependency<IGameplayDragEvents>().OnDragStarted +=
            CreateHandler<ScreenPosition, ScreenPosition>((from, _) => Begin(() => Drag(from)));
        var pinches = GetDependency<IGameplayPinchEvents>();
        pinches.OnPinchStarted += CreateHandler<GameplayPinchInfo>(info =>
        {
            pinchCenter = info.PinchCenter;
            Begin(() => Pinch(info));
        });
        pinches.OnPinching += CreateHandler<GameplayPinchInfo, GameplayPinchInfo>((_, to) =>
        {
            // The wheel beside a finger is no pinch.
            if (pinchCenter is not null) pinchCenter = to.PinchCenter;
        });
        GetDependency<IGameplayTapEvents>().OnTap += CreateHandler<ScreenPosition>(Tap);
        RunGestureTrackers();
    }

    private void RunGestureTrackers()
    {
        _firstTimeGestureLogger.Run();
        Async.Run(async () =>
        {
            using var logger = new UserTimeLimitedGestureLogger();
            await Async.WaitFor(logger.Run());
        });
    }

    private void Tap(ScreenPosition position)
    {
        if (!_actionsTracker.IsLocked && !_actionsTracker.IsEndOfStroke) _screenTapUseCase.ScreenTap(position);
    }

    private async Task Drag(ScreenPosition from)
    {
        using var end = new PinchEnd();
        pinchCenter = null;
        if (await Async.WaitFor(_screenDragUseCase.StartDrag(from))) _actionsTracker.FinishStroke();
        // The first finger trembled, and so it began as a drag.
        if (pinchCenter is { } center) end.GoOnFrom(center);
    }

    private async Task Pinch(GameplayPinchInfo info)
    {
        using var pinch = CreateUseCase<IScreenPinchUseCase>();
        await Async.WaitFor(pinch.StartScreenPinch());
        _userActionsTracker.TrackPinchToZoom(info.PinchCenter.Position);
        // The next notch of a wheel may follow at once.
        if (Fingers.All.Count > 0) _actionsTracker.FinishAction();
    }

    private void Begin(Func<Task> action)
    {
        if (_actionsTracker.IsLocked) return;
        _actionsTracker.StartAction();
        Async.Run(async () =>
        {
            try
            {
                await action();
            }
            finally
            {
                _actionsTracker.CancelAction();
            }
        });
    }
}

/// <summary>Lets one gesture run at a time. After a pinch comes a breath, for two fingers seldom leave together; strokes and taps may follow a stroke at once.</summary>
public sealed class GameplayInputControllerActionsTracker
{
    private const float ACTIONS_COOLDOWN = 0.05f;

    private bool _isActionActive;
    private bool _blockingInput;
    private double _lastInputTime;
    private double lastStrokeTime;

    public bool IsLocked => _blockingInput || _isActionActive || GameTime.UnscaledNow - _lastInputTime < ACTIONS_COOLDOWN;

    /// <summary>A short stroke is told as a tap, too, when the finger leaves.</summary>
    public bool IsEndOfStroke => GameTime.UnscaledNow == lastStrokeTime;

    public void StartAction() => _isActionActive = true;

    /// <summary>The next one has to wait for a breath.</summary>
    public void FinishAction() => (_isActionActive, _lastInputTime) = (false, GameTime.UnscaledNow);

    public void FinishStroke() => lastStrokeTime = GameTime.UnscaledNow;

    public void CancelAction() => _isActionActive = false;

    public void BlockInput() => _blockingInput = true;

    public void UnblockInput() => _blockingInput = false;
}
