/*
 * Gives a placement its own set of callbacks in front of the shared screen. The ads of the
 * placement subscribe to the client, and Show hands the callbacks to the screen together with the
 * video.
 */
using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>The line between one placement and the screen that all house videos share.</summary>
public interface IOrvaneClient
{
    Action? OnAdClicked { get; set; }
    Action<bool>? OnAdClosed { get; set; }
    Action? OnAdShown { get; set; }
    IOrvaneAdsConfig OrvaneConfig { get; }
    OrvaneEventSource<GameplaySkuType> OnAppStoreButtonClicked { get; }

    void Show(string videoPath, string text, Sprite? image, GameplaySkuType gameplay);
}

/// <inheritdoc cref="IOrvaneClient"/>
public sealed class RewardedOrvaneClient(IOrvaneAds screen, IOrvaneAdsConfig config) : IOrvaneClient
{
    public Action? OnAdClicked { get; set; }
    public Action<bool>? OnAdClosed { get; set; }
    public Action? OnAdShown { get; set; }
    public IOrvaneAdsConfig OrvaneConfig => config;
    /// <summary>
    /// This source belongs to the screen, so a handler joined through one client hears the clicks
    /// of them all.
    /// </summary>
    public OrvaneEventSource<GameplaySkuType> OnAppStoreButtonClicked => screen.OnAppStoreButtonClicked;

    /// <summary>
    /// The callbacks are passed as they are at this moment; a handler added later does not take
    /// part in this showing.
    /// </summary>
    public void Show(string videoPath, string text, Sprite? image, GameplaySkuType gameplay) =>
        screen.ShowRewarded(videoPath, text, image, gameplay, OnAdClicked, OnAdClosed);
}
