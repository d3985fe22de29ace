/*
 * Chooses the handler once, on the first frame of a pinch, and sends it each later frame and the
 * end, wherever the fingers go.
 */
namespace Orvane.Toolkit;

/// <summary>Gives a pinch to the area on which all fingers began it, and leaves it there until it ends.</summary>
public sealed class PinchDispatcher(DispatcherHelper dispatcherHelper)
{
    /// <summary>
    /// A record with a null handler means a pinch that began on no common area. It differs from no
    /// record at all, so fingers that slide onto an area later do not start a new search.
    /// </summary>
    private sealed record OngoingPinchInfo(IPinchableAreaEventHandler? Handler);

    private readonly DispatcherHelper _dispatcherHelper = dispatcherHelper;
    private OngoingPinchInfo? _ongoingPinchInfo;

    public void Dispatch(PinchInfo? pinchInfo)
    {
        if (pinchInfo is not { } pinch)
        {
            var ended = _ongoingPinchInfo;
            _ongoingPinchInfo = null;
            ended?.Handler?.OnPinchEnded();
            return;
        }

        _ongoingPinchInfo ??= new OngoingPinchInfo(FindCommonArea(pinch));
        _ongoingPinchInfo.Handler?.OnPinched(pinch);
    }

    private IPinchableAreaEventHandler? FindCommonArea(PinchInfo pinch)
    {
        // PinchInfo's constructor demands two fingers, so the first exists. If no finger is on an
        // area, all compare equal as null and the result is null.
        var area = _dispatcherHelper.GetPointArea<IPinchableAreaEventHandler>(pinch.Fingers[0].CurrentPosition);
        foreach (var finger in pinch.Fingers)
            if (!ReferenceEquals(_dispatcherHelper.GetPointArea<IPinchableAreaEventHandler>(finger.CurrentPosition), area)) return null;
        return area;
    }
}
