namespace Orvane.Content;

/// <param name="ForceResolutionValue">Resolution in pixels when it is not chosen from the device.</param>
/// <param name="ResolutionOffset">Steps by which the automatic choice goes down the list of resolutions.</param>
public record struct TextureResolutionConfig(bool UseAutoResolution, int ForceResolutionValue, short ResolutionOffset) : IConfig;
