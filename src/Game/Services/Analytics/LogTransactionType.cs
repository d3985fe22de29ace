namespace Orvane.Services;

/// <summary>The sums of ad revenue and counts of watched ads that analytics hears about.</summary>
public enum LogTransactionType
{
    EstimatedRevenueSum = 4,
    ADsRevenue = 5,
    ADsTresholdRevenue = 6,
    AdsRevenueThresholdGoldenEvent = 7,
    AdImpressionRevenue = 8,
    AdsRevenueThresholdGoldenEventTimeLimited = 9,
    AdsWatchedCountTimeLimited = 10,
    InterstitialWatchedCountTimeLimited = 11,
    RewardedVideoWatchedCountTimeLimited = 12,
}
