using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameTimeoutListener
{
    void OnTimeoutPopupShowedEvent();
    void OnTimeoutPopupClosedWithBonusEvent(bool isBonusClaimed, int bonusAmount);
}

public interface IMultiMetaGameManualListener
{
    void OnHowToPlayPopupShowedEvent();
    void OnHowToPlayPopupClosedEvent();
}

public interface IMultiMetaGameLevelProgressPopupListener
{
    void OnLevelProgressPopupShowedEvent();
    void OnLevelProgressPopupClosedEvent();
    void OnLevelProgressPopupTimerStartedEvent(string timerValue);
    void OnLevelProgressPopupTimerStoppedEvent();
    void OnLevelProgressPopupHelpButtonClickedEvent();
    void OnLevelProgressPopupNextButtonClickedEvent();
    void OnLevelProgressPopupFinishedEventWithStatusEvent(string status);
    void OnLevelProgressPopupCongratulationPopupShownEvent();
    void OnLevelProgressPopupTimeoutPopupShownEvent();
    void OnLevelProgressPopupRewardUpPopupShownEvent();
}

public interface IMultiMetaGameRewardUpPopupListener
{
    void OnRewardUpPopupShownEvent(int differentCoins, int differentExp, string? categoryToClaim);
    void OnRewardUpPopupClosedEvent();
}

public interface IMultiMetaGameNewEventPopupListener
{
    void OnNewEventPopupShownEvent();
    void OnNewEventPopupClosedEvent();
}

public interface IMultiMetaGameMarowenTabListener
{
    void OnMarowenTabOpenedEvent();
    void OnMarowenTabClosedEvent();
    void OnMarowenSubTabChangedEvent(TabType tabType);
    void OnMarowenTabEventFinishedWithStatusEvent(MultiMetaGameEventStatus gameEventStatus);
}

