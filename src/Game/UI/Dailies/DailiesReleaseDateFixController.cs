using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>Dailies once came at midnight UTC and now come at local midnight. This sees to it, once, that no player loses one by that.</summary>
public sealed class DailiesReleaseDateFixController : OrvaneSceneObject
{
    private const string WasDailiesReleaseDateFixUsed_OLD_KEY = "WasDailiesReleaseDateFixUsed_KEY";
    private const string WasDailiesReleaseDateFixUsed_KEY = "WasDailiesReleaseDateFixUsed_NEW_KEY";
    private const string DailiesReleaseDateGracePeriodStartDate_KEY = "DailiesReleaseDateGracePeriodStartDate_KEY";

    private readonly DailiesReleaseDateGracePeriodEndDatePersistence gracePeriodEnd = new();
    private IIsNewUserProvider _isNewUserProvider = null!;
    private IValidDateTimeProvider time = null!;

    public static bool WasDailiesReleaseDateFixUsed_OLD
    {
        get => Preferences.GetInt(WasDailiesReleaseDateFixUsed_OLD_KEY, 0) != 0;
        set => Preferences.SetInt(WasDailiesReleaseDateFixUsed_OLD_KEY, value ? 1 : 0);
    }

    public static bool WasDailiesReleaseDateFixUsed
    {
        get => Preferences.GetInt(WasDailiesReleaseDateFixUsed_KEY, 0) != 0;
        set => Preferences.SetInt(WasDailiesReleaseDateFixUsed_KEY, value ? 1 : 0);
    }

    public DateTime DailiesReleaseDateGracePeriodStartDate
    {
        get => DateTimeMethods.GetDateWithOldDateAsDefault(DailiesReleaseDateGracePeriodStartDate_KEY);
        set => Preferences.SetText(DailiesReleaseDateGracePeriodStartDate_KEY, value.IndependentFormat());
    }

    public new void Initialize()
    {
        _isNewUserProvider = GetDependency<IIsNewUserProvider>();
        time = GetDependency<IValidDateTimeProvider>();
        time.OnRefreshed += CreateHandler(OnValidDateTimeRefresh);
        // The time was first refreshed before this began, and by the next time nobody is new any more.
        if (_isNewUserProvider.IsNewUser) OnValidDateTimeRefresh();
    }

    public void OnValidDateTimeRefresh()
    {
        if (_isNewUserProvider.IsNewUser) WasDailiesReleaseDateFixUsed_OLD = true;
        else if (WasDailiesReleaseDateFixUsed) return;
        else if (WasDailiesReleaseDateFixUsed_OLD) CorrectAgain();
        else Correct();

        WasDailiesReleaseDateFixUsed = true;
    }

    public bool IsInPositiveTimeZone(DateTime date) => date > time.LastValidUtcDateTime;

    public bool IsInNegativeTimeZone(DateTime date) => date < time.LastValidUtcDateTime;

    private void Correct()
    {
        var local = time.LastValidLocalDateTime;
        if (IsInPositiveTimeZone(local))
        {
            Unlock(local.AddDays(-1));
        }
        else if (IsInNegativeTimeZone(local))
        {
            DailiesReleaseDateGracePeriodStartDate = local;
            gracePeriodEnd.Set(local + (time.LastValidUtcDateTime - local));
        }
    }

    private void CorrectAgain()
    {
        var local = time.LastValidUtcDateTime.ToLocalTime();
        if (!IsInNegativeTimeZone(local)) return;

        var start = DailiesReleaseDateGracePeriodStartDate;
        gracePeriodEnd.Set(start + (time.LastValidUtcDateTime - local));
        Unlock(start);
        if (time.CurrentLocalDateTime.Day >= start.Day + 1) Unlock(start.AddDays(1));
    }

    private void Unlock(DateTime day)
    {
        if (GetDependency<IUserState>().PlayableContent.Daily.AllItems.DailyForDate(day) is { } daily)
            GetDependency<ICoreTransactionsManager>().UnlockPlayableContentItem(daily, nameof(DailiesReleaseDateFixController));
    }
}
