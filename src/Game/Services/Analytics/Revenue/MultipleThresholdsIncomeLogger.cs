using System.Globalization;

namespace Orvane.Services;

/// <summary>Tells of each threshold when the sum of all incomes reaches it, once in the life of an installation.</summary>
public sealed class MultipleThresholdsIncomeLogger(IEnumerable<float> thresholds, IIncomeLogger thresholdReachedLogger) : IIncomeLogger
{
    private readonly ThresholdReachedDetector[] _detectors = [.. thresholds.Select(sum => new ThresholdReachedDetector(sum, thresholdReachedLogger))];

    public void Log(float income)
    {
        foreach (var detector in _detectors) detector.Log(income);
    }
}

/// <summary>Has a sum of its own, so that a threshold which is added later begins at zero.</summary>
public sealed class ThresholdReachedDetector(float threshold, IIncomeLogger thresholdReachedLogger) : IIncomeLogger
{
    private readonly PrefsValue<float> _sumOfRevenue = new(KeyOf(threshold) + "_SumOfRevenue", 0);
    private readonly PrefsValue<bool> _hasLogged = new(KeyOf(threshold) + "_HasLogged", false);

    public void Log(float income)
    {
        if (_hasLogged.Value) return;

        _sumOfRevenue.Value += income;
        if (!_sumOfRevenue.Value.IsBiggerOrEqualApproximately(threshold)) return;

        _hasLogged.Value = true;
        thresholdReachedLogger.Log(threshold);
    }

    private static string KeyOf(float threshold) =>
        string.Create(CultureInfo.InvariantCulture, $"AdsRevenue_ThresholdReachedDetector_{threshold.Round(3):0.000}");
}
