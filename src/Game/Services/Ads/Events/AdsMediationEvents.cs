/*
 * Publishes mediation events through one object with two faces. Code that has something to report
 * calls IAdsMediationEventsSender, and each of its methods invokes the event source of the same
 * name on IAdsMediationEvents, where listeners subscribe. The LogEvent attributes name the values
 * that each source carries. AdsMediationEventsService creates the object and offers it under both
 * interfaces. Unlike the hubs derived from AdsEventHub, this one sends nothing to the crash
 * reporter.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>The downloads of the mediation configuration and the walks through its waterfalls.</summary>
public interface IAdsMediationEvents
{
    /// <summary>
    /// The names in the last list stand in the order of the type arguments: withSuccess is the
    /// bool, downloadTime the float, errorMessages the JsonNode. Change both together, here and in
    /// the declarations below.
    /// </summary>
    [LogEvent("OrvaneMediation", "MediationConfig", "DownloadEnd", ["withSuccess", "downloadTime", "errorMessages"])]
    OrvaneEventSource<bool, float, JsonNode> OnMediationConfigDownloadEnd { get; set; }

    /// <summary>
    /// Eight names for eight type arguments. Four of the values are strings, so the compiler would
    /// not notice if two of them changed places.
    /// </summary>
    [LogEvent("OrvaneMediation", "Waterfall", "DownloadEnd",
        ["requestID", "ingamePlacementID", "adType", "withSuccess", "downloadTime", "configVersion", "configVariant", "singleDownloadsResultsData"])]
    OrvaneEventSource<string, string, AdType, bool, float, string, string, LegacyJsonNode> OnWaterfallDownloadEnd { get; set; }

    [LogEvent("OrvaneMediation", "ConfigInfoDownloaded", ["version", "variation"])]
    OrvaneEventSource<string?, string?> OnConfigInfoDownloaded { get; set; }

    [LogEvent("OrvaneMediation", "OrvaneMediation", "AdsSafeMode", ["isSafeMode", "isFromDeveloperMode"])]
    OrvaneEventSource<bool, bool> OnAdsSafeMode { get; set; }

    /// <summary>
    /// The whole payload is one JSON value; AdsMediationAnalyticsManager builds it with the keys
    /// providersCount and providers.
    /// </summary>
    [LogEvent("OrvaneMediation", "ProvidersInfo", "ProvidersUsedAfterInitialization", ["providersData"])]
    OrvaneEventSource<JsonNode> OnProvidersUsedAfterInitialization { get; set; }
}

public interface IAdsMediationEventsSender
{
    void OnMediationConfigDownloadEnd(bool withSuccess, float downloadTime, JsonNode errorMessages);
    /// <summary>
    /// Takes the whole result, so that callers need not know which of its fields are logged or in
    /// what order.
    /// </summary>
    void OnWaterfallDownloadEnd(WaterfallDownloaderResult result);
    void OnConfigInfoDownloaded(string? version, string? variation);
    void OnAdsSafeMode(bool isSafeMode, bool isFromDeveloperMode);
    void OnProvidersUsedAfterInitialization(JsonNode providersData);
}

public sealed class AdsMediationEvents : OrvaneObject, IAdsMediationEvents, IAdsMediationEventsSender
{
    public OrvaneEventSource<bool, float, JsonNode> OnMediationConfigDownloadEnd { get; set; } = new();
    public OrvaneEventSource<string, string, AdType, bool, float, string, string, LegacyJsonNode> OnWaterfallDownloadEnd { get; set; } = new();
    public OrvaneEventSource<string?, string?> OnConfigInfoDownloaded { get; set; } = new();
    public OrvaneEventSource<bool, bool> OnAdsSafeMode { get; set; } = new();
    public OrvaneEventSource<JsonNode> OnProvidersUsedAfterInitialization { get; set; } = new();

    /// <summary>
    /// The sender methods are implemented explicitly because a C# class cannot have a property and
    /// a method of the same name. They can therefore be called only through
    /// IAdsMediationEventsSender.
    /// </summary>
    void IAdsMediationEventsSender.OnMediationConfigDownloadEnd(bool withSuccess, float downloadTime, JsonNode errorMessages) =>
        OnMediationConfigDownloadEnd.Invoke(withSuccess, downloadTime, errorMessages);

    /// <summary>
    /// Unpacks the result in the order of the names in the LogEvent list; a new field has to be
    /// added to the attribute, the type arguments and this call.
    /// </summary>
    void IAdsMediationEventsSender.OnWaterfallDownloadEnd(WaterfallDownloaderResult result) =>
        OnWaterfallDownloadEnd.Invoke(
            result.RequestID, result.IngamePlacementID, result.AdType, result.WasDownloadSuccess, result.DownloadTime,
            result.ConfigVersion, result.ConfigVariant, result.SingleAdDownloadersResultsJSON);

    void IAdsMediationEventsSender.OnConfigInfoDownloaded(string? version, string? variation) => OnConfigInfoDownloaded.Invoke(version, variation);

    void IAdsMediationEventsSender.OnAdsSafeMode(bool isSafeMode, bool isFromDeveloperMode) => OnAdsSafeMode.Invoke(isSafeMode, isFromDeveloperMode);

    void IAdsMediationEventsSender.OnProvidersUsedAfterInitialization(JsonNode providersData) =>
        OnProvidersUsedAfterInitialization.Invoke(providersData);
}

public sealed class AdsMediationEventsService : OrvaneService<IAdsMediationEvents>
{
    /// <summary>
    /// Both faces are listed, so the object assigned to Service has to implement both interfaces.
    /// </summary>
    public override Type[] Interfaces { get; } = [typeof(IAdsMediationEvents), typeof(IAdsMediationEventsSender)];

    protected override void OnStart() => Service = new AdsMediationEvents();
}
