namespace Orvane.Services;

/// <summary>The sums of ad revenue whose passing is reported.</summary>
public readonly record struct RevenueLoggerServiceConfig(IReadOnlyList<float> RevenueThresholds, float RevenueStepThreshold) : IConfig
{
    public IReadOnlyList<float> GetRevenueThresholds() => RevenueThresholds;
}
