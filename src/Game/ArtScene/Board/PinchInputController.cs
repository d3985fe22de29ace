using System.Numerics;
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

        var (first, second) = (fingers[0].CurrentPosition, fingers[1].CurrentPosition);
        var pinch = new GameplayPinchInfo(new ScreenPosition((first + second) * 0.5f), Vector2.Distance(first, second));
        if (_isPinching) OnPinching.Invoke(_lastPinchInfo, pinch);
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
