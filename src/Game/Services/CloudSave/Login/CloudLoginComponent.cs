using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>One showing of a sign-in popup, until the player closes it.</summary>
public abstract class CloudLoginComponent : OrvaneComponent
{
    protected const string CROSS = "Cross";

    [Inject] private readonly IClock _clock = null!;
    [Inject] private readonly IFbSignInSourceHolder _viewSource = null!;
    private readonly AsyncTrigger _trigger = new();

    protected T Open<T>(SignInSource source) where T : class
    {
        _viewSource.SetSource(source);
        return GetDependency<IViewPopupProvider>().GetPopupSync<T>() ?? throw new InvalidOperationException("The sign-in popup could not be opened.");
    }

    protected ICloudSigningUseCase Follow(ICloudSigner signer, Action refresh)
    {
        var useCase = new CloudSigningUseCase(signer, new CloudSaver(), _clock);
        useCase.OnSigningStatusChanged += CreateHandler<LoginStatus>(_ => refresh());
        return useCase;
    }

    protected Task WaitUntilClosed()
    {
        UserSigning.CloudStatusPopup.Opened.LogOpenTypeEvent(_viewSource.GetSourceText());
        return Async.WaitFor(_trigger);
    }

    protected void SignIn(Action attempt)
    {
        attempt();
        UserSigning.CloudStatusPopup.SignInClicked.LogWithOpenTypeEvent(_viewSource.GetSourceText());
    }

    protected void Close(string closeType)
    {
        if (_trigger.WasTriggered) return;

        UserSigning.CloudStatusPopup.Closed.LogCloseTypeEvent(closeType);
        _trigger.Invoke();
    }
}
