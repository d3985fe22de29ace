namespace Orvane.ArtScene;

public readonly record struct UserTimeLimitedGestureLoggerConfig(bool IsEnabled, int SecondsToDisableLogging) : IConfig;
