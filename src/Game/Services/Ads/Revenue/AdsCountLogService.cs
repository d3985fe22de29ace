/*
 * Counts interstitials and fully watched rewarded videos during the 24 hours after install and
 * raises an event when a count reaches a milestone. AdsCountLoggerConnect subscribes the listener
 * to the end events of the ads manager, so its Connect must be called before ads are counted that
 * way. The service runs each ad through Count, which checks the time, raises one counter, and
 * compares both that counter and the sum of the two with the milestones.
 */
namespace Orvane.Services;

public interface IAdsCountListener
{
    void OnInterstitialAdWatched();
    void OnRewardedVideoAdWatched(bool fullyWatched);
}

/// <summary>Each event has an income of 0, the count, and the time limit in hours.</summary>
public interface IAdsCountLogger
{
    [LogTransaction("Transaction", "ADs", "InterstitialWatchedCountTimeLimited", "InterstitialWatchedCountTimeLimited", ["adCount", "TimeLimit"])]
    OrvaneEventSource<float, int, int> OnInterstitialAdWatchedTimeLimited { get; set; }

    [LogTransaction("Transaction", "ADs", "RewardedVideoWatchedCountTimeLimited", "RewardedVideoWatchedCountTimeLimited", ["adCount", "TimeLimit"])]
    OrvaneEventSource<float, int, int> OnRewardedVideoAdWatchedTimeLimited { get; set; }

    [LogTransaction("Transaction", "ADs", "AdsWatchedCountTimeLimited", "AdsWatchedCountTimeLimited", ["adCount", "TimeLimit"])]
    OrvaneEventSource<float, int, int> OnAdWatchedTimeLimited { get; set; }
}

/// <summary>Counts the ads of a player's first day and reports the milestones.</summary>
[AutoRegister]
public sealed class AdsCountLogService : OrvaneObject, IAdsCountListener, IAdsCountLogger
{
    private const int FirstDayHours = 24;
    /// <summary>
    /// Shared by the single counts and the total. A count between two entries, such as 3 or 7,
    /// raises no event, nor does one above 20.
    /// </summary>
    private static readonly int[] Milestones = [2, 4, 5, 6, 8, 10, 12, 14, 16, 18, 20];

    [Inject] private readonly IInstallTimeProvider _installTimeProvider = null!;
    [Inject] private readonly IClock _clock = null!;
    private readonly PrefsValue<int> _interstitialCountWatched = new("AdsCountLogServiceInterstitialCountWatched", 0);
    private readonly PrefsValue<int> _rewardedVideoCountWatched = new("AdsCountLogServiceRewardedVideoCountWatched", 0);

    public OrvaneEventSource<float, int, int> OnInterstitialAdWatchedTimeLimited { get; set; } = new();
    public OrvaneEventSource<float, int, int> OnRewardedVideoAdWatchedTimeLimited { get; set; } = new();
    public OrvaneEventSource<float, int, int> OnAdWatchedTimeLimited { get; set; } = new();

    /// <summary>
    /// The end is exclusive: at exactly 24 hours after install the first day is over. Both times
    /// are UTC, so the player's time zone does not matter.
    /// </summary>
    private bool IsUserFirstDay => _clock.UtcTime < _installTimeProvider.InstallTimeUtc.AddHours(FirstDayHours);

    /// <summary>
    /// Copies the array, so a caller that changes its list leaves the milestones as they are.
    /// </summary>
    public List<int> GetInterstitialCountToLog() => [.. Milestones];

    public List<int> GetRewardedVideoCountToLog() => [.. Milestones];

    public List<int> GetAdsCountToLog() => [.. Milestones];

    public void OnInterstitialAdWatched() => Count(_interstitialCountWatched, OnInterstitialAdWatchedTimeLimited);

    public void OnRewardedVideoAdWatched(bool fullyWatched)
    {
        if (fullyWatched) Count(_rewardedVideoCountWatched, OnRewardedVideoAdWatchedTimeLimited);
        else OVL.Debug("Ads count not logged, not fully watched");
    }

    private void Count(PrefsValue<int> counter, OrvaneEventSource<float, int, int> onMilestone)
    {
        if (!IsUserFirstDay)
        {
            OVL.Debug("Ads count not logged, after first day");
            return;
        }

        counter.Value++;
        if (Milestones.Contains(counter.Value)) onMilestone.Invoke(0, counter.Value, FirstDayHours);

        // Each counted ad raises the sum by one, so the total does not jump over a milestone.
        // After 2 interstitials and 1 rewarded video, the next rewarded video raises its own event
        // for 2 and the total event for 4.
        var total = _interstitialCountWatched.Value + _rewardedVideoCountWatched.Value;
        if (Milestones.Contains(total)) OnAdWatchedTimeLimited.Invoke(0, total, FirstDayHours);
    }
}

/// <summary>Counts the ads that the player has seen.</summary>
public interface IAdsCountLoggerConnect : IDisposable
{
    void Connect();
}

[AutoRegisterUseCase]
public sealed class AdsCountLoggerConnect : OrvaneUseCase, IAdsCountLoggerConnect
{
    [Inject] private readonly IAdsCountListener listener = null!;
    [Inject] private readonly IAdsManager ads = null!;

    public void Connect()
    {
        // Each call subscribes again, so call Connect once, or an ad would be counted more than
        // once.
        ads.OnInterstitialEnded += CreateHandler(listener.OnInterstitialAdWatched);
        ads.OnRewardedVideoEnded += CreateHandler<bool>(listener.OnRewardedVideoAdWatched);
    }
}
