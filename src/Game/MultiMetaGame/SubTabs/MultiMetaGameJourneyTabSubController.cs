using Orvane.BusinessLogic;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameJourneyTabSubComponent : IMultiMetaGameSubTabComponent
{
    IMultiMetaGameJourneyTabSubController Controller { get; }
}

public interface IMultiMetaGameJourneyTabSubController : IMultiMetaGameSubTabController
{
    /// <summary>The page has shown an event that has ended.</summary>
    OrvaneEventSource<MultiMetaGameEventStatus> OnClickFinishedEvent { get; set; }

    OrvaneEventSource<bool> OnBadgedScrollActive { get; set; }
}

[AutoRegisterComponent]
public sealed class MultiMetaGameJourneyTabSubComponent()
    : MultiMetaGameSubTabComponent<IMultiMetaGameJourneyTabSubView, IMultiMetaGameJourneyTabSubController>(
        view => new MultiMetaGameJourneyTabSubController(view)), IMultiMetaGameJourneyTabSubComponent;

/// <summary>The page with the bar of the running event; between two events it counts down to the next.</summary>
public sealed class MultiMetaGameJourneyTabSubController(IMultiMetaGameJourneyTabSubView view)
    : MultiMetaGameSubTabController<IMultiMetaGameJourneyTabSubView>(view), IMultiMetaGameJourneyTabSubController
{
    [Inject] private readonly IAnimationSinkRegister _animationSinkRegister = null!;
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    [AutoDispose] private IMultiMetaGameEventInfoProvider _eventInfoProvider = null!;
    private MarowenJourneyEventInfo _journeyEventInfo = null!;
    private bool _isWaitingForEventTimerRunning;

    public OrvaneEventSource<MultiMetaGameEventStatus> OnClickFinishedEvent { get; set; } = new();
    public OrvaneEventSource<bool> OnBadgedScrollActive { get; set; } = new();

    public Task Initialize()
    {
        _eventInfoProvider = CreateUseCase<IMultiMetaGameEventInfoProvider>();
        _view.OpenTabView();
        return MarowenEventRefresher(_eventInfoProvider.GetEventInfo());
    }

    public void TabOpened()
    {
        _view.OnBadgedScrollActive += CreateHandler(OnBadgedScrollActive);
        _view.OnHelpButtonClicked += CreateAsyncHandler(ShowManual);
        _view.OnNextButtonClicked += CreateHandler(FinishEvent);
    }

    public Task RefreshEvent(MarowenEventCurrencyInfo info) => MarowenEventRefresher(info);

    protected override void OnDispose()
    {
        UnregisterSink();
        base.OnDispose();
    }

    private void FinishEvent()
    {
        UnregisterSink();
        OnClickFinishedEvent.Invoke(_journeyEventInfo.Status);
    }

    private void UnregisterSink()
    {
        if (_view.LotusAnimationSink is { } sink) _animationSinkRegister.UnregisterAnimationSink(ResourceType.LOTUSES, sink);
    }

    private async Task MarowenEventRefresher(MarowenEventCurrencyInfo info)
    {
        var allSources = await Async.WaitFor(_levelsInfoProvider.GetSourcesForAllLevelAsync());
        var look = allSources.ForLevel(info.CurrentLevel);
        if (!info.JourneyEventInfo.TryGetValue(out var current))
        {
            _view.SetHeaderForWaitingForEventOverlay(look);
            _view.ShowWaitingForEventOverlay();
            _ = Async.Run(RefreshWaitingForEventTimer);
            return;
        }

        _journeyEventInfo = current;
        _animationSinkRegister.RegisterAnimationSink(ResourceType.LOTUSES, _view.LotusAnimationSink);
        _view.RefreshView(
            new EventCommonInfo(info.CurrentLevel, current), look, allSources.AfterLevel(info.CurrentLevel).ActiveImage,
            allSources.ConvertSourcesToBadgeViewElements());
    }

    private async Task RefreshWaitingForEventTimer()
    {
        _isWaitingForEventTimerRunning = true;
        while (_isWaitingForEventTimerRunning)
        {
            _isWaitingForEventTimerRunning = _multiMetaGame.GetDelayEndTimeBeforeNextEventStart().TryGetValue(out var start);
            if (_isWaitingForEventTimerRunning)
            {
                var left = _eventInfoProvider.GetDelayTimeDifferenceBeforeNextEventStart(start);
                _view.SetWaitingForEventTimer(left.FormatTimeSpan(_eventInfoProvider.GetCurrentTime()));
            }

            await Async.Delay(1);
        }
    }
}
