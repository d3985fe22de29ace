/*
 * Marks that a player is active after 12 or 24 hours. Both use LogOneTime instead of Log, and the
 * caller judges whether the time has passed.
 */
namespace Orvane.Services;

/// <summary>Whether a new player comes back.</summary>
public sealed class PlayerEngagement : AnalyticsCategory<PlayerEngagement>
{
    public sealed class Activity : AnalyticsAction<Activity>
    {
        public sealed class After12h : AnalyticsLabel<After12h>
        {
            public static void LogEvent() => LogOneTime();
        }

        public sealed class After24h : AnalyticsLabel<After24h>
        {
            public static void LogEvent() => LogOneTime();
        }
    }
}
