/*
 * Reports the result of a ping. Its four values are read at the call, not when the event is sent.
 */
namespace Orvane.Services;

public sealed class InternetStatus : AnalyticsCategory<InternetStatus>
{
    public sealed class PingResult : AnalyticsAction<PingResult>
    {
        public static void LogEvent(InternetPingResult pingResult) => Log(
            ("internetQuality", pingResult.InternetQuality), ("hasConnection", pingResult.HasConnection),
            ("responseTime", pingResult.ResponseTime), ("setting", pingResult.Setting));
    }
}
