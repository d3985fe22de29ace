/*
 * Reports how a player waits for an art's package, from the tap that opens it to the closing,
 * minimizing or automatic opening, and how long the download took. Times and progress are measured
 * by the caller and sent unrounded. The events share the key artID, which is what connects the
 * steps of one wait.
 */
namespace Orvane.Services;

public sealed class ContentDownloading : AnalyticsCategory<ContentDownloading>
{
    /// <summary>The way of an art's package to a player who waits for it.</summary>
    public sealed class ZipFile : AnalyticsAction<ZipFile>
    {
        public sealed class OpenClicked : AnalyticsLabel<OpenClicked>
        {
            /// <summary>
            /// The quality enters the map as its own type, not as text, so its final form depends
            /// on the sink.
            /// </summary>
            public static void LogEvent(string artID, int spotsCount, InternetQuality internetQuality) =>
                Log(("artID", artID), ("spotsCount", spotsCount), ("internetQuality", internetQuality));
        }

        public sealed class AutoOpened : AnalyticsLabel<AutoOpened>
        {
            public static void LogEvent(string artID) => Log(("artID", artID));
        }

        public sealed class Closed : AnalyticsLabel<Closed>
        {
            public static void LogEvent(string artID, int spotsCount, float waitingTime, float progressPercentage) => Log(
                ("artID", artID), ("spotsCount", spotsCount), ("waitingTime", waitingTime), ("progressPercentage", progressPercentage));
        }

        public sealed class Minimized : AnalyticsLabel<Minimized>
        {
            /// <summary>
            /// Has the same parameters as Closed, so the label alone separates the two.
            /// </summary>
            public static void LogEvent(string artID, int spotsCount, float waitingTime, float progressPercentage) => Log(
                ("artID", artID), ("spotsCount", spotsCount), ("waitingTime", waitingTime), ("progressPercentage", progressPercentage));
        }

        public sealed class DownloadingTime : AnalyticsLabel<DownloadingTime>
        {
            public static void LogEvent(string artID, int spotsCount, float time) => Log(("artID", artID), ("spotsCount", spotsCount), ("time", time));
        }
    }
}

/// <summary>
/// A category of its own: its event is sent as Bugs, TooManySpotsCrash, FileRemovedAndReDownloaded,
/// without the name ContentDownloading and without the art concerned.
/// </summary>
public sealed class Bugs : AnalyticsCategory<Bugs>
{
    public sealed class TooManySpotsCrash : AnalyticsAction<TooManySpotsCrash>
    {
        public sealed class FileRemovedAndReDownloaded : AnalyticsLabel<FileRemovedAndReDownloaded>
        {
            public static void LogEvent() => Log();
        }
    }
}
