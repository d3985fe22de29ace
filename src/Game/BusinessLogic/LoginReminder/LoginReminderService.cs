using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>Decides when a player who is not signed in is reminded of it.</summary>
public interface ILoginReminder
{
    bool ShouldDisplayLoginNagScreen(int completedArtsCount);
    void NotifyAboutPopupDisplay();
}

/// <summary>Reminds after the first finished art, and then on some of the days on which the player was seen signed out. Days are those of UTC.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class LoginReminderService : OrvaneObject, ILoginReminder
{
    private static readonly TimeSpan Day = TimeSpan.FromHours(24);

    [Inject] private readonly LoginReminderServiceConfig config;
    [Inject] private readonly IUserRequestAuth auth = null!;
    [Inject] private readonly IClock clock = null!;
    private readonly PrefsValue<int> signedOutDays = new("LogOffDaysCounter", 0);
    private readonly PrefsValue<DateTime> lastCountedDay = new("LastDateOfCohortChecking", default);
    private readonly PrefsValue<bool> wasEverShown = new("FbFirstTimeShown", false);
    private readonly PrefsValue<bool> isSignedIn = new("FbLoginStatus", false);
    private readonly PrefsValue<DateTime> lastShownDay = new("LastFbLoginReminderDisplayDate", default);
    private CancellationTokenSource dailyTimer;
    private bool isDue;

    public LoginReminderService()
    {
        if (!lastCountedDay.HasData) lastCountedDay.Value = Today;
        dailyTimer = clock.CallAfterTime(CheckDaily, Day);
        auth.OnSigningStatusChanged += CreateHandler<bool>(OnSigningStatus);

        // Of a player who never signs in nothing is ever reported, and his days are the ones to count.
        OnSigningStatus(auth.IsSignedIn || isSignedIn.Value);
    }

    private DateTime Today => clock.UtcTime.Date;

    public bool ShouldDisplayLoginNagScreen(int completedArtsCount) =>
        !isSignedIn.Value && lastShownDay.Value != Today && (isDue || (!wasEverShown.Value && completedArtsCount > 0));

    public void NotifyAboutPopupDisplay() => (wasEverShown.Value, lastShownDay.Value) = (true, Today);

    protected override void OnDispose()
    {
        dailyTimer.Cancel();
        base.OnDispose();
    }

    private void OnSigningStatus(bool isSignedInNow)
    {
        if (!isSignedInNow && isSignedIn.Value) signedOutDays.Value = 0;
        else if (!isSignedInNow) CountDay();
        isSignedIn.Value = isSignedInNow;
    }

    private void CountDay()
    {
        if (lastCountedDay.Value == Today) return;

        lastCountedDay.Value = Today;
        isDue |= config.DaysInCohort.Contains(++signedOutDays.Value);
    }

    private void CheckDaily()
    {
        OnSigningStatus(isSignedIn.Value);
        dailyTimer.Cancel();
        dailyTimer = clock.CallAfterTime(CheckDaily, Day);
    }
}
