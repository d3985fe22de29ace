namespace Orvane.Services;

/// <summary>The one front of all full-screen ads.</summary>
public interface IAdsManager
{
    OrvaneEventSource OnInterstitialStarted { get; set; }
    OrvaneEventSource OnInterstitialEnded { get; set; }
    OrvaneEventSource OnRewardedVideoStarted { get; set; }

    /// <summary>With whether the video was watched to its end.</summary>
    OrvaneEventSource<bool> OnRewardedVideoEnded { get; set; }

    /// <summary>With the revenue of one paid impression.</summary>
    OrvaneEventSource<float> OnImpression { get; set; }

    IAdsEventsHandler AdsAnalytic { get; }
    bool IsShowingAd { get; }
    IAdsPlugin AdsPlugin { get; }
    IAdsAllowedInfo AdsAllowedInfo { get; }

    void SetConsent(bool isConsentGiven);
    AdNotReadyReason? GetRewardedVideoNotReadyReason();
    AdNotReadyReason? GetInterstitialNotReadyReason();
    bool ShouldInterstitialBeReady(bool debugMode);
}
