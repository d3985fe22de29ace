namespace Orvane.Services;

/// <summary>Keeps the player's Apple user id for as long as the system vouches for it. The id itself is never logged.</summary>
[LogModule("APPLE_AUTH")]
public class AppleAuthInfoProvider : OrvaneObject, IAuthInfoProvider, IAppleIdAuthLogin, IAppleIdAuthProvider, IAppleIdInfo
{
    private const string AppleUserIdKey = "AppleUserId";

    [Inject] private readonly CredentialsProviderConfig _config;
    [Inject] private readonly IAppleSignInPlugin plugin = null!;
    private readonly PrefsValue<string> _appleUserIdPrefs = new(AppleUserIdKey, "");

    /// <summary>None where the service is not available.</summary>
    private readonly IAppleAuthManager? manager;

    private bool _isUpdateStateAvailable;

    public AppleAuthInfoProvider()
    {
        if (_config.IsAuthenticationByAppleIdEnabled && plugin.IsCurrentPlatformSupported) manager = plugin.CreateManager();
    }

    /// <summary>The check at the start is over; with whether the player is signed in.</summary>
    [LogEvent("Authentication", "AppleId", "Started", ["isSignedIn"])]
    public OrvaneEventSource<bool> OnServiceStarted { get; set; } = new();

    [LogEvent("Authentication", "AppleId", "SigningStatusChanged", ["isSignedIn"])]
    public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();

    [LogEvent("Authentication", "AppleId", "AuthorizationRevoked")]
    public OrvaneEventSource OnRevoked { get; set; } = new();

    public IAuthInfoProvider AuthInfoProvider => this;

    public bool IsSignedIn => _appleUserIdPrefs.Value.HasValue();

    public bool WasCancelled { get; private set; }

    public async Task RefreshAuthorizationStatus()
    {
        if (manager is null) return;

        await RefreshStatus(manager);
        ConnectToUpdateState();
    }

    public async Task<bool> TrySignIn()
    {
        if (!IsSignedIn) return manager is not null && await SignInWithApple(manager);

        OVL.Debug("User is already logged in");
        return true;
    }

    public void SignOut()
    {
        _appleUserIdPrefs.Value = "";
        OnSigningStatusChanged.Invoke(false);
    }

    public Optional<string> GetAuthorizedUserId()
    {
        if (IsSignedIn) return new Optional<string>(_appleUserIdPrefs.Value);

        OVL.Debug("User is not logged in");
        return new Optional<string>();
    }

    protected override void OnDispose()
    {
        _isUpdateStateAvailable = false;
        base.OnDispose();
    }

    private async Task RefreshStatus(IAppleAuthManager system)
    {
        ConnectToRevoke(system);
        if (IsSignedIn)
        {
            OVL.Debug("Start credential check for stored Apple User Id");
            await CheckCredentialStatusForUserId(system, _appleUserIdPrefs.Value);
        }
        else
        {
            OVL.Debug("User is not logged in on start");
        }

        OnServiceStarted.Invoke(IsSignedIn);
    }

    private void ConnectToRevoke(IAppleAuthManager system) => system.SetCredentialsRevokedCallback(text =>
    {
        OVL.Debug("Received revoked callback " + text);
        SignOut();
        OnRevoked.Invoke();
    });

    private async Task CheckCredentialStatusForUserId(IAppleAuthManager system, string userId)
    {
        var answered = new AsyncTrigger<(AppleCredentialState State, AppleError? Error)>();
        system.GetCredentialState(userId, state => answered.Invoke((state, null)), error => answered.Invoke((default, error)));
        switch (await Async.WaitFor(answered))
        {
            case { Error: { } error }:
                OVL.Debug($"Error while trying to get credential state {error.Code} {error}");
                SignOut();
                break;
            case { State: AppleCredentialState.Revoked or AppleCredentialState.NotFound }:
                OVL.Debug("Credential for the stored user is revoked or not found");
                SignOut();
                break;
            case { State: AppleCredentialState.Authorized }:
                OVL.Debug("Credential for the stored user is authorized");
                break;
        }
    }

    private void ConnectToUpdateState()
    {
        _isUpdateStateAvailable = true;
        _ = Async.WaitUntil(UpdateAppleAuthManager);
    }

    /// <returns>Whether the updates are over.</returns>
    private bool UpdateAppleAuthManager()
    {
        if (_isUpdateStateAvailable) manager!.Update();
        return !_isUpdateStateAvailable;
    }

    private async Task<bool> SignInWithApple(IAppleAuthManager system)
    {
        var answered = new AsyncTrigger<(string UserId, AppleError? Error)>();
        system.LoginWithAppleId(userId => answered.Invoke((userId, null)), error => answered.Invoke(("", error)));
        var (user, failure) = await Async.WaitFor(answered);
        WasCancelled = failure is { Code: AppleAuthorizationErrorCode.Canceled };
        if (failure is not null)
        {
            var message = $"Sign in with Apple failed {failure.Code} {failure}";
            if (WasCancelled) OVL.Info(message);
            else OVL.Error(message);
            return false;
        }

        OVL.Debug("Sign in with Apple succeeded");
        _appleUserIdPrefs.Value = user;
        OnSigningStatusChanged.Invoke(true);
        return true;
    }
}
