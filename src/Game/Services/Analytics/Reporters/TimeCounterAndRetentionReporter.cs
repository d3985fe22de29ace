using System.Globalization;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Counts the seconds of each session and of each day since the installation. It also notes when that was, and counts the runs.</summary>
public sealed class TimeCounterAndRetentionReporter : OrvaneObject
{
    private const string LastTimeOnlineKey = "TIME_COUNTER_LAST_TIME_ONLINE_V2";
    private const string SessionTimeKey = "SessionTime_KEY";
    private const string TotalTimeKey = "TotalTimeInApp_KEY";
    private const string DayKey = "SECONDS_SPENT_IN_GAME_IN_DAY-";
    private const string MaxRetentionDayKey = "MaxRetentionDay_KEY";
    private const int LastReportedDay = 90;

    // Each write costs the disk several pages: one a second would be half a megabyte a minute. A kill loses these seconds at most.
    private const int SecondsBetweenWrites = 10;
    private static readonly TimeSpan AbsenceThatEndsASession = TimeSpan.FromMinutes(2);

    [Inject] private readonly IClock clock = null!;
    [Inject] private readonly IInstallTimeProvider installTime = null!;
    [Inject] private readonly IApplicationEvents applicationEvents = null!;
    private int unwrittenSeconds;
    private int dayOfUnwritten;
    private DateTime lastCountedTime;

    public TimeCounterAndRetentionReporter()
    {
        if (!installTime.HasInstallTime) GetDependency<IInstallTimeSetter>().SetInstallTime(clock.UtcTime);
        OVL.SetLogCustomKey("Install_Time", installTime.InstallTimeUtc.ToString(CultureInfo.InvariantCulture));
        GetDependency<ITotalAppRunCountSetter>().AddOneAppRun();
        OVL.SetLogCustomKey("Total_App_Run_Count", $"{GetDependency<ITotalAppRunCountProvider>().TotalAppRunCount}");
        GetDependency<IAppStartedTimeSetter>().SetAppStartedTime(clock.UtcTime);

        applicationEvents.OnApplicationFocused += CreateHandler(EndSessionAfterAbsence);
        applicationEvents.OnApplicationPauseChanged += CreateHandler<bool>(_ => EndSessionAfterAbsence());
        // The window has had its focus since before there was anybody to tell.
        EndSessionAfterAbsence();
        Async.Run(Count);
    }

    public int GetRetentionDay() => installTime.GetDaysSinceInstall(clock.UtcTime);

    public int GetSecondsSpentInGameInDay(int day) => Preferences.GetInt(DayKey + day) + (day == dayOfUnwritten ? unwrittenSeconds : 0);

    public void AddSecondsSpentInGameInDay(int day, int seconds) => Preferences.SetInt(DayKey + day, Preferences.GetInt(DayKey + day) + seconds);

    protected override void OnDispose()
    {
        Write();
        base.OnDispose();
    }

    private async Task Count()
    {
        while (true)
        {
            await Async.Delay(1);
            var day = GetRetentionDay();
            if (day != dayOfUnwritten) Write();
            (dayOfUnwritten, lastCountedTime) = (day, clock.LocalTime);
            if (++unwrittenSeconds >= SecondsBetweenWrites) Write();
            ReportDaysBefore(day);
        }
    }

    private void ReportDaysBefore(int today)
    {
        var first = Preferences.GetInt(MaxRetentionDayKey);
        if (first >= today) return;

        for (var day = first; day < today && day <= LastReportedDay; day++) PlayerInfo.Engagement.LogEvent(day, GetSecondsSpentInGameInDay(day));
        Preferences.SetInt(MaxRetentionDayKey, today);
    }

    private void Write()
    {
        if (unwrittenSeconds == 0) return;

        var stored = Preferences.GetText(TotalTimeKey);
        if (!TimeSpan.TryParse(stored, CultureInfo.InvariantCulture, out var total) && stored != "")
            OVL.Warning("The total time in the application is damaged, and begins anew.");
        Preferences.SetText(TotalTimeKey, (total + TimeSpan.FromSeconds(unwrittenSeconds)).ToString());
        Preferences.SetText(LastTimeOnlineKey, lastCountedTime.IndependentFormat());
        Preferences.SetInt(SessionTimeKey, Preferences.GetInt(SessionTimeKey) + unwrittenSeconds);
        AddSecondsSpentInGameInDay(dayOfUnwritten, unwrittenSeconds);
        unwrittenSeconds = 0;
    }

    private void EndSessionAfterAbsence()
    {
        Write();
        if (!Preferences.Has(LastTimeOnlineKey)) return;
        if (clock.LocalTime - DateTimeMethods.GetDateWithOldDateAsDefault(LastTimeOnlineKey) < AbsenceThatEndsASession) return;

        Preferences.SetText(LastTimeOnlineKey, clock.LocalTime.IndependentFormat());
        PlayerInfo.SessionTime.LogEvent(Preferences.GetInt(SessionTimeKey));
        Preferences.SetInt(SessionTimeKey, 0);
    }
}
