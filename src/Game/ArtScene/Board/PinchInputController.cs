using Orvane.Toolkit;

namespace Orvane.ArtScene;

/// <summary>Makes a beginning, steps and an end of the fingers of each frame. A third finger ends a pinch.</summary>
public class PinchInputController : OrvaneObject, IGameplayPinchEvents
{
    private bool _isPinching;
    private GameplayPinchInfo _lastPinchInfo;

    public OrvaneEventSource<GameplayPinchInfo> OnPinchStarted { get; set; } = new();
    public OrvaneEventSource<GameplayPinchInfo, GameplayPinchInfo> OnPinching { get; set; } = new();
    public OrvaneEventSource<GameplayPinchInfo> OnPinchEnded { get; set; } = new();

    public void Pinch(IReadOnlyList<ScreenFingerInfo> fingers)
    {
        if (_isPinching && fingers.Count != 2)
        {
            EndPinch();
            return;
        }

        var pinch = GameplayPinchInfo.Between(fingers[0].CurrentPosition, fingers[1].CurrentPosition);
        // The two fingers that the wheel stands for go with the mouse, and do not drag the board along.
        var before = fingers is [{ LastPosition: { } first }, { LastPosition: { } second }] ? GameplayPinchInfo.Between(first, second) : _lastPinchInfo;
        if (_isPinching) OnPinching.Invoke(before, pinch);
        else OnPinchStarted.Invoke(pinch);
        (_isPinching, _lastPinchInfo) = (true, pinch);
    }

    public void EndPinch()
    {
        if (!_isPinching) return;

        OnPinchEnded.Invoke(_lastPinchInfo);
        _isPinching = false;
    }
}
