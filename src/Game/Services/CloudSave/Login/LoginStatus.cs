namespace Orvane.Services;

/// <summary>How things stand with one provider, as the player sees it.</summary>
public enum LoginStatus
{
    SignOut = 0,

    /// <summary>Signed in, and nothing saved yet.</summary>
    SignIn = 1,

    SignInFailed = 2,
    CloudSaved = 3,
    NoConnection = 4,
    SignInTransition = 5,
    TryAgainTransition = 6,
}

/// <summary>Which of the two providers a button means.</summary>
public enum LoginType
{
    Facebook = 0,
    Native = 1,
}

public enum PlatformSpecificProviders
{
    AppleId = 0,
    GoogleId = 1,
}

public enum SocialLoginFailReason
{
    SignInFailed = 0,
    NoConnection = 1,
}
