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
    private const float ACTIONS_COOLDOWN = 0.05f;

    [Inject] private readonly IUserActionsTracker _userActionsTracker = null!;
    [AutoDispose] private readonly ScreenTapUseCase _screenTapUseCase = new();
    [AutoDispose] private readonly ScreenDragUseCase _screenDragUseCase = new();
    [AutoDispose] private readonly ScreenPinchUseCase _screenPinchUseCase = new();
    [AutoDispose] private readonly UserFirstTimeGestureLogger _firstTimeGestureLogger = new();
    private bool _isActionActive;
    private bool _blockingInput;
    private double _lastInputTime;

    private bool IsLocked => _blockingInput || _isActionActive || GameTime.UnscaledNow - _lastInputTime < ACTIONS_COOLDOWN;

    public void BlockUserInput() => _blockingInput = true;

    public void UnblockUserInput() => _blockingInput = false;

    public void HandleUserInput()
    {
        GetDependency<IGameplayDragEvents>().OnDragStarted +=
            CreateHandler<ScreenPosition, ScreenPosition>((from, _) => Begin(() => _screenDragUseCase.StartDrag(from)));
        GetDependency<IGameplayPinchEvents>().OnPinchStarted += CreateHandler<GameplayPinchInfo>(info => Begin(() => Pinch(info)));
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
        if (IsLocked) return;
        _lastInputTime = GameTime.UnscaledNow;
        _screenTapUseCase.ScreenTap(position);
    }

    private async Task<bool> Pinch(GameplayPinchInfo info)
    {
        await _screenPinchUseCase.StartScreenPinch();
        _userActionsTracker.TrackPinchToZoom(info.PinchCenter.Position);
        return true;
    }

    /// <param name="action">Tells whether it has done anything; if not, the next one need not wait.</param>
    private void Begin(Func<Task<bool>> action)
    {
        if (IsLocked) return;
        _isActionActive = true;
        Async.Run(async () =>
        {
            try
            {
                if (await action()) _lastInputTime = GameTime.UnscaledNow;
            }
            finally
            {
                _isActionActive = false;
            }
        });
    }
}
