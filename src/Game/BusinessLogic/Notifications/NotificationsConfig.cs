/*
 * Holds the notification settings and the generator that works them out. CreateConfig resolves the
 * display time, the title and the on/off switch into fields, and GetConfig only copies those
 * fields, so CreateConfig has to run first. Remote values decide where they can be read; each
 * failure is logged and replaced by a fixed answer, so that a bad remote value does not stop the
 * configuration.
 */
using System.Globalization;
using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.BusinessLogic;

/// <param name="DisplayTime">Time of day of the daily notification.</param>
public readonly record struct NotificationsConfig(
    TimeSpan DisplayTime,
    string NativeTitle,
    bool IsAndroid,
    bool IsEnable,
    bool BigNotificationIconsEnabled) : IConfig
{
    /// <summary>Days after the last visit on which a notification is shown.</summary>
    public List<int> ScheduleDailyNotificationDays => [1, 2, 7, 14];

    public sealed class Notifications(
        ISpecificConfiguratorProviders providers,
        IConfiguratorEventsListener listener,
        IExperimentsProvider experiments) : ConfigGenerator(providers)
    {
        private const string CONFIG_KEY = "Notifications";
        private const string DISPLAY_TIME_KEY = "display_time";
        private const string IOS_ENABLED_EXPERIMENT_KEY = "iOSNotificationExperiment";
        private const string ENABLE_NOTIFICATIONS = "EnableNotifications";
        private const string IsEnabledKey = "isEnabled";

        /// <summary>
        /// 20:00, used where notifications are unavailable or the remote time cannot be read.
        /// </summary>
        private static readonly TimeSpan DefaultNotificationTime = new(20, 0, 0);

        private GenericConfigurationResult<TimeSpan> displayTime;
        private string nativeTitle = "";
        private bool isEnabled;

        /// <summary>
        /// False in the editor and in an SKU without notifications, whatever the remote values say.
        /// </summary>
        private bool AreAvailable => !Platform.IsEditor && SKU.NotificationsEnabled;

        public override void CreateConfig()
        {
            displayTime = ResolveDisplayTime();
            nativeTitle = Assets.Need<CommonSettingsDB>("DBs/CommonSettingsDB").NotificationTitle;
            isEnabled = ResolveIsEnabled();
        }

        public override IConfig GetConfig() => new NotificationsConfig(
            displayTime.Value,
            nativeTitle,
            Platform.IsAndroidDevice,
            isEnabled,
            BigNotificationIconsEnabled: SKU.BigNotificationsIconsEnabled && Platform.IsAppleDevice);

        /// <summary>
        /// Judges the display time only; a fallback in the on/off switch does not show here.
        /// </summary>
        public override bool CheckConfigResolveAsExpected() => !displayTime.IsFallbackValue;

        private GenericConfigurationResult<TimeSpan> ResolveDisplayTime()
        {
            // The default is the expected answer here, so it is not marked as a fallback and the
            // listener is not told.
            if (!AreAvailable) return new(DefaultNotificationTime, false);

            try
            {
                // The invariant culture keeps the device language from changing how the text is
                // read: "18:30:00" is half past six in the evening everywhere. Malformed text
                // throws and leads to the default below.
                var time = TimeSpan.Parse(RemoteValues.GetJson(CONFIG_KEY)[DISPLAY_TIME_KEY].Value, CultureInfo.InvariantCulture);
                OVL.Debug($"Notification time: {time}");
                return new(time, false);
            }
            catch (Exception failure)
            {
                OVL.Fatal(failure);
                listener.OnDefaultValuesUsed($"{CONFIG_KEY}::{DISPLAY_TIME_KEY}");
                return new(DefaultNotificationTime, true);
            }
        }

        private bool ResolveIsEnabled()
        {
            try
            {
                // The remote switch comes first: when it is off, neither the platform nor the
                // experiment is asked.
                if (!RemoteValues.GetBool(ENABLE_NOTIFICATIONS))
                {
                    OVL.Info($"Notifications are disabled from RV - check {ENABLE_NOTIFICATIONS}");
                    return false;
                }

                OVL.Info($"Notifications value {ENABLE_NOTIFICATIONS} - enabled - allow other calculations");
                // Only an available Apple device goes on to the experiment. Elsewhere availability
                // alone decides, so an Android device with a supporting SKU gets true and the
                // editor gets false.
                return AreAvailable && Platform.IsAppleDevice ? ResolveIsEnabledOnAppleDevice() : AreAvailable;
            }
            catch (Exception failure)
            {
                OVL.Fatal(failure);
                // Failing to read the main switch turns notifications off, unlike a failure in the
                // experiment, which leaves them on.
                return false;
            }
        }

        private bool ResolveIsEnabledOnAppleDevice()
        {
            try
            {
                var variant = experiments.Choose(IOS_ENABLED_EXPERIMENT_KEY, RemoteValues.GetJson(IOS_ENABLED_EXPERIMENT_KEY), "Default");
                // A fallback variant is reported, but its data is still used below.
                if (variant.IsFallback) listener.OnDefaultValuesUsed(IOS_ENABLED_EXPERIMENT_KEY);

                // A missing key throws into the catch just below, so it ends as true and not as
                // false.
                return variant.GetData().Has(IsEnabledKey)
                    ? variant.GetData()[IsEnabledKey].AsBool
                    : throw new InvalidOperationException($"{IsEnabledKey} key not found in experiment JSON");
            }
            catch (Exception failure)
            {
                OVL.Fatal(failure);
                return true;
            }
        }
    }
}
