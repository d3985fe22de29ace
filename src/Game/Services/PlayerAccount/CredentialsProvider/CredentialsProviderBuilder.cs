/*
 * Builds the list of credential sources, each paired with its type, for CredentialsProvider.
 * Device id, Facebook and user id are always present, and config flags add the rest. Overrides are
 * applied last, so they cover the optional sources too.
 */
namespace Orvane.Services;

/// <summary>Chooses the sources of credentials that this device and build have.</summary>
public class CredentialsProviderBuilder : OrvaneObject
{
    [Inject] private readonly CredentialsProviderConfig _config;

    public List<SpecificAuthProvider> BuildProviders()
    {
        List<SpecificAuthProvider> providers =
        [
            new(new DeviceIdAuthProvider(), PlayerCredentialType.DeviceId),
            new(GetDependency<IFacebookAuthProvider>().AuthInfoProvider, PlayerCredentialType.FacebookId),
            new(new UserIdAuthProvider(), PlayerCredentialType.UserId),
        ];
        // The provider is whichever version AppleIdAuthService chose at its start, so it can also
        // be the dummy.
        if (_config.IsAuthenticationByAppleIdEnabled) providers.Add(new(GetDependency<IAppleIdAuthProvider>().AuthInfoProvider, PlayerCredentialType.AppleId));
        if (_config.IsGoogleLoginEnabled) providers.Add(new(GetDependency<IGoogleAuthInfoProvider>().AuthInfoProvider, PlayerCredentialType.GoogleId));
        if (_config.IsAppSetIdEnabled) providers.Add(new(CreateUseCase<IAppSetIdAuthProvider>(), PlayerCredentialType.AppSetId));
        if (_config.IsNativeCloudTokenEnabled) providers.Add(new(CreateUseCase<INativeCloudTokenAuthProvider>(), PlayerCredentialType.NativeCloudToken));
        if (!_config.EnableConfigOverride) return providers;

        using var overrides = CreateUseCase<ICredentialDebugOverride>();
        // ConvertAll runs at once, while the override object is still alive. A lazy query would
        // call it after its disposal.
        return providers.ConvertAll(entry => overrides.GetCredentialOverride(entry.Type, out var id)
            ? new SpecificAuthProvider(new AuthInfoDebugOverrideProxy(entry, id), entry.Type)
            : entry);
    }
}
