/*
 * Reports frame rates, loading times and the distribution of frames by quality. The measuring is
 * done by the callers; these classes only name the values and pass them on, with no rounding.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

public sealed class DevicePerformance : AnalyticsCategory<DevicePerformance>
{
    public sealed class PerformanceTracker : AnalyticsAction<PerformanceTracker>
    {
        public sealed class FPS : AnalyticsLabel<FPS>
        {
            public static void LogEvent(PerformanceTrackingContext context, JsonObject histogram) => Log(("histogram", histogram), ("context", context));
        }

        public sealed class LoadingTime : AnalyticsLabel<LoadingTime>
        {
            /// <summary>
            /// Both contexts become text at the call, while FPS passes its context on as it is. The
            /// time is sent under the key loadingTime.
            /// </summary>
            public static void LogEvent(PerformanceTrackingContext from, PerformanceTrackingContext to, float time) =>
                Log(("loadingTime", time), ("from", from.ToString()), ("to", to.ToString()));
        }
    }

    public sealed class PictureLoadingTime : AnalyticsAction<PictureLoadingTime>
    {
        /// <summary>
        /// The key here is artSpotsCount, while ContentDownloading uses spotsCount, so a query over
        /// both needs both names.
        /// </summary>
        public static void LogEvent(string artID, int artSpotsCount, float loadingTime) =>
            Log(("artID", artID), ("artSpotsCount", artSpotsCount), ("loadingTime", loadingTime));
    }

    public sealed class MainSceneFromArtSceneLoadingTime : AnalyticsAction<MainSceneFromArtSceneLoadingTime>
    {
        public static void LogEvent(float loadingTime) => Log(("loadingTime", loadingTime));
    }

    public sealed class Frames : AnalyticsAction<Frames>
    {
        public sealed class Distribution : AnalyticsLabel<Distribution>
        {
            /// <summary>
            /// The keys are shorter than the parameter names. Whether critical frames are also
            /// counted as invalid is decided by the caller.
            /// </summary>
            public static void LogEvent(int validFramesCount, int invalidFramesCount, int criticallyInvalidFramesCount) => Log(
                ("valid", validFramesCount),
                ("invalid", invalidFramesCount),
                ("criticallyInvalid", criticallyInvalidFramesCount));
        }
    }
}
