/*
 * Reports rewarded videos and interstitials. Neither event carries an amount, so they can be
 * counted but not summed.
 */
namespace Orvane.Services;

public sealed class Transaction : AnalyticsCategory<Transaction>
{
    public sealed class RewardedVideo : AnalyticsAction<RewardedVideo>
    {
        public static void LogEvent() => Log();
    }

    public sealed class Interstitial : AnalyticsAction<Interstitial>
    {
        public static void LogEvent() => Log();
    }
}
