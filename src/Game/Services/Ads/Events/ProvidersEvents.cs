/*
 * Publishes what ad providers report: errors, impressions, loads, start-up times and SDK callbacks
 * that came twice. Callers use IProvidersEventsSender; ProvidersEvents writes a log line for most
 * of these and then invokes the source that listeners of IProvidersEvents subscribe to. How loudly
 * a report is made depends on its kind: ad errors also reach the crash reporter, plugin errors
 * only the error log, and ordinary milestones the info log.
 */
namespace Orvane.Services;

/// <summary>What the ad providers tell analytics.</summary>
public interface IProvidersEvents
{
    /// <summary>
    /// The names follow the type arguments by position, as in the other events with a list of
    /// names.
    /// </summary>
    [LogEvent("OrvaneAds", "Errors", ["adType", "provider", "errorMessage"])]
    OrvaneEventSource<AdType, AdProviderType, string> OnAdError { get; set; }

    /// <summary>
    /// The provider is a string here and in OnAdLoaded, not an AdProviderType as in the error and
    /// start-up events, so listeners cannot compare the two directly.
    /// </summary>
    [LogEvent("OrvaneAds", "ImpressionReady", ["adType", "provider", "revenue"])]
    OrvaneEventSource<AdType, string, double> OnImpressionReady { get; set; }

    [LogEvent("OrvaneAds", "AdLoaded", ["adType", "provider", "estimatedRevenue", "ecpm"])]
    OrvaneEventSource<AdType, string, double, float> OnAdLoaded { get; set; }

    [LogEvent("OrvaneAds", "ProviderInitialized", ["provider", "initializationTime"])]
    OrvaneEventSource<AdProviderType, double> OnProviderInitialized { get; set; }

    /// <summary>
    /// Has no list of names because the source carries no values; the event's name alone tells
    /// which kind of ad was meant.
    /// </summary>
    [LogEvent("OrvaneAds", "TempErrors", "EngineAds_RV_MultipleOnLoadedCallback")]
    OrvaneEventSource OnEngineAdsRVMultipleOnLoadedCallback { get; set; }

    [LogEvent("OrvaneAds", "TempErrors", "EngineAds_IN_MultipleOnLoadedCallback")]
    OrvaneEventSource OnEngineAdsINMultipleOnLoadedCallback { get; set; }

    [LogEvent("OrvaneAds", "Errors", "UnexpectedPluginError", ["provider", "message"])]
    OrvaneEventSource<AdProviderType, string> OnUnexpectedPluginError { get; set; }
}

public interface IProvidersEventsSender
{
    /// <summary>
    /// The flag shouldUseType shapes only the reported text; listeners get adType either way.
    /// </summary>
    void OnAdError(AdType adType, AdProviderType provider, string errorMessage, bool shouldUseType);
    void OnImpressionReady(AdType adType, string provider, double revenue);
    void OnAdLoaded(AdType adType, string provider, double estimatedRevenue, float ecpm);
    void OnProviderInitialized(AdProviderType provider, double initializationTime);

    /// <summary>An SDK has answered one request for an ad twice.</summary>
    void OnMultipleOnLoadedCallback(AdType adType);

    /// <summary>An SDK has failed in a way that this version does not know.</summary>
    void OnUnexpectedPluginError(AdProviderType provider, string message);
}

public sealed class ProvidersEvents : AdsEventHub, IProvidersEvents, IProvidersEventsSender
{
    public OrvaneEventSource<AdType, AdProviderType, string> OnAdError { get; set; } = new();
    public OrvaneEventSource<AdType, string, double> OnImpressionReady { get; set; } = new();
    public OrvaneEventSource<AdType, string, double, float> OnAdLoaded { get; set; } = new();
    public OrvaneEventSource<AdProviderType, double> OnProviderInitialized { get; set; } = new();
    public OrvaneEventSource OnEngineAdsRVMultipleOnLoadedCallback { get; set; } = new();
    public OrvaneEventSource OnEngineAdsINMultipleOnLoadedCallback { get; set; } = new();
    public OrvaneEventSource<AdProviderType, string> OnUnexpectedPluginError { get; set; } = new();

    void IProvidersEventsSender.OnAdError(AdType adType, AdProviderType provider, string errorMessage, bool shouldUseType)
    {
        // With RewardedVideo and Dummy the text starts "OrvaneAds.Errors.RewardedVideo_Dummy." if
        // shouldUseType is true, and "OrvaneAds.Errors.Dummy." if it is false. Report sends it to
        // both the error log and the crash reporter.
        Report($"OrvaneAds.Errors.{(shouldUseType ? $"{adType}_" : "")}{provider}. Error Message: {errorMessage}");
        OnAdError.Invoke(adType, provider, errorMessage);
    }

    void IProvidersEventsSender.OnImpressionReady(AdType adType, string provider, double revenue)
    {
        // The text is for the log only; listeners receive the revenue as a number from the event.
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

    /// <summary>
    /// RewardedVideo picks the RV event, and every other ad type falls to the IN event. A new
    /// AdType would be counted there too unless it gets its own case.
    /// </summary>
    void IProvidersEventsSender.OnMultipleOnLoadedCallback(AdType adType) =>
        (adType == AdType.RewardedVideo ? OnEngineAdsRVMultipleOnLoadedCallback : OnEngineAdsINMultipleOnLoadedCallback).Invoke();

    void IProvidersEventsSender.OnUnexpectedPluginError(AdProviderType provider, string message)
    {
        // Uses OVL.Error and not Report, so the message stays out of the crash reporter, unlike
        // that of OnAdError.
        OVL.Error(message);
        OnUnexpectedPluginError.Invoke(provider, message);
    }
}

public sealed class ProviderEventsService : OrvaneService<IProvidersEvents>
{
    /// <summary>
    /// The single object in Service answers for both interfaces, so what is sent through the one
    /// reaches the listeners of the other.
    /// </summary>
    public override Type[] Interfaces { get; } = [typeof(IProvidersEvents), typeof(IProvidersEventsSender)];

    protected override void OnStart() => Service = new ProvidersEvents();
}
