namespace Orvane.Content;

/// <param name="IsPremiumContentAvailable">Collections that are marked as premium belong to this build's library.</param>
public readonly record struct ContentAPIConfig(bool IsPremiumContentAvailable) : IConfig;
