using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>Closes an event that has ended: the player gets its level, and after a success a pause.</summary>
public sealed class CurrentEventClaim(MultiMetaGameState state, IValidDateTimeProvider timeProvider) : OrvaneObject
{
    [Inject] private readonly MultiMetaGameConfig _config;
    private readonly IValidDateTimeProvider _timeProvider = timeProvider;
    private readonly MultiMetaGameState _state = state;

    public OrvaneEventSource OnEventClaimed { get; set; } = new();

    public bool TryClaim()
    {
        OVL.Info(nameof(TryClaim));
        var status = _state.LevelingEvent.GetValueOrDefault()?.Status;
        OVL.Assert(status is MultiMetaGameLevelingEventStatus.Succeeded or MultiMetaGameLevelingEventStatus.Failed, "The event is not finished");
        if (!IsTimeToClaimEvent()) return false;

        ClaimCurrentEvent();
        _state.SetShouldStartNextEvent(true);
        OnEventClaimed.Invoke();
        if (status is not (null or MultiMetaGameLevelingEventStatus.Failed) && _config.DelayBetweenEventsSeconds > 0)
            _state.SetDelayBetweenEvents(_timeProvider.CurrentDateTime.AddSeconds(_config.DelayBetweenEventsSeconds));
        return true;
    }

    private bool IsTimeToClaimEvent() => _state.LevelAfterEventFinished > 0;

    private void ClaimCurrentEvent()
    {
        _state.SetCurrentLevel(_state.LevelAfterEventFinished);
        _state.ClearLevelingEvent();
        _state.ClearLevelToSetAfterEventFinished();
        _state.ClearPointsSentCache();
    }
}
