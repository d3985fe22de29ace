namespace Orvane.Social;

public interface ISocialRemoteRequestFactory
{
    /// <summary>A client of the backend, which the caller disposes.</summary>
    ISocialRemoteRequest CreateRequest();
}

public interface ISocialRemoteRequestFactoryDebug
{
    /// <summary>None while the real backend is in use.</summary>
    ISocialRemoteRequestDebug? CreateDebugRequest();
}

/// <summary>Chooses between the real backend and the offline fake of the developer tools.</summary>
[AutoRegister]
public sealed class SocialRemoteRequestFactory : OrvaneObject, ISocialRemoteRequestFactory, ISocialRemoteRequestFactoryDebug
{
    [Inject] private readonly SocialTabConfig _config;

    // A request may well outlast the scene in which it was made.
    public ISocialRemoteRequest CreateRequest() => (ISocialRemoteRequest?)CreateDebugRequest() ?? UsingObjectScope(() => new SocialRemoteRequestReal());

    public ISocialRemoteRequestDebug? CreateDebugRequest() =>
        _config.IsRealRemoteDataEnabled ? null : UsingObjectScope(CreateUseCase<ISocialRemoteRequestDebug>);
}
