using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Tells areas of short touches with one finger that hardly moves, and of clicks, which may take their time.</summary>
/// <param name="maximumDragDistance">How far the finger may move within a frame, in pixels.</param>
public sealed class TapDispatcher(DispatcherHelper dispatcherHelper, float maximumDragDistance)
{
    private const float MAXIMUM_TAP_DURATION_IN_MILLISECONDS = 200;

    private readonly DispatcherHelper _dispatcherHelper = dispatcherHelper;
    private readonly float _maximumDragDistance = maximumDragDistance;
    private ITappableAreaEventHandler? _previouslyTouchedArea;
    private InputInfo? _lastInput;
    private double _startTime;
    private int frames;
    private Finger? finger;

    /// <summary>Whether all frames of this touch could be those of a tap; none before its first.</summary>
    private bool? _isHistoryValid;

    public void Dispatch(InputInfo? inputInfo)
    {
        if (inputInfo is not { TouchInfo: { } touch } input)
        {
            HandleTapUp();
            // A touch that ended beside every area does not count against the next one.
            _isHistoryValid = null;
            return;
        }

        _lastInput = input;
        _isHistoryValid = _isHistoryValid != false && ValidateDrag(input) && ValidatePinch(input);
        var area = _dispatcherHelper.GetPointArea<ITappableAreaEventHandler>(touch.Position);
        if (area is not null && _previouslyTouchedArea is null)
            (_startTime, frames, finger) = (GameTime.UnscaledNow, 0, Fingers.All.FirstOrDefault(static finger => !finger.BeganOverInterface));
        else if (!ReferenceEquals(area, _previouslyTouchedArea)) HandleTapUp();
        _previouslyTouchedArea = area;
        frames++;
    }

    private void HandleTapUp()
    {
        if (_previouslyTouchedArea is not { } area) return;

        // What is over by the next frame was a tap, however long that frame has taken. A slow drag has only short steps, but it has slipped.
        var isTap = _isHistoryValid == true && finger is not { HasSlipped: true } && ValidateTouch() && (frames == 1 || Input.IsMouse || IsShort());
        _previouslyTouchedArea = null;
        _isHistoryValid = null;
        if (isTap) area.OnTap(_lastInput!.Value.TouchInfo!.Value);
    }

    private bool IsShort() => Math.Floor((GameTime.UnscaledNow - _startTime) * 1000 + 0.001) < MAXIMUM_TAP_DURATION_IN_MILLISECONDS;

    private bool ValidateDrag(InputInfo input) => !input.HasValidDrag || input.DragInfo!.Value.Offset.Length() <= _maximumDragDistance;

    private static bool ValidatePinch(InputInfo input) => input.PinchInfo is null;

    private bool ValidateTouch() => _lastInput is { TouchInfo: not null, TouchCount: 1 };
}
