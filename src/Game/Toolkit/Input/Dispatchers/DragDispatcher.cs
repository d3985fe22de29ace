/*
 * Turns the drag steps of single frames into start, move, leave, enter and end calls on the areas
 * under them. Each step is judged by the areas at its two ends, and the area remembered from the
 * last step is the one that hears of the end.
 */
using System.Numerics;

namespace Orvane.Toolkit;

/// <summary>Tells areas of drags on them, into them and out of them.</summary>
public sealed class DragDispatcher(DispatcherHelper dispatcherHelper)
{
    private readonly record struct PreviousFramePointInfo(IDraggableAreaEventHandler? Area, Vector2 Position);

    private readonly DispatcherHelper _dispatcherHelper = dispatcherHelper;
    private PreviousFramePointInfo? _previousFramePointInfo;

    public void Dispatch(DragInfo? dragInfo)
    {
        if (dragInfo is not { } drag)
        {
            var last = _previousFramePointInfo;
            _previousFramePointInfo = null;
            last?.Area?.OnDragEnded(last.Value.Position);
            return;
        }

        var to = _dispatcherHelper.GetPointArea<IDraggableAreaEventHandler>(drag.End);
        var from = _dispatcherHelper.GetPointArea<IDraggableAreaEventHandler>(drag.Start);
        // A step outside all areas leaves the memory alone: the area that was left last still gets
        // OnDragEnded, with the position of its last step.
        if (to is null && from is null) return;

        var isFirst = _previousFramePointInfo is null;
        _previousFramePointInfo = new PreviousFramePointInfo(to, drag.End);
        if (isFirst && from is not null)
        {
            from.OnDragStarted(drag);
            from.OnDragged(drag);
        }
        else if (ReferenceEquals(from, to)) to!.OnDragged(drag);

        // From here on the step crosses a border. A first step from A to B gives A its start, drag
        // and exceeded calls, then B its entered call, and B gets the end.
        if (ReferenceEquals(from, to)) return;

        if (from is not null)
        {
            from.OnDragExceededBounds(drag);
            _previousFramePointInfo = new PreviousFramePointInfo(from, drag.End);
        }

        if (to is null) return;

        to.OnDragEnteredBounds(drag);
        _previousFramePointInfo = new PreviousFramePointInfo(to, drag.End);
    }
}
