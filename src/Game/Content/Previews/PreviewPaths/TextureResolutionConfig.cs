using Orvane.Configuration;

namespace Orvane.Content;

/// <param name="ForceResolutionValue">Resolution in pixels when it is not chosen from the device.</param>
/// <param name="ResolutionOffset">Steps by which the automatic choice goes down the list of resolutions.</param>
public record struct TextureResolutionConfig(bool UseAutoResolution, int ForceResolutionValue, short ResolutionOffset) : IConfig;

public sealed class TextureResolutionConfigGeneratorProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<TextureResolutionConfig>(providers)
{
    // The same for a tablet: a window may change its shape at any time, and all previews would be downloaded again.
    protected override TextureResolutionConfig Create() => new(DevelopersSettings.UseAutoResolution, DevelopersSettings.GetForceResolution, ResolutionOffset: 0);
}
