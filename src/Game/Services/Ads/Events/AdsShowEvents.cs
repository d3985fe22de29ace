/*
 * Publishes how full-screen ads ended and what errors the old adapters met. Callers use
 * IAdsShowEventSender, and AdsShowEvents invokes the source of the same name for the listeners of
 * IAdsShowEvents. Errors also go to the log and the crash reporter, through Report in AdsEventHub.
 */
namespace Orvane.Services;

/// <summary>How the displays of full-screen ads ended.</summary>
public interface IAdsShowEvents
{
    [LogEvent("Errors", "OldAdsAdapters", ["adType", "errorMessage"])]
    OrvaneEventSource<AdType, string> OnOldAdsAdapters { get; set; }

    /// <summary>
    /// Carries only the provider; the kind of ad is told by which of the two watched events is
    /// raised.
    /// </summary>
    [LogEvent("AdsPlugin", "Temporary", "InterstitialWatched", ["providerType"])]
    OrvaneEventSource<AdProviderType> OnInterstitialWatched { get; set; }

    [LogEvent("AdsPlugin", "Temporary", "RewardedVideoWatched", ["providerType"])]
    OrvaneEventSource<AdProviderType> OnRewardedVideoWatched { get; set; }
}

public interface IAdsShowEventSender
{
    void OnOldAdsAdapters(AdType adType, string errorMessage);
    void OnInterstitialWatched(AdProviderType providerType);
    void OnRewardedVideoWatched(AdProviderType providerType);
}

public sealed class AdsShowEvents : AdsEventHub, IAdsShowEvents, IAdsShowEventSender
{
    public OrvaneEventSource<AdType, string> OnOldAdsAdapters { get; set; } = new();
    public OrvaneEventSource<AdProviderType> OnInterstitialWatched { get; set; } = new();
    public OrvaneEventSource<AdProviderType> OnRewardedVideoWatched { get; set; } = new();

    /// <summary>
    /// Explicit, like the other sender methods, since the class already has a property of this
    /// name.
    /// </summary>
    void IAdsShowEventSender.OnOldAdsAdapters(AdType adType, string errorMessage)
    {
        // Logged and sent to the crash reporter before listeners run, so a listener that throws
        // cannot suppress the report. The ad type becomes part of the text, as in
        // "OrvaneAds.Errors.RewardedVideo. Error Message: timeout".
        Report($"OrvaneAds.Errors.{adType}. Error Message: {errorMessage}");
        OnOldAdsAdapters.Invoke(adType, errorMessage);
    }

    void IAdsShowEventSender.OnInterstitialWatched(AdProviderType providerType) => OnInterstitialWatched.Invoke(providerType);

    void IAdsShowEventSender.OnRewardedVideoWatched(AdProviderType providerType) => OnRewardedVideoWatched.Invoke(providerType);
}

public sealed class AdsShowEventsService : OrvaneService<IAdsShowEvents>
{
    public override Type[] Interfaces { get; } = [typeof(IAdsShowEvents), typeof(IAdsShowEventSender)];

    protected override void OnStart() => Service = new AdsShowEvents();
}
