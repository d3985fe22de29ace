/*
 * Simulates the Facebook sign-in with one stored flag and no network. TrySignIn, SignOut and
 * Logout change the flag through Become, which also raises the event. The id, IsSignedIn and
 * HasAccessToken are worked out from the flag, so the state outlasts a restart.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>For the editor: every second sign-in succeeds.</summary>
public class DummyFacebookLogin : OrvaneObject, IFacebookAuthLogin, IFacebookAuthProvider, IFacebookAuthInfo, IFacebookCloudLogin, IAuthInfoProvider
{
    [Inject] private readonly IUserIdProvider _userIdProvider = null!;
    private readonly PrefsValue<bool> _forceDummyFacebookLogin = new("ForceDummyFacebookLogin", false);

    public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();

    public IAuthInfoProvider AuthInfoProvider => this;

    public bool IsSignedIn => _forceDummyFacebookLogin.Value;

    public async Task<bool> TrySignIn()
    {
        await Async.Delay(2);
        // A random draw, so two attempts in a row may both fail, and tails also turns an existing
        // sign-in off.
        Become(isSignedIn: Chance.Shared.IsHeads());
        return IsSignedIn;
    }

    public void SignOut() => Become(isSignedIn: false);

    /// <summary>
    /// For user id 42 this gives dummyFacebookId_42; signed out, it is none.
    /// </summary>
    public Optional<string> GetAuthorizedUserId() => new(IsSignedIn ? "dummyFacebookId_" + _userIdProvider.GetUserId() : null);

    public string GetUserID() => GetAuthorizedUserId().GetValueOrDefault("");

    public bool IsInitialize() => IsSignedIn;

    public void TryLogin() => OVL.Debug("TryLogin");

    public string GetCloudLoginName() => "Editor login";

    public string GetTokenString() => "";

    public bool HasAccessToken() => IsSignedIn;

    public void Logout(bool manually)
    {
        OVL.Debug("Logout");
        SignOut();
    }

    private void Become(bool isSignedIn)
    {
        _forceDummyFacebookLogin.Value = isSignedIn;
        OnSigningStatusChanged.Invoke(isSignedIn);
    }
}
