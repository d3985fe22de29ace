using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>What both sign-in popups have: an emblem that is glad or sorry, the time of the last save, and a cross.</summary>
public abstract class CloudLoginPopup : UIPopupView
{
    private const string TimerParameter = "TIMER";

    [Field] private Node gladEmblem = null!;
    [Field] private Node sorryEmblem = null!;
    [Field] private Node timer = null!;
    [Field] private LocalisedLabel timerText = null!;

    /// <summary>The player has closed the popup: by its cross, a click beside it or the back button.</summary>
    public OrvaneEventSource OnCloseRequest { get; set; } = new();

    public override void Dispose()
    {
        if (this != null && IsActiveAndEnabled) UIPopup.ClosePopup();
        base.Dispose();
    }

    protected override void OnWake()
    {
        base.OnWake();
        UIPopup.OnFullyClosedPopup += CreateHandler(OnCloseRequest.Invoke);
    }

    protected void ShowStatus(LoginStatus status, DateTime lastSave)
    {
        var isSorry = status is LoginStatus.SignInFailed or LoginStatus.NoConnection or LoginStatus.TryAgainTransition;
        gladEmblem.SetActive(!isSorry);
        sorryEmblem.SetActive(isSorry);
        timer.SetActive(status == LoginStatus.CloudSaved);
        if (status == LoginStatus.CloudSaved) timerText.SetParameter(TimerParameter, lastSave.ToString("g", Terms.Culture));
    }
}
