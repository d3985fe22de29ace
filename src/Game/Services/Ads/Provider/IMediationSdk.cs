using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>The platform's ads component. Its callbacks may come on any thread, and to all who listen to a format.</summary>
public interface IMediationSdk
{
    const string ClassName = "com.orvanedale.ads.MediationSdk";

    /// <summary>Where consent is needed, this comes only after the player has answered the form.</summary>
    event Action<ConsentFlowUserGeography>? Initialized;

    IFullScreenAds Interstitial { get; }
    IFullScreenAds Rewarded { get; }
    IBannerAds Banner { get; }
    bool IsConsentFormOpen { get; }

    static IMediationSdk Find() => (IMediationSdk)NativeBridge.Class(ClassName).Target;

    void SetKey(string key);
    void SetUserId(string userId);
    void SetUserConsent(bool hasConsent);
    void Initialize(AdsSdkConfig config);
    void ShowConsentForm(Action<ConsentFlowError?> onCompleted);

    /// <summary>Opens a panel with the last things that happened.</summary>
    void ShowDebugger();
}

/// <summary>The ads of one format, by the id of their ad unit.</summary>
public interface IFullScreenAds
{
    event Action<SdkAdEvent>? Happened;

    void Load(string adUnitId);
    bool IsReady(string adUnitId);
    void Show(string adUnitId);
}

/// <summary>Banners, by the id of their ad unit. One is hidden until it is shown, and does not refresh while it is hidden.</summary>
public interface IBannerAds
{
    event Action<SdkAdEvent>? Happened;

    /// <summary>Pixels to a point.</summary>
    float ScreenDensity { get; }

    /// <summary>In points; a width of -1 stands for the screen's.</summary>
    float GetAdaptiveHeight(float width);

    void Create(string adUnitId, BannerPosition position);
    void SetBackgroundColor(string adUnitId, Color color);
    void StartAutoRefresh(string adUnitId);
    void Show(string adUnitId);
    void Hide(string adUnitId);
    void Destroy(string adUnitId);
}

/// <summary>A reward is received before its ad is hidden.</summary>
public enum SdkAdEventKind { Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, RevenuePaid, ReceivedReward, Hidden }

/// <param name="Revenue">Of one impression.</param>
public sealed record SdkAdEvent(SdkAdEventKind Kind, string AdUnitId, double Revenue = 0, string Network = "", int ErrorCode = 0, string Error = "");

public enum ConsentFlowErrorCode { Unspecified, NotInitialized, AlreadyOpen }

public sealed record ConsentFlowError(ConsentFlowErrorCode Code, string Message, int PlatformCode = 0, string PlatformMessage = "");
