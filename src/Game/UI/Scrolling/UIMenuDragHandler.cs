using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Knows whether the finger on the menu swipes sideways, and whether it flicks.</summary>
public sealed class UIMenuDragHandler : OrvaneSceneObject, IPointerDown, IPointerUp
{
    private const float DragThresholds = 2.75f;
    private const float FlickThresholds = 2;

    [Field] private float flickMaxDuration = 0.33f;

    private Vector2 dragStartPosition;
    private double dragStartTime;
    private bool isPointerDown;
    private Vector2 lastMousePosition;

    [Field] public Node? GalleryBackground { get; private set; }

    public bool IsDragAllowed { get; private set; }
    public Vector2 LastDelta { get; private set; }

    /// <summary>Of the last press that has ended.</summary>
    public bool WasFlick { get; private set; }

    public static bool IsOverAnyCollection() => false;

    public static bool IsOverGallery() => false;

    public void OnPointerDown(Press press) => OnBeginDrag();

    public void OnPointerUp(Press press) => OnEndDrag();

    public void OnBeginDrag() => (isPointerDown, dragStartPosition, dragStartTime) = (true, Input.PointerPosition, GameTime.Now);

    public void OnEndDrag()
    {
        if (isPointerDown) (isPointerDown, WasFlick, IsDragAllowed) = (false, IsFlick(), false);
    }

    public void OnDrag(Vector2 delta)
    {
        IsDragAllowed |= HasGoneSideways(DragThresholds);
        if (delta != Vector2.Zero) LastDelta = delta;
    }

    public bool IsFlick() => HasGoneSideways(FlickThresholds) && GameTime.Now < dragStartTime + flickMaxDuration;

    protected override void OnUpdate()
    {
        if (Commons.PlatformRecognition.IsTablet && Screen.Height < Screen.Width) return;

        if (Input.PointerWentUp) OnEndDrag();
        if (Input.IsPointerHeld && isPointerDown && Input.PointerPosition != lastMousePosition) OnDrag(Input.PointerPosition - lastMousePosition);
        lastMousePosition = Input.PointerPosition;
    }

    private bool HasGoneSideways(float thresholds)
    {
        var limit = thresholds * GetDependency<IAdaptingEventSystemDragThreshold>().GetThreshold();
        var way = Vector2.Abs(Input.PointerPosition - dragStartPosition);
        return way.X > limit && way.Y <= limit;
    }
}
