using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.BusinessLogic.UserTimeLimitedGestureLogger.Config;

public readonly record struct UserTimeLimitedGestureLoggerConfig(bool IsEnabled, int SecondsToDisableLogging) : IConfig;
