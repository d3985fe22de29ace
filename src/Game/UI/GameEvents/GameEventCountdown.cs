using Orvane.Engine;

namespace Orvane.UI;

/// <summary>The text of the time until an event begins or ends.</summary>
public static class GameEventCountdown
{
    private const string DAYS_LOCALIZED_KEY = "Common/days_caps";
    private const int DAY_IN_HOURS = 24;

    /// <summary>The time as exactly as its text tells it.</summary>
    public static long GetSecondsShown(TimeSpan left) => left.TotalDays < 2 ? (long)left.TotalSeconds : left.Days * TimeSpan.SecondsPerDay;

    /// <summary>Whole days, and for the last two of them hours, minutes and seconds.</summary>
    public static string GetTimeInfoToEnd(string eventStateInfoKey, TimeSpan left)
    {
        if (left < TimeSpan.Zero) left = TimeSpan.Zero;
        var time = left.TotalDays < 2
            ? $"{left.Days * DAY_IN_HOURS + left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}"
            : string.Format(Terms.Translate(DAYS_LOCALIZED_KEY) ?? "{0}", left.Days);
        return $"{Terms.Translate(eventStateInfoKey)} {time}";
    }
}
