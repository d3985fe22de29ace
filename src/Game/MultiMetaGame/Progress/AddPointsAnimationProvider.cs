using Orvane.Services;

namespace Orvane.MultiMetaGame;

public interface IAddPointsAnimationProvider
{
    bool IsTimeToShowAnimation();

    /// <summary>-1 when no points have come.</summary>
    int GetStartingPointsValueToAnim();

    /// <summary>All that have come, also those that go on to the next event.</summary>
    int GetAddedPoints();

    void ResetState();
}

/// <summary>Remembers where the bar stood before points came, so that its next showing can fill it from there.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class AddPointsAnimationProvider : OrvaneObject, IAddPointsAnimationProvider
{
    private const int None = -1;

    [Inject] private readonly IMultiMetaGameCoreEvents _multiMetaGameCoreEvents = null!;
    [Inject] private readonly IMultiMetaGame _coreGame = null!;
    [Inject] private readonly IApplicationPauseInfo _applicationPauseInfo = null!;
    private bool _isAnimationEnabled;
    private int _startingPointsAnimValue = None;
    private int addedPoints;

    public AddPointsAnimationProvider()
    {
        _multiMetaGameCoreEvents.PointsAddRequested += CreateHandler<int>(Remember);
        _coreGame.OnEventFinished += CreateHandler(ResetState);
        _applicationPauseInfo.OnApplicationUnpauseEvent += CreateHandler(ResetState);
    }

    public bool IsTimeToShowAnimation() => _isAnimationEnabled && _startingPointsAnimValue >= 0;

    public int GetStartingPointsValueToAnim() => _startingPointsAnimValue;

    public int GetAddedPoints() => addedPoints;

    public void ResetState() => (_isAnimationEnabled, _startingPointsAnimValue, addedPoints) = (false, None, 0);

    private void Remember(int points)
    {
        // Between two events there is no bar: the next one begins with them.
        if (!_coreGame.IsAvailable() || !_coreGame.GetLevelingEvent().TryGetValue(out var current)) return;

        addedPoints += points;
        if (_startingPointsAnimValue == None) (_isAnimationEnabled, _startingPointsAnimValue) = (true, current.PointsCollected);
    }
}
