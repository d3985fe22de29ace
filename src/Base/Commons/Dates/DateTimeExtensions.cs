namespace Orvane.Commons;

public static class DateTimeExtensions
{
    public static string IndependentFormat(this DateTime date) => DateTimeMethods.IndependentFormat(date);

    public static bool IsSameDay(this DateTime d1, DateTime d2) => DateTimeMethods.IsDayEqual(d1, d2);
}
