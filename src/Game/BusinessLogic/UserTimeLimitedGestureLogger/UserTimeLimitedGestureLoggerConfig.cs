using Orvane.Configuration;

namespace Orvane.BusinessLogic;

public readonly record struct UserTimeLimitedGestureLoggerConfig(bool IsEnabled, int SecondsToDisableLogging) : IConfig;
