using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public enum DragType
{
    Invalid = 0,
    Horizontal = 1,
    Vertical = 2,
}

/// <summary>
/// Drags one of the menu's lists. It reads the pointer itself, so that it may keep a pull for something else than scrolling,
/// swallows taps while the list moves, and remembers where the list was.
/// </summary>
public class UIScrollRectInput : OrvaneSceneObject
{
    private const int lastFramesCount = 3;

    /// <summary>The share of the finger's way that the list follows beyond its ends.</summary>
    private const float Overshoot = 1 / 3f;

    /// <summary>Faster than this, a press stops the list and is no tap.</summary>
    private const float FastestTappable = 200;

    [Field] protected ScrollView scroll = null!;
    [Field] private UIScrollRectInputBlocker inputBlocker = null!;
    [Field] private UIScrollRectInputInfo horizontalInfo = new();
    [Field] private UIScrollRectInputInfo verticalInfo = new();
    [Field] private Node inputBlockerInsideScroll = null!;

    private readonly Vector2?[] lastFrameVelocities = new Vector2?[lastFramesCount];
    private Canvas canvas = null!;
    private Rectangle canvasRT = null!;
    private bool initialized;
    private bool wasFirstUpdate;
    private bool wasPointerDown;
    private bool isDragging;
    private bool isMoving;
    private bool simulateMouseButtonRelease;
    private bool isEnabled = true;
    private bool _isInputBlocked;
    private DragType dragType;
    private float threshold;
    private Vector2 startDragPointerPosition;
    private Vector2 endDragPointerPosition;
    private Vector2 lastNormalizedPointerPosition;

    public enum ScrollType
    {
        Horizontal = 0,
        Vertical = 1,
    }

    public event Action? OnMovementStopped;

    public Action OnPositionChanged { get; set; } = static () => { };
    public Action OnDragStarted { get; set; } = static () => { };
    public Action OnDragging { get; set; } = static () => { };
    public Action OnDragEnded { get; set; } = static () => { };
    public Action OnHoldingScrollInPlace { get; set; } = static () => { };

    /// <summary>Where the pointer was when the press became a drag.</summary>
    public Vector2 StartTrueDragRectPointerPosition { get; private set; }

