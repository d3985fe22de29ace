/*
 * Decides on Apple Pencil support and its settings: each needs an Apple device and the SKU's
 * switch, while the third argument depends on the platform alone.
 */
using Orvane.Framework.ApplePencil.Config;
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class ApplePencilConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<ApplePencilConfig>(providers)
{
    protected override ApplePencilConfig Create()
    {
        var config = new ApplePencilConfig(
            Platform.IsAppleDevice && SKU.IsApplePencilSupported,
            Platform.IsAppleDevice && SKU.AreApplePencilSettingsSupported,
            Platform.IsAppleDevice);
        // Read back from the finished record, so the log shows the outcome with the platform check
        // included.
        OVL.Info($"Loading Apple Pencil config - enabled: {config.IsEnabled} - settings enabled: {config.IsPencilSettingsEnabled}");
        return config;
    }
}
