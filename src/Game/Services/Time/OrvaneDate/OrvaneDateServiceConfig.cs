namespace Orvane.Services;

/// <summary>By how much a developer has moved the date of the application.</summary>
public readonly record struct OrvaneDateServiceConfig(bool OverrideEnable, TimeSpan OverrideValue) : IConfig;
