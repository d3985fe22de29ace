using Orvane.Configuration;

namespace Orvane.ArtScene;

public readonly record struct UserTimeLimitedGestureLoggerConfig(bool IsEnabled, int SecondsToDisableLogging) : IConfig;

public sealed class UserTimeLimitedGestureLoggerConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string USER_TIME_LIMITED_GESTURE_LOGGER_SECONDS_KEY = "UserTimeLimitedGestureLoggerSeconds";

    private GenericConfigurationResult<int> seconds;

    public override void CreateConfig()
    {
        if (!SKU.IsUserGestureLoggingEnabledInGameplay) return;

        try
        {
            seconds = new(RemoteValues.GetInt(USER_TIME_LIMITED_GESTURE_LOGGER_SECONDS_KEY), false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            seconds = new(0, true);
        }
    }

    public override IConfig GetConfig() => new UserTimeLimitedGestureLoggerConfig(SKU.IsUserGestureLoggingEnabledInGameplay, seconds.Value);

    public override bool CheckConfigResolveAsExpected() => !seconds.IsFallbackValue;
}
