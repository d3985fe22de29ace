namespace Orvane.Framework;

/// <summary>What the ad providers tell analytics.</summary>
public interface IProvidersEvents
{
    [LogEvent("OrvaneAds", "Errors", ["adType", "provider", "errorMessage"])]
    OrvaneEventSource<AdType, AdProviderType, string> OnAdError { get; set; }

    [LogEvent("OrvaneAds", "ImpressionReady", ["adType", "provider", "revenue"])]
    OrvaneEventSource<AdType, string, double> OnImpressionReady { get; set; }

    [LogEvent("OrvaneAds", "AdLoaded", ["adType", "provider", "estimatedRevenue", "ecpm"])]
    OrvaneEventSource<AdType, string, double, float> OnAdLoaded { get; set; }

    [LogEvent("OrvaneAds", "ProviderInitialized", ["provider", "initializationTime"])]
    OrvaneEventSource<AdProviderType, double> OnProviderInitialized { get; set; }
}

public interface IProvidersEventsSender
{
    void OnAdError(AdType adType, AdProviderType provider, string errorMessage, bool shouldUseType);
    void OnImpressionReady(AdType adType, string provider, double revenue);
    void OnAdLoaded(AdType adType, string provider, double estimatedRevenue, float ecpm);
    void OnProviderInitialized(AdProviderType provider, double initializationTime);
}

public sealed class ProvidersEvents : AdsEventHub, IProvidersEvents, IProvidersEventsSender
{
    public OrvaneEventSource<AdType, AdProviderType, string> OnAdError { get; set; } = new();
    public OrvaneEventSource<AdType, string, double> OnImpressionReady { get; set; } = new();
    public OrvaneEventSource<AdType, string, double, float> OnAdLoaded { get; set; } = new();
    public OrvaneEventSource<AdProviderType, double> OnProviderInitialized { get; set; } = new();

    void IProvidersEventsSender.OnAdError(AdType adType, AdProviderType provider, string errorMessage, bool shouldUseType)
    {
        Report($"OrvaneAds.Errors.{(shouldUseType ? $"{adType}_" : "")}{provider}. Error Message: {errorMessage}");
        OnAdError.Invoke(adType, provider, errorMessage);
    }

    void IProvidersEventsSender.OnImpressionReady(AdType adType, string provider, double revenue)
    {
        OVL.Info($"OrvaneAds.ImpressionReady.{adType}_{provider}. Data: Revenue: {revenue}");
        OnImpressionReady.Invoke(adType, provider, revenue);
    }

    void IProvidersEventsSender.OnAdLoaded(AdType adType, string provider, double estimatedRevenue, float ecpm)
    {
        OVL.Info($"OrvaneAds.AdLoaded.{adType}_{provider}. Data: EstimatedRevenue: {estimatedRevenue}, ECPM: {ecpm}");
        OnAdLoaded.Invoke(adType, provider, estimatedRevenue, ecpm);
    }

    void IProvidersEventsSender.OnProviderInitialized(AdProviderType provider, double initializationTime)
    {
        OVL.Info($"OrvaneAds.InitializeTime.{provider}. Initialization time: {initializationTime}.");
        OnProviderInitialized.Invoke(provider, initializationTime);
    }
}

public sealed class ProviderEventsService : OrvaneService<IProvidersEvents>
{
    public override Type[] Interfaces { get; } = [typeof(IProvidersEvents), typeof(IProvidersEventsSender)];

    protected override void OnStart() => Service = new ProvidersEvents();
}
