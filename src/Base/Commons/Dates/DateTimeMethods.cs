using System.Globalization;
using Orvane.Engine;

namespace Orvane.Commons;

public static class DateTimeMethods
{
    /// <summary>Stands for "never" and is the default of stored dates.</summary>
    public static readonly DateTime OldDate = new(1970, 1, 1);

    public static readonly DateTime DateYear2100 = new(2100, 1, 1);

    private static readonly CultureInfo StoredDates = IndependentCultureInfo;

    // The patterns are set here because culture data changes between systems, and stored dates must not.
    public static CultureInfo IndependentCultureInfo => new("en-GB", useUserOverride: false)
    {
        DateTimeFormat =
        {
            ShortDatePattern = "dd/MM/yyyy", LongTimePattern = "HH:mm:ss", DateSeparator = "/", TimeSeparator = ":",
        },
    };

    /// <summary>Reads the text that <see cref="IndependentFormat"/> writes.</summary>
    public static DateTime ReadIndependentDate(string date) => DateTime.Parse(date, StoredDates);

    /// <summary>The text in which dates are stored: day/month/year and 24-hour time, without zone or fractions.</summary>
    public static string IndependentFormat(DateTime date) => date.ToString("G", StoredDates);

    public static bool IsDayOlderOrEqual(DateTime olderDate, DateTime newerDate) => olderDate.Date <= newerDate.Date;

    public static bool IsDayOlder(DateTime olderDate, DateTime newerDate) => olderDate.Date < newerDate.Date;

    public static bool IsDayEqual(DateTime testedDate, DateTime referenceDate) => testedDate.Date == referenceDate.Date;

    public static bool IsDayBetweenInclusive(DateTime checkingDate, DateTime from, DateTime to) =>
        IsDayOlderOrEqual(from, checkingDate) && IsDayOlderOrEqual(checkingDate, to);

    public static bool IsMonthEqual(DateTime checkingDate, DateTime to) => Month(checkingDate) == Month(to);

    public static bool IsMonthOlderOrEqual(DateTime checkingDate, DateTime to) => Month(checkingDate) <= Month(to);

    public static bool IsMonthOlder(DateTime checkingDate, DateTime to) => Month(checkingDate) < Month(to);

    public static bool IsDayFromMonth(DateTime dayDate, DateTime monthDate) => IsMonthEqual(dayDate, monthDate);

    /// <summary>Reads a date straight from the device's preferences. One that cannot be read is kept aside, and is absent from then on.</summary>
    public static DateTime GetDateWithOldDateAsDefault(string prefsKey)
    {
        if (!Preferences.Has(prefsKey)) return OldDate;

        var text = Preferences.GetText(prefsKey);
        if (DateTime.TryParse(text, StoredDates, out var date)) return date;

        Log.Warning($"The date '{text}' under '{prefsKey}' cannot be read. It is kept aside and counts as absent.");
        Preferences.SetText(prefsKey + ".damaged", text);
        Preferences.Remove(prefsKey);
        return OldDate;
    }

    private static DateTime Month(DateTime date) => new(date.Year, date.Month, 1);
}
