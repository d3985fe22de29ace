namespace Orvane.Services;

/// <summary>The status of one provider, from its signer's answers and the cloud's saves.</summary>
public interface ICloudSigningUseCase : IDisposable
{
    OrvaneEventSource<LoginStatus> OnSigningStatusChanged { get; set; }

    void SignIn();

    void RetrySignIn();

    void SignOut();

    LoginStatus GetLoginStatus();

    DateTime GetLastSave();
}

/// <inheritdoc cref="ICloudSigningUseCase"/>
public class CloudSigningUseCase : OrvaneObject, ICloudSigningUseCase
{
    /// <summary>
    /// Seconds until an attempt is shown as failed; an answer that comes later still counts. They begin anew when the player comes
    /// back from choosing an account, which may take any time.
    /// </summary>
    private const int TRANSITION_TIMEOUT = 10;

    [AutoDispose] private readonly ICloudSigner signer;
    [AutoDispose] private readonly ICloudSaver saver;
    private readonly IClock clock;
    private LoginStatus current;
    private CancellationTokenSource? timeout;

    public CloudSigningUseCase(ICloudSigner signer, ICloudSaver saver, IClock clock)
    {
        (this.signer, this.saver, this.clock) = (signer, saver, clock);
        current = !signer.IsSigned() ? LoginStatus.SignOut : saver.WasSaved() ? LoginStatus.CloudSaved : LoginStatus.SignIn;
        saver.OnSave += CreateHandler(() =>
        {
            if (current == LoginStatus.SignIn) ChangeStatus(LoginStatus.CloudSaved);
        });
        GetDependency<IApplicationEvents>().OnApplicationPauseChanged += CreateHandler<bool>(isPaused =>
        {
            CancelTimeout();
            if (!isPaused && current is (LoginStatus.SignInTransition or LoginStatus.TryAgainTransition)) StartTimeout();
        });
        signer.OnSignEnded += CreateHandler<LoginStatus>(EndTransition);
        signer.OnSignOutEnded += CreateHandler<bool>(isDone =>
        {
            if (isDone) EndTransition(LoginStatus.SignOut);
        });
        // Also when somebody else has signed the player out, such as one who wants none of the account's record.
        GetDependency<IUserRequestAuth>().OnSigningStatusChanged += CreateHandler<bool>(_ =>
        {
            if (current is LoginStatus.SignIn or LoginStatus.CloudSaved && !signer.IsSigned()) EndTransition(LoginStatus.SignOut);
        });
    }

    public OrvaneEventSource<LoginStatus> OnSigningStatusChanged { get; set; } = new();

    public void SignIn() => StartTransition(LoginStatus.SignInTransition);

    public void RetrySignIn() => StartTransition(LoginStatus.TryAgainTransition);

    public void SignOut() => signer.SignOut();

    public LoginStatus GetLoginStatus() => current;

    public DateTime GetLastSave() => saver.GetLastSaveDate();

    protected override void OnDispose()
    {
        CancelTimeout();
        base.OnDispose();
    }

    private void StartTransition(LoginStatus status)
    {
        StartTimeout();
        ChangeStatus(status);
        signer.SignIn();
    }

    private void EndTransition(LoginStatus status)
    {
        CancelTimeout();
        ChangeStatus(status);
    }

    private void StartTimeout()
    {
        CancelTimeout();
        timeout = clock.CallAfterTime(() => ChangeStatus(LoginStatus.SignInFailed), TimeSpan.FromSeconds(TRANSITION_TIMEOUT));
    }

    private void CancelTimeout()
    {
        timeout?.Cancel();
        timeout = null;
    }

    private void ChangeStatus(LoginStatus status)
    {
        if (status == current) return;

        current = status;
        TaskMethods.CallOnMainThread(() => OnSigningStatusChanged.Invoke(status));
    }
}
