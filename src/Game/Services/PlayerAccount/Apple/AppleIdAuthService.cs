/*
 * Picks the way to sign in with an Apple id when the service starts and publishes it under three
 * interfaces: signing in and out, the source of the id, and the signing state. The credentials
 * config decides between a dummy, the plugin-backed AppleAuthInfoProvider and a disabled version.
 * Each of the two versions here is its own IAuthInfoProvider, so CredentialsProvider can read the
 * id and hear of changes through one object.
 */
using Orvane.Engine;

namespace Orvane.Services;

public interface IAppleIdAuthLogin
{
    bool IsSignedIn { get; }

    /// <inheritdoc cref="IFacebookAuthLogin.WasCancelled"/>
    bool WasCancelled => false;

    /// <returns>Whether the player is signed in at the end.</returns>
    Task<bool> TrySignIn();

    void SignOut();
}

public interface IAppleIdAuthProvider
{
    IAuthInfoProvider AuthInfoProvider { get; }
}

public interface IAppleIdInfo
{
    bool IsSignedIn { get; }

    OrvaneEventSource<bool> OnSigningStatusChanged { get; set; }
}

[AutoRegister]
public class AppleIdAuthService : OrvaneService<IAppleIdAuthLogin>
{
    public override Type[] Interfaces { get; } = [typeof(IAppleIdAuthLogin), typeof(IAppleIdAuthProvider), typeof(IAppleIdInfo)];

    public override bool ShouldAutoStart => true;

    protected override void OnStart()
    {
        // The first matching arm wins, so a forced dummy is used even where Apple sign-in is
        // enabled as well.
        Service = GetConfig<CredentialsProviderConfig>() switch
        {
            { IsForcedDummyAppleLogin: true } => new DummyAppleIdLogin(),
            { IsAuthenticationByAppleIdEnabled: true } => new AppleAuthInfoProvider(),
            _ => new DisableAuthInfoProvider(),
        };
        // The cast gives null for the other two versions, so nothing is refreshed for them. The
        // task is discarded, so start-up does not wait for it.
        _ = (Service as AppleAuthInfoProvider)?.RefreshAuthorizationStatus();
    }
}

/// <summary>For the editor: every second sign-in succeeds. It has an id even while signed out.</summary>
public class DummyAppleIdLogin : OrvaneObject, IAppleIdAuthLogin, IAppleIdAuthProvider, IAppleIdInfo, IAuthInfoProvider
{
    [Inject] private readonly IUserIdProvider _userIdProvider = null!;
    private readonly PrefsValue<bool> _forceDummyAppleIdLogin = new("ForceDummyAppleIdLogin", false);

    public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();

    public IAuthInfoProvider AuthInfoProvider => this;

    public bool IsSignedIn => _forceDummyAppleIdLogin.Value;

    public async Task<bool> TrySignIn()
    {
        // Two seconds pass before the outcome, so callers meet a sign-in that takes time. The
        // outcome is drawn by chance, and a failed attempt also signs out a player who was signed
        // in.
        await Async.Delay(2);
        Become(isSignedIn: Chance.Shared.IsHeads());
        return IsSignedIn;
    }

    public void SignOut() => Become(isSignedIn: false);

    /// <summary>
    /// The prefix keeps this from being empty: user id 42 gives dummyAppleId_42.
    /// </summary>
    public Optional<string> GetAuthorizedUserId() => new("dummyAppleId_" + _userIdProvider.GetUserId());

    private void Become(bool isSignedIn)
    {
        // Stored before the event is raised, so a handler that reads IsSignedIn finds the new
        // state. The event is raised even if the state stays the same.
        _forceDummyAppleIdLogin.Value = isSignedIn;
        OnSigningStatusChanged.Invoke(isSignedIn);
    }
}

/// <summary>For devices without this sign-in: nobody is ever signed in.</summary>
public class DisableAuthInfoProvider : OrvaneObject, IAppleIdAuthLogin, IAppleIdAuthProvider, IAppleIdInfo, IAuthInfoProvider
{
    private const string Notice = "Signing in with Apple is disabled";

    public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();

    public IAuthInfoProvider AuthInfoProvider => Disabled(this);

    public bool IsSignedIn => Disabled(false);

    public Task<bool> TrySignIn() => Task.FromResult(Disabled(false));

    public void SignOut() => OVL.Debug(Notice);

    public Optional<string> GetAuthorizedUserId() => Disabled(new Optional<string>());

    /// <summary>
    /// Logs the notice and hands the answer back unchanged, so members can do both in one
    /// expression.
    /// </summary>
    private T Disabled<T>(T answer)
    {
        OVL.Debug(Notice);
        return answer;
    }
}
