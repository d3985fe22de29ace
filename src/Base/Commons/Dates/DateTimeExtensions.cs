namespace Orvane.Commons;

public static class DateTimeExtensions
{
    public static string IndependentFormat(this DateTime date) => DateTimeMethods.IndependentFormat(date);

    public static bool IsSameDay(this DateTime d1, DateTime d2) => DateTimeMethods.IsDayEqual(d1, d2);

    /// <summary>
    /// Whether less than this lies between now and a moment that was stored. A moment still to come was stored while the clock was
    /// ahead: taken for "just now", it would hold for as long as the clock was wrong.
    /// </summary>
    public static bool IsWithin(this DateTime now, TimeSpan span, DateTime of) => (now - of).Duration() < span;
}
