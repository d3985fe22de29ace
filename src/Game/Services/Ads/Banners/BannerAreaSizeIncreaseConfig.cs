/*
 * Reads the remote size increase for the banner area and serves it as a configuration.
 * CreateConfig has to run before GetConfig, and it keeps the number together with a mark for
 * fallback values.
 */
using Orvane.Configuration;

namespace Orvane.Services;

public readonly record struct BannerAreaSizeIncreaseConfig(int SizeIncrease) : IConfig;

public sealed class BannerAreaSizeIncrease(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private GenericConfigurationResult<int> sizeIncrease;

    public override void CreateConfig()
    {
        try
        {
            sizeIncrease = Resolve(RemoteValues.GetInt("BannerAreaSizeIncrease"));
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            // A failed read ends as 0 with the fallback mark, so CheckConfigResolveAsExpected
            // returns false.
            sizeIncrease = new(0, true);
        }
    }

    public override IConfig GetConfig() => new BannerAreaSizeIncreaseConfig(sizeIncrease.Value);

    public override bool CheckConfigResolveAsExpected() => !sizeIncrease.IsFallbackValue;

    private static GenericConfigurationResult<int> Resolve(int percentage)
    {
        switch (percentage)
        {
            // A negative value, such as -10, is replaced by 0 and marked as a fallback.
            case < 0:
                OVL.Warning("You shouldn't decrease the banner area size. Setting to 0.");
                return new(0, true);
            // A configured 0 is a valid choice, so it carries no fallback mark.
            case 0:
                OVL.Info("Banner area size increase is set to 0. Banners will be shown in their default size.");
                return new(0, false);
            default:
                OVL.Info($"Banner area size increase is set to {percentage}%. Banner area will be {percentage + 100} in size.");
                return new(percentage / 100, false);
        }
    }
}
