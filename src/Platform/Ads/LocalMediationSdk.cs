using Orvane.Engine;
using Orvane.Framework;

namespace Orvane.Platform.Ads;

/// <summary>The ads component of a desktop, which has no advertiser: each of its ads is a short film of our own.</summary>
public sealed class LocalMediationSdk : IMediationSdk
{
    private string key = "";
    private int filmsShown = Random.Shared.Next(100);

    public LocalMediationSdk()
    {
        Interstitial = new FullScreenAds(this, isRewarded: false);
        Rewarded = new FullScreenAds(this, isRewarded: true);
    }

    public event Action<ConsentFlowUserGeography>? Initialized;

    public IFullScreenAds Interstitial { get; }
    public IFullScreenAds Rewarded { get; }
    public bool IsInitialized { get; private set; }
    public string UserId { get; private set; } = "";
    public bool HasUserConsent { get; private set; }

    /// <summary>Of one impression.</summary>
    public double Revenue { get; set; } = 0.004;

    public float LoadSeconds { get; set; }

    /// <summary>The share of the loads that find an ad.</summary>
    public double FillRate { get; set; } = 1;

    /// <summary>With which every load fails.</summary>
    public int? LoadErrorCode { get; set; }

    /// <summary>With which every display fails.</summary>
    public int? DisplayErrorCode { get; set; }

    internal bool IsShowing { get; set; }

    public void SetKey(string sdkKey) => key = sdkKey;

    public void SetUserId(string userId) => UserId = userId;

    public void SetUserConsent(bool hasConsent) => HasUserConsent = hasConsent;

    public void Initialize() => MainThread.Run(() =>
    {
        IsInitialized = key.Length > 0;
        Initialized?.Invoke(ConsentFlowUserGeography.Other);
    });

    internal int NextFilm() => filmsShown++;
}
