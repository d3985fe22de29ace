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

/// <summary>When full-screen ads come and go.</summary>
public interface IAdsStateChange
{
    OrvaneEventSource OnAnyAdStarted { get; set; }
    OrvaneEventSource OnAnyAdEnded { get; set; }
    OrvaneEventSource OnInterstitialEnded { get; set; }
    OrvaneEventSource<bool> OnRewardedVideoEnded { get; set; }
}

public interface IAdsAllowedInfo
{
    bool AreInterstitialsAllowed { get; }
    bool AreRewardedVideosAllowed { get; }
}

public interface IAdsPlugin
{
    bool IsInitialized { get; }

    /// <summary>Raised after each provider has been initialised.</summary>
    OrvaneEventSource OnPluginInitialized { get; set; }

    void SetConsent(bool isConsentGiven);
}

/// <summary>Where ad units report what becomes of their ads. The first argument is always the id of the request.</summary>
public interface IAdsEventsHandler
{
    OrvaneEventSource<string, AdType, AdPlacement> OnAdClickedEvent { get; set; }
    OrvaneEventSource<string, AdType, AdPlacement> OnAdDownloadedEvent { get; set; }
    OrvaneEventSource<string, AdType, AdPlacement, bool> OnAdWatchedEvent { get; set; }
    OrvaneEventSource<string, AdType, AdPlacement, AdNotReadyReason, string> OnAdDownloadErrorEvent { get; set; }

    void OnAdClicked(string requestID, AdType adType, AdPlacement placement);
    void OnAdDownloaded(string requestID, AdType adType, AdPlacement placement);
    void OnAdWatched(string requestID, AdType adType, AdPlacement placement, bool wasFullyWatched);
    void OnAdDownloadError(string requestID, AdType adType, AdPlacement placement, AdNotReadyReason reason, string customErrorMessage);
}
