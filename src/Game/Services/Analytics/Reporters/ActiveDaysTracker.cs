using System.Globalization;

namespace Orvane.Services;

public interface IActiveDaysTracker
{
    /// <summary>On how many days of the calendar the application has run.</summary>
    int ActiveDays { get; }
}

/// <inheritdoc cref="IActiveDaysTracker"/>
[AutoRegister(AutoStart.Enable)]
public sealed class ActiveDaysTracker : OrvaneObject, IActiveDaysTracker
{
    private const float SecondsBetweenChecks = 3600;

    [Inject] private readonly IClock clock = null!;
    [Inject] private readonly IApplicationEvents applicationEvents = null!;
    private readonly PrefsValue<int> activeDaysCount = new("ActiveDaysTracker_ActiveDays", 0);
    private readonly PrefsValue<string> lastActiveDate = new("ActiveDaysTracker_LastActiveDate", "");

    public ActiveDaysTracker()
    {
        var isFirstTime = lastActiveDate.Value.IsNullOrEmpty();
        OVL.Info($"ActiveDaysTracker initialized. Current active days: {ActiveDays}, First time: {isFirstTime}");
        Update();
        OnTrackerInitialized.Invoke(ActiveDays, isFirstTime);
        // No game time passes while the window is minimised or the computer sleeps.
        applicationEvents.OnApplicationFocused += CreateHandler(Update);
        applicationEvents.OnApplicationUnPaused += CreateHandler(Update);
        Async.Run(async () =>
        {
            while (true)
            {
                await Async.Delay(SecondsBetweenChecks);
                Update();
            }
        });
    }

    [LogEvent("ActiveDaysTracker", "Initialized", "AppStart", ["activeDays", "isFirstTime"])]
    public OrvaneEventSource<int, bool> OnTrackerInitialized { get; set; } = new();

    [LogEvent("ActiveDaysTracker", "DaysChanged", "Incremented", ["currentActiveDays"])]
    public OrvaneEventSource<int> OnActiveDaysIncremented { get; set; } = new();

    public int ActiveDays => activeDaysCount.Value;

    private void Update()
    {
        var today = clock.LocalTime.Date;
        var isFirstTime = lastActiveDate.Value.IsNullOrEmpty();
        var last = DateTime.TryParse(lastActiveDate.Value, CultureInfo.InvariantCulture, out var stored) ? stored : DateTime.MinValue;
        if (last >= today) return;

        activeDaysCount.Value = isFirstTime ? 1 : ActiveDays + 1;
        lastActiveDate.Value = today.ToString(CultureInfo.InvariantCulture);
        if (isFirstTime)
        {
            OVL.Info("ActiveDaysTracker: First time user detected. Active days set to 1.");
            return;
        }

        OVL.Info($"ActiveDaysTracker: Active days incremented to {ActiveDays}. Last active: {last:yyyy-MM-dd}, Current: {today:yyyy-MM-dd}");
        OnActiveDaysIncremented.Invoke(ActiveDays);
    }
}
