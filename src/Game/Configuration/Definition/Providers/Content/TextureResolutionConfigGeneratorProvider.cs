/*
 * Joins the developers' resolution settings with the kind of device, which is passed as a number:
 * 1 for a tablet, 0 for anything else.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.Framework.TextureResolutionChooser.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class TextureResolutionConfigGeneratorProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<TextureResolutionConfig>(providers)
{
    protected override TextureResolutionConfig Create() =>
        new(DevelopersSettings.UseAutoResolution, DevelopersSettings.GetForceResolution, (short)(DeviceType.IsTablet ? 1 : 0));
}
