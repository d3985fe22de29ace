/*
 * Reduces the fingers of each frame to a centre, a drag and a pinch, and hands them to the
 * dispatchers. The provider's event drives InputController, which remembers only the previous
 * centre. InputBuilder wires provider, controller and dispatchers around a fresh set of areas, and
 * InputControllerService keeps one such set for the application, building it in OnStart before
 * AddInterfaces publishes it.
 */
using System.Numerics;

namespace Orvane.Toolkit;

/// <summary>Makes gestures of the fingers of each frame.</summary>
public sealed class InputController : OrvaneObject
{
    private const int MIN_PINCH_TOUCH_COUNT = 2;

    private readonly record struct PreviousFrameInfo(Vector2 Center);

    [AutoDispose] private readonly IInputProvider _inputProvider;
    private readonly InputDispatcher _inputDispatcher;
    private PreviousFrameInfo? _previousFrameInfo;

    public InputController(IInputProvider inputProvider, InputDispatcher inputDispatcher)
    {
        (_inputProvider, _inputDispatcher) = (inputProvider, inputDispatcher);
        _inputProvider.OnInput.Join(CreateHandler<IReadOnlyList<ScreenFingerInfo>?>(DispatchInput));
    }

    private void DispatchInput(IReadOnlyList<ScreenFingerInfo>? fingers)
    {
        if (fingers is not { Count: > 0 })
        {
            _inputDispatcher.HandleInputInterruptionEvents();
            // Without a previous centre the next touch has no drag in its first frame, so it does
            // not go on from where the last one ended.
            _previousFrameInfo = null;
            return;
        }

        var center = Vector2.Zero;
        for (var i = 0; i < fingers.Count; i++) center += fingers[i].CurrentPosition;
        center /= fingers.Count;

        PinchInfo? pinch = fingers.Count >= MIN_PINCH_TOUCH_COUNT ? new PinchInfo(fingers) : null;
        _inputDispatcher.Dispatch(new InputInfo(fingers.Count, new TouchInfo(center), TryGetDragInfo(fingers), pinch));
        _previousFrameInfo = new PreviousFrameInfo(center);
    }

    private DragInfo? TryGetDragInfo(IReadOnlyList<ScreenFingerInfo> fingers)
    {
        if (_previousFrameInfo is not { } previous || fingers.Count >= MIN_PINCH_TOUCH_COUNT || fingers[0].LastPosition is not { } last) return null;

        // The finger's own movement is added to the old centre. If one of two fingers lifts, the
        // centre jumps but the drag does not: with the old centre at x 100 and the finger going
        // from 140 to 143, the drag runs from 100 to 103.
        var end = previous.Center + fingers[0].CurrentPosition - last;
        // DragInfo throws if its ends are approximately equal, so a resting finger must give null.
        return previous.Center.Approximately(end) ? null : new DragInfo(previous.Center, end);
    }
}

/// <summary>Ties areas of their own to the fingers, until it is disposed.</summary>
public sealed class InputBuilder : IDisposable
{
    private readonly List<IDisposable> _disposables = [];

    public IInputRegistrar Build()
    {
        var areas = new DispatcherHelper();
        _disposables.Add(new InputController(InputProviderFactory.Create(), new InputDispatcherFactory(areas).Create()));
        return areas;
    }

    public void Dispose()
    {
        foreach (var controller in _disposables) controller.Dispose();
        _disposables.Clear();
    }
}

/// <summary>One input controller for the whole application.</summary>
[AutoRegister]
public sealed class InputControllerService : OrvaneService
{
    private readonly InputBuilder _input = new();
    private IInputRegistrar? _inputRegistrar;

    public override Type[] Interfaces { get; } = [typeof(IInputRegistrar)];

    protected override void OnStart() => _inputRegistrar = _input.Build();

    protected override void AddInterfaces() => Orl.AddInterface(_inputRegistrar!);

    protected override void OnStop()
    {
        _input.Dispose();
        _inputRegistrar = null;
    }
}
