/*
 * Sets what a platform's opener must do, and holds the dummy and the iOS implementation.
 * AppOpenerManager creates one opener and disposes it. The dummy only logs; the iOS adapter
 * addresses applications by scheme through its bridge and opens store pages through SystemActions.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Tells the store who has sent the player there.</summary>
public sealed record ReferrerData(string UTMSource, string UTMMedium, string UTMCampaign);

/// <summary>How one platform opens other applications.</summary>
public interface INativeAppOpener : IDisposable
{
    /// <summary>
    /// Android finds the application by BundleId, iOS by Scheme, so the description needs both to
    /// work on either.
    /// </summary>
    void OpenApp(ApplicationInfoDto appInfo, string message);
    bool IsAppInstalled(ApplicationInfoDto appInfo);
    /// <summary>
    /// Null means no referrer. Only the Android adapter writes it into its link.
    /// </summary>
    void OpenStore(ApplicationInfoDto appInfo, ReferrerData? referrerData);
}

public sealed class AppOpenerDummyAdapter : INativeAppOpener
{
    public AppOpenerDummyAdapter() => OVL.Info("No other application can be opened on this platform.");

    public void OpenApp(ApplicationInfoDto appInfo, string message) => OVL.Info($"Would open {appInfo.BundleId}.");

    public bool IsAppInstalled(ApplicationInfoDto appInfo)
    {
        OVL.Info($"{appInfo.BundleId} counts as not installed.");
        // With this answer for each application, GetInstalledApplicationsIds returns an empty
        // list.
        return false;
    }

    public void OpenStore(ApplicationInfoDto appInfo, ReferrerData? referrerData) => OVL.Info($"Would show {appInfo.BundleId} in the store.");

    public void Dispose() { }
}

public sealed class AppOpenerIOSAdapter : INativeAppOpener
{
    private readonly AppOpenerIOSBridge bridge = new();

    public void OpenApp(ApplicationInfoDto appInfo, string message) => bridge.OpenApp(appInfo.Scheme + Links.Separator, message);

    public bool IsAppInstalled(ApplicationInfoDto appInfo) => bridge.IsAppInstalled(appInfo.Scheme + Links.Separator);

    /// <summary>
    /// Needs both ids: package "a.b" with store number 123 ends the link in "a.b/id123". The
    /// referrer is not used here.
    /// </summary>
    public void OpenStore(ApplicationInfoDto appInfo, ReferrerData? referrerData) =>
        SystemActions.Open($"itms-apps://app/{appInfo.BundleId}/id{appInfo.IOSApplicationId}");

    public void Dispose() => bridge.Dispose();
}

/// <summary>Its native functions are absent from this build.</summary>
public sealed class AppOpenerIOSBridge : NativeObject_Bridge_iOS
{
    public void OpenApp(string scheme, string message) { }

    /// <summary>
    /// Each application counts as not installed on iOS, just as with the dummy.
    /// </summary>
    public bool IsAppInstalled(string scheme) => false;

    protected override void DisposeObjectOnNativeSide() { }

    protected override void OnCallbackArrived(NativeCallbackMessage message) => CommonHelper.TryLog(LogType.Information, message.CallbackName);
}
