/*
 * Turns the eCPM of each ad impression into income and raises events from it. OnImpression reports
 * the raw income, then the whole cents gathered so far, and then feeds one detector per configured
 * threshold. OnImpressionForRevenueStep keeps a separate sum for a single step. Sums and flags are
 * stored in preferences, so they carry over between runs, and RevenueLoggerService offers one
 * instance under both interfaces.
 */
using System.Globalization;

namespace Orvane.Framework;

/// <summary>Is told of each ad that was seen, with what a thousand such would bring in US dollars.</summary>
public interface IImpressionListener
{
    void OnImpression(float ecpm, bool wasPersonalized);

    /// <summary>Also called for full-screen ads, and not for banners.</summary>
    void OnImpressionForRevenueStep(float ecpm);
}

/// <summary>
/// The attributes name the arguments of each event by position, so names and type arguments must
/// change together. For transactions the first argument, the income, has no name in the list.
/// </summary>
public interface IIncomeIncreasedLogger
{
    [LogTransaction("Transaction", "ADs", "AdImpressionRevenue", "AdImpressionRevenue", ["hasPersonalizedAds"],
        ["AnalyticsService", "ANRThreadState", "Facebook"])]
    OrvaneEventSource<float, bool> OnIncomeIncreased { get; set; }

    /// <summary>The income in whole cents; the rest waits for the next.</summary>
    [LogTransaction("Transaction", "ADs", "Revenue", "ADsRevenue", ["hasPersonalizedAds"])]
    [LogTransaction("Transaction", "Metric", "EstimatedRevenueSum", "EstimatedRevenueSum", ["hasPersonalizedAds"])]
    [LogEvent("M_AdsRevenue", ["income", "hasPersonalizedAds"])]
    OrvaneEventSource<float, bool> OnRevenueWithPrecisionIncreased { get; set; }

    [LogTransaction("Transaction", "ADs", "RevenueGoldenEventThresholdTimeLimited", "AdsRevenueThresholdGoldenEventTimeLimited", ["TimeLimit"])]
    OrvaneEventSource<float, int> OnTimeLimitedThresholdExceeded { get; set; }

    [LogTransaction("Transaction", "ADs", "RevenueGoldenEventThreshold", "AdsRevenueThresholdGoldenEvent")]
    OrvaneEventSource<float> OnThresholdExceeded { get; set; }

    [LogTransaction("Transaction", "ADs", "RevenueStep", "ADsTresholdRevenue")]
    OrvaneEventSource<float> OnRevenueStep { get; set; }
}

