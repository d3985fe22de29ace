using System.Numerics;
using Orvane.Engine;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IManageMarowenTabsUseCase : IDisposable
{
    /// <summary>Lasts as long as the tab.</summary>
    Task Run(
        IMarowenTabController tabController, IMultiMetaGameJourneyTabSubComponent journey, IMultiMetaGameRankingTabSubComponent ranking,
        IMultiMetaGameRewardsTabSubComponent rewards);
}

/// <summary>Chooses the page that the journey's tab shows, keeps all three up to date, and leads through an event's beginning and end.</summary>
[AutoRegisterUseCase]
public sealed class ManageMarowenTabsUseCase : OrvaneUseCase, IManageMarowenTabsUseCase
{
    private const string LastOpenedMarowenTab_KEY = "LAST_OPENED_MAROWEN_TAB_KEY_v2";

    [Inject] private readonly IMultiMetaGameMarowenTabListener _marowenTabListener = null!;
    [Inject] private readonly IIsNewUserProvider _isNewUserProvider = null!;
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    [Inject] private readonly IMultiMetaGameLevelRewardProvider _levelRewardProvider = null!;
    [Inject] private readonly IMultiMetaGameNewEventScreenProvider newEventScreen = null!;
    [Inject] private readonly IPopupsSpawn popups = null!;
    [Inject] private readonly IMenuGreeting menuGreeting = null!;
    [Inject] private readonly ITabsManager tabs = null!;
    [AutoDispose] private readonly TabSwitcher _tabSwitcher = new();
    [AutoDispose] private readonly IMultiMetaGameEventInfoProvider eventInfo;
    private IMultiMetaGameJourneyTabSubComponent _subViewJourneyComponent = null!;
    private IMultiMetaGameRankingTabSubComponent _subViewRankingComponent = null!;
    private IMultiMetaGameRewardsTabSubComponent _subViewRewardsComponent = null!;
    private bool _isFinishedEventState;
    private bool isTutorialRunning;

    public ManageMarowenTabsUseCase() => eventInfo = CreateUseCase<IMultiMetaGameEventInfoProvider>();

    private static TabType LastOpenedMarowenTab
    {
        get => (TabType)Preferences.GetInt(LastOpenedMarowenTab_KEY) is (TabType.MarowenJourney or TabType.MarowenRanking) and var stored
            ? stored
            : TabType.MarowenRewards;
        set => Preferences.SetInt(LastOpenedMarowenTab_KEY, (int)value);
    }

    public async Task Run(
        IMarowenTabController tabController, IMultiMetaGameJourneyTabSubComponent journey, IMultiMetaGameRankingTabSubComponent ranking,
        IMultiMetaGameRewardsTabSubComponent rewards)
    {
        (_subViewJourneyComponent, _subViewRankingComponent, _subViewRewardsComponent) = (journey, ranking, rewards);
        _tabSwitcher.AddTab(TabType.MarowenJourney, journey);
        _tabSwitcher.AddTab(TabType.MarowenRanking, ranking);
        _tabSwitcher.AddTab(TabType.MarowenRewards, rewards);
        _tabSwitcher.OnTabOpened += CreateHandler<TabType>(tabController.SetActiveScreen);
        journey.Controller.OnClickFinishedEvent += CreateAsyncHandler<MultiMetaGameEventStatus>(FinishedEvent);
        eventInfo.OnEventRefreshed += CreateAsyncHandler<MarowenEventCurrencyInfo>(RefreshEvent);
        tabController.OnTabChanged += CreateHandler<TabType>(picked => LastOpenedMarowenTab = picked);
        SetInitialSubTab();
        await Async.DelayFrame();
        await RefreshEvent(eventInfo.GetEventInfo());
        eventInfo.RequestRefresh();
        await Async.CreateCompletionSource().Task;
    }

    private void SetInitialSubTab() => _tabSwitcher.OpenTab(
        eventInfo.GetEventInfo().JourneyEventInfo.GetValueOrDefault() is { IsFinished: true } ? TabType.MarowenJourney
        : _levelRewardProvider.GetRewardAccess().IsRewardAvailable ? TabType.MarowenRewards
        : LastOpenedMarowenTab);

    private async Task RefreshEvent(MarowenEventCurrencyInfo info)
    {
        if (!info.JourneyEventInfo.TryGetValue(out var current))
        {
            if (!_multiMetaGame.IsItTooEarlyForUserJourney()) newEventScreen.PrepareNewEventScreen();
        }
        else if (current.Status == MultiMetaGameEventStatus.Pending)
        {
            if (IsTutorialDue()) _ = Async.Run(TryStartTutorial);
            _ = Async.Run(TryAnnounceEvent);
        }

        await Async.WaitFor(_subViewJourneyComponent.ControllerBase.RefreshEvent(info));
        await Async.WaitFor(_subViewRankingComponent.ControllerBase.RefreshEvent(info));
        await Async.WaitFor(_subViewRewardsComponent.ControllerBase.RefreshEvent(info));
    }

