/*
 * Computes the record that tells the stylus classes which features are on, from the kind of device
 * and the SKU flags.
 */
using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Toolkit;

public readonly record struct ApplePencilConfig(
    bool IsEnabled,
    bool IsPencilSettingsEnabled,
    bool ArePencilHoverAndHapticViewEnabled) : IConfig;

public sealed class ApplePencilConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<ApplePencilConfig>(providers)
{
    protected override ApplePencilConfig Create()
    {
        // Developers see the stylus screens on every device; the engine's pen stands in there.
        var hasStylus = Platform.IsAppleDevice || Device.IsDeveloper;
        // Hover and haptics depend on the device alone: an Apple device whose SKU supports neither
        // of the other two features gets false, false, true.
        var config = new ApplePencilConfig(hasStylus && SKU.IsApplePencilSupported, hasStylus && SKU.AreApplePencilSettingsSupported, hasStylus);
        OVL.Info($"Loading Apple Pencil config - enabled: {config.IsEnabled} - settings enabled: {config.IsPencilSettingsEnabled}");
        return config;
    }
}