/// <summary>Sums up what ads have brought, and reports each threshold once in the life of an installation.</summary>
/// <remarks>All sums are 32-bit floats on purpose: a hundred times 0.01 is a whole 1 only there.</remarks>
public sealed class RevenueLogger(IClock clock, IInstallTimeProvider installTime, RevenueLoggerServiceConfig config)
    : OrvaneObject, IImpressionListener, IIncomeIncreasedLogger
{
    private static readonly int[] TimeLimitHours = [24, 72];

    private readonly ThresholdReachedDetector[] detectors = [.. config.GetRevenueThresholds().Select(threshold => new ThresholdReachedDetector(threshold))];
    private readonly PrefsLegacyValue<float> sumOfRestsAfterFlooring = new("RestAdsRevenue_KEY", 0);
    private readonly PrefsValue<bool> wasRevenueSumLogged = new("WasRevenueSumLogged_KEY", false);
    private readonly PrefsValue<float> revenueSumToLog = new("RevenueSumToLog_KEY", 0);

    public OrvaneEventSource<float, bool> OnIncomeIncreased { get; set; } = new();
    public OrvaneEventSource<float, bool> OnRevenueWithPrecisionIncreased { get; set; } = new();
    public OrvaneEventSource<float, int> OnTimeLimitedThresholdExceeded { get; set; } = new();
    public OrvaneEventSource<float> OnThresholdExceeded { get; set; } = new();
    public OrvaneEventSource<float> OnRevenueStep { get; set; } = new();

    public void OnImpression(float ecpm, bool wasPersonalized)
    {
        var income = ecpm / 1000;
        OnIncomeIncreased.Invoke(income, wasPersonalized);

        // At an eCPM of 4 each view adds 0.004. The third makes 0.012, of which 0.01 is reported
        // and 0.002 stays for later.
        var sum = sumOfRestsAfterFlooring.Value + income;
        var wholeCents = MathF.Floor(sum * 100) / 100;
        // The rest is stored before the event is raised, so a handler that throws cannot make the
        // same cents count twice.
        sumOfRestsAfterFlooring.Value = sum - wholeCents;
        if (wholeCents != 0) OnRevenueWithPrecisionIncreased.Invoke(wholeCents, wasPersonalized);

        foreach (var detector in detectors)
        {
            // The loop goes on after a hit or a miss, since each detector must add the income to
            // its own sum.
            if (!detector.IsReachedWith(income)) continue;

            // A threshold reached 30 hours after the installation raises only the event for 72
            // hours; after 72 hours only the unlimited one below is left.
            foreach (var hours in TimeLimitHours.Where(IsWithin)) OnTimeLimitedThresholdExceeded.Invoke(detector.Threshold, hours);
            OnThresholdExceeded.Invoke(detector.Threshold);
        }
    }

    public void OnImpressionForRevenueStep(float ecpm)
    {
        // Grows even after the step was reported. A step of 0.5 reached at 0.52 leaves 0.02 here,
        // but the stored flag prevents a second report.
        revenueSumToLog.Value += ecpm / 1000;
        if (wasRevenueSumLogged.Value || !revenueSumToLog.Value.IsBiggerOrEqualApproximately(config.RevenueStepThreshold)) return;

        OnRevenueStep.Invoke(config.RevenueStepThreshold);
        wasRevenueSumLogged.Value = true;
        revenueSumToLog.Value -= config.RevenueStepThreshold;
    }

    /// <summary>
    /// An unknown install time counts as within every limit, while a time exactly at the limit
    /// counts as outside.
    /// </summary>
    private bool IsWithin(int hours) => !installTime.HasInstallTime || clock.UtcTime < installTime.InstallTimeUtc.AddHours(hours);

    /// <summary>Has a sum of its own, so that a threshold which is added later begins at zero.</summary>
    private sealed class ThresholdReachedDetector(float threshold)
    {
        private readonly PrefsValue<float> sumOfRevenue = new(KeyOf(threshold, "SumOfRevenue"), 0);
        private readonly PrefsValue<bool> hasLogged = new(KeyOf(threshold, "HasLogged"), false);

        public float Threshold => threshold;

        /// <summary>
        /// True at most once per threshold: the flag is stored with the hit, and afterwards income
        /// is no longer added.
        /// </summary>
        public bool IsReachedWith(float income)
        {
            if (hasLogged.Value) return false;

            sumOfRevenue.Value += income;
            if (sumOfRevenue.Value.IsBiggerOrEqualApproximately(threshold)) hasLogged.Value = true;
            return hasLogged.Value;
        }

        /// <summary>
        /// The invariant culture keeps the key the same in every language, as 0.05 becomes 0.050.
        /// Thresholds that round to the same three decimals share their entries, and a changed
        /// format would lose the stored sums and flags.
        /// </summary>
        private static string KeyOf(float threshold, string entry) =>
            string.Create(CultureInfo.InvariantCulture, $"AdsRevenue_ThresholdReachedDetector_{threshold.Round(3):0.000}_{entry}");
    }
}

public sealed class RevenueLoggerService : OrvaneService<RevenueLogger>
{
    public override Type[] Interfaces { get; } = [typeof(IImpressionListener), typeof(IIncomeIncreasedLogger)];

    protected override void OnStart() =>
        Service = new RevenueLogger(GetDependency<IClock>(), GetDependency<IInstallTimeProvider>(), GetConfig<RevenueLoggerServiceConfig>());
}
