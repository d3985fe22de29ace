/*
 * Offers three ways to load an ad placement, with a shared result type. SafeAdPlacement waits a
 * limited time for the provider and turns failures into results, UnsafeAdPlacement checks once and
 * lets exceptions from the load pass, and DisabledSafeAdPlacement answers at once that the
 * placement is inactive. The first two own the inner placement and dispose it.
 */
namespace Orvane.Services;

public interface ISafeAdPlacement : IDisposable
{
    Task<ISafeAdDownloaded> Load();
    IAdPlacementInfo? GetAdPlacement();
}

/// <summary>Waits for its provider to start, then loads; whatever goes wrong becomes a result with a reason.</summary>
public sealed class SafeAdPlacement(
    IAdPlacement placement, IAdsSdkInitializationStatus sdkStatus, IProviderInitializationStatus providerStatus, IAdPlacementInfo info, IClock clock)
    : OrvaneObject, ISafeAdPlacement
{
    private const int SDK_INITIALIZATION_TIMEOUT = 10;
    private const double SDK_MIN_INITIALIZATION_TIMEOUT = 0.5;

    public IAdPlacementInfo GetAdPlacement() => info;

    public async Task<ISafeAdDownloaded> Load()
    {
        var sinceStart = (clock.UtcTime - sdkStatus.SDKStartTimeInitialization).TotalSeconds;
        // The 10 seconds count from the SDK's start, not from this call: 3 seconds after the
        // start, 7 remain; 12 seconds after it, Max(0.5, -2) still leaves half a second. A start
        // time that was not set is the default DateTime, far in the past, and also leaves half a
        // second.
        var deadline = clock.UtcTime.AddSeconds(Math.Max(SDK_MIN_INITIALIZATION_TIMEOUT, SDK_INITIALIZATION_TIMEOUT - sinceStart));
        try
        {
            await Async.WaitUntil(() => deadline <= clock.UtcTime || sdkStatus.IsInitialized(info.Provider));
            if (!sdkStatus.IsInitialized(info.Provider)) return TimedOut();

            OVL.Debug($"{GetType().Name} SDK Status: INITIALIZED");
            if (!providerStatus.IsInitialized) return SafeAdDownloaded.Failed(AdNotReadyReason.ProviderNotInitialized);

            var ad = await placement.Load();
            return SafeAdDownloaded.Over(() => ad);
        }
        catch (OperationCanceledException)
        {
            // Covers a cancelled placement.Load as well as a cancelled wait, so both give the same
            // reason as a timeout.
            return TimedOut();
        }
        catch (Exception failure)
        {
            return SafeAdDownloaded.Failed(AdNotReadyReason.TechError, failure.Message);
        }
    }

    protected override void OnDispose()
    {
        placement.Dispose();
        base.OnDispose();
    }

    private ISafeAdDownloaded TimedOut()
    {
        OVL.Debug($"{GetType().Name} SDK Status: TIMEOUT");
        return SafeAdDownloaded.Failed(AdNotReadyReason.ProviderNotInitialized);
    }
}

public sealed class UnsafeAdPlacement(IAdPlacement placement, IProviderInitializationStatus providerStatus, IAdPlacementInfo info) : ISafeAdPlacement
{
    public IAdPlacementInfo GetAdPlacement() => info;

    public async Task<ISafeAdDownloaded> Load()
    {
        // Does not wait: a provider that has not started yet gives NoFill here, where
        // SafeAdPlacement gives ProviderNotInitialized.
        if (!providerStatus.IsInitialized) return SafeAdDownloaded.Failed(AdNotReadyReason.NoFill);

        var ad = await placement.Load();
        return SafeAdDownloaded.Over(() => ad);
    }

    public void Dispose() => placement.Dispose();
}

public sealed class DisabledSafeAdPlacement(IAdPlacementInfo info) : ISafeAdPlacement
{
    public IAdPlacementInfo GetAdPlacement() => info;

    public Task<ISafeAdDownloaded> Load() => Task.FromResult(SafeAdDownloaded.Failed(AdNotReadyReason.PlacementInactive));

    public void Dispose() { }
}
