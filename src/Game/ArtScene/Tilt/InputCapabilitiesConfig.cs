namespace Orvane.ArtScene;

public readonly record struct InputCapabilitiesConfig(bool SupportsGyroscope) : IConfig;
