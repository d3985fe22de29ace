/*
 * Supplies two credentials that need no sign-in by the player, a native cloud token and an app set
 * id. The shared base class answers from the stored token at once. Meanwhile its constructor has
 * started Refresh, which calls the subclass's Fetch, stores the answer and then raises
 * OnSigningStatusChanged.
 */
namespace Orvane.Services;

public interface INativeCloudTokenAuthProvider : IAuthInfoProvider;

public interface IAppSetIdAuthProvider : IAuthInfoProvider;

/// <summary>A credential that the system gives without asking the player. The one of the last run serves until the fresh one is there.</summary>
public abstract class TokenAuthProvider : OrvaneUseCase
{
    private readonly PrefsValue<string> cache;

    protected TokenAuthProvider(string cacheKey)
    {
        cache = new PrefsValue<string>(cacheKey, "");
        Async.Run(Refresh);
    }

    public OrvaneEventSource<bool> OnSigningStatusChanged { get; set; } = new();

    public Optional<string> GetAuthorizedUserId()
    {
        OVL.Info(cache.Value.HasValue());
        return new Optional<string>(cache.Value.HasValue() ? cache.Value : null);
    }

    /// <summary>None or empty when the system has none.</summary>
    protected abstract Task<string?> Fetch();

    private async Task Refresh()
    {
        // A null or empty answer leaves the cache as it was, so a token from an earlier run stays
        // in use and nobody is notified.
        if (await Async.WaitFor(Fetch()) is not { Length: > 0 } token) return;

        // Stored before the event, so that a handler calling GetAuthorizedUserId reads the new
        // token.
        cache.Value = token;
        OnSigningStatusChanged.Invoke(true);
    }
}

[AutoRegisterUseCase]
public class NativeCloudTokenAuthProvider() : TokenAuthProvider("NativeCloudTokenAuthProvider_cachedNativeCloudToken"), INativeCloudTokenAuthProvider
{
    [Inject] private readonly INativeCloudTokenProvider _nativeCloudTokenProvider = null!;

    protected override async Task<string?> Fetch() => await _nativeCloudTokenProvider.GetToken() is { Result: true } token ? token.Value : null;
}

[AutoRegisterUseCase]
public class AppSetIdAuthProvider() : TokenAuthProvider("AppSetIdAuthProvider_cachedAppSetId"), IAppSetIdAuthProvider
{
    [Inject] private readonly IAppSetIdProvider _appSetIdProvider = null!;

    protected override Task<string?> Fetch() => _appSetIdProvider.RequestAppSet();
}
