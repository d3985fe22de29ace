using Orvane.BusinessLogic;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IGameEventPopupUseCase : IDisposable
{
    /// <summary>With the names of the event and of its collection.</summary>
    OrvaneEventSource<string, string> OnGameEventOpenCategory { get; set; }

    /// <summary>Ends with what the player wants done. While one popup is open, a second call shows nothing.</summary>
    Task<GameEventButtonAction> ShowGameEventPopupAsync(GameEventData data);
}

/// <summary>Presents a seasonal event in a popup.</summary>
[AutoRegisterComponent]
public sealed class GameEventComponent : OrvaneComponent, IGameEventPopupUseCase
{
    [Inject] private readonly IViewPopupProvider _viewPopupProvider = null!;
    [Inject] private readonly IClock _clock = null!;
    [AutoDispose] private GameEventPopupController? _gameEventPopupController;
    private bool isShowing;

    public OrvaneEventSource<string, string> OnGameEventOpenCategory { get; set; } = new();

    public async Task<GameEventButtonAction> ShowGameEventPopupAsync(GameEventData data)
    {
        if (isShowing) return GameEventButtonAction.ClosePopup;

        isShowing = true;
        try
        {
            if (await Async.WaitFor(_viewPopupProvider.GetPopup<IGameEventView>()) is not { } view) return GameEventButtonAction.ClosePopup;

            var left = new AsyncTrigger<GameEventButtonAction>();
            var controller = _gameEventPopupController = UsingObjectScope(() => new GameEventPopupController(view, data, _clock));
            controller.OnGameEventSpecialAction += controller.CreateHandler<GameEventButtonAction>(left.Invoke);
            controller.OnGameEventBackButtonClick += controller.CreateHandler(() => left.Invoke(GameEventButtonAction.ClosePopup));
            controller.Start();
            return await Async.WaitFor(left);
        }
        finally
        {
            _gameEventPopupController?.Dispose();
            _gameEventPopupController = null;
            isShowing = false;
        }
    }
}

public interface IGameEventPopupController : IDisposable
{
    void SetEventTimerInfo(string text);
}

public sealed class GameEventPopupController : OrvaneObject, IGameEventPopupController
{
    private readonly IGameEventView _view;
    private readonly string _eventStateInfoKey;
    [AutoDispose] private readonly GameEventTimerLogic _timer;

    public GameEventPopupController(IGameEventView view, GameEventData data, IClock clock)
    {
        _view = view;
        _eventStateInfoKey = data.TimerTextDuringEventKey;
        view.OnGameEventButtonClick += CreateHandler(() => Choose(data.ButtonAction));
        view.OnGameEventBackButtonClick += CreateHandler(OnGameEventBackButtonClick);
        view.SetEventView(data);
        _timer = new GameEventTimerLogic(data.EndDate, clock);
        _timer.OnTimeEnded += CreateHandler(() => Choose(GameEventButtonAction.ClosePopup));
    }

    public OrvaneEventSource<GameEventButtonAction> OnGameEventSpecialAction { get; set; } = new();
    public OrvaneEventSource OnGameEventBackButtonClick { get; set; } = new();

    /// <summary>Apart from the construction, so that the owner also hears of an event that is over already.</summary>
    public void Start()
    {
        Async.Run(Refresh);
        _timer.StartTimer();
    }

    public void SetEventTimerInfo(string text) => _view.SetEventTimerInfo(text);

    private void Choose(GameEventButtonAction action)
    {
        _view.Close();
        OnGameEventSpecialAction.Invoke(action);
    }

    private async Task Refresh()
    {
        while (true)
        {
            SetEventTimerInfo(GameEventCountdown.GetTimeInfoToEnd(_eventStateInfoKey, _timer.GetTimerValue()));
            await Async.Delay(1);
        }
    }
}
