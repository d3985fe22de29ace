/*
 * Puts Google sign-in behind one service whose GoogleAuthManager hands the work to a strategy and
 * raises the change events. GoogleAuthService creates the manager on start, and the manager picks
 * GoogleIdLogin or DummyGoogleAuthLogin once, in its constructor. Neither strategy raises
 * OnSigningStatusChanged, so callers must go through the manager for listeners to hear of a
 * change.
 */
namespace Orvane.Services;

public interface IGoogleAuth : IDisposable
{
    /// <inheritdoc cref="IFacebookAuthLogin.WasCancelled"/>
    bool WasCancelled => false;

    /// <summary>None while signed out.</summary>
    Optional<string> GetGoogleId();

    /// <returns>Whether the player is signed in at the end.</returns>
    Task<bool> SignIn();

    void SignOut();
}

public interface IGoogleAuthInfoProvider
{
    IAuthInfoProvider AuthInfoProvider { get; }
}

[AutoRegister]
public class GoogleAuthService : OrvaneService<GoogleAuthManager>
{
    public override Type[] Interfaces { get; } = [typeof(IGoogleAuth), typeof(IGoogleAuthInfoProvider)];

    protected override void OnStart() => Service = new GoogleAuthManager();
}

/// <summary>Signs in through the browser, or only pretends to where that cannot be, and tells of each change.</summary>
public class GoogleAuthManager : OrvaneObject, IGoogleAuth, IGoogleAuthInfoProvider, IAuthInfoProvider
{
    [Inject] private readonly GoogleAuthConfig _config;
    [AutoDispose] private readonly IGoogleAuth _strategy;

    public GoogleAuthManager() => _strategy = !_config.IsEnabled || _config.IsDummy ? new DummyGoogleAuthLogin() : new GoogleIdLogin();

    public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();

    public IAuthInfoProvider AuthInfoProvider => this;

    public bool WasCancelled => _strategy.WasCancelled;

    public Optional<string> GetGoogleId() => _strategy.GetGoogleId();

    public Optional<string> GetAuthorizedUserId() => GetGoogleId();

    public async Task<bool> SignIn()
    {
        // Read before signing in, since afterwards a new sign-in could not be told from an old
        // one: signed out to signed in raises true, already signed in raises nothing.
        var wasSignedIn = GetGoogleId().HasValue;
        var isSignedIn = await Async.WaitFor(_strategy.SignIn());
        if (isSignedIn && !wasSignedIn) OnSigningStatusChanged.Invoke(true);
        return isSignedIn;
    }

    public void SignOut()
    {
        _strategy.SignOut();
        // Raised even if nobody was signed in.
        OnSigningStatusChanged.Invoke(false);
    }
}
