using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Collects the items that the player has scrolled past, and reports them when the list rests and they are enough.</summary>
public sealed class ScrollEvent : OrvaneObject
{
    [Inject] private readonly IViewportVisibilityNotifier _viewportVisibilityNotifier = null!;

    private readonly int _minItemsScrolled;
    private readonly List<IViewportVisibilityNotificationReceiver> _scrolledItems = [];
    private readonly Rect _viewportRect;
    private UIScrollRectInput? _uiScrollRectInput;
    private Action<List<IViewportVisibilityNotificationReceiver>>? _onEventSend;

    public ScrollEvent(
        int minItemsScrolled, UIScrollRectInput uiScrollRectInput, Rectangle viewport, Action<List<IViewportVisibilityNotificationReceiver>> callback)
    {
        (_minItemsScrolled, _viewportRect) = (Math.Max(1, minItemsScrolled), viewport.WorldBounds);
        (_uiScrollRectInput, _onEventSend) = (uiScrollRectInput, callback);
        uiScrollRectInput.OnMovementStopped += OnScrollStopped;
        _viewportVisibilityNotifier.OnVisibilityChanged.Join(CreateHandler<IViewportVisibilityNotificationReceiver>(OnItemVisible));
    }

    public void Clear()
    {
        ReleaseAllHandlers();
        _scrolledItems.Clear();
        _uiScrollRectInput?.OnMovementStopped -= OnScrollStopped;
        (_uiScrollRectInput, _onEventSend) = (null, null);
    }

    protected override void OnDispose()
    {
        Clear();
        base.OnDispose();
    }

    private void OnItemVisible(IViewportVisibilityNotificationReceiver item)
    {
        if (!IsItemVisible(item, item.Visibility)) return;

        _scrolledItems.Remove(item);
        _scrolledItems.Add(item);
    }

    private bool IsItemVisible(IViewportVisibilityNotificationReceiver item, ViewportVisibility? visibility) =>
        visibility == ViewportVisibility.VisibleInInnerView && item.VisibilityRect.WorldBounds is var bounds
        && bounds.XMin >= _viewportRect.XMin && bounds.YMin >= _viewportRect.YMin && bounds.XMax < _viewportRect.XMax && bounds.YMax < _viewportRect.YMax;

    private void OnScrollStopped()
    {
        if (_scrolledItems.Count >= _minItemsScrolled) FinishScrollEvent();
    }

    private void FinishScrollEvent()
    {
        _onEventSend?.Invoke(_scrolledItems);
        _scrolledItems.Clear();
    }
}
