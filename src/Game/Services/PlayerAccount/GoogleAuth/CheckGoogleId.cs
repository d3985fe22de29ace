/*
 * Raises one of two logged events, depending on whether IGoogleAuth has an id at the moment Run is
 * called.
 */
namespace Orvane.Services;

/// <summary>Reports whether the player is signed in with Google.</summary>
public interface ICheckGoogleId : IDisposable
{
    void Run();
}

/// <inheritdoc cref="ICheckGoogleId"/>
[AutoRegisterUseCase]
public class CheckGoogleId : OrvaneUseCase, ICheckGoogleId
{
    [Inject] private readonly GoogleAuthConfig _config;
    [Inject] private readonly IGoogleAuth _googleAuth = null!;

    [LogEvent("GoogleLogin", "UserIsLoggedIn", ["googleId"])]
    public OrvaneEventSource<string> OnUserLoggedIn { get; set; } = new();

    [LogEvent("GoogleLogin", "UserIsNotLoggedIn")]
    public OrvaneEventSource OnUserNotLoggedInYet { get; set; } = new();

    public void Run()
    {
        // With Google sign-in disabled neither event is raised, so a missing id is not reported as
        // a player who has yet to sign in.
        if (!_config.IsEnabled) return;

        if (_googleAuth.GetGoogleId().TryGetValue(out var id)) OnUserLoggedIn.Invoke(id);
        else OnUserNotLoggedInYet.Invoke();
    }
}
