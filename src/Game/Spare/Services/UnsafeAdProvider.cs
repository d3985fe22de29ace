/*
 * Wraps the provider's rewarded and interstitial placements in UnsafeAdPlacement, a new wrapper
 * for each call. One status object, made with the provider, is shared by all of them.
 */
namespace Orvane.Services;

/// <summary>Does not wait for its provider to start.</summary>
public sealed class UnsafeAdProvider(IProvider provider) : ISafeProvider
{
    private readonly ProviderInitializationStatus status = new(provider);

    public ISafeAdPlacement GetRewarded(IAdPlacementInfo info) => new UnsafeAdPlacement(provider.GetRewarded(info), status, info);

    public ISafeAdPlacement GetInterstitial(IAdPlacementInfo info) => new UnsafeAdPlacement(provider.GetInterstitial(info), status, info);
}
