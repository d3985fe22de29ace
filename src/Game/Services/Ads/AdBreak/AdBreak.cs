using Orvane.ArtScene;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>One attempt at an ad break.</summary>
public interface IAdBreakShowAdUseCase : IDisposable
{
    [LogEvent("AdBreak", "InterstitialsLimitCounter", "Config", ["isEnable", "limitCount"])]
    OrvaneEventSource<bool, int> OnAdsBreakLimitDetect { get; set; }

    [LogEvent("AdBreak", "InterstitialsLimitCounter", "Reached")]
    OrvaneEventSource OnAdsBreakLimitReached { get; set; }

    /// <summary>With the whole seconds that the warning was up.</summary>
    [LogEvent("AdBreak", "CountDownFinished", ["finishedTime"])]
    OrvaneEventSource<int> OnCountDownFinished { get; set; }

    /// <summary>Ends when the break is over, or has been skipped.</summary>
    Task Execute(
        IPlayableContentItem artID, ISettings settings, ElementCounterChangedNotifier elementCounterChangedNotifier, IClueStatus clueStatus,
        IProgressInfoProvider progressInfoProvider);
}

/// <summary>Decides whether a break that is due takes place, warns of it, and waits until the player's hand is free.</summary>
[AutoRegisterUseCase]
public sealed class AdBreak : OrvaneUseCase, IAdBreakShowAdUseCase
{
    [Inject] private readonly IAdNotDisplayedInfo _adNotDisplayedInfo = null!;
    [Inject] private readonly IAdsStateChange _adsState = null!;
    [Inject] private readonly IInterstitialDisplay _interstitialDisplay = null!;
    [Inject] private readonly IInterstitialsLimitAdBreakLoginInfo _interstitialsLimitAdBreakLoginInfo = null!;
    [Inject] private readonly IClock _clock = null!;
    [AutoDispose] private readonly AdBreakLimitProvider _adBreakLimitProvider;
    [AutoDispose] private readonly AdBreakGracePeriod _adBreakGracePeriod;
    [AutoDispose] private readonly IBreak _break;
    private readonly AdBreakConfig _adBreakConfig;
    private IPlayableContentItem _playableContentItem = null!;
    private ISettings _settings = null!;
    private ElementCounterChangedNotifier _elementCounterChangedNotifier = null!;
    private IClueStatus _clueStatus = null!;
    private IProgressInfoProvider _progressInfoProvider = null!;

    public AdBreak()
    {
        _adBreakConfig = GetConfig<AdBreakConfig>();
        _adBreakLimitProvider = new AdBreakLimitProvider(_clock, _adBreakConfig.IsInterstitialsLimitActive, _adBreakConfig.InterstitialsLimitCount);
        _adBreakGracePeriod = new AdBreakGracePeriod();
        _break = BreakSelector.SelectBreak(_adBreakConfig, _adBreakLimitProvider);
        _break.OnAdsBreakLimitReached += CreateHandler(OnAdsBreakLimitReached);
    }

    public OrvaneEventSource<bool, int> OnAdsBreakLimitDetect { get; set; } = new();
    public OrvaneEventSource OnAdsBreakLimitReached { get; set; } = new();
    public OrvaneEventSource<int> OnCountDownFinished { get; set; } = new();

    public async Task Execute(
        IPlayableContentItem artID, ISettings settings, ElementCounterChangedNotifier elementCounterChangedNotifier, IClueStatus clueStatus,
        IProgressInfoProvider progressInfoProvider)
    {
        (_playableContentItem, _settings, _elementCounterChangedNotifier) = (artID, settings, elementCounterChangedNotifier);
        (_clueStatus, _progressInfoProvider) = (clueStatus, progressInfoProvider);
        LogAboutLimit();
        if (_adBreakLimitProvider.IsAdBreakLimitReachedToday())
        {
            OVL.Debug("AdBreak skipped, limit reached today");
            return;
        }
        if (_adBreakGracePeriod.IsGracePeriodActive()) return;

        if (_adBreakConfig.AdBreakType == AdBreakType.TimerWithCounter) await WarningWithBreakMoment();
        else if (_adBreakConfig.AdBreakType == AdBreakType.Timer) await BreakMoment();
        else OVL.Error("AdBreak not supported break type");
    }

    private static bool IsNotAGoodMomentToBreak(ISettings settings) => Input.IsPointerHeld || settings.IsVisible;

    private void LogAboutLimit()
    {
        if (_interstitialsLimitAdBreakLoginInfo.WasLimitLogged) return;

        OnAdsBreakLimitDetect.Invoke(_adBreakConfig.IsInterstitialsLimitActive, _adBreakConfig.InterstitialsLimitCount);
        _interstitialsLimitAdBreakLoginInfo.SetWasLimitLogged();
    }

    private async Task WarningWithBreakMoment()
    {
        if (_elementCounterChangedNotifier.ElementsToFinishedCount() <= _adBreakConfig.AmountToCountDown) return;
        if (!_interstitialDisplay.IsInterstitialReady())
        {
            _adNotDisplayedInfo.LogAboutNotDisplayedAd();
            return;
        }

        var start = _clock.UtcTime;
        if (!await WarningMoment())
        {
            OVL.Debug("AdBreak skipped, force hide warning with displayed ad");
            return;
        }

        OnCountDownFinished.Invoke((int)(_clock.UtcTime - start).TotalSeconds);
        await BreakMoment();
    }

    /// <summary>False when another ad came while the warning was counting.</summary>
    private async Task<bool> WarningMoment()
    {
        using var ui = CreateUseCase<IAdBreakUI>();
        var forceHide = new AsyncTrigger();
        _adsState.OnAnyAdStarted += CreateHandler(forceHide.Invoke);
        await Async.WaitFor(ui.ShowWarning(_elementCounterChangedNotifier, forceHide));
        return !forceHide.WasTriggered;
    }

    private async Task BreakMoment()
    {
        if (_playableContentItem.IsFinished() || _clueStatus.IsAvailable) return;

        await GoodMomentToBreak(_settings);
        // The stroke that was waited for may have been the last one.
        if (_progressInfoProvider.GetProgress() < 1) await _break.Show(_progressInfoProvider);
    }

    private Task GoodMomentToBreak(ISettings settings) => Async.WaitUntil(() => !IsNotAGoodMomentToBreak(settings));
}

public static class BreakSelector
{
    public static IBreak SelectBreak(AdBreakConfig config, AdBreakLimitProvider adBreakLimitProvider) =>
        config.AdBreakPopupType == AdBreakPopupType.GreatJob
            ? new CoinOnStartNextAd(adBreakLimitProvider, config.IsInterstitialsLimitActive, config.CoinRewardAmount)
            : new SimpleBreakWithAd(adBreakLimitProvider, config.IsInterstitialsLimitActive, config.CoinRewardAmount);
}
