namespace Orvane.Services;

public interface IFacebookAuthLogin
{
    bool IsSignedIn { get; }

    /// <summary>Whether it was the player who has ended the last attempt.</summary>
    bool WasCancelled => false;

    /// <returns>Whether the player is signed in at the end.</returns>
    Task<bool> TrySignIn();

    void SignOut();
}

public interface IFacebookAuthProvider
{
    IAuthInfoProvider AuthInfoProvider { get; }
}

public interface IFacebookAuthInfo
{
    bool IsSignedIn { get; }

    OrvaneEventSource<bool> OnSigningStatusChanged { get; set; }
}

/// <summary>The sign-in as the older cloud knew it.</summary>
public interface IFacebookCloudLogin
{
    string GetUserID();

    /// <summary>Mind the name: whether the kit is logged in.</summary>
    bool IsInitialize();

    void TryLogin();

    string GetCloudLoginName();

    string GetTokenString();

    bool HasAccessToken();

    void Logout(bool manually);
}

[AutoRegister]
public class FacebookAuthenticationService : OrvaneService<IFacebookAuthLogin>
{
    public override Type[] Interfaces { get; } =
        [typeof(IFacebookAuthLogin), typeof(IFacebookAuthProvider), typeof(IFacebookAuthInfo), typeof(IFacebookCloudLogin)];

    protected override void OnStart() =>
        Service = GetConfig<CredentialsProviderConfig>().IsForcedDummyFacebookLogin ? new DummyFacebookLogin() : new FacebookLogin();
}
