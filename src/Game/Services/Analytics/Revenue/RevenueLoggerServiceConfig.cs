using Orvane.Configuration;

namespace Orvane.Services;

/// <summary>The sums of ad revenue whose passing is reported.</summary>
public readonly record struct RevenueLoggerServiceConfig(IReadOnlyList<float> RevenueThresholds, float RevenueStepThreshold) : IConfig
{
    public IReadOnlyList<float> GetRevenueThresholds() => RevenueThresholds;
}

public sealed class AdsRevenueLogger(ISpecificConfiguratorProviders providers, IConfiguratorEventsListener listener)
    : ConfigGenerator(providers)
{
    private GenericConfigurationResult<float> stepThreshold;
    private GenericConfigurationResult<IReadOnlyList<float>> thresholds;

    public override void CreateConfig()
    {
        stepThreshold = Resolve("AdsRevenueThresholdToLog", DefaultsValues.RevenueThreshold, key =>
        {
            var threshold = RemoteValues.GetFloat(key);
            OVL.Debug($"Revenue threshold: {threshold}");
            return threshold;
        });
        thresholds = Resolve("AdsRevenueAllThresholdsToLogV2", DefaultsValues.RevenueLoggerValues, key =>
        {
            var all = RemoteValues.GetJson(key).AsArray.Select(threshold => threshold.AsFloat).ToArray();
            OVL.Debug($"Revenue thresholds: {string.Join(", ", all)}");
            return all;
        });
    }

    public override IConfig GetConfig() => new RevenueLoggerServiceConfig([.. thresholds.Value], stepThreshold.Value);

    public override bool CheckConfigResolveAsExpected() => !stepThreshold.IsFallbackValue && !thresholds.IsFallbackValue;

    private GenericConfigurationResult<T> Resolve<T>(string key, T builtIn, Func<string, T> read)
    {
        try
        {
            return new(read(key), false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            listener.OnDefaultValuesUsed(key);
            return new(builtIn, true);
        }
    }
}
