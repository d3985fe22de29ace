namespace Orvane.BusinessLogic;

/// <summary>Decides when a player who is not signed in is reminded of it.</summary>
public interface ILoginReminder
{
    bool ShouldDisplayLoginNagScreen(int completedArtsCount);
    void NotifyAboutPopupDisplay();
}
