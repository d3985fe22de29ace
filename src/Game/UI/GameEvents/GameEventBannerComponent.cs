using Orvane.BusinessLogic;
using Orvane.Engine;

namespace Orvane.UI;

public interface IGameEventBannerUseCaseComponent : IDisposable
{
    /// <summary>With what the player chose in the popup that the banner opened.</summary>
    OrvaneEventSource<GameEventButtonAction> OnMakeSpecialEventAction { get; set; }

    void ShowGameEventBanner(GameEventData data);
}

/// <summary>Announces a seasonal event below the header.</summary>
[AutoRegisterComponent]
public sealed class GameEventBannerComponent : OrvaneComponent, IGameEventBannerUseCaseComponent
{
    [Inject] private readonly IViewProvider _viewProvider = null!;
    [Inject] private readonly IClock _clock = null!;
    [AutoDispose] private readonly IGameEventPopupUseCase _gameEventPopupUseCase;
    [AutoDispose] private IGameEventBannerController? _gameEventBannerController;

    public GameEventBannerComponent() => _gameEventPopupUseCase = CreateComponent<IGameEventPopupUseCase>();

    public OrvaneEventSource<GameEventButtonAction> OnMakeSpecialEventAction { get; set; } = new();

    public void ShowGameEventBanner(GameEventData data)
    {
        var components = GetDependency<IComponentsProvider>();
        var subBar = components.GetComponentInstance<IHeaderSubBar>();
        var view = _viewProvider.Get<UIGameEventBannerView>()!;
        _gameEventBannerController?.Close();
        _gameEventBannerController = UsingObjectScope(() => new GameEventBannerController(view, data, _clock));
        _gameEventBannerController.OnBannerClick += CreateAsyncHandler(async () =>
        {
            // The popup calls the collection the player's, and the menu gave none if the event has begun since.
            GetDependency<IGameEventsManager>().RefreshActiveEvent();
            OnMakeSpecialEventAction.Invoke(await _gameEventPopupUseCase.ShowGameEventPopupAsync(data));
        });
        subBar.AddHeaderBar(view);
        components.ReleaseComponentInstance<IHeaderSubBar>();
    }
}

public interface IGameEventBannerController : IDisposable
{
    /// <summary>Only while the event runs.</summary>
    OrvaneEventSource OnBannerClick { get; set; }

    void Close();
}

/// <summary>Counts down to the event's start, and then to its end.</summary>
public sealed class GameEventBannerController : OrvaneObject, IGameEventBannerController
{
    private readonly IGameEventBannerView _bannerView;
    private readonly GameEventData _eventData;
    private readonly IClock _clock;
    [AutoDispose] private GameEventTimerLogic? _gameEventTimer;
    private string _eventStateInfoKey = "";
    private bool _isRefreshRunning = true;
    private bool _isEventStarted;

    public GameEventBannerController(IGameEventBannerView view, GameEventData data, IClock clock)
    {
        (_bannerView, _eventData, _clock) = (view, data, clock);
        view.OnBannerClick += CreateHandler(OnClicked);
        if (data.GetButtonColor() is { } color) view.SetBannerColor(color);
        // Before the countdown: an event that is over hides the banner at once, and it must stay hidden.
        view.ShowGameEventBanner();
        CountDown(data.StartDate, data.TimerTextBeforeEventKey, OnEventStarted);
        Async.Run(Refresh);
    }

    public OrvaneEventSource OnBannerClick { get; set; } = new();

    public void Close() => Dispose();

    private void CountDown(DateTime until, string term, Action then)
    {
        _gameEventTimer?.Dispose();
        _eventStateInfoKey = term;
        _gameEventTimer = UsingObjectScope(() => new GameEventTimerLogic(until, _clock));
        _gameEventTimer.OnTimeEnded += CreateHandler(then);
        _gameEventTimer.StartTimer();
    }

    private void OnEventStarted()
    {
        _isEventStarted = true;
        _bannerView.LetOpen();
        CountDown(_eventData.EndDate, _eventData.TimerTextDuringEventKey, OnEventEnded);
    }

    private void OnEventEnded()
    {
        _isRefreshRunning = false;
        _bannerView.HideGameEventBanner();
    }

    private void OnClicked()
    {
        if (_isEventStarted) OnBannerClick.Invoke();
    }

    private async Task Refresh()
    {
        while (_isRefreshRunning)
        {
            _bannerView.SetBannerText(GameEventCountdown.GetTimeInfoToEnd(_eventStateInfoKey, _gameEventTimer!.GetTimerValue()));
            var shown = Reading();
            await Async.WaitUntil(() => Reading() != shown);
        }

        // The banner stands for months, and its text changes once a day: until then it costs a frame nothing.
        (string, string, long) Reading() => (Terms.Language, _eventStateInfoKey, GameEventCountdown.GetSecondsShown(_gameEventTimer!.GetTimerValue()));
    }
}
