/*
 * Reports resources that were missing on the device or failed to download. Two events name a
 * single resource type, their counterparts for the last app run send counts for several types, and
 * the last one sends a whole JSON report.
 */
using Orvane.Content;
using Orvane.Engine.Json;

namespace Orvane.Services;

public sealed class ResourcesProviding : AnalyticsCategory<ResourcesProviding>
{
    public sealed class ResourcesNotAvailableLocally : AnalyticsAction<ResourcesNotAvailableLocally>
    {
        /// <summary>
        /// The type is passed as it is, not as a text, so its wording is settled further on.
        /// </summary>
        public static void LogEvent(ResourceAnalyticsLoggerType resourceType) => Log(("resourceType", resourceType));
    }

    public sealed class ResourcesDownloadedFailed : AnalyticsAction<ResourcesDownloadedFailed>
    {
        public static void LogEvent(ResourceAnalyticsLoggerType resourceType) => Log(("resourceType", resourceType));
    }

    public sealed class ResourcesNotAvailableLocallyInLastAppRun : AnalyticsAction<ResourcesNotAvailableLocallyInLastAppRun>
    {
        /// <summary>
        /// The keys come from ToParameters and not from here, so a change there alters both events
        /// about the last run.
        /// </summary>
        public static void LogEvent(ResourcesTypesCounts counts) => Log(counts.ToParameters());
    }

    public sealed class ResourcesDownloadedFailedInLastAppRun : AnalyticsAction<ResourcesDownloadedFailedInLastAppRun>
    {
        public static void LogEvent(ResourcesTypesCounts counts) => Log(counts.ToParameters());
    }

    public sealed class ResourcesDownloadResult : AnalyticsAction<ResourcesDownloadResult>
    {
        public static void LogEvent(JsonObject report) => Log(("report", report));
    }
}
