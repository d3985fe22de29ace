using Orvane.Services;

namespace Orvane.Tests;

/// <summary>For worlds without an ad network: no ad is ever ready.</summary>
public sealed class NoAds : IRewardedVideoDisplay, IInterstitialDisplay, IBannersDisplay, IAdNotDisplayedInfo
{
    public static void Install()
    {
        var none = new NoAds();
        Orl.AddInterface<IRewardedVideoDisplay>(none);
        Orl.AddInterface<IInterstitialDisplay>(none);
        Orl.AddInterface<IBannersDisplay>(none);
        Orl.AddInterface<IAdNotDisplayedInfo>(none);
    }

    public bool IsRewardedVideoReady() => false;
    public bool IsInterstitialReady() => false;

    public void ShowRewardedVideo(RewardedVideoAppContext appContext, float waitingTimeForAd, Action<bool> onAdClosedCustomCallback) =>
        onAdClosedCustomCallback(false);

    public Task<bool> ShowRewardedVideoAsync(RewardedVideoAppContext appContext, float waitingTimeForAd) => Task.FromResult(false);
    public Task<bool> ShowInterstitialAsync(InterstitialAppContext appContext, float waitingTimeForAd) => Task.FromResult(false);

    public void ShowBanner() { }
    public void HideBanner() { }

    public void TryLogEventAboutNotDisplayedAd<TAppContext>(TAppContext appContext, AdType adType, float waitingTimeForAd)
        where TAppContext : struct, Enum { }

    public void LogEventAboutRewardedVideoIsReady(RewardedVideoAppContext appContext, float waitingTimeForAd) { }
    public void TryLogEventAboutRewardedVideoIsNotReady(RewardedVideoAppContext appContext, float waitingTimeForAd) { }
}
