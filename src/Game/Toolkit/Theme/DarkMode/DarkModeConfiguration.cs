namespace Orvane.Toolkit;

public readonly record struct DarkModeConfiguration(DarkModeImplementationType ImplementationType) : IConfig;

/// <summary>Who tells whether the system prefers the dark theme.</summary>
public enum DarkModeImplementationType
{
    Dummy = 0,
    Android = 1,
    IOS = 2,
}