    public Vector2 StartTrueDragNormalizedPointerPosition { get; private set; }
    public ScrollData HorizontalData { get; private set; } = null!;
    public ScrollData VerticalData { get; private set; } = null!;

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            ForgetPress();
        }
    }

    private bool ShouldBlockInput => isDragging || _isInputBlocked || scroll != null && scroll.Enabled && scroll.Velocity.Length() > FastestTappable;

    /// <summary>Each time that the list opens. It goes to its start, or to where it was.</summary>
    public virtual void Initialize(bool horizontalEnabled, bool verticalEnabled, string rememberPositionKey, bool shouldRestorePositionOnStart)
    {
        canvas = HitTest.CanvasOf(Node)!.Root;
        canvasRT = canvas.Rectangle;
        Canvas.ForceLayout();
        HorizontalData = new(ScrollType.Horizontal, horizontalEnabled, horizontalInfo, Rectangle, rememberPositionKey, shouldRestorePositionOnStart);
        VerticalData = new(ScrollType.Vertical, verticalEnabled, verticalInfo, Rectangle, rememberPositionKey, shouldRestorePositionOnStart);
        threshold = GetDependency<IAdaptingEventSystemDragThreshold>().GetThreshold();
        ForgetPress();
        if (!initialized) scroll.ValueChanged.AddListener(_ => OnPositionChanged());
        initialized = true;
        OnInitialize();
    }

    public void BlockInput(bool isBlocked) => _isInputBlocked = isBlocked;

    /// <summary>Ends the press, although the finger stays down.</summary>
    public void SimulateMouseButtonRelease() => simulateMouseButtonRelease = true;

    /// <summary>A share of the way; 1 is the top of a column.</summary>
    public float GetPosition() =>
        horizontalInfo.IsSupported ? HorizontalData.GetNormalizedScrollRectPosition()
        : verticalInfo.IsSupported ? VerticalData.GetNormalizedScrollRectPosition()
        : throw new InvalidOperationException("No supported scroll data");

    public void SetNormalizedPosition(float value)
    {
        scroll.StopMovement();
        ScrollTo(new(value));
    }

    public void ScrollTo(Vector2 value)
    {
        if (horizontalInfo.IsSupported) HorizontalData.SetNormalizedScrollRectPosition(value.X);
        if (verticalInfo.IsSupported) VerticalData.SetNormalizedScrollRectPosition(value.Y);
        SavePosition();
    }

    /// <summary>Puts the content's middle so far from that of the viewport, as far as it reaches.</summary>
    public void SetPosition(float realPosition)
    {
        try
        {
            scroll.StopMovement();
            if (horizontalInfo.IsSupported) realPosition = HorizontalData.SetScrollRectPosition(realPosition);
            if (verticalInfo.IsSupported) VerticalData.SetScrollRectPosition(realPosition);
            SavePosition();
        }
        catch (Exception exception)
        {
            OVL.Fatal("SetPosition scroll error: " + exception.Message);
        }
    }

    /// <summary>That of the finger during the last frames; without one, that of the list.</summary>
    public float GetVelocity(ScrollType scrollType)
    {
        if (scrollType is not (ScrollType.Horizontal or ScrollType.Vertical))
        {
            OVL.Error("Not supported!");
            return 0;
        }

        if (!Input.IsPointerHeld && !wasPointerDown) return scroll.Velocity[(int)scrollType];

        var (sum, count) = (0f, 0);
        foreach (var recorded in lastFrameVelocities)
            if (recorded is { } velocity) (sum, count) = (sum + velocity[(int)scrollType], count + 1);
        return count == 0 ? 0 : sum / count;
    }

    public float GetContentVelocity(ScrollType scrollType) =>
        Math.Max(Math.Abs(scroll.Velocity[scrollType == ScrollType.Horizontal ? 0 : 1]), Math.Abs(GetVelocity(scrollType)));

    public Vector2 GetScaleFactor() => new Vector2(canvas.ScaleFactor) / new Vector2(Node.WorldScale.X, Node.WorldScale.Y);

    public Vector2 GetRectPointerPosition() => ToCanvasUnits(GetPointerPosition());

    public Vector2 GetNormalizedPointerPosition() => GetPointerPosition() / Screen.Size;

    /// <summary>The part of a pull downwards that has scrolled the list to its top.</summary>
    public Vector2 GetMovedOffsetOutsideScroll(float movedOffset) =>
        new(0, Math.Min(movedOffset, (1 - VerticalData.startNormalizedPosition) * VerticalData.Overflow));

    protected virtual void OnInitialize() { }
    protected virtual void OnBeginHorizontalDragAction() { }
    protected virtual void OnHorizontalDragAction(Vector2 normalizedPointerPosition, Vector2 rectPointerPosition) { }
    protected virtual void OnEndHorizontalDragAction() { }
    protected virtual void OnBeginVerticalDragAction() { }
    protected virtual void OnVerticalDragAction(Vector2 normalizedPointerPosition, Vector2 rectPointerPosition) { }
    protected virtual void OnEndVerticalDragAction() { }
    protected virtual void OnBeginDragDefaultInput(ScrollData data) { }

    protected virtual float GetFilteredVerticalNormalizedPositionWhenDragging(float position) => position;

    protected virtual float GetFilteredVerticalNormalizedPositionWhenThrowed(float position) => position;

    /// <summary>Leaves the list to its inertia.</summary>
    protected virtual void OnEndDragDefaultInput(ScrollData data)
    {
        scroll.Velocity = new(0, GetVelocity(data.scrollType));
        scroll.Enabled = true;
    }

    protected override void OnUpdate()
    {
        var isPointerHeld = Input.IsPointerHeld;
        simulateMouseButtonRelease &= isPointerHeld;
        if (!initialized || !isEnabled || _isInputBlocked || isPointerHeld && !inputBlocker.IsScrollingPossible) wasPointerDown = false;
        else FollowPointer(isPointerHeld && !simulateMouseButtonRelease);
        inputBlockerInsideScroll.SetActive(ShouldBlockInput);
    }

    protected override void OnDisabled() => ForgetPress();

    private Vector2 GetPointerPosition() => endDragPointerPosition = Input.Touches.Count > 0 ? Input.Touches[0].Position : Input.PointerPosition;

    private Vector2 ToCanvasUnits(Vector2 point) => point * GetScaleFactor() / canvas.ScaleFactor;

    private bool IsInInputRect(ScrollData data, Vector2 rectPosition)
    {
        var area = data.GetInputRT();
        return new Rect(ToCanvasUnits(area.WorldBounds.Min), area.Size).Contains(rectPosition);
    }

    // A drag that is cut off must not end when the list is shown the next time.
    private void ForgetPress()
    {
        Array.Clear(lastFrameVelocities);
        if (isDragging && scroll != null) scroll.Enabled = true;
        wasPointerDown = isDragging = false;
    }

    private void FollowPointer(bool isDown)
    {
        if (!wasFirstUpdate)
        {
            wasFirstUpdate = true;
            HorizontalData.SetStartPositionOrRestoreRemembered();
            VerticalData.SetStartPositionOrRestoreRemembered();
        }

        if (isDown || wasPointerDown) FollowPress(isDown);
        if (!isDown) FollowRelease();
        wasPointerDown = isDown;
        SavePosition();
    }

    private void FollowPress(bool isDown)
    {
        var (normalized, rectPosition) = (GetNormalizedPointerPosition(), GetRectPointerPosition());
        var (isInHorizontal, isInVertical) = (IsInInputRect(HorizontalData, rectPosition), IsInInputRect(VerticalData, rectPosition));
        if (isDown && wasPointerDown)
        {
            RecordVelocity(normalized);
            scroll.StopMovement();
        }
        else if (isDown)
        {
            (HorizontalData.wasStartPointerPositionInInputRect, VerticalData.wasStartPointerPositionInInputRect) = (isInHorizontal, isInVertical);
            (startDragPointerPosition, lastNormalizedPointerPosition) = (endDragPointerPosition, normalized);
            Array.Clear(lastFrameVelocities);
        }

        if (isDown && isDragging)
        {
            isMoving = true;
            if (GetDraggedData() is { } data) Drag(data, normalized, rectPosition);
        }

        if (isDragging || !(isInHorizontal || isInVertical)) return;

        var way = endDragPointerPosition - startDragPointerPosition;
        if (way.Length() >= threshold) BeginDrag(way, normalized, rectPosition);
        else if (HorizontalData.wasStartPointerPositionInInputRect || VerticalData.wasStartPointerPositionInInputRect) OnHoldingScrollInPlace();
    }

    private void FollowRelease()
    {
        if (isDragging)
        {
            isDragging = false;
            if (GetDraggedData() is { } data) EndDrag(data);
        }

        isMoving |= scroll.IsFollowingWheel;
        if (!isMoving || scroll.IsFollowingWheel || scroll.Velocity != Vector2.Zero) return;

        isMoving = false;
        OnMovementStopped?.Invoke();
    }

    private void RecordVelocity(Vector2 normalized)
    {
        Array.Copy(lastFrameVelocities, 0, lastFrameVelocities, 1, lastFramesCount - 1);
        lastFrameVelocities[0] = (normalized - lastNormalizedPointerPosition) / DeltaTimeFixer.DeltaTime * canvasRT.Height * GetScaleFactor();
        lastNormalizedPointerPosition = normalized;
    }

    private ScrollData? GetDraggedData() => dragType switch
    {
        DragType.Horizontal when HorizontalData.IsEnabled => HorizontalData,
        DragType.Vertical when VerticalData.IsEnabled => VerticalData,
        _ => null,
    };

    private void BeginDrag(Vector2 way, Vector2 normalized, Vector2 rectPosition)
    {
        isDragging = true;
        var (type, axis) = Math.Abs(way.X) >= Math.Abs(way.Y) ? (DragType.Horizontal, HorizontalData) : (DragType.Vertical, VerticalData);
        dragType = axis.wasStartPointerPositionInInputRect ? type : DragType.Invalid;
        if (dragType == DragType.Invalid) return;

        (StartTrueDragRectPointerPosition, StartTrueDragNormalizedPointerPosition) = (rectPosition, normalized);
        HorizontalData.SaveStartNormalizedPosition();
        VerticalData.SaveStartNormalizedPosition();
        if (!axis.IsEnabled) return;

        if (axis.info.HasDefaultInputLogic) OnBeginDragDefaultInput(axis);
        if (type == DragType.Horizontal) OnBeginHorizontalDragAction();
        else OnBeginVerticalDragAction();
        OnDragStarted();
    }

    private void Drag(ScrollData data, Vector2 normalized, Vector2 rectPosition)
    {
        if (data.info.HasDefaultInputLogic) DragDefaultInput(data, normalized);
        if (dragType == DragType.Horizontal) OnHorizontalDragAction(normalized, rectPosition);
        else OnVerticalDragAction(normalized, rectPosition);
        scroll.ValueChanged.Invoke(rectPosition);
        OnDragging();
    }

    private void EndDrag(ScrollData data)
    {
        if (data.info.HasDefaultInputLogic) OnEndDragDefaultInput(data);
        if (dragType == DragType.Horizontal) OnEndHorizontalDragAction();
        else OnEndVerticalDragAction();
        OnDragEnded();
    }

    /// <summary>Made for columns: it moves up and down, whichever way the finger goes.</summary>
    private void DragDefaultInput(ScrollData data, Vector2 normalized)
    {
        var position = data.startNormalizedPosition - GetNormalizedScrollOffset(data, normalized);
        var within = Math.Clamp(position, 0, 1);
        scroll.VerticalPosition = GetFilteredVerticalNormalizedPositionWhenDragging(within + (position - within) * Overshoot);
        scroll.Enabled = false;
    }

    private float GetNormalizedScrollOffset(ScrollData data, Vector2 normalized)
    {
        var axis = (int)data.scrollType;
        var hidden = scroll.Content!.Size[axis] - data.GetInputRT().Size[axis];
        return hidden == 0 ? 0 : ((normalized - StartTrueDragNormalizedPointerPosition) * canvasRT.Size * GetScaleFactor())[axis] / hidden;
    }

    private void SavePosition()
    {
        HorizontalData.SaveInputPositionToPrefsIfNeeded();
        VerticalData.SaveInputPositionToPrefsIfNeeded();
    }
}
