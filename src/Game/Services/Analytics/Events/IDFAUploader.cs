/*
 * Reports a successful upload by an event without parameters.
 */
namespace Orvane.Services;

public sealed class IDFAUploader : AnalyticsCategory<IDFAUploader>
{
    public sealed class SentWithSuccess : AnalyticsAction<SentWithSuccess>
    {
        public static void LogEvent() => Log();
    }
}
