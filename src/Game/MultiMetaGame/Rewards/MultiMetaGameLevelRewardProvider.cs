using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <inheritdoc cref="IMultiMetaGameLevelRewardProvider"/>
[AutoRegister(AutoStart.Enable)]
public sealed class MultiMetaGameLevelRewardProvider : OrvaneObject, IMultiMetaGameLevelRewardProvider
{
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    [Inject] private readonly IValidDateTimeProvider _timeProvider = null!;
    [Inject] private readonly ISpecificRewardProvider _rewardProvider = null!;
    [Inject] private readonly MultiMetaGameConfig _config;
    [AutoDispose] private readonly LastClaimedRewardProvider _lastClaimedRewardProvider = new();
    private readonly PrefsValue<DateTime> _nextDateToClaimReward = new("MultiMetaGame_NextDateToClaimReward", DateTime.MinValue);

    public MultiMetaGameLevelRewardProvider()
    {
        _rewardProvider.OnRewardClaimed += CreateHandler<string>(_ => OnRewardClaimed());
        if (_config.IsMultiMetaEnabled && !HasDate) Async.Run(ContinueFromLastClaim);
    }

    public OrvaneEventSource<DateTime> OnRewardAvailableDateChangedAfterClaim { get; set; } = new();
    public OrvaneEventSource<DateTime> OnRewardAvailableDateChanged { get; set; } = new();
    public OrvaneEventSource OnResetTime { get; set; } = new();

    private bool HasDate => _nextDateToClaimReward.Value != DateTime.MinValue;

    public bool IsMultiMetaGameAvailable() => _multiMetaGame.IsAvailable();

    public RewardAccess GetRewardAccess() => _timeProvider.CurrentDateTime < _nextDateToClaimReward.Value ? new(_nextDateToClaimReward.Value) : new();

    public RewardForLevel GetRewardForCurrentLevel() =>
        new(_multiMetaGame.CurrentLevel, _rewardProvider.GetRewardForSpecificLevel(_multiMetaGame.CurrentLevel));

    public TimeSpan GetTimeSpanToAvailableNextReward(DateTime nextRewardDate) => _timeProvider.Until(nextRewardDate);

    public RewardDifference GetRewardDifference(int baseLevel, int targetLevel) => new(_rewardProvider.GetRewardDifference(baseLevel, targetLevel));

    public void ResetClaimRewardTime()
    {
        SetNextDate(_timeProvider.CurrentDateTime);
        OnResetTime.Invoke();
    }

    /// <summary>A new installation brings no extra reward.</summary>
    private async Task ContinueFromLastClaim()
    {
        var lastClaim = await _lastClaimedRewardProvider.GetLastClaimedRewardTime();
        if (lastClaim != DateTime.MinValue && !HasDate) SetNextDate(lastClaim + _config.DelayBetweenRewards);
    }

    private void OnRewardClaimed()
    {
        SetNextDate(_timeProvider.CurrentDateTime + _config.DelayBetweenRewards);
        OnRewardAvailableDateChangedAfterClaim.Invoke(_nextDateToClaimReward.Value);
        Async.Run(SendClaimNotice);
    }

    private Task SendClaimNotice() => _lastClaimedRewardProvider.SetLastClaimedRewardTime(_timeProvider.CurrentDateTime);

    private void SetNextDate(DateTime date)
    {
        _nextDateToClaimReward.Value = date;
        OnRewardAvailableDateChanged.Invoke(date);
    }
}

public interface IRewardInfoHelper
{
    bool ShouldShowNewRewardInfo();
    void OnRewardInfoShown();
}

/// <summary>Remembers the highest level whose rewards the player has been shown.</summary>
[AutoRegister]
public sealed class RewardInfoHelper : OrvaneObject, IRewardInfoHelper
{
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    private readonly PrefsValue<int> _lastShownLevel = new("RewardInfoHelper_LastShownLevel", 1);

    public bool ShouldShowNewRewardInfo() => _lastShownLevel.Value < _multiMetaGame.CurrentLevel;

    public void OnRewardInfoShown() => _lastShownLevel.Value = _multiMetaGame.CurrentLevel;
}
