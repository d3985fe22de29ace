namespace Orvane.Services;

public enum SignInSource
{
    Icon = 0,
    Auto = 1,
}

/// <summary>Offers the player to sign in.</summary>
public interface ICloudLoginRunner : IDisposable
{
    Task Run(SignInSource source);
}

/// <inheritdoc cref="ICloudLoginRunner"/>
[AutoRegisterUseCase]
public class CloudLoginRunnerUseCase : OrvaneUseCase, ICloudLoginRunner
{
    [Inject] private readonly CredentialsProviderConfig config;

    public async Task Run(SignInSource source)
    {
        if (!config.IsCloudLoginEnabled) return;

        if (config.IsGoogleLoginEnabled || config.IsAuthenticationByAppleIdEnabled)
        {
            using var both = CreateComponent<ICloudLoginComponentFacebookAndPlatformSpecific>();
            await Async.WaitFor(both.Run(source, config.IsGoogleLoginEnabled ? PlatformSpecificProviders.GoogleId : PlatformSpecificProviders.AppleId));
        }
        else
        {
            using var social = CreateComponent<ICloudLoginComponentFacebookOnly>();
            await Async.WaitFor(social.Run(source));
        }
    }
}

/// <summary>Remembers, for the reports, what has opened the popup.</summary>
public interface IFbSignInSourceHolder
{
    string GetSourceText();

    void SetSource(SignInSource source);
}

/// <inheritdoc cref="IFbSignInSourceHolder"/>
[AutoRegister]
public class FbSignInSourceHolder : OrvaneObject, IFbSignInSourceHolder
{
    private SignInSource current = SignInSource.Icon;

    public string GetSourceText() => current switch
    {
        SignInSource.Icon => "IconOpen",
        SignInSource.Auto => "AutoOpen",
        _ => throw new NotSupportedException($"There is no text for the source {current}."),
    };

    public void SetSource(SignInSource source) => current = source;
}
