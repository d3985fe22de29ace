using Orvane.Content;

namespace Orvane.Configuration.Providers;

public sealed class TextureResolutionConfigGeneratorProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<TextureResolutionConfig>(providers)
{
    protected override TextureResolutionConfig Create() =>
        new(DevelopersSettings.UseAutoResolution, DevelopersSettings.GetForceResolution, (short)(DeviceType.IsTablet ? 1 : 0));
}
