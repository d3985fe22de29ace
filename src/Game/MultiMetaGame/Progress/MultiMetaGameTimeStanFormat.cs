using Orvane.Engine;
using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>Tells a time that is left in one short text: a clock up to a day, two units of the calendar beyond.</summary>
public static class MultiMetaGameTimeStanFormat
{
    private const string Month = "Common/month_lower_case";
    private const string Week = "Common/week_lower_case";
    private const string Day = "Common/day_lower_case";
    private const string Hour = "Common/hour_lower_case";

    /// <summary>Never less than nothing.</summary>
    public static TimeSpan Until(this IValidDateTimeProvider time, DateTime moment) =>
        moment > time.CurrentDateTime ? moment - time.CurrentDateTime : TimeSpan.Zero;

    public static string FormatTimeSpan(this TimeSpan span, DateTime now)
    {
        var end = now + span;
        var months = 0;
        for (var date = now.AddMonths(1); date <= end; date = date.AddMonths(1)) months++;

        if (months >= 1) return Tell(months, Month, (end - now.AddMonths(months)).Days, Day);
        if (span.TotalDays > 9) return Tell(span.Days / 7, Week, span.Days % 7, Day);
        if (span.TotalDays > 1) return Tell(span.Days, Day, span.Hours, Hour);
        return $"{Math.Max(0, span.Hours + 24 * span.Days):00}:{Math.Max(0, span.Minutes):00}:{Math.Max(0, span.Seconds):00}";
    }

    /// <summary>Whole days are left out.</summary>
    public static string FormatAsClock(this TimeSpan span) => span.ToString(@"hh\:mm\:ss", System.Globalization.CultureInfo.InvariantCulture);

    public static string ValidTimeText(int amount, string term) => Terms.Translate(amount > 1 ? term + "_s" : term);

    private static string Tell(int major, string majorTerm, int minor, string minorTerm) => minor < 1
        ? $"{major} {ValidTimeText(major, majorTerm)}"
        : $"{major} {ValidTimeText(major, majorTerm)} {minor} {ValidTimeText(minor, minorTerm)}";
}
