using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>The pen paints whoever has chosen the colour, and glides on a little when it leaves.</summary>
public sealed class ApplePenInputModule : InputModule
{
    private const float SlowestGlide = 0.15f;

    private readonly IAdaptingEventSystemDragThreshold dragThreshold = Orl.Get<IAdaptingEventSystemDragThreshold>()!;
    private PenInputIntercept applePen = null!;
    private int penPotentialColorToSelect = -1;
    private bool isPenColoring;
    private bool lastIsPenColoring;
    private bool shouldPenColoring;
    private bool isPenMoving;
    private bool lastIsPenMoving;
    private bool shouldPenMoving;
    private Vector2 lastSwipeDelta;
    private float prevRadius;
    private float prevClampedAttitude;
    private bool startOverGui;
    private bool isDragging;
    private bool isLastTapColoring;

    private Vector2 Position => applePen.PenData.touchPositionScreen;
    private bool IsOverGui => Engine.Input.IsOverInterface(Position);
    private bool IsStill => applePen.GetSwipeScreenDelta().Length() <= dragThreshold.GetThreshold();

    public void Initialize(InputController inputController, ColoringController coloringController, CameraZoom cameraZoom, PenInputIntercept penInputIntercept)
    {
        Initialize(inputController, coloringController, cameraZoom);
        applePen = penInputIntercept;
        applePen.OnApplePenDown.Add(OnApplePenDown);
        applePen.OnApplePenUpdate.Add(OnApplePenUpdate);
        applePen.OnApplePenUp.Add(OnApplePenUp);
        applePen.OnApplePenTap.Add(ZoomIfNeeded);
    }

    public override void Destroy()
    {
        applePen.OnApplePenDown.Remove(OnApplePenDown);
        applePen.OnApplePenUpdate.Remove(OnApplePenUpdate);
        applePen.OnApplePenUp.Remove(OnApplePenUp);
        applePen.OnApplePenTap.Remove(ZoomIfNeeded);
    }

    public override void Tick()
    {
        if (!applePen.IsPenTouchingScreen && (MathF.Abs(lastSwipeDelta.X) > SlowestGlide || MathF.Abs(lastSwipeDelta.Y) > SlowestGlide))
        {
            lastSwipeDelta *= 0.9f;
            OnDrag(lastSwipeDelta);
        }

        if (isPenMoving && !lastIsPenMoving) StartDrag(DragType.Moving);
        if (isPenColoring && !lastIsPenColoring) StartDrag(DragType.Coloring);
        (lastIsPenMoving, lastIsPenColoring) = (isPenMoving, isPenColoring);
    }

    private void OnApplePenDown()
    {
        isLastTapColoring = false;
        startOverGui = IsOverGui;
        if (startOverGui) return;

        inputController.ResetInterpolatePosition(Position);
        shouldPenMoving = shouldPenColoring = isPenMoving = isPenColoring = false;
        var position = new Vector3(Position, 0);
        penPotentialColorToSelect = coloringController.GetColorToSelect(position);
        var isColorUnder = coloringController.IsColorCorrect(coloringController.GetColorUnderFinger(position));
        if (!coloringController.IsColoringAvailable || !coloringController.IsColorCorrect(position))
        {
            shouldPenMoving = true;
            return;
        }

        (shouldPenColoring, prevRadius, isLastTapColoring) = (true, applePen.PenData.radius, isColorUnder);
        ColorPosition(Position, isStrokeStart: true, focusOnly: !isColorUnder, applePen.PenData);
    }

    private void OnApplePenUpdate()
    {
        lastSwipeDelta = applePen.GetWorldDelta();
        OnDrag(lastSwipeDelta);
    }

    private void OnDrag(Vector2 worldDelta)
    {
        if (startOverGui || IsOverGui) return;

        if (applePen.IsPenTouchingScreen ? !IsStill : isPenMoving)
        {
            isPenColoring |= shouldPenColoring;
            isPenMoving |= shouldPenMoving;
        }

        var pen = applePen.PenData;
        // A pen that stands still paints more when it is pressed harder or laid down.
        var hasGrown = MathF.Abs(pen.frameClampedAttitude - prevClampedAttitude) > 0.04f || pen.radius - prevRadius > 0.4f;
        if (!isPenColoring && isPenMoving)
        {
            inputController.MoveBy(-worldDelta);
            return;
        }

        if (!isPenColoring && !(hasGrown && shouldPenColoring)) return;

        (prevRadius, prevClampedAttitude) = (pen.radius, pen.frameClampedAttitude);
        ColorPosition(Position + new Vector2(pen.displacementX, pen.displacementY), isStrokeStart: false, focusOnly: false, pen);
    }

    private void OnApplePenUp()
    {
        // Also for a finger that has painted beside the pen.
        inputController.AfterColoringFingerUp();
        if (isDragging && (isPenMoving || isPenColoring))
        {
            OnDragEnded(isPenMoving ? DragType.Moving : DragType.Coloring, Position);
            isDragging = false;
        }

        if (!isPenMoving && !isPenColoring && isLastTapColoring) OnSingleColoringTap();
        if (startOverGui) return;

        if (!isPenColoring && penPotentialColorToSelect >= 0 && coloringController.IsColoringAvailable && IsStill && !IsOverGui)
        {
            lastSwipeDelta = default;
            OnShapeClickTryChangeColor(InputDevice.ApplePen, penPotentialColorToSelect);
        }
    }

    private void ZoomIfNeeded()
    {
        if (IsOverGui || !cameraZoom.IsZoomedOut) return;

        lastSwipeDelta = default;
        inputController.ZoomIn(new Vector3(Position, 0));
    }

    private void StartDrag(DragType type)
    {
        OnDragStarted(type, Position);
        isDragging = true;
    }
}
