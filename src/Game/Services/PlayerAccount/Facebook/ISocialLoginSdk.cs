namespace Orvane.Services;

public sealed record SocialAccessToken(string UserId, string TokenString)
{
    // The token must not get into a log.
    public override string ToString() => nameof(SocialAccessToken);
}

/// <param name="Error">Empty when all went well.</param>
/// <param name="Failed">There was no session to take up.</param>
/// <param name="AccessToken">That of the session.</param>
public sealed record SocialLoginStatus(string Error, bool Failed, SocialAccessToken? AccessToken);

/// <summary>The social network's kit, as far as signing in needs it. It answers on the main thread, with an error text that is empty on success.</summary>
public interface ISocialLoginSdk
{
    bool IsLoggedIn { get; }

    SocialAccessToken? CurrentAccessToken { get; }

    void LogOut();

    /// <summary>Takes up a session that the phone has, without asking the player.</summary>
    void RetrieveLoginStatus(Action<SocialLoginStatus> onAnswer);

    void LogInWithReadPermissions(Action<string> onAnswer);

    void RefreshCurrentAccessToken(Action<string> onAnswer);
}
