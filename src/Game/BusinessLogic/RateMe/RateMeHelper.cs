/*
 * Keeps the rating history in preferences and weighs it against the current time, the number of
 * finished arts and, for a first reminder, the install time. The first request and the reminder
 * exclude each other, because one needs WasRateMeSubmitted to be false and the other needs it to
 * be true. A submitted reminder ends both. The class only answers and stores: callers show the
 * dialog, call RememberDisplay and set the flags and the reminder count themselves.
 */
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>Decides when the player may be asked to rate the application, and later to be reminded of it.</summary>
public static class RateMeHelper
{
    private const string LastDisplayTimeKey = "RateMeHelperLastRateMeDisplayTime_KEY";
    private const string ArtsCompletedCountKey = "RateMeHelperArtsCompletedCountWhenRateMeWasDisplayed_KEY";
    private const string WasRateMeReminderSubmittedKey = "RateMeHelperWasRateMeReminderSubmitted_KEY";
    private const string RateMeReminderDisplayedCountKey = "RateMeHelperRateMeReminderDisplayedCount_KEY";
    private const string WasRateMeSubmittedKey = "RateMeHelperWasRateMeSubmitted_KEY";

    public static DateTime LastDisplayTime
    {
        get => DateTimeMethods.GetDateWithOldDateAsDefault(LastDisplayTimeKey);
        set => Preferences.SetText(LastDisplayTimeKey, value.IndependentFormat());
    }

    /// <summary>
    /// Tells a stored time from the default that LastDisplayTime gives when nothing is stored; the
    /// first reminder depends on this difference.
    /// </summary>
    public static bool LastDisplayTimeExists => Preferences.Has(LastDisplayTimeKey);

    public static int ArtsCompletedCountWhenRateMeWasDisplayed
    {
        get => Preferences.GetInt(ArtsCompletedCountKey);
        set => Preferences.SetInt(ArtsCompletedCountKey, value);
    }

    public static bool WasRateMeReminderSubmitted
    {
        get => Preferences.GetInt(WasRateMeReminderSubmittedKey) != 0;
        set => Preferences.SetInt(WasRateMeReminderSubmittedKey, value ? 1 : 0);
    }

    public static int RateMeReminderDisplayedCount
    {
        get => Preferences.GetInt(RateMeReminderDisplayedCountKey);
        set => Preferences.SetInt(RateMeReminderDisplayedCountKey, value);
    }

    public static bool WasRateMeSubmitted
    {
        get => Preferences.GetInt(WasRateMeSubmittedKey) != 0;
        set => Preferences.SetInt(WasRateMeSubmittedKey, value ? 1 : 0);
    }

    public static bool RateMeReminderWasEverDisplayed => RateMeReminderDisplayedCount != 0;

    /// <summary>
    /// Needs at least one finished art and two days since the last display, whatever the number of
    /// arts finished in between.
    /// </summary>
    public static bool RateMeIsReady =>
        !WasRateMeReminderSubmitted && !WasRateMeSubmitted && FinishedArtsCount > 0 && IsDaysAgo(LastDisplayTime, 2);

    private static DateTime UtcNow => Orl.Get<IDateProvider>()!.UtcNow;

    /// <summary>
    /// Counted anew from the content at each read, so two reads may differ when an art is finished
    /// between them.
    /// </summary>
    private static int FinishedArtsCount => Orl.Get<IUserState>()!.PlayableContent.MainContent.AllItems.ThatWereFinished().Count();

    /// <summary>The next request waits for more days and arts from here on.</summary>
    public static void RememberDisplay() => (LastDisplayTime, ArtsCompletedCountWhenRateMeWasDisplayed) = (UtcNow, FinishedArtsCount);

    public static bool RateMeOrRateMeReminderIsReady(IInstallTimeProvider installTime) => RateMeIsReady || RateMeReminderIsReady(installTime);

    /// <summary>After 15 arts and three weeks; then each time later.</summary>
    public static bool RateMeReminderIsReady(IInstallTimeProvider installTime)
    {
        if (WasRateMeReminderSubmitted || !WasRateMeSubmitted) return false;
        // Without any earlier display there is nothing to measure from, so the install time and
        // the total count serve instead. The comparison is strict: 15 finished arts are not
        // enough, 16 are.
        if (!LastDisplayTimeExists && !RateMeReminderWasEverDisplayed) return FinishedArtsCount > 15 && IsDaysAgo(installTime.InstallTimeUtc, 21);

        // The first two reminders shown keep the short wait, later ones the long. With 12 arts at
        // the last display and a count of 1, the next is due at 22 arts and 14 days; with a count
        // of 2, at 32 arts and 28 days.
        var (arts, days) = RateMeReminderDisplayedCount < 2 ? (10, 14) : (20, 28);
        return FinishedArtsCount >= ArtsCompletedCountWhenRateMeWasDisplayed + arts && IsDaysAgo(LastDisplayTime, days);
    }

    private static bool IsDaysAgo(DateTime moment, int days) => !UtcNow.IsWithin(TimeSpan.FromDays(days), of: moment);
}
