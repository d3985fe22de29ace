namespace Orvane.Services;

/// <summary>Is told of each ad that was seen, with what a thousand such would bring in US dollars.</summary>
public interface IImpressionListener
{
    void OnImpression(float ecpm, bool wasPersonalized);

    /// <summary>Also called for full-screen ads, and not for banners.</summary>
    void OnImpressionForRevenueStep(float ecpm);
}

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
public sealed class RevenueLogger : OrvaneObject, IImpressionListener, IIncomeIncreasedLogger
{
    private readonly int[] _timeLimitHours = [24, 72];
    private readonly IncomeLoggerWithPrecision _loggerWithPrecision;
    private readonly RevenueStepImpression _revenueStepImpression;
    private readonly MultipleThresholdsIncomeLogger _thresholdLoggers;

    public RevenueLogger(IClock clock, IInstallTimeProvider installTime, RevenueLoggerServiceConfig config)
    {
        _revenueStepImpression = new(config.RevenueStepThreshold, threshold => OnRevenueStep.Invoke(threshold));
        _loggerWithPrecision = new(
            precisionDigits: 2,
            new ActionIncomeLoggerWithPersonalizedInfo((income, wasPersonalized) => OnRevenueWithPrecisionIncreased.Invoke(income, wasPersonalized)));
        _thresholdLoggers = new(
            config.GetRevenueThresholds(),
            new IncomeLoggerComposite([.. _timeLimitHours.Select(Within), new ActionIncomeLogger(threshold => OnThresholdExceeded.Invoke(threshold))]));

        IIncomeLogger Within(int hours) => new TimeLimitedLogger(
            hours, new ActionIncomeLogger(threshold => OnTimeLimitedThresholdExceeded.Invoke(threshold, hours)), clock,
            () => installTime.HasInstallTime ? installTime.InstallTimeUtc : clock.UtcTime);
    }

    public OrvaneEventSource<float, bool> OnIncomeIncreased { get; set; } = new();
    public OrvaneEventSource<float, bool> OnRevenueWithPrecisionIncreased { get; set; } = new();
    public OrvaneEventSource<float, int> OnTimeLimitedThresholdExceeded { get; set; } = new();
    public OrvaneEventSource<float> OnThresholdExceeded { get; set; } = new();
    public OrvaneEventSource<float> OnRevenueStep { get; set; } = new();

    public void OnImpression(float ecpm, bool wasPersonalized)
    {
        var income = ecpm / 1000;
        OnIncomeIncreased.Invoke(income, wasPersonalized);
        _loggerWithPrecision.Log(income, wasPersonalized);
        _thresholdLoggers.Log(income);
    }

    public void OnImpressionForRevenueStep(float ecpm) => _revenueStepImpression.Log(ecpm / 1000);
}

/// <summary>Marks the service that reports the revenue of ads.</summary>
public interface IRevenueLogger;

public sealed class RevenueLoggerService : OrvaneService<RevenueLogger>, IRevenueLogger
{
    public override Type[] Interfaces { get; } = [typeof(IImpressionListener), typeof(IIncomeIncreasedLogger)];

    protected override void OnStart() =>
        Service = new RevenueLogger(GetDependency<IClock>(), GetDependency<IInstallTimeProvider>(), GetConfig<RevenueLoggerServiceConfig>());
}
