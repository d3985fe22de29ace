/*
 * Reports the start and end of a language download. Both outcomes share DownloadEnded, so a
 * failure must be logged with false.
 */
namespace Orvane.Services;

public sealed class LanguageSource : AnalyticsCategory<LanguageSource>
{
    public sealed class Downloader : AnalyticsAction<Downloader>
    {
        public sealed class DownloadStarted : AnalyticsLabel<DownloadStarted>
        {
            public static void LogEvent() => Log();
        }

        public sealed class DownloadEnded : AnalyticsLabel<DownloadEnded>
        {
            public static void LogEvent(bool isSuccess) => Log(("isSuccess", isSuccess));
        }
    }
}
