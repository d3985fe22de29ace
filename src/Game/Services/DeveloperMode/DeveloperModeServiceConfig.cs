using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Services;

/// <param name="ForceDebugMode">None: nobody has ever switched the developer mode.</param>
public readonly record struct DeveloperModeServiceConfig(
    bool? ForceDebugMode,
    bool IsDebugConsoleEnable,
    Optional<string> DeveloperApiKey,
    bool IsDiamondGameplay) : IConfig
{
    public sealed class DeveloperMode(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
    {
        private const string ConsoleKey = "EnableDebugConsole";

        private bool? isDeveloperMode;
        private bool isConsoleEnabled;
        private Optional<string> apiKey = new();

        public override void CreateConfig()
        {
            isDeveloperMode = IsDeveloperMode();
            isConsoleEnabled = IsConsoleEnabled();
            apiKey = GetApiKey();
        }

        public override IConfig GetConfig() => new DeveloperModeServiceConfig(
            isDeveloperMode,
            isConsoleEnabled,
            apiKey,
            IsDiamondGameplay: GameplayType is GameplayType.DiamondPainting or GameplayType.CrossStitch);

        public override bool CheckConfigResolveAsExpected() => isDeveloperMode is null;

        /// <summary>Once switched by a start message, the mode stays until another message switches it back.</summary>
        private bool? IsDeveloperMode()
        {
            var stored = new PrefsValue<bool>("ConfigurationIsDeveloperMode", false);
            if (DeveloperValues.GetBool("debugMode") is { } developerValue) stored.Value = developerValue;
            if (!stored.HasData) return null;

            if (stored.Value) OVL.Warning("Developer mode detected");
            return stored.Value;
        }

        private bool IsConsoleEnabled()
        {
            try
            {
                if (DeveloperValues.GetBool(ConsoleKey) is not { } developerValue) return RemoteValues.GetBool(ConsoleKey);

                OVL.Info($"Config is using developer value: {ConsoleKey}: {developerValue}");
                return developerValue;
            }
            catch (Exception failure)
            {
                OVL.Fatal(failure);
                return false;
            }
        }

        private Optional<string> GetApiKey()
        {
            try
            {
                var key = DeveloperValues.GetString("DeveloperApiKey") ?? (Device.IsDeveloper || Device.IsEditor ? DeveloperAccessDB.Load()?.ApiKey : null);
                if (key is null) return new Optional<string>();

                // The key itself has no place in a log.
                OVL.Info("Developer api key is active: ");
                return new Optional<string>(key);
            }
            catch (Exception failure)
            {
                OVL.Fatal(failure);
                return new Optional<string>();
            }
        }
    }
}
