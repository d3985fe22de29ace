using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Watches the first touch of the screen for swipes.</summary>
public sealed class SwipeAnalyzer : OrvaneSceneObject
{
    private const int HISTORY_LENGHT = 3;

    /// <summary>Makes a swipe count alike on screens of any density.</summary>
    private const float ReferenceDpi = 200;

    private readonly List<Vector2> _history = [];
    private bool _wasTouch;
    private bool _isPointerUpFrame;
    private Vector3 _startSwipingPosition;
    private Vector3 _currentFrameInputPosition;
    private float _scalingFactor = 1;

    public OrvaneEventSource OnPointerDown { get; set; } = new();
    public OrvaneEventSource OnPointerUp { get; set; } = new();

    public bool IsInput => Input.Touches.Count > 0 && !Input.Touches[0].IsOver;

    public Vector2 ScreenSize => Screen.Size;

    public Vector3 InputPosition => _isPointerUpFrame ? _currentFrameInputPosition : IsInput ? new Vector3(Input.Touches[0].Position, 0) : Vector3.Zero;

    /// <summary>The way back to where the touch began: a finger that moves to the left gives a positive x.</summary>
    public Vector3 InputDelta => IsInput || _isPointerUpFrame ? _startSwipingPosition - _currentFrameInputPosition : Vector3.Zero;

    public Vector3 DeltaSign => new(SignOf(InputDelta.X), SignOf(InputDelta.Y), SignOf(InputDelta.Z));

    /// <summary>The way as a share of the screen, from -1 to 1.</summary>
    public Vector3 InputDeltaNormalized => new(ShareOf(InputDelta.X, ScreenSize.X), ShareOf(InputDelta.Y, ScreenSize.Y), 0);

    public float InputMagnitude => InputDelta.Length() * _scalingFactor;

    /// <summary>How far the last frames went.</summary>
    public float HistoryMagnitude => _history.Count < 2 ? 0 : (_history[0] - _history[^1]).Length() * _scalingFactor;

    public new void Initialize()
    {
        _scalingFactor = Screen.Dpi > 0 ? MathF.Sqrt(ReferenceDpi) / MathF.Sqrt(Screen.Dpi) : 1;
        _history.Clear();
    }

    protected override void OnUpdate()
    {
        _isPointerUpFrame = false;
        if (IsInput)
        {
            if (!_wasTouch)
            {
                _startSwipingPosition = _currentFrameInputPosition = InputPosition;
                _wasTouch = true;
                OnPointerDown.Invoke();
            }

            _currentFrameInputPosition = InputPosition;
            if (_history.Count >= HISTORY_LENGHT) _history.RemoveAt(0);
            _history.Add(new Vector2(InputPosition.X, InputPosition.Y));
            return;
        }

        if (!_wasTouch) return;

        _wasTouch = false;
        _isPointerUpFrame = true;
        OnPointerUp.Invoke();
        _history.Clear();
    }

    private static float SignOf(float value) => value >= 0 ? 1 : -1;

    private static float ShareOf(float way, float size) => size == 0 ? 0 : SignOf(way) * Math.Clamp(MathF.Abs(way) / size, 0, 1);
}
