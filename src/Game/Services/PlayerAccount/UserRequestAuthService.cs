namespace Orvane.Services;

/// <summary>Whether the player is signed in, with whichever provider.</summary>
public interface IUserRequestAuth
{
    OrvaneEventSource<bool> OnSigningStatusChanged { get; set; }
    bool IsSignedIn { get; }
    bool WasEverSignedIn { get; }
}

/// <inheritdoc cref="IUserRequestAuth"/>
[AutoRegister]
public class UserRequestAuthService : OrvaneObject, IUserRequestAuth
{
    private const string WAS_CLOUD_SIGN_IN_KEY = "CloudWasSignedIn_v3";

    [Inject] private readonly IFacebookAuthInfo _facebookAuthInfo = null!;
    [Inject] private readonly CredentialsProviderConfig _config;
    private readonly IAppleIdInfo? _appleIdInfo;
    private readonly IGoogleAuthInfoProvider? _googleAuthInfoProvider;
    private readonly PrefsValue<bool> _wasEverCloudSignedIn = new(WAS_CLOUD_SIGN_IN_KEY, false);

    public UserRequestAuthService()
    {
        if (_config.IsAuthenticationByAppleIdEnabled) _appleIdInfo = GetDependency<IAppleIdInfo>();
        if (_config.IsGoogleLoginEnabled) _googleAuthInfoProvider = GetDependency<IGoogleAuthInfoProvider>();
        _facebookAuthInfo.OnSigningStatusChanged += CreateHandler<bool>(Announce);
        _appleIdInfo?.OnSigningStatusChanged += CreateHandler<bool>(Announce);
        _googleAuthInfoProvider?.AuthInfoProvider.OnSigningStatusChanged += CreateHandler<bool>(Announce);
        Remember();
    }

    public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();

    public bool IsSignedIn =>
        _facebookAuthInfo.IsSignedIn || _appleIdInfo is { IsSignedIn: true } || _googleAuthInfoProvider?.AuthInfoProvider.GetAuthorizedUserId().HasValue == true;

    public bool WasEverSignedIn => _wasEverCloudSignedIn.Value;

    private void Remember() => _wasEverCloudSignedIn.Value = WasEverSignedIn || IsSignedIn;

    private void Announce(bool ofOneProvider)
    {
        Remember();
        OnSigningStatusChanged.Invoke(IsSignedIn);
    }
}
