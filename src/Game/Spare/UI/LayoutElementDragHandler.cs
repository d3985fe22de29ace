/*
 * Runs the drag of a child within a row or column. InitDragOnElement puts the element under this
 * node and starts a loop that shifts it by the finger's movement, finds the child it is over and
 * moves it to that index. EndDragOnElement returns it to the container's holder, cancels the loop
 * and refreshes the layout. The scrollable variant joins the loop through PrepareReposition and
 * turns the list's own scrolling off for the length of the drag.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI.LayoutSystem;

/// <summary>On a row or column: carries the child that is held, and moves it to the place over which it rests.</summary>
public class LayoutElementDragHandler : LayoutElementModule
{
    protected bool _isLayoutVertical;
    /// <summary>
    /// Null when the element is not a OneDimentionLayout; starting or ending a drag then does
    /// nothing.
    /// </summary>
    protected OneDimentionLayout? _oneDimentionContainer;

    public override void Initialize(LayoutElement element)
    {
        base.Initialize(element);
        _oneDimentionContainer = element as OneDimentionLayout;
        _isLayoutVertical = element is VerticalLayout;
        if (element is not (VerticalLayout or HorizontalLayout)) OVL.Error("Unexpected container type!");
    }

    public virtual void InitDragOnElement(LayoutElement element, Press eventData)
    {
        if (_oneDimentionContainer is null) return;

        element.Node.SetParent(Node);
        element.Node.MoveToLast();
        Async.Run(() => LayoutElementDrag(element, eventData), allowMultipleInvocations: true);
    }

    public virtual void EndDragOnElement(LayoutElement element)
    {
        if (_oneDimentionContainer is null) return;

        element.Node.SetParent(_oneDimentionContainer.ChildsHolder);
        // The drag loop has no exit of its own, so this is what stops it. Left running, it would
        // go on shifting the element after the refresh.
        Async.CancelAll();
        _oneDimentionContainer.RefreshLayout();
    }

    /// <summary>A finger that moves fast is only passing by.</summary>
    public bool ShouldReposition(LayoutElement element, Press eventData, int hooverIndex) =>
        hooverIndex >= 0 && hooverIndex != _oneDimentionContainer!.GetElementIndex(element)
        && eventData.Delta.Length() <= GetDependency<IAdaptingEventSystemDragThreshold>().GetThreshold();

    /// <summary>-1 between two children.</summary>
    public int GetChildIndexFromAxis(LayoutElement element, IReadOnlyList<LayoutElement> childs)
    {
        var at = element.WorldPosition;
        // The last child is left out, because the check below asks less of it: being past its
        // leading edge is enough. The list must not be empty, as childs[^1] would throw.
        for (var index = 0; index < childs.Count - 1; index++)
            if (IsPositionOutOFNearbyElementBound(at, childs[index], true) && IsPositionOutOFNearbyElementBound(at, childs[index], false)) return index;

        // Both ends are open: a point far beyond the last child still counts as the last, and one
        // far before the first as 0.
        if (IsPositionOutOFNearbyElementBound(at, childs[^1], primaryEdge: true)) return childs.Count - 1;
        return IsPositionOutOFNearbyElementBound(at, childs[0], primaryEdge: false) ? 0 : -1;
    }

    /// <summary>Whether the point lies beyond the child's leading edge, or else before its trailing one.</summary>
    public bool IsPositionOutOFNearbyElementBound(Vector2 position, LayoutElement nearbyElement, bool primaryEdge)
    {
        // Measured from the place the layout has assigned, so a neighbour that is still gliding
        // there does not shift the bounds.
        var offset = position - nearbyElement.TargetWorldPosition - new Vector2(_oneDimentionContainer!.Spacing / 2);
        // Y is negated, so that along grows as Y falls in a column. In a row with spacing 20, a
        // child 80 wide at X 100 has an offset of X - 110 and takes in the points between 70 and
        // 150. The next child, at 200, begins at 170, and the gap between them belongs to neither.
        var (along, half) = _isLayoutVertical ? (-offset.Y, nearbyElement.Size.Y / 2) : (offset.X, nearbyElement.Size.X / 2);
        return primaryEdge ? along > -half : along < half;
    }

    /// <summary>One frame of a drag, after the element has followed the finger. Tells whether it may change its place now.</summary>
    protected virtual bool PrepareReposition(LayoutElement element) => true;

    private async Task LayoutElementDrag(LayoutElement element, Press eventData)
    {
        while (true)
        {
            element.Position += eventData.Delta;
            var hover = GetChildIndexFromAxis(element, _oneDimentionContainer!.childs);
            // PrepareReposition stands first because it may scroll the list. Behind
            // ShouldReposition, && would skip the scrolling whenever the element has no new place
            // to go to.
            if (PrepareReposition(element) && ShouldReposition(element, eventData, hover)) _oneDimentionContainer.MoveChild(element, hover);
            await Async.Yield();
        }
    }
}

/// <summary>Also scrolls the list while the held child is near an edge of the screen.</summary>
public sealed class LayoutElementDragScrollableHandler : LayoutElementDragHandler
{
    /// <summary>
    /// At 0.1, the outer tenth at either end of the screen scrolls.
    /// </summary>
    [Field] private float percentageScreenAreaForEdgeScroll = 0.1f;

    /// <summary>The share of the list that a frame scrolls, times the number of its children.</summary>
    [Field] private float scrollSpeed = 0.1f;

    /// <summary>
    /// Null when the container has no scroll module; the drag then works as in the base class.
    /// </summary>
    private ScrollView? _containerScroll;

    /// <summary>
    /// Index into a Vector2: 1 is Y, 0 is X.
    /// </summary>
    private int Axis => _isLayoutVertical ? 1 : 0;

    public override void Initialize(LayoutElement element)
    {
        base.Initialize(element);
        _containerScroll = element.GetModule<LayoutContainerScroll>()?.ContainerScroll;
    }

    public override void InitDragOnElement(LayoutElement element, Press eventData)
    {
        // Keeps the finger that carries the element from scrolling the list as well.
        AllowScrolling(false);
        base.InitDragOnElement(element, eventData);
    }

    public override void EndDragOnElement(LayoutElement element)
    {
        AllowScrolling(true);
        base.EndDragOnElement(element);
    }

    public Vector2 GetEdgeInductedScrollValue(LayoutElement element, IReadOnlyList<LayoutElement> childs)
    {
        var share = element.WorldPosition[Axis] / (_isLayoutVertical ? Screen.Height : Screen.Width);
        var direction = share < percentageScreenAreaForEdgeScroll ? -1 : share > 1 - percentageScreenAreaForEdgeScroll ? 1 : 0;
        // On a screen 1000 high, an element at 950 has a share of 0.95, which is above 0.9 and
        // gives direction 1. With a speed of 0.1 and 20 children the step is 0.005, so longer
        // lists move by a smaller share.
        return (_isLayoutVertical ? Vector2.UnitY : Vector2.UnitX) * direction * scrollSpeed / childs.Count;
    }

    protected override bool PrepareReposition(LayoutElement element)
    {
        if (_containerScroll == null) return true;

        var edge = GetEdgeInductedScrollValue(element, _oneDimentionContainer!.childs);
        var position = Vector2.Clamp(_containerScroll.NormalizedPosition + edge, Vector2.Zero, Vector2.One);
        _containerScroll.NormalizedPosition = position;
        // The element keeps its index while the list scrolls beneath it. At the end of the list
        // there is nothing left to scroll, so it may move again; the clamp yields exactly 0 or 1
        // there, which makes the comparison reliable.
        return edge == Vector2.Zero || position[Axis] is 0 or 1;
    }

    private void AllowScrolling(bool isAllowed)
    {
        if (_containerScroll == null) return;

        if (_isLayoutVertical) _containerScroll.IsVertical = isAllowed;
        else _containerScroll.IsHorizontal = isAllowed;
    }
}
