/*
 * Holds the two strategies behind IGoogleAuth: GoogleIdLogin, which stores an id obtained through
 * the browser, and DummyGoogleAuthLogin, which stores only a flag. The real one returns early with
 * a stored id, and otherwise runs one GoogleSigner and keeps the id that it brings. Both keep
 * their state in preferences, so a sign-in lasts across runs until SignOut clears it.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Keeps the id that a sign-in in the browser has brought.</summary>
[LogModule("GOOGLE_AUTH")]
public class GoogleIdLogin : OrvaneObject, IGoogleAuth
{
    [Inject] private readonly GoogleAuthConfig _config;
    private readonly PrefsValue<string> _googleId = new("GoogleAuthService_googleId", "");

    [LogEvent("GoogleLogin", "SignInStarted")]
    public OrvaneEventSource OnSignInStarted { get; set; } = new();

    [LogEvent("GoogleLogin", "SignInSuccess", ["googleId"])]
    public OrvaneEventSource<string> OnSignInSuccess { get; set; } = new();

    [LogEvent("GoogleLogin", "OnSignInCanceled")]
    public OrvaneEventSource OnSignInCanceled { get; set; } = new();

    public bool WasCancelled { get; private set; }

    /// <summary>
    /// While the config disables Google the stored id is hidden, not deleted.
    /// </summary>
    public Optional<string> GetGoogleId() => new(IsEnabled() && _googleId.Value.HasValue() ? _googleId.Value : null);

    public async Task<bool> SignIn()
    {
        OVL.Info("Sign in requested");
        if (!IsEnabled()) return false;
        if (_googleId.Value.HasValue()) return true;

        OVL.Info("Starting Google login process");
        OnSignInStarted.Invoke();
        using var signer = UsingObjectScope(() => new GoogleSigner());
        var answer = await Async.WaitFor(signer.GoogleSignIn());
        // Copied while the signer still exists; it is disposed when the method ends.
        WasCancelled = signer.WasCancelled;
        // None and empty are treated alike. A timeout or a failed code exchange also raises
        // OnSignInCanceled, whereas the signer sets WasCancelled only for an access_denied answer.
        if (answer.GetValueOrDefault() is not { Length: > 0 } id)
        {
            OnSignInCanceled.Invoke();
            return false;
        }

        _googleId.Value = id;
        OnSignInSuccess.Invoke(id);
        return true;
    }

    public void SignOut() => _googleId.Value = "";

    private bool IsEnabled()
    {
        if (!_config.IsEnabled) OVL.Error("GoogleId login is not enabled for current configuration");
        return _config.IsEnabled;
    }
}

/// <summary>For the editor, and without a client id: every second sign-in succeeds.</summary>
[LogModule("GOOGLE_AUTH")]
public class DummyGoogleAuthLogin : OrvaneObject, IGoogleAuth
{
    private const string LOGIN_PREFIX = "DummyGoogleId_";

    [Inject] private readonly IUserIdProvider _userIdProvider = null!;
    private readonly PrefsValue<bool> _dummyLoginState = new("DummyGoogleAuthLogin_dummyLoginState", false);

    public Optional<string> GetGoogleId()
    {
        OVL.Info(null);
        // Built from the current user id: 42 gives DummyGoogleId_42.
        return new Optional<string>(_dummyLoginState.Value ? LOGIN_PREFIX + _userIdProvider.GetUserId() : null);
    }

    public async Task<bool> SignIn()
    {
        OVL.Info(null);
        if (_dummyLoginState.Value) return true;

        await Async.Delay(1);
        // Stores the draw and returns it; after tails the next call draws again, after heads it
        // returns true at once.
        return _dummyLoginState.Value = Chance.Shared.IsHeads();
    }

    public void SignOut()
    {
        OVL.Info(null);
        _dummyLoginState.Value = false;
    }
}
