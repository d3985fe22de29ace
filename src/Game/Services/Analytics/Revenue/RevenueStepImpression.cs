namespace Orvane.Services;

/// <summary>Tells, once, that full-screen ads have brought a certain sum.</summary>
public sealed class RevenueStepImpression(float threshold, Action<float> onImpression)
{
    private readonly PrefsValue<bool> _wasRevenueSumLogged = new("WasRevenueSumLogged_KEY", false);
    private readonly PrefsValue<float> _revenueSumToLog = new("RevenueSumToLog_KEY", 0);

    public void Log(float income)
    {
        _revenueSumToLog.Value += income;
        if (_wasRevenueSumLogged.Value || !_revenueSumToLog.Value.IsBiggerOrEqualApproximately(threshold)) return;

        onImpression(threshold);
        _wasRevenueSumLogged.Value = true;
        _revenueSumToLog.Value -= threshold;
    }
}
