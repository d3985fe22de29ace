namespace Orvane.Toolkit;

/// <summary>What a view can do with the popup that shows it.</summary>
public interface IUIPopupController
{
    OrvaneEventSource OnFullyClosedPopup { get; set; }

    void ClosePopup();

    /// <summary>Whether a closing popup stays until the loading screen covers it.</summary>
    void SetWaitForFaderToClose(bool waitForFaderToClose);
}
