/*
 * Builds event names for ad revenue thresholds and for counts of watched ads, writing the amount,
 * the time limit or the count into the name. FacebookAnalytics asks for them while it names a
 * transaction. A missing parameter is logged and replaced by a fallback, so that a name still
 * comes out.
 */
using System.Globalization;

namespace Orvane.Services;

/// <summary>Names that carry a threshold or a count, so that each is an event of its own to the kits.</summary>
public interface ITransactionEventNameProvider
{
    string GetNameForAdsRevenueThresholdGoldenEvent(float income);
    string GetNameForAdsRevenueThresholdTimeLimitedGoldenEvent(float income, IReadOnlyDictionary<string, object> parameters);
    string GetNameForAdsCountEvent(LogTransactionType logTransactionType, IReadOnlyDictionary<string, object> parameters);
}

/// <inheritdoc cref="ITransactionEventNameProvider"/>
public sealed class TransactionEventNameProvider : ITransactionEventNameProvider
{
    private const string TimeLimit = "TimeLimit";

    /// <summary>
    /// An income of 0.5 gives "GoldenEvent_AdsRevenueThreshold__0_5".
    /// </summary>
    public string GetNameForAdsRevenueThresholdGoldenEvent(float income) => $"GoldenEvent_AdsRevenueThreshold__{Amount(income)}";

    public string GetNameForAdsRevenueThresholdTimeLimitedGoldenEvent(float income, IReadOnlyDictionary<string, object> parameters)
    {
        // Only an int matches; a missing limit or one of another type takes the fallback name.
        // With 24 and 0.5 the name is "GoldenEvent_AdsRevenueThreshold_24h__0_5".
        if (parameters.GetValueOrDefault(TimeLimit) is int hours) return $"GoldenEvent_AdsRevenueThreshold_{hours}h__{Amount(income)}";

        OVL.Error((object)"No limit mode provider in event parameters");
        return $"GoldenEvent_AdsRevenueThreshold_TimeLimited__{Amount(income)}";
    }

    /// <summary>
    /// Prefix both recognises the count types and names them, so a new one needs only an arm there.
    /// </summary>
    public static bool IsAdsCount(LogTransactionType type) => Prefix(type) is not null;

    public string GetNameForAdsCountEvent(LogTransactionType logTransactionType, IReadOnlyDictionary<string, object> parameters)
    {
        // Callers ask IsAdsCount first; other types throw here.
        var prefix = Prefix(logTransactionType) ?? throw new InvalidOperationException("Unsupported transaction type");
        var hours = Read(TimeLimit, 24, "No time limit in event parameters");
        var count = Read("adCount", 0, "No ads count event parameters");
        // Type AdsWatchedCountTimeLimited with 24 hours and 10 ads gives
        // "AdsWatchedCount_TimeLimited_24h__10".
        return $"{prefix}WatchedCount_TimeLimited_{hours}h__{count}";

        int Read(string key, int otherwise, object complaint)
        {
            // A value that is present must be a boxed int, since the cast throws on other types;
            // the fallback covers only an absent key.
            if (parameters.TryGetValue(key, out var value)) return (int)value;

            OVL.Error(complaint);
            return otherwise;
        }
    }

    private static string? Prefix(LogTransactionType type) => type switch
    {
        LogTransactionType.AdsWatchedCountTimeLimited => "Ads",
        LogTransactionType.InterstitialWatchedCountTimeLimited => "Int",
        LogTransactionType.RewardedVideoWatchedCountTimeLimited => "Rew",
        _ => null,
    };

    /// <summary>
    /// The invariant culture makes the separator a point on every device; with a local comma,
    /// Replace would miss it and names would differ between players.
    /// </summary>
    private static string Amount(float income) => income.Round(3).ToString("G7", CultureInfo.InvariantCulture).Replace('.', '_');
}

[AutoRegister]
public sealed class TransactionEventNameProviderService : OrvaneService<ITransactionEventNameProvider>
{
    public override Type[] Interfaces { get; } = [typeof(ITransactionEventNameProvider)];

    protected override void OnStart() => Service = new TransactionEventNameProvider();
}
