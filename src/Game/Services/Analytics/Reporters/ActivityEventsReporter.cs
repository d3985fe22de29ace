using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Tells, once each, that a new player is still there 12 and 24 hours after the installation.</summary>
public sealed class ActivityEventsReporter : OrvaneObject
{
    private const string IsNewUserForActivityEventsReporter_KEY = "IsNewUserForActivityEventsReporter_KEY";

    [Inject] private readonly IInstallTimeProvider installTime = null!;
    [Inject] private readonly IDateProvider dateProvider = null!;

    public ActivityEventsReporter()
    {
        if (GetDependency<IIsNewUserProvider>().IsNewUser) IsNewUserForActivityEventsReporter = true;
        GetDependency<IApplicationEvents>().OnApplicationUnPaused += CreateHandler(TryReport);
        TryReport();
    }

    private static bool IsNewUserForActivityEventsReporter
    {
        get => Preferences.GetInt(IsNewUserForActivityEventsReporter_KEY) != 0;
        set => Preferences.SetInt(IsNewUserForActivityEventsReporter_KEY, value ? 1 : 0);
    }

    private void TryReport()
    {
        if (!IsNewUserForActivityEventsReporter) return;

        var hours = (dateProvider.UtcNow - installTime.InstallTimeUtc).TotalHours;
        if (hours >= 12) PlayerEngagement.Activity.After12h.LogEvent();
        if (hours >= 24) PlayerEngagement.Activity.After24h.LogEvent();
    }
}
