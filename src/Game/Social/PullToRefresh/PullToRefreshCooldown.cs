using Orvane.Services;

namespace Orvane.Social;

public interface IPullToRefreshCooldown
{
    /// <summary>Counts a pull, and tells whether it may force a refresh.</summary>
    bool RequestRefresh();
}

/// <summary>The more often the player pulls, the longer until a pull is passed on at once. A rest makes up for it.</summary>
public sealed class PullToRefreshCooldown : OrvaneObject, IPullToRefreshCooldown
{
    private const string LAST_PULL_ATTEMPT_KEY = "PullToRefresh_LastPullAttemptTimestamp";
    private const string LAST_FORCE_TIMESTAMP_KEY = "PullToRefresh_LastForceTimestamp";
    private const string CURRENT_COOLDOWN_KEY = "PullToRefresh_CurrentCooldown";

    [Inject] private readonly SocialTabConfig _config;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    private readonly PrefsValue<DateTime> _lastPullAttempt = new(LAST_PULL_ATTEMPT_KEY, DateTime.MinValue);
    private readonly PrefsValue<DateTime> _lastForceTimestamp = new(LAST_FORCE_TIMESTAMP_KEY, DateTime.MinValue);
    private readonly PrefsValue<float> _currentCooldown = new(CURRENT_COOLDOWN_KEY, 0);

    public bool RequestRefresh()
    {
        var now = _dateProvider.UtcNow;
        if (!now.IsWithin(TimeSpan.FromSeconds(_config.ForceCooldownIdleReset), of: _lastPullAttempt.Value)) _currentCooldown.Value = 0;
        _lastPullAttempt.Value = now;
        if (now.IsWithin(TimeSpan.FromSeconds(_currentCooldown.Value), of: _lastForceTimestamp.Value)) return false;

        _lastForceTimestamp.Value = now;
        _currentCooldown.Value = Math.Min(_currentCooldown.Value + _config.ForceCooldownStep, _config.ForceCooldownMax);
        return true;
    }
}
