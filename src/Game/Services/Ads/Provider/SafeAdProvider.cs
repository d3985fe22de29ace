/*
 * Turns a provider into a source of placements that wait for its start and report failure as a
 * result. SafeAdProvider asks the provider for the raw placement and wraps it in a
 * SafeAdPlacement, while DisabledSafeProvider touches no provider and gives placements that fail
 * at once. ProviderInitializationStatus reads the provider's state at each question, so placements
 * made before the start notice it later.
 */
namespace Orvane.Services;

/// <summary>A provider whose loads always end in a result.</summary>
public interface ISafeProvider
{
    ISafeAdPlacement GetRewarded(IAdPlacementInfo info);
    ISafeAdPlacement GetInterstitial(IAdPlacementInfo info);
}

public interface IProviderInitializationStatus
{
    bool IsInitialized { get; }
}

public sealed class ProviderInitializationStatus(IProvider provider) : IProviderInitializationStatus
{
    public bool IsInitialized => provider.IsInitialized;
}

public sealed class SafeAdProvider(IProvider provider, IAdsSdkInitializationStatus sdkStatus, IClock clock) : ISafeProvider
{
    /// <summary>
    /// Shared by the placements made here, which works because it keeps no state besides the
    /// provider.
    /// </summary>
    private readonly ProviderInitializationStatus status = new(provider);

    public ISafeAdPlacement GetRewarded(IAdPlacementInfo info) => new SafeAdPlacement(provider.GetRewarded(info), sdkStatus, status, info, clock);

    public ISafeAdPlacement GetInterstitial(IAdPlacementInfo info) =>
        new SafeAdPlacement(provider.GetInterstitial(info), sdkStatus, status, info, clock);
}

/// <summary>Stands for a provider that is switched off, unknown or not allowed.</summary>
public sealed class DisabledSafeProvider : ISafeProvider
{
    public ISafeAdPlacement GetRewarded(IAdPlacementInfo info) => new DisabledSafeAdPlacement(info);

    public ISafeAdPlacement GetInterstitial(IAdPlacementInfo info) => new DisabledSafeAdPlacement(info);
}
