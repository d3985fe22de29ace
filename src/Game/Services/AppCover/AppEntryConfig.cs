namespace Orvane.Services;

public readonly record struct AppEntryConfig(bool IsSplashScreenEntryManagementEnabled) : IConfig;
