/*
 * Passes the milestones of ad mediation on to IAdsMediationEventsSender. Most of its work is plain
 * forwarding, but the provider list is first packed into JSON, and a downloaded config also
 * triggers a report of the safe mode state.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

public interface IOrvaneAdsMediationEventsHandler
{
    void OnWaterfallDownloadEnd(WaterfallDownloaderResult result);
    void OnMediationConfigDownloadEnd(bool withSuccess, float downloadTime, JsonNode errorMessagesJson);
    void OnInitializedProvidersSetup(List<AdProviderType> providers);
    void OnMediationConfigDownloaded(string version, string variation);
}

public sealed class AdsMediationAnalyticsManager(IAdsMediationEventsSender sender) : IOrvaneAdsMediationEventsHandler
{
    public void OnWaterfallDownloadEnd(WaterfallDownloaderResult result) => sender.OnWaterfallDownloadEnd(result);

    public void OnMediationConfigDownloadEnd(bool withSuccess, float downloadTime, JsonNode errorMessagesJson) =>
        sender.OnMediationConfigDownloadEnd(withSuccess, downloadTime, errorMessagesJson);

    public void OnInitializedProvidersSetup(List<AdProviderType> providers)
    {
        // Enum names go into the payload, so renaming an AdProviderType member changes the logged
        // data.
        JsonArray names = [.. providers.Select(provider => (JsonNode)provider.ToString())];
        // The count is written as a string, not a number: two providers give "2" beside an array
        // of two names, and an empty list gives "0" and an empty array.
        sender.OnProvidersUsedAfterInitialization(new JsonObject { ["providersCount"] = $"{providers.Count}", ["providers"] = names });
    }

    public void OnMediationConfigDownloaded(string version, string variation)
    {
        // One call sends two events: the config's version and variation, then the safe mode flags,
        // read from a container created for this call.
        sender.OnConfigInfoDownloaded(version, variation);
        var safeMode = new SafeModeStatePersistentContainer();
        sender.OnAdsSafeMode(safeMode.IsSafeMode, safeMode.IsDeveloperMode);
    }
}
