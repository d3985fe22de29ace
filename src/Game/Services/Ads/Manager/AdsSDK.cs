/*
 * Holds the interstitial, rewarded video and banner groups for AdsManager, choosing a working or a
 * disabled version of the first two when it is built.
 */
namespace Orvane.Services;

public interface IAdsSDK : IDisposable
{
    IAdsInterstitials Interstitials { get; }
    IAdsRewardedVideos RewardedVideos { get; }
    IAdsBanners Banners { get; }
    void SetConsent(bool isConsentGiven);
}

/// <summary>The three groups of ad units, working or disabled as the build says.</summary>
public sealed class AdsSDK(
    AdsSessionManager sessions, AdUnitsManager units, AdUnitServices services, bool interstitialsEnabled, bool rewardedVideosEnabled)
    : OrvaneObject, IAdsSDK
{
    /// <summary>
    /// A disabled group stands in when the switch is off, so callers need no null check.
    /// </summary>
    public IAdsInterstitials Interstitials { get; } =
        interstitialsEnabled ? new AdsInterstitials(sessions, units, services) : new AdsInterstitials_Disabled();

    public IAdsRewardedVideos RewardedVideos { get; } =
        rewardedVideosEnabled ? new AdsRewardedVideos(sessions, units, services) : new AdsRewardedVideos_Disabled();

    public IAdsBanners Banners { get; } = new AdsBanners_Disabled();

    private IAdsPlugin Plugin { get; } = services.Plugin;

    public void SetConsent(bool isConsentGiven)
    {
        // OrvaneAdsPlugin sets this flag in its constructor, which AdsManager runs before it
        // creates this object.
        if (Plugin.IsInitialized) Plugin.SetConsent(isConsentGiven);
    }

    protected override void OnDispose()
    {
        Interstitials.Dispose();
        RewardedVideos.Dispose();
        base.OnDispose();
    }
}
