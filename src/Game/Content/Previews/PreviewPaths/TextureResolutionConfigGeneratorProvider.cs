using Orvane.Content;

namespace Orvane.Configuration.Providers;

public sealed class TextureResolutionConfigGeneratorProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<TextureResolutionConfig>(providers)
{
    // The same for a tablet: a window may change its shape at any time, and all previews would be downloaded again.
    protected override TextureResolutionConfig Create() => new(DevelopersSettings.UseAutoResolution, DevelopersSettings.GetForceResolution, ResolutionOffset: 0);
}
