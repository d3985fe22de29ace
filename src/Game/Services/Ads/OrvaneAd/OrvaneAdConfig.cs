/*
 * Decides whether this device gets the house ad, which game it promotes and whether it can be
 * closed at once. CreateConfig collects the settings asset, the device check, the remote switch
 * and the developer's override, and GetConfig then packs the results into the record. Settings and
 * switch each carry a flag that tells a fallback from a real value, and
 * CheckConfigResolveAsExpected reads both flags.
 */
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>The full-screen ad for a sibling application.</summary>
/// <param name="GameplayType">Gameplay of the promoted application.</param>
/// <param name="IsAdsEnabled">This build shows ads at all.</param>
public readonly record struct OrvaneAdConfig(
    string OrvaneAdUrl,
    bool AreOrvaneAdsEnabled,
    string DownloadTextInfo,
    Sprite? DownloadImageSprite,
    GameplaySkuType GameplayType,
    bool IsInstantCloseEnabled,
    string ReferrerSource,
    bool IsAdsEnabled) : IConfig
{
    public sealed class OrvaneAdProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
    {
        private GenericConfigurationResult<OrvaneAdSettings> settings;
        private GenericConfigurationResult<bool> areAdsEnabled;
        private bool canBeClosedAtOnce;

        public override void CreateConfig()
        {
            try
            {
                var asset = Assets.Need<OrvaneAdSettingsDB>("DBs/OrvaneAdSettingsDB");
                // The two gameplay values are compared by their text. If they match, the ad would
                // promote the running game, so the other settings are taken.
                settings = new($"{asset.Settings.GameplayToPromote}" == $"{GameplayType}" ? asset.OtherSettings : asset.Settings, false);

                // The device is looked at before the switch, so that the log tells about it in any case.
                var isSwitchedOn = Platform.IsAndroidDevice && CheckIfOrvaneAdEnabledForAndroid() & RemoteValues.GetBool("OrvaneAdEnable");
                using var force = new ForceOrvaneAd();
                // The override lets a developer close the ad early, as the editor does.
                canBeClosedAtOnce = force.ForceOrvaneAdEnabled || Platform.IsEditor;
                // The override stands beside the device check and the remote switch, so it also
                // works where both say no.
                areAdsEnabled = new(isSwitchedOn || force.ForceOrvaneAdEnabled, false);
                OVL.Info("OrvaneAdProvider acquired successfully");
            }
            catch (Exception failure)
            {
                OVL.Error($"Failed to acquire OrvaneAdProvider - using default {failure}");
                // Empty settings keep GetConfig working after a failure, and the true marks them
                // as a fallback.
                settings = new(new OrvaneAdSettings(), true);
                areAdsEnabled = new(false, true);
            }
        }

        /// <summary>
        /// CreateConfig has to run first, because until then there are no settings to read from.
        /// </summary>
        public override IConfig GetConfig() => new OrvaneAdConfig(
            settings.Value.OrvaneAdUrl,
            areAdsEnabled.Value,
            settings.Value.DownloadTextInfo,
            settings.Value.DownloadImageSprite,
            settings.Value.GameplayToPromote,
            canBeClosedAtOnce,
            ReferrerSource: "house_ads",
            SKU.IsAdsEnabled);

        public override bool CheckConfigResolveAsExpected() => !settings.IsFallbackValue && !areAdsEnabled.IsFallbackValue;

        /// <summary>House ads are for devices on which the networks' ads take too much memory.</summary>
        private static bool CheckIfOrvaneAdEnabledForAndroid()
        {
            var release = Device.AndroidRelease;
            var memory = Hardware.MemoryMegabytes;
            OVL.Debug($"###### OS Version: {release}, Memory Size: {memory} ######");
            // With 2048 MB a device qualifies on whatever release it runs; with 3072 or 4096 MB it
            // needs a release that starts with 10; with 4097 MB it does not qualify.
            return memory < 2049 || (memory <= 4096 && release.StartsWith("10", StringComparison.Ordinal));
        }
    }
}
