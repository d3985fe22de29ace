namespace Orvane.Services;

/// <summary>The game's own screens that come in place of an interstitial, or before it.</summary>
public interface IOrvaneInterstitials
{
    Task<InterstitialResult> TryShowInterstitial(InterstitialAppContext appContext);
    void RecordAdShown();
}

public enum InterstitialResult
{
    NotShown = 0,
    Shown = 1,
    ShownFollowByAd = 2,
    NotShownFollowByAd = 3,
}
