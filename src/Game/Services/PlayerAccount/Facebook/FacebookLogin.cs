/*
 * Keeps the player signed in with Facebook across runs by storing the user id beside the kit's own
 * session. The constructor starts TryAutoLogin, which refreshes or silently retakes the session of
 * a stored user, or else looks for one that the kit restores. TrySignIn and TryLogin go through
 * TryLoginAsync: a refresh if logged in, otherwise the express login and then the standard one.
 * Both roads wait for kit.IsInitialized before they use the sdk. The stored id is changed before
 * OnSigningStatusChanged is raised, since IsSignedIn depends on it.
 */
namespace Orvane.Services;

/// <summary>Signs in through the social network's kit, and takes up its session at the start.</summary>
public class FacebookLogin : OrvaneObject, IFacebookAuthLogin, IFacebookAuthProvider, IFacebookAuthInfo, IFacebookCloudLogin, IAuthInfoProvider
{
    private const string Category = "FacebookOrvaneCloudAuth";
    private const string NeverSignedIn = "0";
    private const float SessionRestoreSeconds = 0.5f;

    [Inject] private readonly CredentialsProviderConfig _config;
    [Inject] private readonly ISocialSdk kit = null!;
    [Inject] private readonly ISocialLoginSdk sdk = null!;
    private readonly PrefsValue<string> _facebookUserIdPersistence = new("FacebookLoginCachedFacebookUserId", NeverSignedIn);

    public FacebookLogin()
    {
        // The user id is one of the player's credentials, so the log only tells whether there is one.
        OVL.Info($"A user id is cached: {HasCachedUser}");
        Async.Run(TryAutoLogin);
    }

    public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();

    [LogEvent(Category, "FacebookLogout", "LoggedOutManually")]
    public OrvaneEventSource OnLogOutManually { get; set; } = new();

    [LogEvent(Category, "FacebookLogout", "AccessTokenExpired", ["errorMessage"])]
    public OrvaneEventSource<string> OnAccessTokenExpired { get; set; } = new();

    [LogEvent(Category, "FacebookAccessTokenRefresh", "Success")]
    public OrvaneEventSource OnAccessTokenRefresh { get; set; } = new();

    [LogEvent(Category, "FacebookLogin", "Success", ["loginType"])]
    public OrvaneEventSource<string> OnLoginWithSuccess { get; set; } = new();

    [LogEvent(Category, "FacebookLogin", "Fail", ["errorMessage"])]
    public OrvaneEventSource<string> OnLoginWithFail { get; set; } = new();

    public IAuthInfoProvider AuthInfoProvider => this;

    /// <summary>
    /// A stored id counts too, so this can be true while the kit is still starting and
    /// GetAuthorizedUserId gives none.
    /// </summary>
    public bool IsSignedIn => IsLoggedIn || HasCachedUser;

    public bool WasCancelled { get; private set; }

    private bool IsLoggedIn => kit.IsInitialized && sdk.IsLoggedIn;

    /// <summary>
    /// 0 is the default before the first sign-in, and the empty text is what a sign-out or a lost
    /// session leaves; both mean no user.
    /// </summary>
    private bool HasCachedUser => _facebookUserIdPersistence.Value is not (null or "" or NeverSignedIn);

    public Optional<string> GetAuthorizedUserId() => new(IsLoggedIn ? sdk.CurrentAccessToken?.UserId : null);

    public Task<bool> TrySignIn() => TryLoginAsync();

    public void SignOut()
    {
        sdk.LogOut();
        _facebookUserIdPersistence.Value = "";
        OVL.Info("Signed out: no user id is cached");
        OnLogOutManually.Invoke();
        OnSigningStatusChanged.Invoke(false);
    }

    public string GetUserID() => sdk.CurrentAccessToken?.UserId ?? "";

    public bool IsInitialize() => IsLoggedIn;

    public void TryLogin() => _ = TryLoginAsync();

    public string GetCloudLoginName() => "Facebook";

    public string GetTokenString() => sdk.CurrentAccessToken?.TokenString ?? "";

    public bool HasAccessToken() => sdk.CurrentAccessToken is not null && IsSignedIn;

    public void Logout(bool manually) => SignOut();

