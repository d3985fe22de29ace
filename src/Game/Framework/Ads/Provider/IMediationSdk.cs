using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>The platform's ads component. Its callbacks may come on any thread, and to all who listen to a format.</summary>
public interface IMediationSdk
{
    const string ClassName = "com.orvanedale.ads.MediationSdk";

    event Action<ConsentFlowUserGeography>? Initialized;

    IFullScreenAds Interstitial { get; }
    IFullScreenAds Rewarded { get; }

    static IMediationSdk Find() => (IMediationSdk)NativeBridge.Class(ClassName).Target;

    void SetKey(string key);
    void SetUserId(string userId);
    void SetUserConsent(bool hasConsent);
    void Initialize();
}

/// <summary>The ads of one format, by the id of their ad unit.</summary>
public interface IFullScreenAds
{
    event Action<SdkAdEvent>? Happened;

    void Load(string adUnitId);
    bool IsReady(string adUnitId);
    void Show(string adUnitId);
}

/// <summary>A reward is received before its ad is hidden.</summary>
public enum SdkAdEventKind { Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, RevenuePaid, ReceivedReward, Hidden }

/// <param name="Revenue">Of one impression.</param>
public sealed record SdkAdEvent(SdkAdEventKind Kind, string AdUnitId, double Revenue = 0, string Network = "", int ErrorCode = 0, string Error = "");
