/*
 * Counts missing local files and failed downloads by kind of resource and reports them to
 * analytics. Each of the two events has its own RunCounter, whose counts are kept in preferences
 * under its own key. Constructing the logger reports the counts left there and sets them to zero.
 * After that an event goes through GetResourceTypeById to Add, which logs the first one and saves
 * the new count. The logger has to be made once per run: a second instance would report the counts
 * of the current run as those of the last.
 */
using Orvane.Services;

namespace Orvane.Content;

public enum ResourceAnalyticsLoggerType
{
    Unknown = 0,
    CategoryPreview = 1,
    ArtPreview = 2,
}

/// <summary>How many files of each kind.</summary>
public readonly record struct ResourcesTypesCounts(int CollectionPreviewCount, int ArtPreviewCount, int UnknownResourcesCount)
{
    public bool IsAnyCounts => CollectionPreviewCount != 0 || ArtPreviewCount != 0 || UnknownResourcesCount != 0;

    internal (string Name, object? Value)[] ToParameters() =>
    [
        ("categoryPreviewCount", CollectionPreviewCount), ("artPreviewCount", ArtPreviewCount), ("unknownResourcesCount", UnknownResourcesCount),
    ];
}


public interface IResourceProvisionEventsHandler
{
    void OnResourceNotAvailableLocally(string resourceId);
    void OnResourceDownloadFailed(string resourceId);
}

/// <summary>Logs the first missing file and the first failed download of a run at once, and how many there were at the next start.</summary>
public class ResourceProvisionAnalyticsLogger : IResourceProvisionEventsHandler
{
    private readonly RunCounter _notAvailableLocally = new(
        "RESOURCES_NOT_AVAILABLE_LOCALLY_COUNT_LOGGER",
        ResourcesProviding.ResourcesNotAvailableLocally.LogEvent, ResourcesProviding.ResourcesNotAvailableLocallyInLastAppRun.LogEvent);
    private readonly RunCounter _downloadFailed = new(
        "RESOURCES_DOWNLOAD_FAILED_COUNT_LOGGER",
        ResourcesProviding.ResourcesDownloadedFailed.LogEvent, ResourcesProviding.ResourcesDownloadedFailedInLastAppRun.LogEvent);

    public void OnResourceNotAvailableLocally(string resourceId) => _notAvailableLocally.Add(GetResourceTypeById(resourceId));

    public void OnResourceDownloadFailed(string resourceId) => _downloadFailed.Add(GetResourceTypeById(resourceId));

    /// <summary>
    /// An id with both marks, such as "cat_1_art_2", is ArtPreview, because "art_" is tested first.
    /// The marks match anywhere in the id, but only in lower case.
    /// </summary>
    private static ResourceAnalyticsLoggerType GetResourceTypeById(string id) =>
        id.Contains("art_") ? ResourceAnalyticsLoggerType.ArtPreview
        : id.Contains("cat_") ? ResourceAnalyticsLoggerType.CategoryPreview
        : ResourceAnalyticsLoggerType.Unknown;

    private sealed class RunCounter
    {
        private readonly PrefsDictionary<ResourceAnalyticsLoggerType, int> counts;
        private readonly Action<ResourceAnalyticsLoggerType> logFirst;
        /// <summary>
        /// One flag for all types, kept in memory only: after art, art, cat only the first art is
        /// logged, while 2 and 1 are saved for the next start.
        /// </summary>
        private bool wasFirstLogged;

        public RunCounter(string key, Action<ResourceAnalyticsLoggerType> logFirst, Action<ResourcesTypesCounts> logLastRun)
        {
            this.logFirst = logFirst;
            counts = new PrefsDictionary<ResourceAnalyticsLoggerType, int>(key, preload: true);
            // Taken before the reset below, which would otherwise leave only zeros to report.
            var lastRun = new ResourcesTypesCounts(
                CountOf(ResourceAnalyticsLoggerType.CategoryPreview), CountOf(ResourceAnalyticsLoggerType.ArtPreview), CountOf(ResourceAnalyticsLoggerType.Unknown));
            if (!lastRun.IsAnyCounts) return;

            logLastRun(lastRun);
            // The loop runs over a copy of the keys because it writes to the dictionary they come
            // from.
            foreach (var type in counts.Value.Keys.ToList()) counts.Value[type] = 0;
            counts.Save();
        }

        public void Add(ResourceAnalyticsLoggerType type)
        {
            if (!wasFirstLogged) logFirst(type);
            wasFirstLogged = true;
            counts.Value[type] = CountOf(type) + 1;
            counts.Save();
        }

        private int CountOf(ResourceAnalyticsLoggerType type) => counts.Value.GetValueOrDefault(type);
    }
}