    private async Task TryAutoLogin()
    {
        if (HasCachedUser)
        {
            OVL.Info("Signing in as the cached user");
            // Until the kit is ready the id cannot be told, so whoever has asked for it meanwhile must ask again.
            var isKitLate = !kit.IsInitialized;
            await Async.WaitUntil(() => kit.IsInitialized);
            if (sdk.IsLoggedIn ? await RefreshToken() : await SilentLogin())
            {
                // RefreshToken raises no signing status when it succeeds, so without this nobody
                // would learn that the id can now be read.
                if (isKitLate) OnSigningStatusChanged.Invoke(true);
            }
            else if (HasCachedUser)
            {
                // The session is lost, and nobody has asked for the choice of an account.
                _facebookUserIdPersistence.Value = "";
                // A failed RefreshToken does not get here, as it has emptied the stored id and
                // reported false itself. This serves a failed SilentLogin.
                OnSigningStatusChanged.Invoke(false);
            }

            return;
        }

        OVL.Info("Waiting for a session of the kit");
        await Async.WaitUntil(() => kit.IsInitialized);
        // Gives the kit half a second after its start to bring back a session; one that comes
        // later is not picked up by this method.
        await Async.Delay(SessionRestoreSeconds);
        if (!IsLoggedIn || sdk.CurrentAccessToken is not { } token) return;

        OVL.Info("The kit has restored its session");
        _facebookUserIdPersistence.Value = token.UserId;
        OnSigningStatusChanged.Invoke(true);
    }

    private async Task<bool> TryLoginAsync()
    {
        OVL.Info("Signing in");
        WasCancelled = false;
        await Async.WaitUntil(() => kit.IsInitialized);
        // With a session in place only its token is refreshed; if that fails, the attempt ends
        // with false and no login follows.
        return sdk.IsLoggedIn ? await RefreshToken() : await LoginToFacebook();
    }

    private async Task<bool> RefreshToken()
    {
        if (await Ask<string>(sdk.RefreshCurrentAccessToken) is not { Length: > 0 } error)
        {
            OnAccessTokenRefresh.Invoke();
            return true;
        }

        // Before the news: whoever hears it asks whether the player is still signed in.
        _facebookUserIdPersistence.Value = "";
        OnAccessTokenExpired.Invoke(error);
        OnSigningStatusChanged.Invoke(false);
        return false;
    }

    /// <summary>
    /// The order matters: the standard login, which may involve the player, runs only when the
    /// silent one gave false, as it does at once with express login disabled.
    /// </summary>
    private async Task<bool> LoginToFacebook() => await SilentLogin() || await StandardLogin();

    private async Task<bool> SilentLogin() => _config.IsExpressLoginFacebookEnabled && await ExpressLogin();

    private async Task<bool> ExpressLogin()
    {
        OVL.Debug("ExpressLogin Started");
        // An error text wins over a token in the same answer. An empty error, Failed false and a
        // token lead to Welcome; Failed true or no token falls to the default.
        switch (await Ask<SocialLoginStatus>(sdk.RetrieveLoginStatus))
        {
            case { Error: { Length: > 0 } error }:
                OVL.Debug("ExpressLogin. Error: " + error);
                return false;
            case { Failed: false, AccessToken: { } token }:
                OVL.Debug("ExpressLogin. Success.");
                return Welcome(token, "Express");
            default:
                OVL.Debug("ExpressLogin. Failure: Access Token could not be retrieved");
                return false;
        }
    }

    private async Task<bool> StandardLogin()
    {
        OVL.Debug("StandardLogin Started");
        var error = await Ask<string>(sdk.LogInWithReadPermissions);
        // No error and still no session means that the player backed out; OnLoginWithFail is
        // raised then as well, with an empty text.
        WasCancelled = error.Length == 0 && !sdk.IsLoggedIn;
        if (sdk is { IsLoggedIn: true, CurrentAccessToken: { } token })
        {
            OVL.Debug("StandardLogin. Success.");
            return Welcome(token, "Standard");
        }

        OVL.Debug("StandardLogin. Error: " + error);
        OnLoginWithFail.Invoke(error);
        return false;
    }

    private bool Welcome(SocialAccessToken token, string loginType)
    {
        OnLoginWithSuccess.Invoke(loginType);
        _facebookUserIdPersistence.Value = token.UserId;
        OnSigningStatusChanged.Invoke(true);
        return true;
    }

    private Task<T> Ask<T>(Action<Action<T>> call)
    {
        // A new trigger for each call turns the sdk's callback into a task, so each question waits
        // for its own answer.
        var answered = new AsyncTrigger<T>();
        call(answered.Invoke);
        return Async.WaitFor(answered);
    }
}