/// <summary>Passes on to analytics what the screens of the journey report.</summary>
public sealed class MultiMetaGameUIEvents : OrvaneObject, IMultiMetaGameUIEvents, IMultiMetaGameTimeoutListener, IMultiMetaGameManualListener,
    IMultiMetaGameLevelProgressPopupListener, IMultiMetaGameRewardUpPopupListener, IMultiMetaGameNewEventPopupListener,
    IMultiMetaGameMarowenTabListener
{
    private const string Category = "MultiMetaGame";

    [LogEvent(Category, "OnTimeoutPopupShowed")]
    public OrvaneEventSource OnTimeoutPopupShowed { get; set; } = new();

    [LogEvent(Category, "OnTimeoutPopupClosedWithBonus", ["isBonusClaimed", "bonusAmount"])]
    public OrvaneEventSource<bool, int> OnTimeoutPopupClosedWithBonus { get; set; } = new();

    [LogEvent(Category, "OnHowToPlayPopupShowed")]
    public OrvaneEventSource OnHowToPlayPopupShowed { get; set; } = new();

    [LogEvent(Category, "OnHowToPlayPopupClosed")]
    public OrvaneEventSource OnHowToPlayPopupClosed { get; set; } = new();

    [LogEvent(Category, "OnLevelProgressPopupShowed")]
    public OrvaneEventSource OnLevelProgressPopupShowed { get; set; } = new();

    [LogEvent(Category, "OnLevelProgressPopupClosed")]
    public OrvaneEventSource OnLevelProgressPopupClosed { get; set; } = new();

    [LogEvent(Category, "OnLevelProgressPopupTimerStarted", ["timerValue"])]
    public OrvaneEventSource<string> OnLevelProgressPopupTimerStarted { get; set; } = new();

    [LogEvent(Category, "OnLevelProgressPopupTimerStopped")]
    public OrvaneEventSource OnLevelProgressPopupTimerStopped { get; set; } = new();

    [LogEvent(Category, "OnLevelProgressPopupHelpButtonClicked")]
    public OrvaneEventSource OnLevelProgressPopupHelpButtonClicked { get; set; } = new();

    [LogEvent(Category, "OnLevelProgressPopupNextButtonClicked")]
    public OrvaneEventSource OnLevelProgressPopupNextButtonClicked { get; set; } = new();

    [LogEvent(Category, "OnLevelProgressPopupFinishedEventWithStatus", ["status"])]
    public OrvaneEventSource<string> OnLevelProgressPopupFinishedEventWithStatus { get; set; } = new();

    [LogEvent(Category, "OnLevelProgressPopupCongratulationPopupShown")]
    public OrvaneEventSource OnLevelProgressPopupCongratulationPopupShown { get; set; } = new();

    [LogEvent(Category, "OnLevelProgressPopupTimeoutPopupShown")]
    public OrvaneEventSource OnLevelProgressPopupTimeoutPopupShown { get; set; } = new();

    [LogEvent(Category, "OnLevelProgressPopupRewardUpPopupShown")]
    public OrvaneEventSource OnLevelProgressPopupRewardUpPopupShown { get; set; } = new();

    [LogEvent(Category, "OnRewardUpPopupShown", ["differentCoins", "differentExp", "categoryToClaim"])]
    public OrvaneEventSource<int, int, string?> OnRewardUpPopupShown { get; set; } = new();

    [LogEvent(Category, "OnRewardUpPopupClosed")]
    public OrvaneEventSource OnRewardUpPopupClosed { get; set; } = new();

    [LogEvent(Category, "OnNewEventPopupShown")]
    public OrvaneEventSource OnNewEventPopupShown { get; set; } = new();

    [LogEvent(Category, "OnNewEventPopupClosed")]
    public OrvaneEventSource OnNewEventPopupClosed { get; set; } = new();

    [LogEvent(Category, "OnMarowenTabOpened")]
    public OrvaneEventSource OnMarowenTabOpened { get; set; } = new();

    [LogEvent(Category, "OnMarowenTabClosed")]
    public OrvaneEventSource OnMarowenTabClosed { get; set; } = new();

    [LogEvent(Category, "OnMarowenSubTabChanged", ["tabType"])]
    public OrvaneEventSource<TabType> OnMarowenSubTabChanged { get; set; } = new();

    [LogEvent(Category, "OnMarowenTabEventFinished", ["gameEventStatus"])]
    public OrvaneEventSource<MultiMetaGameEventStatus> OnMarowenTabEventFinishedWithStatus { get; set; } = new();

    public void OnTimeoutPopupShowedEvent() => OnTimeoutPopupShowed.Invoke();
    public void OnTimeoutPopupClosedWithBonusEvent(bool isBonusClaimed, int bonusAmount) =>
        OnTimeoutPopupClosedWithBonus.Invoke(isBonusClaimed, bonusAmount);
    public void OnHowToPlayPopupShowedEvent() => OnHowToPlayPopupShowed.Invoke();
    public void OnHowToPlayPopupClosedEvent() => OnHowToPlayPopupClosed.Invoke();
    public void OnLevelProgressPopupShowedEvent() => OnLevelProgressPopupShowed.Invoke();
    public void OnLevelProgressPopupClosedEvent() => OnLevelProgressPopupClosed.Invoke();
    public void OnLevelProgressPopupTimerStartedEvent(string timerValue) => OnLevelProgressPopupTimerStarted.Invoke(timerValue);
    public void OnLevelProgressPopupTimerStoppedEvent() => OnLevelProgressPopupTimerStopped.Invoke();
    public void OnLevelProgressPopupHelpButtonClickedEvent() => OnLevelProgressPopupHelpButtonClicked.Invoke();
    public void OnLevelProgressPopupNextButtonClickedEvent() => OnLevelProgressPopupNextButtonClicked.Invoke();
    public void OnLevelProgressPopupFinishedEventWithStatusEvent(string status) => OnLevelProgressPopupFinishedEventWithStatus.Invoke(status);
    public void OnLevelProgressPopupCongratulationPopupShownEvent() => OnLevelProgressPopupCongratulationPopupShown.Invoke();
    public void OnLevelProgressPopupTimeoutPopupShownEvent() => OnLevelProgressPopupTimeoutPopupShown.Invoke();
    public void OnLevelProgressPopupRewardUpPopupShownEvent() => OnLevelProgressPopupRewardUpPopupShown.Invoke();
    public void OnRewardUpPopupShownEvent(int differentCoins, int differentExp, string? categoryToClaim) =>
        OnRewardUpPopupShown.Invoke(differentCoins, differentExp, categoryToClaim);
    public void OnRewardUpPopupClosedEvent() => OnRewardUpPopupClosed.Invoke();
    public void OnNewEventPopupShownEvent() => OnNewEventPopupShown.Invoke();
    public void OnNewEventPopupClosedEvent() => OnNewEventPopupClosed.Invoke();
    public void OnMarowenTabOpenedEvent() => OnMarowenTabOpened.Invoke();
    public void OnMarowenTabClosedEvent() => OnMarowenTabClosed.Invoke();
    public void OnMarowenSubTabChangedEvent(TabType tabType) => OnMarowenSubTabChanged.Invoke(tabType);
    public void OnMarowenTabEventFinishedWithStatusEvent(MultiMetaGameEventStatus gameEventStatus) =>
        OnMarowenTabEventFinishedWithStatus.Invoke(gameEventStatus);
}

[AutoRegister]
public sealed class MultiMetaGameUIEventsService : OrvaneService<MultiMetaGameUIEvents>
{
    public override Type[] Interfaces { get; } =
    [
        typeof(IMultiMetaGameUIEvents), typeof(IMultiMetaGameTimeoutListener), typeof(IMultiMetaGameManualListener),
        typeof(IMultiMetaGameLevelProgressPopupListener), typeof(IMultiMetaGameRewardUpPopupListener),
        typeof(IMultiMetaGameNewEventPopupListener), typeof(IMultiMetaGameMarowenTabListener),
    ];

    protected override void OnStart() => Service = new MultiMetaGameUIEvents();
}
