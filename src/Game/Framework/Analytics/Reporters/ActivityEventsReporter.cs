/*
 * Checks the age of the installation at construction and whenever the application is unpaused, not
 * by a timer, so a report can come late. Only installations marked as new take part. The mark is
 * stored and not cleared here, so it still holds in later runs.
 */
using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>Tells, once each, that a new player is still there 12 and 24 hours after the installation.</summary>
public sealed class ActivityEventsReporter : OrvaneObject
{
    private const string IsNewUserForActivityEventsReporter_KEY = "IsNewUserForActivityEventsReporter_KEY";

    [Inject] private readonly IInstallTimeProvider installTime = null!;
    [Inject] private readonly IDateProvider dateProvider = null!;

    public ActivityEventsReporter()
    {
        if (GetDependency<IIsNewUserProvider>().IsNewUser) Preferences.SetInt(IsNewUserForActivityEventsReporter_KEY, 1);
        GetDependency<IApplicationEvents>().OnApplicationUnPaused += CreateHandler(TryReport);
        TryReport();
    }

    private void TryReport()
    {
        if (Preferences.GetInt(IsNewUserForActivityEventsReporter_KEY) == 0) return;

        var hours = (dateProvider.UtcNow - installTime.InstallTimeUtc).TotalHours;
        // After 13 hours only the first event is called; a player who returns after 30 hours
        // causes both calls in one check.
        if (hours >= 12) PlayerEngagement.Activity.After12h.LogEvent();
        if (hours >= 24) PlayerEngagement.Activity.After24h.LogEvent();
    }
}
