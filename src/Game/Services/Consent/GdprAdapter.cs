/*
 * Reads the device's stored consent strings and sums up the purpose string as one state.
 * GDPRService picks the adapter for the platform at start. The Android and iOS adapters share the
 * logic of GdprAdapter and differ in their bridge and in what they treat as missing, while the
 * dummy for the editor answers without a bridge. Nothing is cached here, so each question to
 * GdprAdapter goes to the bridge anew.
 */
namespace Orvane.Services.NativeGDPR;

/// <summary>The plug-in that reads what the consent form has stored.</summary>
public interface IGdprBridge : IDisposable
{
    /// <summary>
    /// Takes the name of the native getter. The string getters of GdprAdapter turn a null into an
    /// empty string, while the state check treats it as missing.
    /// </summary>
    string? Read(string getter);
}

/// <summary>The consent strings of a device, and what they amount to.</summary>
public abstract class GdprAdapter(IGdprBridge bridge) : OrvaneObject, INativeGDPR
{
    public string GetGdprVendorConsents() => bridge.Read("getGdprVendorConsents") ?? "";

    public string GetGdprVendorLegitimateInterests() => bridge.Read("getGdprVendorLegitimateInterests") ?? "";

    public string GetGdprPurposeConsents() => ReadPurposeConsents() ?? "";

    public string GetGdprPurposeLegitimateInterests() => bridge.Read("getGdprPurposeLegitimateInterests") ?? "";

    public GdprPurposeConsentState GetGdprPurposeConsentsState()
    {
        if (ReadPurposeConsents() is not { } consents || IsMissing(consents))
        {
            OVL.Fatal("[GetGdprPurposeConsents] consentValue is null or empty");
            return GdprPurposeConsentState.NONE;
        }

        OVL.Info($"[GetGdprPurposeConsents] consentValue: {consents}");
        // Two neighbours that differ prove a mixed answer: "1101" contains "10" and is CUSTOM. A
        // string of 0s and 1s that gets past this line is uniform, so "111" ends as ALL.
        if (consents.Contains("10") || consents.Contains("01")) return GdprPurposeConsentState.CUSTOM;
        if (consents == "0") return GdprPurposeConsentState.DECLINE;
        // A longer run of zeros, such as "000", ends as NONE, which HasGdprPurposeOneConsent
        // refuses just like DECLINE.
        return consents.All(purpose => purpose == '1') ? GdprPurposeConsentState.ALL : GdprPurposeConsentState.NONE;
    }

    protected override void OnDispose()
    {
        // The adapter owns the bridge it was built with, so the bridge must not be shared.
        bridge.Dispose();
        base.OnDispose();
    }

    /// <summary>
    /// Decides whether a string that is not null still counts as absent. By default none does, so
    /// an empty string goes on to the checks and, as All holds for no characters, ends as ALL.
    /// </summary>
    protected virtual bool IsMissing(string consents) => false;

    private string? ReadPurposeConsents() => bridge.Read("getGdprPurposeConsents");
}

public sealed class GdprAdapterAndroid(bool enableDebugLogs) : GdprAdapter(new GdprBridgeAndroid(enableDebugLogs));

public sealed class GdprAdapterIOS() : GdprAdapter(new GdprBridgeIOS())
{
    protected override bool IsMissing(string consents) => consents.Length == 0;
}

public sealed class GdprAdapterDummy : INativeGDPR
{
    public string GetGdprVendorConsents() => "";

    public string GetGdprVendorLegitimateInterests() => "";

    /// <summary>
    /// NONE makes HasGdprPurposeOneConsent answer false, so in the editor the player counts as not
    /// having agreed.
    /// </summary>
    public GdprPurposeConsentState GetGdprPurposeConsentsState() => GdprPurposeConsentState.NONE;

    public string GetGdprPurposeConsents() => "";

    public string GetGdprPurposeLegitimateInterests() => "";
}

public sealed class GdprBridgeAndroid : NativeObject_Bridge_Android, IGdprBridge
{
    private const string ClassName = "com.orvanedale.orvanenative.gdpr.GDPR_Bridge";

    public GdprBridgeAndroid(bool enableDebugLogs)
    {
        // The Java class is needed only to create the instance, so it is released when the
        // constructor ends.
        using var plugin = BridgeHelper_Android.CreateBridgeJavaClass(ClassName);
        CreateNativeObject(plugin, "gdpr_CreateInstance", CommonHelper_Android.Instance!.Context, guid, enableDebugLogs);
    }

    public string? Read(string getter) => CallNativeMethod<string?>(getter);

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("dispose");

    protected override void OnCallbackArrived(NativeCallbackMessage message) { }
}

/// <summary>Has nothing native behind it, and says so in every answer.</summary>
public sealed class GdprBridgeIOS : NativeObject_Bridge_iOS, IGdprBridge
{
    /// <summary>
    /// For the purposes this gives "GdprBridgeIOS - GetGdprPurposeConsents() - Not implemented",
    /// which is neither empty nor made of 0s and 1s, so the state becomes NONE.
    /// </summary>
    public string Read(string getter) => $"{nameof(GdprBridgeIOS)} - {getter.FirstCharToUpper()}() - Not implemented";

    protected override void DisposeObjectOnNativeSide() { }

    protected override void OnCallbackArrived(NativeCallbackMessage message) { }
}

/// <summary>
/// Another GDPRService lives in Orvane.Services and provides IPrivacyGDPRSettings; only the
/// namespace tells them apart.
/// </summary>
[AutoRegister]
public sealed class GDPRService : OrvaneService<INativeGDPR>
{
    public override Type[] Interfaces { get; } = [typeof(INativeGDPR)];

    protected override void OnStart() => Service = GetConfig<AdsPersonalizationConfig>() switch
    {
        { IsAndroidMobile: true } => new GdprAdapterAndroid(enableDebugLogs: true),
        { IsIOSMobile: true } => new GdprAdapterIOS(),
        { IsEditor: true } => new GdprAdapterDummy(),
        _ => throw UnsupportedPlatform.Report(),
    };
}
