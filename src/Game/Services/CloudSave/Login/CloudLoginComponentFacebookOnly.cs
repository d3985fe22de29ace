namespace Orvane.Services;

/// <summary>Offers the social account alone.</summary>
public interface ICloudLoginComponentFacebookOnly : IDisposable
{
    Task Run(SignInSource source);
}

/// <inheritdoc cref="ICloudLoginComponentFacebookOnly"/>
[AutoRegisterComponent]
public class CloudLoginComponentFacebookOnly : CloudLoginComponent, ICloudLoginComponentFacebookOnly
{
    private const string NOT_NOW = "NotNow";

    [AutoDispose] private ICloudSigningUseCase _cloudSigningUseCase = null!;
    [AutoDispose] private IFacebookCloudLoginView _view = null!;

    public Task Run(SignInSource source)
    {
        _view = Open<IFacebookCloudLoginView>(source);
        _cloudSigningUseCase = Follow(new FacebookSigner(), Refresh);
        Refresh();
        _view.OnSignInRequest += CreateHandler(() => SignIn(_cloudSigningUseCase.SignIn));
        _view.OnSignOutRequest += CreateHandler(_cloudSigningUseCase.SignOut);
        _view.OnTryAgainRequest += CreateHandler(() => SignIn(_cloudSigningUseCase.RetrySignIn));
        _view.OnNotNowRequest += CreateHandler(() => Close(NOT_NOW));
        _view.OnCloseRequest += CreateHandler(() => Close(CROSS));
        return WaitUntilClosed();
    }

    private void Refresh() => _view.SetViewByLoginStatus(_cloudSigningUseCase.GetLoginStatus(), _cloudSigningUseCase.GetLastSave());
}
