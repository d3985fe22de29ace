namespace Orvane.Services;

/// <summary>Offers the social account and the platform's, under one status.</summary>
public interface ICloudLoginComponentFacebookAndPlatformSpecific : IDisposable
{
    Task Run(SignInSource source, PlatformSpecificProviders provider);
}

/// <inheritdoc cref="ICloudLoginComponentFacebookAndPlatformSpecific"/>
[AutoRegisterComponent]
public class CloudLoginComponentFacebookAndPlatformSpecific : CloudLoginComponent, ICloudLoginComponentFacebookAndPlatformSpecific
{
    [AutoDispose] private ICloudSigningUseCase _facebookCloudSigningUseCase = null!;
    [AutoDispose] private ICloudSigningUseCase _nativeIdCloudSigningUseCase = null!;
    [AutoDispose] private IFacebookAndPlatformSpecificLoginView _view = null!;
    private LoginStatus _facebookLastStatus;
    private LoginStatus _nativeIdLastStatus;

    private bool IsOperationInProgress => IsEither(LoginStatus.SignInTransition) || IsEither(LoginStatus.TryAgainTransition);

    private LoginStatus CombinedStatus =>
        IsEither(LoginStatus.SignIn) ? LoginStatus.SignIn
        : IsEither(LoginStatus.CloudSaved) ? LoginStatus.CloudSaved
        : IsEither(LoginStatus.SignInFailed) || IsEither(LoginStatus.NoConnection) ? LoginStatus.SignInFailed
        : LoginStatus.SignOut;

    public Task Run(SignInSource source, PlatformSpecificProviders provider)
    {
        _view = Open<IFacebookAndPlatformSpecificLoginView>(source);
        _view.Initialize(provider);
        _facebookCloudSigningUseCase = Follow(new FacebookSigner(), Refresh);
        _nativeIdCloudSigningUseCase = Follow(provider == PlatformSpecificProviders.GoogleId ? new GoogleIdSigner() : new AppleIdSigner(), Refresh);
        Refresh();
        _view.OnSignInRequest += CreateHandler<LoginType>(type => Begin(type, useCase => SignIn(useCase.SignIn)));
        _view.OnSignOutRequest += CreateHandler<LoginType>(type => Begin(type, useCase => useCase.SignOut()));
        _view.OnCloseRequest += CreateHandler(() => Close(CROSS));
        return WaitUntilClosed();
    }

    private bool IsEither(LoginStatus status) => _facebookLastStatus == status || _nativeIdLastStatus == status;

    private void Begin(LoginType type, Action<ICloudSigningUseCase> operation)
    {
        if (IsOperationInProgress) return;

        _view.ChangeButtonsAvailability(false);
        operation(type == LoginType.Native ? _nativeIdCloudSigningUseCase : _facebookCloudSigningUseCase);
    }

    private void Refresh()
    {
        (_facebookLastStatus, _nativeIdLastStatus) = (_facebookCloudSigningUseCase.GetLoginStatus(), _nativeIdCloudSigningUseCase.GetLoginStatus());
        if (!IsOperationInProgress) _view.ChangeButtonsAvailability(true);
        _view.SetViewByLoginStatus(CombinedStatus, _facebookCloudSigningUseCase.GetLastSave(), _facebookLastStatus, _nativeIdLastStatus);
    }
}
