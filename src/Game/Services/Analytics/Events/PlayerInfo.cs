/*
 * Reports session time, time spent per day and the country code, as handed in and without checks
 * of range or format.
 */
namespace Orvane.Services;

public sealed class PlayerInfo : AnalyticsCategory<PlayerInfo>
{
    public sealed class SessionTime : AnalyticsAction<SessionTime>
    {
        public static void LogEvent(int sessionTime) => Log(("value", sessionTime));
    }

    public sealed class Engagement : AnalyticsAction<Engagement>
    {
        /// <summary>
        /// Two ints in a fixed order: 600 seconds on day 3 is LogEvent(3, 600).
        /// </summary>
        public static void LogEvent(int day, int secondsSpentInDay) => Log(("day", day), ("secondsSpentInDay", secondsSpentInDay));
    }

    public sealed class CountryCode : AnalyticsAction<CountryCode>
    {
        public static void LogEvent(string countryCode) => Log(("countryCode", countryCode));
    }
}
