using System.Globalization;

namespace Orvane.Services;

/// <summary>Counts the ad breaks of the local day.</summary>
public sealed class AdBreakLimitProvider(IClock clock, bool isDailyLimitEnable, int dailyLimit) : OrvaneObject
{
    private readonly PrefsValue<string> _lastAdBreakDate = new("AdBreakLimitProviderLastAdBreakDate", "");
    private readonly PrefsValue<int> _adBreaksCounterToday = new("AdBreakLimitProviderAdBreaksToday", 0);
    private readonly bool _isDailyLimitEnable = isDailyLimitEnable;
    private readonly int _dailyLimit = dailyLimit;

    public int AdBreaksToday => GetAdBreaksToday();

    public bool LastAdBreakWasToday() =>
        DateTime.TryParse(_lastAdBreakDate.Value, CultureInfo.InvariantCulture, out var day) && day.Date == clock.LocalTime.Date;

    public int GetAdBreaksToday() => LastAdBreakWasToday() ? _adBreaksCounterToday.Value : 0;

    public bool IsAdBreakLimitReachedToday() => _isDailyLimitEnable && LastAdBreakWasToday() && _adBreaksCounterToday.Value >= _dailyLimit;

    public void AddNextAddToday()
    {
        _adBreaksCounterToday.Value = AdBreaksToday + 1;
        _lastAdBreakDate.Value = clock.LocalTime.Date.ToString(CultureInfo.InvariantCulture);
        OVL.Debug($"AdBreak today: {_adBreaksCounterToday.Value}/{_dailyLimit}");
    }
}
