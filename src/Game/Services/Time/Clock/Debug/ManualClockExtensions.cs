/*
 * Gives ManualClock steps that can be chained, as each returns the same clock. Milliseconds to
 * days go through AddTimeSpan, longer steps work out a new date for SetUtcDate, and both make the
 * calls that have become due before they return.
 */
namespace Orvane.Services;

/// <summary>Moves a <see cref="ManualClock"/>. Up to days its local time moves along; beyond, only its UTC time.</summary>
public static class ManualClockExtensions
{
    public static ManualClock AddMilliseconds(this ManualClock clock, double count) => clock.Add(TimeSpan.FromMilliseconds(count));

    public static ManualClock AddSeconds(this ManualClock clock, double count) => clock.Add(TimeSpan.FromSeconds(count));

    public static ManualClock AddMinutes(this ManualClock clock, double count) => clock.Add(TimeSpan.FromMinutes(count));

    public static ManualClock AddHours(this ManualClock clock, double count) => clock.Add(TimeSpan.FromHours(count));

    public static ManualClock AddDays(this ManualClock clock, double count) => clock.Add(TimeSpan.FromDays(count));

    /// <summary>
    /// The day is cut to the length of the month: 31 January plus one month is 28 or 29 February.
    /// As LocalTime stays, the gap between the two times changes.
    /// </summary>
    public static ManualClock AddMonths(this ManualClock clock, int count) => clock.MoveTo(clock.UtcTime.AddMonths(count));

    public static ManualClock AddYears(this ManualClock clock, int count) => clock.MoveTo(clock.UtcTime.AddYears(count));

    /// <summary>
    /// One century leads from 2069 to 2169. A negative count goes back, and calls due later than
    /// the new time stay in the schedule.
    /// </summary>
    public static ManualClock AddCenturies(this ManualClock clock, int count) => clock.MoveTo(clock.UtcTime.AddYears(100 * count));

    /// <summary>Leads to 1945, however many there are.</summary>
    public static ManualClock AddEternities(this ManualClock clock, int count) => clock.MoveTo(new DateTime(1945, 1, 1));

    private static ManualClock Add(this ManualClock clock, TimeSpan span)
    {
        clock.AddTimeSpan(span);
        return clock;
    }

    private static ManualClock MoveTo(this ManualClock clock, DateTime utcTime)
    {
        clock.SetUtcDate(utcTime);
        return clock;
    }
}
