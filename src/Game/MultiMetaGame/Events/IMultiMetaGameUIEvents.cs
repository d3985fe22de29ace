using Orvane.UI;

namespace Orvane.MultiMetaGame;

/// <summary>Hears what the player sees and does on the screens of the journey. Each screen has a listener of its own.</summary>
public interface IMultiMetaGameUIEvents;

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
