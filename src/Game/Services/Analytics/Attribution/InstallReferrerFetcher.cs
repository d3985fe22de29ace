/*
 * Gets the install referrer from the store and keeps it in the preferences, so that later runs
 * need not ask again. The fetcher first looks at the stored wrapper, then turns the adapter's
 * callback into a task and saves the result. The wrapper converts the details to and from JSON,
 * with an empty object standing for no details.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>What the store knows of the link that led to this installation. Times are Unix seconds.</summary>
public sealed record ReferrerDetails(string Referrer, long ClickSeconds, long InstallSeconds, bool InstantExperienceLaunched)
{
    /// <summary>
    /// The epoch is in UTC, so both times are too; 90 seconds give 00:01:30 on the epoch's day.
    /// </summary>
    public DateTime ReferrerClickTime => DateTime.UnixEpoch.AddSeconds(ClickSeconds);
    public DateTime AppInstallTime => DateTime.UnixEpoch.AddSeconds(InstallSeconds);
}

/// <summary>The referrer as the preferences hold it.</summary>
public sealed class ReferrerDetailsJsonWrapper(ReferrerDetails? details) : IJSONParseable<ReferrerDetailsJsonWrapper>
{
    public ReferrerDetailsJsonWrapper() : this(null) { }

    public ReferrerDetails? Details => details;

    /// <summary>
    /// An empty object has no "referrer", which is how the reading side recognises that nothing was
    /// stored.
    /// </summary>
    public JsonNode Parse() => details is null ? new JsonObject() : new JsonObject
    {
        ["referrer"] = details.Referrer,
        ["referrer_click_time"] = details.ClickSeconds,
        ["app_install_time"] = details.InstallSeconds,
        ["instant_experience"] = details.InstantExperienceLaunched,
    };

    /// <summary>
    /// Returns a new wrapper and leaves this one unchanged. Unreadable text, or JSON without
    /// "referrer", gives a wrapper without details, so the store is asked again.
    /// </summary>
    public ReferrerDetailsJsonWrapper FillWithParsedData(string jsonData) => JsonNode.TryParse(jsonData, out var json) && json.Has("referrer")
        ? new(new(json["referrer"].Value, json["referrer_click_time"].AsLong, json["app_install_time"].AsLong, json["instant_experience"].AsBool))
        : new();
}

/// <summary>Asks the store once, and remembers its answer.</summary>
public sealed class InstallReferrerFetcher : OrvaneObject
{
    private readonly PrefsValue<ReferrerDetailsJsonWrapper> _cachedReferrerDetails = new("InstallReferrerTracker_CachedReferrerDetails", new());
    [AutoDispose] private IInstallReferrerFetcher_Adapter? _installReferrerFetcherAdapter;

    public async Task<ReferrerDetails> GetReferrerDetailsAsync()
    {
        if (_cachedReferrerDetails.Value.Details is { } cached) return cached;

        var fetched = Async.CreateCompletionSource<ReferrerDetails>();
        // The adapter is kept for further calls and for disposal.
        _installReferrerFetcherAdapter ??= new InstallReferrerFetcher_Adapter_Android(areDebugLogsEnabled: true);
        // A repeated callback is ignored, because only the first result can complete the task.
        _installReferrerFetcherAdapter.FetchDetails(answer => fetched.TrySetResult(answer));
        var details = await fetched.Task;
        _cachedReferrerDetails.Value = new ReferrerDetailsJsonWrapper(details);
        return details;
    }
}
