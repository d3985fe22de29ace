using Orvane.Configuration;

namespace Orvane.Toolkit;

public readonly record struct DarkModeConfiguration(DarkModeImplementationType ImplementationType) : IConfig;

/// <summary>Who tells whether the system prefers the dark theme.</summary>
public enum DarkModeImplementationType
{
    Dummy = 0,
    Android = 1,
    IOS = 2,
}

public sealed class DarkModeConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new DarkModeConfiguration(
        Platform.IsEditor ? DarkModeImplementationType.Dummy
        : Platform.IsAndroidDevice ? DarkModeImplementationType.Android
        : Platform.IsAppleDevice ? DarkModeImplementationType.IOS
        : DarkModeImplementationType.Dummy);
}