    private async Task TryAnnounceEvent()
    {
        await WaitForOthers();
        if (!isTutorialRunning && !_isFinishedEventState && newEventScreen.TryShowNewEventScreen())
            Async.RunAfterFrame(() => _tabSwitcher.OpenTab(TabType.MarowenJourney));
    }

    private bool IsTutorialDue()
    {
        using var tutorial = CreateUseCase<IStartTutorialUseCase>();
        return tutorial.IsTutorialGoingToStart();
    }

    private async Task TryStartTutorial()
    {
        OVL.Info("MarowenTabController: First Time Open - Try Start tutorial");
        _tabSwitcher.OpenTab(TabType.MarowenJourney);
        using var tutorial = CreateUseCase<IStartTutorialUseCase>();
        isTutorialRunning = true;
        try
        {
            await WaitForOthers();
            await Async.WaitFor(tutorial.TryStartTutorial(_tabSwitcher.OpenTab, ClaimForPlayer, PointAtClaimButton));
        }
        finally
        {
            isTutorialRunning = false;
        }

        newEventScreen.TryShowNewEventScreen();
    }

    private void ClaimForPlayer()
    {
        _tabSwitcher.OpenTab(TabType.MarowenRewards);
        _subViewRewardsComponent.Controller.ManualClaimClick();
    }

    private Vector2 PointAtClaimButton()
    {
        _tabSwitcher.OpenTab(TabType.MarowenRewards);
        return _subViewRewardsComponent.Controller.GetTutorialHandPosition();
    }

    // The page reports an ended event at each refresh; the flag makes one flow of that.
    private async Task FinishedEvent(MultiMetaGameEventStatus status)
    {
        if (_isFinishedEventState) return;

        _marowenTabListener.OnMarowenTabEventFinishedWithStatusEvent(status);
        _isFinishedEventState = true;
        try
        {
            // Whoever comes for the first time has missed nothing: the introduction follows with the next event.
            var isFirstVisit = status == MultiMetaGameEventStatus.FinishedWithTimeout && IsTutorialDue();
            await WaitForOthers();
            // The menu may have told of it meanwhile, and a clock that was set back gives a missed event its time again.
            if (eventInfo.GetEventInfo().JourneyEventInfo.GetValueOrDefault() is { IsFinished: true }) await Conclude(status, isFirstVisit);
        }
        finally
        {
            _isFinishedEventState = false;
        }

        await RefreshEvent(eventInfo.GetEventInfo());
    }

    private async Task Conclude(MultiMetaGameEventStatus status, bool isFirstVisit)
    {
        if (status == MultiMetaGameEventStatus.FinishedWithLevelUp)
            using (var congratulation = CreateUseCase<IMultiMetaGameCongratulationUseCase>())
                await Async.WaitFor(congratulation.ShowCongratulationPopup());

        using (var completion = CreateUseCase<IEventComplete>()) completion.Complete();
        if (!_isNewUserProvider.IsNewUser && !isFirstVisit) await ShowOutcome(status);
    }

    /// <summary>A menu that opens with this tab has greetings of its own, and a player who has gone on to another tab is not followed there.</summary>
    private Task WaitForOthers() => Async.WaitUntil(() =>
        menuGreeting.IsOver && tabs.CurrentTabType == TabType.Marowen && !popups.PopupSystem.IsAnyPopupActive());

    private async Task ShowOutcome(MultiMetaGameEventStatus status)
    {
        if (status == MultiMetaGameEventStatus.FinishedWithTimeout)
        {
            using var timeout = CreateUseCase<IMultiMetaGameTimeoutUseCase>();
            await Async.WaitFor(timeout.ShowTimeoutPopup());
            _tabSwitcher.OpenTab(TabType.MarowenJourney);
            return;
        }

        using var levelUp = CreateUseCase<IMultiMetaGameLevelUpUseCase>();
        await Async.WaitFor(levelUp.TryShowLevelUpScreen(showCustomBackground: false));
        _tabSwitcher.OpenTab(TabType.MarowenRewards);
    }
}

public interface ITabSwitcher
{
    OrvaneEventSource<TabType> OnTabOpened { get; }

    void OpenTab(TabType type);
}

/// <summary>Pauses the page that is open and resumes another.</summary>
public sealed class TabSwitcher : OrvaneObject, ITabSwitcher
{
    private readonly Dictionary<TabType, IActivity> _activities = [];
    private IActivity? _currentActivity;

    public OrvaneEventSource<TabType> OnTabOpened { get; set; } = new();

    public void AddTab(TabType type, IActivity activity) => _activities.Add(type, activity);

    public void OpenTab(TabType type)
    {
        _currentActivity?.ActivityController.Pause();
        _currentActivity = _activities[type];
        _currentActivity.ActivityController.Resume();
        OnTabOpened.Invoke(type);
    }
}
