namespace Orvane.Toolkit;

/// <summary>Gives each frame's input to the four gestures.</summary>
public sealed class InputDispatcher(
    DragDispatcher dragDispatcher, TouchDispatcher touchDispatcher, TapDispatcher tapDispatcher, PinchDispatcher pinchDispatcher)
{
    private readonly DragDispatcher _dragDispatcher = dragDispatcher;
    private readonly TouchDispatcher _touchDispatcher = touchDispatcher;
    private readonly TapDispatcher _tapDispatcher = tapDispatcher;
    private readonly PinchDispatcher _pinchDispatcher = pinchDispatcher;

    public void Dispatch(InputInfo? inputInfo)
    {
        if (inputInfo is not { TouchCount: > 0 } input)
        {
            HandleInputInterruptionEvents();
            return;
        }

        _touchDispatcher.Dispatch(input.TouchInfo);
        // A finger that rests does not end its drag.
        if (input.HasValidDrag)
        {
            _dragDispatcher.Dispatch(input.DragInfo);
            // It may have handed the finger over to another area, which is to hear when it goes up.
            _touchDispatcher.Dispatch(input.TouchInfo);
        }

        _pinchDispatcher.Dispatch(input.PinchInfo);
        _tapDispatcher.Dispatch(input);
    }

    public void HandleInputInterruptionEvents()
    {
        _dragDispatcher.Dispatch(null);
        _touchDispatcher.Dispatch(null);
        _tapDispatcher.Dispatch(null);
        _pinchDispatcher.Dispatch(null);
    }
}

public sealed class InputDispatcherFactory(DispatcherHelper dispatcherHelper)
{
    private const float ReferenceTapDistance = 50;

    public InputDispatcher Create() => new(
        new DragDispatcher(dispatcherHelper), new TouchDispatcher(dispatcherHelper), BuildTapDispatcher(), new PinchDispatcher(dispatcherHelper));

    private TapDispatcher BuildTapDispatcher() =>
        new(dispatcherHelper, DpiProvider.GetHorizontalDPI() / DpiProvider.GetReferenceDPI() * ReferenceTapDistance);
}
