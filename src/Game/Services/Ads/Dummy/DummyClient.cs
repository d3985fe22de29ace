/*
 * Carries the shown, clicked and closed callbacks between a dummy ad and the IDummyAds screen.
 * Show raises OnAdShown and then lets the subclass open its kind of ad.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The line between one placement and the screen that all dummy ads share.</summary>
public interface IDummyClient
{
    Action? OnAdClicked { get; set; }
    Action<bool>? OnAdClosed { get; set; }
    Action? OnAdShown { get; set; }
    IDummyConfig DummyConfig { get; }

    void Show();
}

/// <inheritdoc cref="IDummyClient"/>
public abstract class DummyClient(IDummyConfig config) : IDummyClient
{
    public Action? OnAdClicked { get; set; }
    public Action<bool>? OnAdClosed { get; set; }
    public Action? OnAdShown { get; set; }
    public IDummyConfig DummyConfig => config;

    public void Show()
    {
        // Raised before the screen opens, so DummyDownloadedAd.Appear has already run when
        // OpenScreen is called.
        OnAdShown?.Invoke();
        OpenScreen();
    }

    /// <summary>
    /// Implementations hand over OnAdClicked and OnAdClosed as they stand at the call, so handlers
    /// must be subscribed before Show.
    /// </summary>
    protected abstract void OpenScreen();
}

public sealed class InterstitialDummyClient(IDummyAds screen, IDummyConfig config) : DummyClient(config)
{
    protected override void OpenScreen() => screen.ShowInterstitial(1, OnAdClicked, OnAdClosed);
}

public sealed class RewardedDummyClient(IDummyAds screen, IDummyConfig config) : DummyClient(config)
{
    protected override void OpenScreen() => screen.ShowRewarded(Chance.Shared.Range(2, 5), OnAdClicked, OnAdClosed);
}
