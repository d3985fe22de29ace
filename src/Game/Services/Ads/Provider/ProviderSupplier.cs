/*
 * Builds the ad providers from its settings in the constructor and answers later lookups from that
 * dictionary. GetSafeProviderSDK is the guarded way in: it asks IsAllowed, looks the provider up
 * and wraps it with the shared status and clock, or gives a disabled provider when either step
 * fails. GetProviderSDK skips that check and may return null. The status looks providers up
 * through the supplier itself, and StartTimeInitialization stamps it with the time from which
 * loads measure their wait.
 */
namespace Orvane.Services;

public interface IProviderSupplier
{
    IReadOnlyDictionary<AdProviderType, IProvider> Providers { get; }
    ISafeProvider GetSafeProviderSDK(AdProviderType type);
    IProvider? GetProviderSDK(AdProviderType type);
    void StartTimeInitialization();
}

public interface IAdsSdkInitializationStatus
{
    DateTime SDKStartTimeInitialization { get; set; }
    bool IsInitialized(AdProviderType type);
}

public sealed class AdsSdkInitializationStatus(IProviderSupplier supplier) : IAdsSdkInitializationStatus
{
    public DateTime SDKStartTimeInitialization { get; set; }

    /// <summary>
    /// An unknown provider counts as not initialized: the lookup gives null, and null == true is
    /// false.
    /// </summary>
    public bool IsInitialized(AdProviderType type) => supplier.GetProviderSDK(type)?.IsInitialized == true;
}

/// <summary>Decides once which providers exist, and hands them out wrapped.</summary>
public sealed class ProviderSupplier : IProviderSupplier
{
    private readonly IClock clock;
    private readonly AdsSdkInitializationStatus status;
    private readonly Dictionary<AdProviderType, IProvider> providers = [];
    private readonly bool shouldUseDevelopersSettings;
    private readonly IReadOnlyList<AdProviderType> developersEnabledProviders;

    public ProviderSupplier(
        IProvidersEventsSender eventsSender, ILifetimeScopeProvider scopes, IClock clock,
        bool shouldUseDevelopersSettings, IReadOnlyList<AdProviderType> developersEnabledProviders, OrvaneAdConfig houseAds)
    {
        this.clock = clock;
        this.shouldUseDevelopersSettings = shouldUseDevelopersSettings;
        this.developersEnabledProviders = developersEnabledProviders;
        status = new AdsSdkInitializationStatus(this);
        var forceUseOrvaneAd = houseAds.AreOrvaneAdsEnabled;
        if (forceUseOrvaneAd)
        {
            providers[AdProviderType.Orvane] = new OrvaneAdProvider(scopes, houseAds);
            // Leaves before the other registrations, so with house ads on, Orvane is the one
            // provider and a lookup of Max or Dummy gives null.
            return;
        }

        if (shouldUseDevelopersSettings) providers[AdProviderType.Dummy] = new DummyProvider(scopes);
        providers[AdProviderType.Max] = new MediationProvider(IMediationSdk.Find(), eventsSender, scopes, clock);
    }

    public IReadOnlyDictionary<AdProviderType, IProvider> Providers => providers;

    public ISafeProvider GetSafeProviderSDK(AdProviderType type) =>
        IsAllowed(type) && GetProviderSDK(type) is { } provider ? new SafeAdProvider(provider, status, clock) : new DisabledSafeProvider();

    public IProvider? GetProviderSDK(AdProviderType type) => providers.GetValueOrDefault(type);

    public void StartTimeInitialization() => status.SDKStartTimeInitialization = clock.UtcTime;

    private bool IsAllowed(AdProviderType type)
    {
        // In developer mode the list alone decides, so Dummy passes if it is listed and Max is
        // refused if it is not. Otherwise every type but Dummy passes here, registered or not.
        if (shouldUseDevelopersSettings)
        {
            OVL.Warning("[Ads] Overriding production ads with console settings");
            if (developersEnabledProviders.Contains(type)) return true;

            OVL.Warning($"[Ads] Provider {type} has ben disabled from debug console");
            return false;
        }

        if (type != AdProviderType.Dummy) return true;

        OVL.Fatal("[Ads] Dummy provider is not allowed in production");
        return false;
    }
}
