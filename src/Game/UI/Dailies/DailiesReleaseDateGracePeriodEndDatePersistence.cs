using Orvane.Engine;

namespace Orvane.UI;

/// <summary>Until when the day of the dailies is held back for a player whose clock runs behind UTC; 1970 for nobody else.</summary>
public class DailiesReleaseDateGracePeriodEndDatePersistence
{
    private const string DAILIES_RELEASE_DATE_GRACE_PERIOD_END_DATE_KEY = "DailiesReleaseDateGracePeriodEndDate_KEY";

    private readonly CachedValue<DateTime> _endDate = new(
        () => DateTimeMethods.GetDateWithOldDateAsDefault(DAILIES_RELEASE_DATE_GRACE_PERIOD_END_DATE_KEY),
        date => Preferences.SetText(DAILIES_RELEASE_DATE_GRACE_PERIOD_END_DATE_KEY, date.IndependentFormat()),
        loadOnStart: false);

    public DateTime Get() => _endDate.Value;

    public void Set(DateTime endDate) => _endDate.Set(endDate);
}
