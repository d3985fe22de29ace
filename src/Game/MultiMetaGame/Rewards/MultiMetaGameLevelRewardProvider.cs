using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <inheritdoc cref="IMultiMetaGameLevelRewardProvider"/>
[AutoRegister(AutoStart.Enable)]
public sealed class MultiMetaGameLevelRewardProvider : OrvaneObject, IMultiMetaGameLevelRewardProvider
{
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    [Inject] private readonly IValidDateTimeProvider _timeProvider = null!;
    [Inject] private readonly ISpecificRewardProvider _rewardProvider = null!;
    [Inject] private readonly IMultiMetaGameUserIdProvider _accountId = null!;
    [Inject] private readonly MultiMetaGameConfig _config;
    [AutoDispose] private readonly LastClaimedRewardProvider _lastClaimedRewardProvider = new();
    private readonly PrefsValue<DateTime> _nextDateToClaimReward = new("MultiMetaGame_NextDateToClaimReward", DateTime.MinValue);

    /// <summary>The level for which that date holds; 0 until the account's level is known.</summary>
    private readonly PrefsValue<int> _levelOfReward = new("MultiMetaGame_LevelOfReward", 0);

    public MultiMetaGameLevelRewardProvider()
    {
        _rewardProvider.OnRewardClaimed += CreateHandler<string>(_ => OnRewardClaimed());
        _multiMetaGame.OnEventFinished += CreateHandler(FollowLevel);
        _multiMetaGame.OnLevelingEventRefreshedEvent += CreateHandler<Optional<IMultiMetaGameLevelingEvent>>(current =>
        {
            // Between two events it may still be the level of nobody.
            if (current.HasValue) FollowLevel();
        });
        if (!_config.IsMultiMetaEnabled) return;

        _accountId.OnPlayerAccountChanged += CreateHandler(() =>
        {
            _levelOfReward.Value = 0;
            // The question of the former account may still be under way.
            Async.Run(ContinueFromLastClaim, allowMultipleInvocations: true);
        });
        if (_nextDateToClaimReward.Value == DateTime.MinValue) Async.Run(ContinueFromLastClaim);
    }

    public OrvaneEventSource<DateTime> OnRewardAvailableDateChangedAfterClaim { get; set; } = new();
    public OrvaneEventSource<DateTime> OnRewardAvailableDateChanged { get; set; } = new();
    public OrvaneEventSource OnResetTime { get; set; } = new();

    public bool IsMultiMetaGameAvailable() => _multiMetaGame.IsAvailable();

    public RewardAccess GetRewardAccess()
    {
        // A longer wait than after a claim comes from a clock that was ahead.
        var next = _nextDateToClaimReward.Value;
        var wait = next - _timeProvider.CurrentDateTime;
        return wait > TimeSpan.Zero && wait <= _config.DelayBetweenRewards ? new(next) : new();
    }

    public RewardForLevel GetRewardForCurrentLevel() =>
        new(_multiMetaGame.CurrentLevel, _rewardProvider.GetRewardForSpecificLevel(_multiMetaGame.CurrentLevel));

    public TimeSpan GetTimeSpanToAvailableNextReward(DateTime nextRewardDate) => _timeProvider.Until(nextRewardDate);

    public RewardDifference GetRewardDifference(int baseLevel, int targetLevel) => new(_rewardProvider.GetRewardDifference(baseLevel, targetLevel));

    public void ResetClaimRewardTime()
    {
        SetNextDate(_timeProvider.CurrentDateTime);
        OnResetTime.Invoke();
    }

    /// <summary>Whoever gains a level, by a picture or in another game, need not wait for its reward.</summary>
    private void FollowLevel()
    {
        var (before, level) = (_levelOfReward.Value, _multiMetaGame.CurrentLevel);
        if (before == level) return;

        _levelOfReward.Value = level;
        if (before > 0 && before < level) ResetClaimRewardTime();
    }

    /// <summary>A new installation, or signing in to another account, brings no extra reward.</summary>
    private async Task ContinueFromLastClaim()
    {
        var (account, before) = (_accountId.GetAccountId().Id, _nextDateToClaimReward.Value);
        var lastClaim = await _lastClaimedRewardProvider.GetLastClaimedRewardTime();
        if (account != _accountId.GetAccountId().Id || _nextDateToClaimReward.Value != before) return;

        if (lastClaim != DateTime.MinValue) SetNextDate(lastClaim + _config.DelayBetweenRewards);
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

/// <summary>Remembers the last level whose rewards were shown. The next may be a lower one: of another account, or of a journey that begins anew.</summary>
[AutoRegister]
public sealed class RewardInfoHelper : OrvaneObject, IRewardInfoHelper
{
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    private readonly PrefsValue<int> _lastShownLevel = new("RewardInfoHelper_LastShownLevel", 1);

    public bool ShouldShowNewRewardInfo() => _multiMetaGame.CurrentLevel > 1 && _lastShownLevel.Value != _multiMetaGame.CurrentLevel;

    public void OnRewardInfoShown() => _lastShownLevel.Value = _multiMetaGame.CurrentLevel;
}
