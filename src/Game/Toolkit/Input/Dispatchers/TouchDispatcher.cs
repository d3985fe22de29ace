namespace Orvane.Toolkit;

/// <summary>Tells areas when a touch begins and ends on them.</summary>
public sealed class TouchDispatcher(DispatcherHelper dispatcherHelper)
{
    private readonly DispatcherHelper _dispatcherHelper = dispatcherHelper;
    private ITouchableAreaEventHandler? _previouslyTouchedArea;

    public void Dispatch(TouchInfo? touchInfo)
    {
        var area = touchInfo is { } touch ? _dispatcherHelper.GetPointArea<ITouchableAreaEventHandler>(touch.Position) : null;
        if (ReferenceEquals(area, _previouslyTouchedArea)) return;

        // An area into which a touch slides is not told of its beginning.
        if (_previouslyTouchedArea is null) area!.OnTouchDown(touchInfo!.Value);
        else _previouslyTouchedArea.OnTouchUp();
        _previouslyTouchedArea = area;
    }
}
