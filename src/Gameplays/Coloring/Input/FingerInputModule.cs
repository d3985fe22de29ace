using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Follows the fingers: whether they drag, and whether that colours or pans.</summary>
public abstract class FingerInputModule : InputModule
{
    private readonly IAdaptingEventSystemDragThreshold dragThreshold = Orl.Get<IAdaptingEventSystemDragThreshold>()!;
    private double enabledFrom;
    private bool isDragging;
    private bool lastIsMoving;
    private bool lastIsColoring;

    protected Finger? mainFinger { get; set; }
    protected bool isEnabled => GameTime.Now >= enabledFrom;
    protected bool blockColorSelect { get; set; }
    protected bool shouldMoving { get; set; }
    protected bool shouldColoring { get; set; }
    protected bool isMoving { get; private set; }
    protected bool isColoring { get; private set; }
    protected bool isMultitouch { get; set; }
    protected bool wasEnabledOnButtonDown { get; set; }
    protected bool isLastTapColoring { get; set; }

    protected float DragThreshold => dragThreshold.GetThreshold();
    protected bool IsPenTouching => inputController.IsTouchingScreen(InputDevice.ApplePen);

    public override void Initialize(InputController inputController, ColoringController coloringController, CameraZoom cameraZoom)
    {
        base.Initialize(inputController, coloringController, cameraZoom);
        Fingers.WentDown += HearDown;
        Fingers.WentUp += HearUp;
        Fingers.Tapped += OnFingerTap;
        Enable();
    }

    public override void Destroy()
    {
        Fingers.WentDown -= HearDown;
        Fingers.WentUp -= HearUp;
        Fingers.Tapped -= OnFingerTap;
    }

    public void Enable(float afterSeconds = 0) => enabledFrom = GameTime.Now + afterSeconds;
    public void Disable() => enabledFrom = double.PositiveInfinity;

    public override void Tick()
    {
        var delta = inputController.GetWorldDelta(Fingers.Delta(Fingers.List()));
        if (delta.LengthSquared() >= 1e-10f) OnDrag(delta);

        if (isMoving && !lastIsMoving) StartDrag(DragType.Moving);
        if (isColoring && !lastIsColoring) StartDrag(DragType.Coloring);
        (lastIsMoving, lastIsColoring) = (isMoving, isColoring);
    }

    protected void ResetState()
    {
        mainFinger = null;
        blockColorSelect = isMultitouch = shouldMoving = shouldColoring = isMoving = isColoring = false;
    }

    protected static bool IsOnlyFinger(Finger finger)
    {
        foreach (var other in Fingers.All)
            if (!other.BeganOverInterface && !ReferenceEquals(other, finger)) return false;
        return true;
    }

    protected abstract void OnFingerDown(Finger finger);

    protected virtual void OnFingerUp(Finger finger)
    {
        // What a stroke does in the frame of its release is still a part of it: in a slow frame that may be all of it.
        var isLastStep = ReferenceEquals(finger, mainFinger) && finger.Delta != Vector2.Zero && finger.Swipe.Length() > DragThreshold;
        if (isLastStep && isEnabled && shouldColoring && !IsPenTouching)
        {
            if (!isColoring)
            {
                isColoring = lastIsColoring = true;
                StartDrag(DragType.Coloring);
            }

            ColorWay(finger);
        }

        if (isDragging && (isMoving || isColoring))
        {
            OnDragEnded(isMoving ? DragType.Moving : DragType.Coloring, finger.Position);
            isDragging = false;
        }

        if (!isColoring && !isMoving && isLastTapColoring) OnSingleColoringTap();
    }

    private void HearDown(Finger finger)
    {
        if (IsMine(finger)) OnFingerDown(finger);
    }

    private void HearUp(Finger finger)
    {
        if (IsMine(finger)) OnFingerUp(finger);
    }

    /// <summary>The pen has a module of its own, and while one hand paints the other may choose a colour.</summary>
    private static bool IsMine(Finger finger) => finger is { Kind: not TouchKind.Stylus, BeganOverInterface: false };

    private void OnDrag(Vector2 worldDelta)
    {
        if (!isEnabled) return;

        // The two fingers that the mouse stands for never come down.
        if (Fingers.All.Count == 0) inputController.MoveBy(-worldDelta);
        if (mainFinger is null or { IsUp: true }) return;

        if (mainFinger.Swipe.Length() > DragThreshold)
        {
            isMoving |= shouldMoving;
            isColoring |= shouldColoring;
            // While the pen draws, the hand beside it only moves the paper.
            if (IsPenTouching)
            {
                shouldMoving = true;
                isMoving = true;
                shouldColoring = false;
                isColoring = false;
            }
        }

        if (isColoring) ColorWay(mainFinger);
        else if (isMoving) inputController.MoveBy(-worldDelta);
    }

    private void ColorWay(Finger finger)
    {
        foreach (var place in finger.Passed) ColorPosition(place, isStrokeStart: false, focusOnly: false, null);
        ColorPosition(finger.Position, isStrokeStart: false, focusOnly: false, null);
    }

    private void OnFingerTap(Finger finger)
    {
        if (IsMine(finger) && finger.TapCount == 1 && IsOnlyFinger(finger) && !finger.IsOverInterface && cameraZoom.IsZoomedOut && isEnabled && wasEnabledOnButtonDown)
            inputController.ZoomIn(new Vector3(finger.Position, 0));
    }

    private void StartDrag(DragType type)
    {
        OnDragStarted(type, mainFinger?.Position ?? default);
        isDragging = true;
    }
}
