namespace Orvane.Services;

/// <summary>Tells a sink only a share of each revenue. Thresholds are no revenue, and the map keeps the whole income.</summary>
public sealed class RevenueMultiplierPercentageAdapter(IAnalyticsAdapter target, int percentage) : AnalyticsAdapterDecorator(target)
{
    // One impression brings less than a cent.
    private const int Decimals = 6;

    public override void LogTransaction(float income, IReadOnlyDictionary<string, object> customParams, LogTransactionType transactionType)
    {
        var isThreshold = transactionType
            is LogTransactionType.AdsRevenueThresholdGoldenEvent or LogTransactionType.AdsRevenueThresholdGoldenEventTimeLimited;
        if (percentage != 100 && !isThreshold)
        {
            var scaled = (percentage * income * 0.01f).Round(Decimals);
            OVL.Debug($"Analytic event revenue multiplier is applied. Revenue:{scaled}, baseIncome:{income}, transactionType:{transactionType}");
            income = scaled;
        }

        base.LogTransaction(income, customParams, transactionType);
    }
}
