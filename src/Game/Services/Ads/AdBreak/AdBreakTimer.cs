/*
 * Keeps the moment when the next ad break is due and lets a caller wait for it. Setup reads the
 * config and hooks the handlers to ad endings and to the settings' visibility, and StartTimer then
 * sets the due time and waits until the clock passes it. The handlers move that shared due time
 * while the wait is running, and the wait reads it anew at each check. Setup has to come before
 * StartTimer, which throws if breaks are disabled or Setup has not run.
 */
using Orvane.Toolkit;

namespace Orvane.Services;

public interface IAdBreakTimer : IDisposable
{
    /// <summary>For an interval that depends on the kind of player. Today's is the same for all.</summary>
    [LogEvent("AdBreakGameplay", "DynamicTimer", "UserType", ["userType"])]
    OrvaneEventSource<string> OnUserTypeChosenInDynamicTimer { get; set; }

    void Setup(ISettings settings);

    /// <summary>Ends when the next break is due.</summary>
    Task StartTimer();
}

/// <summary>The time until the next break. It goes by the clock, stands still in the settings, and is set back by every other ad.</summary>
[AutoRegisterUseCase]
public sealed class AdBreakTimer : OrvaneUseCase, IAdBreakTimer
{
    private const int SecondsAfterPause = 2;

    [Inject] private readonly IClock _clock = null!;
    private IAdsStateChange _adsManager = null!;
    private bool _isTimerEnable;
    private uint _constTimeToNextBreakInSeconds;
    private DateTime _nextAdBreakTime;
    private DateTime _pauseTime;
    private bool _paused;

    public OrvaneEventSource<string> OnUserTypeChosenInDynamicTimer { get; set; } = new();

    /// <summary>
    /// Goes below zero once the due time has passed.
    /// </summary>
    private double SecondsLeft => (_nextAdBreakTime - _clock.UtcTime).TotalSeconds;
    /// <summary>
    /// Reckoned from the present moment at each read, so it serves both as a fresh start and as the
    /// upper limit in AddTime.
    /// </summary>
    private DateTime EndOfFullInterval => _clock.UtcTime.AddSeconds(_constTimeToNextBreakInSeconds);

    public void Setup(ISettings settings)
    {
        var config = GetConfig<AdBreakConfig>();
        // Leaves the timer disabled and no handler attached, so a later StartTimer throws.
        if (config.IsDisabled) return;
        if (settings.IsVisible) OVL.Error("Settings should be invisible on timer start");

        _adsManager = GetDependency<IAdsStateChange>();
        _isTimerEnable = true;
        // A negative setting becomes 0 first, because a cast of a negative number to uint could
        // wrap round to a huge interval.
        _constTimeToNextBreakInSeconds = (uint)Math.Max(0, config.TimeToNextBreakInSeconds);
        var secondsForVideo = config.TimeToAddToTimerAfterRewardedVideoInSeconds;
        _adsManager.OnInterstitialEnded += CreateHandler(() => ResetTimer("InterstitialEnded"));
        _adsManager.OnRewardedVideoEnded += CreateHandler<bool>(_ =>
        {
            // With no whole second to add, a rewarded video restarts the full interval, as an
            // interstitial does.
            if (secondsForVideo < 1) ResetTimer("RewardedVideoEnded");
            else AddTime(secondsForVideo, "RewardedVideoEnded");
        });
        settings.OnVisibilityChanged += CreateHandler<bool>(OnPauseStateChanged);
    }

    public async Task StartTimer()
    {
        if (!_isTimerEnable) throw new InvalidOperationException("Timer is not enable when adBreak disabled");

        OVL.Debug($"Time to next adBreak {_constTimeToNextBreakInSeconds}");
        _nextAdBreakTime = EndOfFullInterval;
        try
        {
            // Without this frame, an interval of 0 would keep the loop of attempts from ever letting go.
            await Async.DelayFrame();
            // The pause is checked too, since the clock may pass the due time while the settings
            // are open, and the due time is moved only when they close.
            await Async.WaitUntil(() => !_paused && _clock.UtcTime >= _nextAdBreakTime);
            OVL.Debug("Time to adBreak now");
        }
        catch (OperationCanceledException)
        {
            // The art has been left.
        }
    }

    private void ResetTimer(string reason)
    {
        OVL.Debug($"AdBreak timer reset reason: {reason}. " +
            $"Was {(long)SecondsLeft} seconds before ad break. Now {_constTimeToNextBreakInSeconds} seconds to next ad break.");
        _nextAdBreakTime = EndOfFullInterval;
    }

    private void AddTime(int secondsToAdd, string reason)
    {
        var before = (long)SecondsLeft;
        _nextAdBreakTime = _nextAdBreakTime.AddSeconds(secondsToAdd);
        // Never leaves more than one full interval: with 120 seconds as the interval, 100 left and
        // 60 to add, 160 is cut to 120.
        if (_nextAdBreakTime > EndOfFullInterval) _nextAdBreakTime = EndOfFullInterval;
        OVL.Debug($"AdBreak timer add seconds reason: {reason}. Was {before} seconds before ad break. Now {(long)SecondsLeft} seconds to next ad break.");
    }

    private void OnPauseStateChanged(bool pause)
    {
        // A repeated signal must not count: a second true would move the start of the pause, and a
        // second false would add its length twice.
        if (pause == _paused) return;

        _paused = pause;
        if (pause)
        {
            _pauseTime = _clock.UtcTime;
            OVL.Debug($"AdBreak timer paused: {_nextAdBreakTime}");
            return;
        }

        var length = _clock.UtcTime - _pauseTime;
        // Shifts the due time by the length of the pause: 30 seconds left before a pause of 45 are
        // still 30 after it.
        _nextAdBreakTime += length;
        // Keeps a break from coming right as the settings close: with 1 second left, the player
        // still gets 2.
        if (SecondsLeft < SecondsAfterPause) _nextAdBreakTime = _clock.UtcTime.AddSeconds(SecondsAfterPause);
        OVL.Debug($"AdBreak pause resumed it took {length.TotalSeconds}s, AdBreak in: {SecondsLeft}s");
    }
}
