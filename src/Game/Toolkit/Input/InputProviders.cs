using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Tells the fingers that play, one or two of them; the engine counts the mouse wheel as two that spread.</summary>
public sealed class TouchLibraryInputProvider : OrvaneObject, IInputProvider
{
    private const int MostFingers = 2;

    private readonly List<ScreenFingerInfo> _fingers = new(MostFingers);

    public TouchLibraryInputProvider() => Async.Run(() => Async.EachFrame(() =>
    {
        try
        {
            OnUpdate();
        }
        catch (Exception exception)
        {
            // One gesture that goes wrong must not be the last one.
            OVL.Error(exception);
        }
    }));

    public OrvaneEventSource<IReadOnlyList<ScreenFingerInfo>?> OnInput { get; set; } = new();

    private void OnUpdate()
    {
        var fingers = Fingers.List();
        // What a stroke does in the frame of its release is still a part of it: in a slow frame that may be its better half. A finger that
        // taps rolls a little; a mouse means each step.
        var isLastStep = fingers.Count == 0 && Fingers.All is [{ IsUp: true, BeganOverInterface: false } last]
            && (last.HasSlipped || Input.IsMouse) && last.Delta != Vector2.Zero;
        if (isLastStep) fingers = Fingers.All;
        if (fingers.Count is 0 or > MostFingers)
        {
            OnInput.Invoke(null);
            return;
        }

        // At the very edge a finger is half lost: its gesture waits.
        var center = Fingers.Center(fingers);
        if (center.X <= 0 || center.X >= Screen.Width || center.Y <= 0 || center.Y >= Screen.Height) return;

        if (fingers is [var only]) TellWay(only);
        else
        {
            _fingers.Clear();
            for (var i = 0; i < fingers.Count; i++) _fingers.Add(new ScreenFingerInfo(fingers[i].Position, fingers[i].PreviousPosition));
            OnInput.Invoke(_fingers);
        }

        // The next stroke may begin with the next frame, and is not to go on with this one.
        if (isLastStep) OnInput.Invoke(null);
    }

    /// <summary>In a slow frame a finger goes round corners, and what it draws goes with it.</summary>
    private void TellWay(Finger finger)
    {
        var from = finger.PreviousPosition;
        foreach (var place in finger.Passed) Step(place);
        Step(finger.Position);

        void Step(Vector2 to)
        {
            _fingers.Clear();
            _fingers.Add(new ScreenFingerInfo(to, from));
            from = to;
            OnInput.Invoke(_fingers);
        }
    }
}

/// <summary>Puts the two fingers that a stylus plug-in knows in place of those of the other provider.</summary>
public sealed class NativeInputProvider : OrvaneObject, IInputProvider
{
    [Inject] private readonly INativeTouch _nativeTouch = null!;
    [AutoDispose] private readonly IInputProvider _baseInputProvider;
    private readonly List<Vector2?> _lastPositions = [null, null];

    public NativeInputProvider(IInputProvider baseInputProvider)
    {
        _baseInputProvider = baseInputProvider;
        baseInputProvider.OnInput.Join(CreateHandler<IReadOnlyList<ScreenFingerInfo>?>(InputArrived));
    }

    public OrvaneEventSource<IReadOnlyList<ScreenFingerInfo>?> OnInput { get; set; } = new();

    public bool IsNativeInputAvailable => _nativeTouch.IsEnabled;

    private void InputArrived(IReadOnlyList<ScreenFingerInfo>? fingers)
    {
        if (_nativeTouch.GetTouchPositions().TryGetValue(out var positions))
        {
            fingers = [.. positions.Select((position, i) => new ScreenFingerInfo(position, _lastPositions[i]))];
            for (var i = 0; i < _lastPositions.Count; i++) _lastPositions[i] = positions[i];
        }
        else _lastPositions[0] = _lastPositions[1] = null;

        OnInput.Invoke(fingers);
    }
}

/// <summary>Adds a pinch around the pointer for each turn of the mouse wheel, for fingers that come without it.</summary>
public sealed class TouchLibraryWithMouseInputProvider : OrvaneObject, IInputProvider
{
    [AutoDispose] private readonly IInputProvider _baseInputProvider;
    private bool _isSimulatingPinch;

    public TouchLibraryWithMouseInputProvider(IInputProvider baseInputProvider)
    {
        _baseInputProvider = baseInputProvider;
        baseInputProvider.OnInput.Join(CreateHandler<IReadOnlyList<ScreenFingerInfo>?>(fingers => OnInput.Invoke(fingers)));
        Async.Run(() => Async.EachFrame(SimulatePinch));
    }

    public OrvaneEventSource<IReadOnlyList<ScreenFingerInfo>?> OnInput { get; set; } = new();

    private void SimulatePinch()
    {
        if (MathMethods.Approximately(Input.Wheel.Y, 0))
        {
            if (_isSimulatingPinch) OnInput.Invoke([]);
            _isSimulatingPinch = false;
            return;
        }

        _isSimulatingPinch = true;
        var (center, before, after) = (Input.PointerPosition, new Vector2(Input.Wheel.Y > 0 ? 3 : 7), new Vector2(5));
        OnInput.Invoke([new(center + before, null), new(center - before, null)]);
        OnInput.Invoke([new(center + after, center + before), new(center - after, center - before)]);
    }
}

public static class InputProviderFactory
{
    public static IInputProvider Create()
    {
        var native = new NativeInputProvider(new TouchLibraryInputProvider());
        if (native.IsNativeInputAvailable) return native;

        native.Dispose();
        return new TouchLibraryInputProvider();
    }
}
