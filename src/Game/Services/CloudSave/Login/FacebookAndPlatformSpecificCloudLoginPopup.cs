using Orvane.Engine;

namespace Orvane.Services;

public interface IFacebookAndPlatformSpecificLoginView : IDisposable
{
    OrvaneEventSource<LoginType> OnSignInRequest { get; set; }
    OrvaneEventSource<LoginType> OnSignOutRequest { get; set; }
    OrvaneEventSource OnCloseRequest { get; set; }

    void Initialize(PlatformSpecificProviders provider);

    void SetViewByLoginStatus(LoginStatus combined, DateTime lastSave, LoginStatus facebookStatus, LoginStatus platformStatus);

    void ChangeButtonsAvailability(bool available);
}

/// <summary>The sign-in popup with two accounts: one status above, and a row for each.</summary>
[AutoRegisterPopupView(nameof(PopupType.CloudLoginPopupV2))]
public sealed class FacebookAndPlatformSpecificCloudLoginPopup : CloudLoginPopup, IFacebookAndPlatformSpecificLoginView
{
    [Field] private Node signedInPanel = null!;
    [Field] private Node signedOutPanel = null!;
    [Field] private Node tryAgainPanel = null!;
    [Field] private CloudAccountRow facebookRow = null!;
    [Field] private CloudAccountRow googleRow = null!;
    [Field] private CloudAccountRow appleRow = null!;

    [Inject] private readonly IAccountNames names = null!;
    private CloudAccountRow platformRow = null!;

    public OrvaneEventSource<LoginType> OnSignInRequest { get; set; } = new();
    public OrvaneEventSource<LoginType> OnSignOutRequest { get; set; } = new();

    public void Initialize(PlatformSpecificProviders provider)
    {
        platformRow = provider == PlatformSpecificProviders.GoogleId ? googleRow : appleRow;
        googleRow.Node.SetActive(platformRow == googleRow);
        appleRow.Node.SetActive(platformRow == appleRow);
        facebookRow.Connect(() => OnSignInButtonClick(LoginType.Facebook), () => OnSignOutButtonClick(LoginType.Facebook));
        platformRow.Connect(() => OnSignInButtonClick(LoginType.Native), () => OnSignOutButtonClick(LoginType.Native));
    }

    public void SetViewByLoginStatus(LoginStatus combined, DateTime lastSave, LoginStatus facebookStatus, LoginStatus platformStatus)
    {
        signedInPanel.SetActive(combined is LoginStatus.SignIn or LoginStatus.CloudSaved or LoginStatus.SignInTransition);
        signedOutPanel.SetActive(combined == LoginStatus.SignOut);
        tryAgainPanel.SetActive(combined is LoginStatus.SignInFailed or LoginStatus.NoConnection or LoginStatus.TryAgainTransition);
        ShowStatus(combined, lastSave);
        // People who take turns at one computer would each take a row, and be one player: the second one is only for whoever has used it before.
        facebookRow.Node.SetActive(
            facebookStatus != LoginStatus.SignOut || names.Of(LoginType.Facebook) is not null || PlayerAccountManager.WasUsedOnDevice(PlayerCredentialType.FacebookId));
        facebookRow.Show(facebookStatus, names.Of(LoginType.Facebook));
        platformRow.Show(platformStatus, names.Of(LoginType.Native));
    }

    public void ChangeButtonsAvailability(bool available)
    {
        facebookRow.SetAvailable(available);
        platformRow.SetAvailable(available);
    }

    public void OnSignInButtonClick(LoginType type) => OnSignInRequest.Invoke(type);

    public void OnSignOutButtonClick(LoginType type) => OnSignOutRequest.Invoke(type);
}
