/*
 * Fills the bridge's table of class names with local objects, so that calls meant for a phone's
 * classes reach these instead. Several of them, such as DarkModePlugin, are factories: a
 * CreateInstance method takes the activity and a guid, and the object it returns answers through
 * Callbacks under that guid. Register also tells SystemActions who opens sign-in links and who
 * shows web pages.
 */
using Orvane.Engine;
using Orvane.Platform.Ads;
using Orvane.Services;

namespace Orvane.Platform.Plugins;

/// <summary>The local stand-ins for what a phone's system and its plug-ins provide.</summary>
public static class NativePlugins
{
    /// <summary>
    /// Put before the class names below; each whole name must equal the one the caller asks for, or
    /// the object is not found.
    /// </summary>
    private const string Package = "com.orvanedale.orvanenative.";
    private const string UploaderPackage = "com.orvanedale.microsupport.";

    /// <summary>To be called once, before the application starts.</summary>
    public static void Register()
    {
        // Making the Player makes the Activity, which subscribes to arriving links and takes the
        // launch link. A second call would leave two activities listening. Activity.Current finds
        // its object through this entry.
        NativeBridge.Register(CommonHelper_Android.PlayerClass, new Player());
        NativeBridge.Register(IMediationSdk.ClassName, new LocalMediationSdk());
        NativeBridge.Register("android.os.Build$VERSION", new SystemVersion());
        NativeBridge.Register(AppSetIdBridgeHelperAndroid.ClassName, new AppSetIdPlugin());
        SystemActions.Register(SignInPage.Scheme, SignInPage.Open);
        SystemActions.Reader = WebPage.Show;
        NativeBridge.Register(Package + "gdpr.GDPR_Bridge", new StoredConsent());
        NativeBridge.Register(Package + "darkmode.DarkMode_Bridge", new DarkModePlugin());
        NativeBridge.Register(Package + "intent.Intent_Bridge", new IntentPlugin());
        NativeBridge.Register(Package + "appopener.AppOpener_Bridge", new Launcher());
        NativeBridge.Register(Package + "share.Share_Bridge", new SharePlugin());
        NativeBridge.Register(Package + "notifications.NotificationManager_Bridge", new NotificationPlugin());
        NativeBridge.Register(Package + "thermalPlugin.ThermalPlugin_Bridge", new ThermalPlugin());
        NativeBridge.Register(Package + "startingparametersprovider.StartingParametersProvider_Bridge", new StartingParameters());

        // One watchdog serves two names, because the thread name set through the second must
        // appear in the reports of the first.
        var (watchdog, installSource) = (new HangWatchdog(), new InstallSource());
        NativeBridge.Register(Package + "anrwatchdog.ANRWatchDog_Bridge", watchdog);
        NativeBridge.Register(Package + "anrthreadstate.ANRThreadState_Bridge", watchdog);
        NativeBridge.Register(Package + "activityStateListener.ActivityStateListener_Bridge", new ActivityMarkers());
        // The one instance remembers the earlier runs, so later requests are answered from memory.
        NativeBridge.Register(Package + "historicalexitinfos.HistoricalExitInfosProvider_Bridge", new ExitHistory());
        NativeBridge.Register(Package + "aidprovider.AIDProvider_Bridge", installSource);
        NativeBridge.Register(Package + "installreferrerfetcher.InstallReferrerFetcher_Bridge", installSource);
        NativeBridge.Register(UploaderPackage + "MicroNative", new PackUploader());
        // Both names get an object of the same class, but not the same object, so they share no
        // instance state.
        NativeBridge.Register(UploaderPackage + "MicroNativeUpdater", new OldUploaderData());
        NativeBridge.Register(UploaderPackage + "DeprecatedPrefsCleaner", new OldUploaderData());
    }
}
