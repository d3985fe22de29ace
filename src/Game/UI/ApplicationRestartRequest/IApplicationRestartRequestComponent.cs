namespace Orvane.UI;

public interface IApplicationRestartRequestComponent
{
    /// <summary>Asks the player to restart the application; done once the question is shown.</summary>
    Task ShowApplicationRestartRequestPopupAsync();
}
