/*
 * Works out how many seconds must lie between interstitials and how long none may follow a
 * rewarded video. CreateConfig resolves both values through the experiments and keeps the results,
 * and GetConfig builds the config from them, so it has to be called later. Each value has its own
 * fallback, so a failure in one leaves the other as it was resolved.
 */
using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>How closely interstitials may follow each other and rewarded videos.</summary>
public readonly record struct AdsManagerConfig(
    int InterstitialDisplayIntervalSeconds,
    int SafeTimeWithoutShowingInterstitialAfterRewardedVideoSeconds,
    bool IsAndroid) : IConfig
{
    public sealed class AdsManager(ISpecificConfiguratorProviders providers, IExperimentsProvider experiments) : ConfigGenerator(providers)
    {
        private const string PacingKey = "MinTimeBetweenInterstitials";
        private const string RewardedVideoKey = "TimeFreeFromInterstitialsAfterRewardedVideo";
        private const string RewardedVideoTime = "time_without_interstitials_after_rewarded_video";

        private GenericConfigurationResult<JsonNode> pacing;
        private GenericConfigurationResult<int> timeAfterRewardedVideo;

        public override void CreateConfig()
        {
            pacing = ResolvePacing();
            timeAfterRewardedVideo = ResolveTimeAfterRewardedVideo();
        }

        public override IConfig GetConfig() =>
            new AdsManagerConfig(pacing.Value["interval_time"].AsInt, timeAfterRewardedVideo.Value, Platform.IsAndroidDevice);

        /// <summary>
        /// Only the interval counts here; a fallback for the time after a rewarded video does not
        /// change the answer.
        /// </summary>
        public override bool CheckConfigResolveAsExpected() => !pacing.IsFallbackValue;

        private GenericConfigurationResult<JsonNode> ResolvePacing()
        {
            try
            {
                var variant = experiments.Choose(PacingKey, GetDeveloperOrRemoteJson(PacingKey, "AdsConfig"), DefaultVariant);
                // The variant may itself be a fallback, so the flag can be set without any
                // exception.
                return new(variant.GetData(), variant.IsFallback);
            }
            catch (Exception failure)
            {
                OVL.Error($"Error while resolving AdsConfig: {failure}");
                // Has the same shape as a variant's data, because GetConfig reads interval_time
                // from it: 120 seconds when nothing could be resolved.
                return new(new JsonObject { ["name"] = DefaultVariant, ["interval_time"] = 120 }, true);
            }
        }

        private GenericConfigurationResult<int> ResolveTimeAfterRewardedVideo()
        {
            try
            {
                var variant = experiments.Choose(RewardedVideoKey, RemoteValues.GetJson(RewardedVideoKey), DefaultVariant);
                // A missing key is thrown as an error so that the catch below logs it and supplies
                // the fallback, as for any other failure.
                return variant.GetData().Has(RewardedVideoTime)
                    ? new(variant.GetData()[RewardedVideoTime].AsInt, variant.IsFallback)
                    : throw new InvalidOperationException($"No key {RewardedVideoTime} found in variant data");
            }
            catch (Exception failure)
            {
                OVL.Error($"Error while resolving {RewardedVideoKey}: {failure}");
                // The fallback is 2 seconds, marked as such.
                return new(2, true);
            }
        }
    }
}
