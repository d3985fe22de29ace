using Orvane.Engine;

namespace Orvane.Services;

/// <summary>An ad that the SDK holds. It serves one display.</summary>
public abstract class MediationDownloadedAd : AdDownloaded
{
    private const float LongestSilence = 5;

    private readonly AdType adType;
    private readonly IFullScreenAds ads;
    private readonly IAdPlacementInfo info;
    private readonly IProvidersEventsSender eventsSender;
    private Action<bool, AdProviderType>? onClosed;
    private bool isDisplayed;
    private bool isRewardEarned;
    private bool _disposed;

    protected MediationDownloadedAd(AdType adType, IFullScreenAds ads, IAdPlacementInfo info, IProvidersEventsSender eventsSender)
    {
        this.adType = adType;
        this.ads = ads;
        this.info = info;
        this.eventsSender = eventsSender;
        ads.Happened += OnSdkEvent;
    }

    private bool IsInterstitial => adType == AdType.Interstitial;

    public override bool IsReady() => !_disposed && ads.IsReady(info.PlacementID);

    public override void Display(Action<bool, AdProviderType> onAdClosed)
    {
        onClosed = onAdClosed;
        if (!IsReady())
            throw new InvalidOperationException($"{GetType().Name}. Display. {(IsInterstitial ? "Interstitial" : "Rewarded")} is not ready");

        ads.Show(info.PlacementID);
        Async.RunAfterTime(FailIfNotDisplayed, LongestSilence);
    }

    protected override void OnDispose()
    {
        ads.Happened -= OnSdkEvent;
        _disposed = true;
        base.OnDispose();
    }

    private void FailIfNotDisplayed()
    {
        if (!isDisplayed) Handle(new SdkAdEvent(SdkAdEventKind.DisplayFailed, info.PlacementID, Error: "No answer"));
    }

    private void OnSdkEvent(SdkAdEvent happened)
    {
        if (happened.AdUnitId == info.PlacementID) MainThread.Run(() => Handle(happened));
    }

    private void Handle(SdkAdEvent happened)
    {
        if (_disposed) return;

        if (!IsInterstitial) OVL.Debug($"{happened.Kind}: {happened.AdUnitId} {happened.Error}");
        switch (happened.Kind)
        {
            case SdkAdEventKind.Displayed:
                isDisplayed = true;
                OnAdShown.Invoke();
                break;
            case SdkAdEventKind.Clicked:
                OnAdClickedEvent.Invoke();
                break;
            case SdkAdEventKind.RevenuePaid:
                eventsSender.OnImpressionReady(adType, happened.Network, happened.Revenue);
                break;
            case SdkAdEventKind.ReceivedReward:
                OVL.Info($"Reward earned: {happened.AdUnitId}");
                isRewardEarned = true;
                break;
            case SdkAdEventKind.DisplayFailed:
                if (IsInterstitial) eventsSender.OnAdError(adType, AdProviderType.Max, $"ErrorMessage: {happened.Error}", shouldUseType: true);
                onClosed?.Invoke(false, AdProviderType.Max);
                break;
            case SdkAdEventKind.Hidden:
                onClosed?.Invoke(IsInterstitial || isRewardEarned, AdProviderType.Max);
                break;
        }
    }
}

public sealed class MediationInterstitialDownloadedAd(IFullScreenAds ads, IAdPlacementInfo info, IProvidersEventsSender eventsSender)
    : MediationDownloadedAd(AdType.Interstitial, ads, info, eventsSender);

public sealed class MediationRewardedDownloadedAd(IFullScreenAds ads, IAdPlacementInfo info, IProvidersEventsSender eventsSender)
    : MediationDownloadedAd(AdType.RewardedVideo, ads, info, eventsSender);
