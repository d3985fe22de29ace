/*
 * Starts a drag once the finger has rested on the element for the hold time. Pointer down begins
 * the wait, and lifting the finger or leaving the element cancels it; lifting also ends the drag.
 * The container's drag handler does the carrying, while this module locks the element against its
 * layout. The scrolling variant passes drag events on to the container's scroll view.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI.LayoutSystem;

/// <summary>Lets a finger that rests on an element lift it. It needs a <see cref="LayoutElementAnimated"/> to stay under the finger.</summary>
public class LayoutElementDragable : LayoutElementModule, IPointerDown, IPointerUp, IPointerExit
{
    [Field] private float holdTimeThreshold = 0.5f;
    private LayoutElementDragHandler? _containerDragHandler;

    public override void Initialize(LayoutElement element)
    {
        base.Initialize(element);
        // Looked up once, so the element must already have its container here. Without one the
        // handler stays null, and a hold moves nothing.
        _containerDragHandler = element.ParentContainer?.GetModule<LayoutElementDragHandler>();
    }

    public virtual void OnPointerDown(Press press) => Async.Run(() => AssertHoldActionAndInitDrag(press));

    public virtual void OnPointerUp(Press press)
    {
        Async.CancelAll();
        // Also runs after a short tap, when no drag has begun; the handler then just sets the
        // element's parent and refreshes the layout.
        OnDragEnd();
    }

    public virtual void OnPointerExit(Press press) => Async.CancelAll();

    private async Task AssertHoldActionAndInitDrag(Press eventData)
    {
        await Async.Delay(holdTimeThreshold);
        // Locked before the drag starts, so that a layout pass records the element's new place
        // without pulling it from the finger.
        parentElement.IsRefreshUnlocked = false;
        OVL.Debug("Dragging Initialized");
        _containerDragHandler?.InitDragOnElement(parentElement, eventData);
    }

    private void OnDragEnd()
    {
        // Unlocked before the handler refreshes the layout; otherwise the element would learn its
        // place but not glide there.
        parentElement.IsRefreshUnlocked = true;
        _containerDragHandler?.EndDragOnElement(parentElement);
        OVL.Debug("Dragging Finished");
    }
}

/// <summary>In a list that scrolls: a swipe that begins on the element goes on to the list.</summary>
public sealed class LayoutElementDragableWithScroll : LayoutElementDragable, IDrag, IDragBegin, IDragEnd
{
    private ScrollView? containerScroll;

    public override void Initialize(LayoutElement element)
    {
        base.Initialize(element);
        containerScroll = element.ParentContainer?.GetModule<LayoutContainerScroll>()?.ContainerScroll;
    }

    public void OnDrag(Press press) => containerScroll?.OnDrag(press);

    public void OnDragBegin(Press press) => containerScroll?.OnDragBegin(press);

    public void OnDragEnd(Press press) => containerScroll?.OnDragEnd(press);
}
