using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Services;

public interface IFacebookCloudLoginView : IDisposable
{
    OrvaneEventSource OnSignInRequest { get; set; }
    OrvaneEventSource OnSignOutRequest { get; set; }
    OrvaneEventSource OnTryAgainRequest { get; set; }
    OrvaneEventSource OnNotNowRequest { get; set; }
    OrvaneEventSource OnCloseRequest { get; set; }

    void SetViewByLoginStatus(LoginStatus status, DateTime lastSave);
}

/// <summary>The sign-in popup with the social account alone: one panel for each status.</summary>
[AutoRegisterPopupView(nameof(PopupType.CloudLoginPopupV1))]
public sealed class FacebookOnlyCloudLoginPopup : CloudLoginPopup, IFacebookCloudLoginView
{
    [Field] private Node signedInPanel = null!;
    [Field] private Node signedOutPanel = null!;
    [Field] private Node signedOutTransitionPanel = null!;
    [Field] private Node tryAgainPanel = null!;
    [Field] private Node tryAgainNoConnectionPanel = null!;
    [Field] private Node tryAgainTransitionPanel = null!;
    [Field] private Text account = null!;
    [Inject] private readonly IAccountNames names = null!;

    public OrvaneEventSource OnSignInRequest { get; set; } = new();
    public OrvaneEventSource OnSignOutRequest { get; set; } = new();
    public OrvaneEventSource OnTryAgainRequest { get; set; } = new();
    public OrvaneEventSource OnNotNowRequest { get; set; } = new();

    public void SetViewByLoginStatus(LoginStatus status, DateTime lastSave)
    {
        account.Content = names.Of(LoginType.Facebook) ?? "";
        account.Node.SetActive(account.Content.Length > 0);
        signedInPanel.SetActive(status is LoginStatus.SignIn or LoginStatus.CloudSaved);
        signedOutPanel.SetActive(status == LoginStatus.SignOut);
        signedOutTransitionPanel.SetActive(status == LoginStatus.SignInTransition);
        tryAgainPanel.SetActive(status == LoginStatus.SignInFailed);
        tryAgainNoConnectionPanel.SetActive(status == LoginStatus.NoConnection);
        tryAgainTransitionPanel.SetActive(status == LoginStatus.TryAgainTransition);
        ShowStatus(status, lastSave);
    }

    public void OnSignInButtonClick() => OnSignInRequest.Invoke();

    public void OnSignOutButtonClick() => OnSignOutRequest.Invoke();

    public void OnTryAgainButtonClick() => OnTryAgainRequest.Invoke();

    public void OnNotNowButtonClick() => OnNotNowRequest.Invoke();
}
