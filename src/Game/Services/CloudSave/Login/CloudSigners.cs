namespace Orvane.Services;

/// <summary>Signs in and out with one provider, and tells how that has ended.</summary>
public interface ICloudSigner : IDisposable
{
    OrvaneEventSource<LoginStatus> OnSignEnded { get; set; }

    /// <summary>With whether the player is signed out now.</summary>
    OrvaneEventSource<bool> OnSignOutEnded { get; set; }

    void SignIn();

    void SignOut();

    bool IsSigned();
}

public class FacebookSigner : OrvaneObject, ICloudSigner
{
    [Inject] private readonly IFacebookAuthLogin login = null!;

    public OrvaneEventSource<LoginStatus> OnSignEnded { get; set; } = new();
    public OrvaneEventSource<bool> OnSignOutEnded { get; set; } = new();

    private SocialLoginFailReason FailReason => GetDependency<IInternetChecker>().LastInternetQuality == InternetQuality.NoConnection
        ? SocialLoginFailReason.NoConnection
        : SocialLoginFailReason.SignInFailed;

    public void SignIn() => Async.Run(Attempt, allowMultipleInvocations: true);

    public void SignOut()
    {
        UserSigning.CloudStatusPopup.SignOutClicked.LogEvent();
        login.SignOut();
        OnSignOutEnded.Invoke(true);
    }

    public bool IsSigned() => login.IsSignedIn;

    private async Task Attempt()
    {
        if (await Async.WaitFor(login.TrySignIn())) OnSignEnded.Invoke(LoginStatus.SignIn);
        else if (login.WasCancelled) OnSignEnded.Invoke(LoginStatus.SignOut);
        else OnSignEnded.Invoke(FailReason == SocialLoginFailReason.NoConnection ? LoginStatus.NoConnection : LoginStatus.SignInFailed);
    }
}

public class GoogleIdSigner : OrvaneObject, ICloudSigner
{
    [Inject] private readonly IGoogleAuth login = null!;

    public OrvaneEventSource<LoginStatus> OnSignEnded { get; set; } = new();
    public OrvaneEventSource<bool> OnSignOutEnded { get; set; } = new();

    public void SignIn() => Async.Run(Attempt, allowMultipleInvocations: true);

    public void SignOut()
    {
        OVL.Info(null);
        login.SignOut();
        OnSignOutEnded.Invoke(true);
    }

    public bool IsSigned() => login.GetGoogleId().HasValue;

    private async Task Attempt() => OnSignEnded.Invoke(
        await Async.WaitFor(login.SignIn()) ? LoginStatus.SignIn : login.WasCancelled ? LoginStatus.SignOut : LoginStatus.SignInFailed);
}

public class AppleIdSigner : OrvaneObject, ICloudSigner
{
    [Inject] private readonly IAppleIdAuthLogin login = null!;

    public OrvaneEventSource<LoginStatus> OnSignEnded { get; set; } = new();
    public OrvaneEventSource<bool> OnSignOutEnded { get; set; } = new();

    // Unlike those of the other two, an attempt goes on when the signer is gone.
    public void SignIn() => _ = Attempt();

    public void SignOut()
    {
        login.SignOut();
        OnSignOutEnded.Invoke(true);
    }

    public bool IsSigned() => login.IsSignedIn;

    private async Task Attempt() => OnSignEnded.Invoke(
        await login.TrySignIn() ? LoginStatus.SignIn : login.WasCancelled ? LoginStatus.SignOut : LoginStatus.SignInFailed);
}
