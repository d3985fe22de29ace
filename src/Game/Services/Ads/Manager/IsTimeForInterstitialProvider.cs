/*
 * Decides from the daily block and four waiting times whether an interstitial may come now, and
 * gives the reason when it may not. AdsManager passes in the end times of the last ads, and the
 * install and start times come from injected providers.
 */
namespace Orvane.Services;

public interface IIsTimeForInterstitial : IDisposable
{
    /// <summary>Both are moments in UTC.</summary>
    ValueWithReason<bool> IsTimeToShowInterstitial(DateTime timeFromLastInterstitialEnded, DateTime timeFromLastRewardedVideoEnded);
}

/// <summary>The times in which no interstitial may interrupt.</summary>
[AutoRegisterUseCase]
public sealed class IsTimeForInterstitialProvider : OrvaneUseCase, IIsTimeForInterstitial
{
    private const int DEFAULT_ADS_FREE_TIME_AFTER_APP_INSTALLED_SECONDS = 120;
    private const int MIN_SECONDS_TO_SHOW_INTERSTITIAL_AFTER_APP_START_SECONDS = 1;

    [Inject] private readonly AdsManagerConfig config;
    [Inject] private readonly IDailyInterstitialsBlockerInfo dailyBlocker = null!;
    [Inject] private readonly IInstallTimeProvider installTime = null!;
    [Inject] private readonly IClock clock = null!;
    [Inject] private readonly IAppStartedTimeProvider appStartedTime = null!;

    public ValueWithReason<bool> IsTimeToShowInterstitial(DateTime timeFromLastInterstitialEnded, DateTime timeFromLastRewardedVideoEnded)
    {
        // The first rule that refuses gives the reason and the later ones are not evaluated; a
        // null reason means that the interstitial may come.
        var reason = dailyBlocker.AreInterstitialsBlocked
            ? "Interstitials are blocked until the end of the day"
            : TooSoon(installTime.InstallTimeUtc, DEFAULT_ADS_FREE_TIME_AFTER_APP_INSTALLED_SECONDS, "app install. Time from install")
            ?? TooSoon(appStartedTime.AppStartedTimeUtc, MIN_SECONDS_TO_SHOW_INTERSTITIAL_AFTER_APP_START_SECONDS,
                "app start. InterstitialsSeconds after app start")
            ?? TooSoon(timeFromLastInterstitialEnded, config.InterstitialDisplayIntervalSeconds, "last interstitial. Time from last interstitial")
            ?? TooSoon(timeFromLastRewardedVideoEnded, config.SafeTimeWithoutShowingInterstitialAfterRewardedVideoSeconds,
                "last rewarded video. Time from last rewarded video");
        return new ValueWithReason<bool>(reason is null, reason);
    }

    /// <summary>
    /// Null when the wait is over. With a wait of 120 seconds and an install 45 seconds ago, the
    /// text names 45 and 120; after 200 seconds the result is null and the next rule is asked.
    /// </summary>
    private string? TooSoon(DateTime moment, int secondsToWait, string what)
    {
        var now = clock.UtcTime;
        return now.IsWithin(TimeSpan.FromSeconds(secondsToWait), of: moment)
            ? $"Interstitials free after {what}: {(now - moment).TotalSeconds} seconds. Time to wait: {secondsToWait} seconds"
            : null;
    }
}
