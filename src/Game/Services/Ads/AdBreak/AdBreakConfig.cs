using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>When a gameplay is interrupted by an interstitial and what the player gets for it.</summary>
public readonly record struct AdBreakConfig(
    bool IsDisabled,
    AdBreakType AdBreakType,
    int TimeToNextBreakInSeconds,
    int AmountToCountDown,
    int CoinRewardAmount,
    bool IsInterstitialsLimitActive,
    int InterstitialsLimitCount,
    int TimeFreeFromInstallWithoutAdBreakInHours,
    int TimeToAddToTimerAfterRewardedVideoInSeconds,
    AdBreakPopupType AdBreakPopupType) : IConfig
{
    /// <summary>Two experiments, one for the times and one for the kind of break, make up the settings together.</summary>
    public sealed class AdBreak(
        ISpecificConfiguratorProviders providers,
        IExperimentsProvider experiments,
        IConfiguratorEventsListener listener) : ConfigGenerator(providers)
    {
        private const string TypeKey = "ad_break_type";
        private const string TimeKey = "time_to_ad_break";
        private const string CountDownKey = "amount_to_count_down";
        private const string RewardKey = "coin_reward_amount";

        private const int DefaultTimeInSeconds = 300;
        private const int DefaultCountDown = 10;

        private GenericConfigurationResult<JsonNode> settings;

        public override void CreateConfig()
        {
            try
            {
                var merged = new JsonObject();
                var timerIsFallback = MergeVariant("AdBreakTimerV2", merged);
                var typeIsFallback = MergeVariant("AdBreakTypeV2", merged);
                Validate(merged);
                settings = new(merged, timerIsFallback || typeIsFallback);
            }
            catch (Exception failure)
            {
                OVL.Fatal(failure);
                settings = new(new JsonObject { ["name"] = DefaultVariant, [TypeKey] = nameof(AdBreakType.Disabled) }, true);
            }
        }

        public override IConfig GetConfig()
        {
            if (!Gameplay.DisplayAdBreaksDuringGameplay) return new AdBreakConfig { IsDisabled = true };

            var popupType = ReadName<AdBreakPopupType>("ad_break_popup_type");
            var type = ReadName<AdBreakType>(TypeKey);
            if (type == AdBreakType.Disabled)
            {
                OVL.Debug("AdBreak is disabled because of config!");
                return new AdBreakConfig(true, type, DefaultTimeInSeconds, DefaultCountDown, 1, false, 0, 0, 0, popupType);
            }

            var interstitialsLimit = Math.Max(0, Read("interstitials_limit", 0));
            return new AdBreakConfig(
                IsDisabled: false,
                type,
                settings.Value.Has(TimeKey) ? settings.Value[TimeKey].AsInt - Read("time_to_reduce", 0) : DefaultTimeInSeconds,
                Read(CountDownKey, DefaultCountDown),
                Read(RewardKey, 0),
                interstitialsLimit > 0,
                interstitialsLimit,
                Read("time_free_from_app_install_without_ad_break_in_hours", 0),
                Math.Max(0, Read("time_to_add_to_timer_after_rewarded_in_seconds", 0)),
                popupType);
        }

        public override bool CheckConfigResolveAsExpected() => !settings.IsFallbackValue;

        private bool MergeVariant(string key, JsonObject merged)
        {
            var variant = experiments.Choose(key, GetDeveloperOrRemoteJson(key), DefaultVariant);
            listener.ReportFallback(variant, key);
            foreach (var (name, value) in variant.GetData().AsObject)
            {
                if (name is not ("name" or "weight")) merged[name] = value;
            }

            return variant.IsFallback;
        }

        private void Validate(JsonNode merged)
        {
            if (!merged.Has(TypeKey)) throw new ArgumentException($"Key {TypeKey} not exist");

            var name = merged[TypeKey].Value;
            if (!Enum.GetNames<AdBreakType>().Contains(name)) throw new ArgumentException($"Key {TypeKey} has wrong value: {name}");

            var type = Enum.Parse<AdBreakType>(name);
            if (type == AdBreakType.Disabled) return;

            if (type == AdBreakType.TimerWithCounter)
            {
                if (!Gameplay.SupportsTimerWithCounterAdBreak) throw new ArgumentException($"Mode {type} is not available for this SKU");
                if (!merged.Has(CountDownKey)) throw new ArgumentException($"In mode {type} key: {CountDownKey} should exist");
            }

            if (!merged.Has(RewardKey)) throw new ArgumentException($"Key {RewardKey} not exist, this value should be integer");
            if (!merged.Has(TimeKey)) throw new ArgumentException($"Key {TimeKey} should exist");
        }

        private int Read(string key, int otherwise) => settings.Value.Has(key) ? settings.Value[key].AsInt : otherwise;

        // The first member of both enumerations stands for everything that is no name.
        private T ReadName<T>(string key) where T : struct, Enum =>
            Enum.GetNames<T>().Contains(settings.Value[key].Value) ? Enum.Parse<T>(settings.Value[key].Value) : default;
    }
}

public enum AdBreakType
{
    Disabled = 0,
    Timer = 1,
    TimerWithCounter = 2,
}

public enum AdBreakPopupType
{
    Simple = 0,
    GreatJob = 1,
}
