namespace Orvane.Gameplays.Coloring;

/// <summary>
/// A finger that comes down on the chosen colour paints; anywhere else it moves the picture, or chooses the colour of the
/// place when it goes up without having moved. A second finger ends the painting.
/// </summary>
public sealed class OneFingerInputModule : FingerInputModule
{
    private int potentialColorToSelect = -1;

    protected override void OnFingerDown(Finger finger)
    {
        isLastTapColoring = false;
        wasEnabledOnButtonDown = isEnabled;
        if (!isEnabled || (isMultitouch && !IsOnlyFinger(finger))) return;

        // The stroke ends here, and its finger will not tell.
        if (shouldColoring && mainFinger is { IsUp: false }) inputController.AfterColoringFingerUp();
        ResetState();
        if (!IsPenTouching) inputController.ResetInterpolatePosition(finger.Position);
        if (IsOnlyFinger(finger)) BeginStroke(finger);
        else (isMultitouch, shouldMoving, shouldColoring) = (true, true, false);
        mainFinger ??= finger;
    }

    protected override void OnFingerUp(Finger finger)
    {
        base.OnFingerUp(finger);
        if (!isEnabled || !wasEnabledOnButtonDown || IsPenTouching || !Fingers.AreAllUp) return;

        if (shouldMoving) inputController.StopMoving();
        if (!blockColorSelect && !isColoring && !isMoving && !isMultitouch && finger.Swipe.Length() < DragThreshold && potentialColorToSelect >= 0
            && !finger.IsOverInterface && coloringController.IsColoringAvailable) TakeTap(finger);
        if (shouldColoring) inputController.AfterColoringFingerUp();
    }

    /// <summary>
    /// In a narrow area the middle of a coloured neighbour may be nearer than that of the place itself, so the stroke has not
    /// begun; a tap there still means to colour.
    /// </summary>
    private void TakeTap(Finger finger)
    {
        if (shouldColoring && coloringController.IsColorCorrect(potentialColorToSelect)) ColorPosition(finger.Position, isStrokeStart: true, focusOnly: false, null);
        else OnShapeClickTryChangeColor(InputDevice.Fingers, potentialColorToSelect);
    }

    private void BeginStroke(Finger finger)
    {
        mainFinger = finger;
        var position = new Vector3(finger.Position, 0);
        potentialColorToSelect = coloringController.GetColorToSelect(position);
        var isColorUnder = coloringController.IsColorCorrect(coloringController.GetColorUnderFinger(position));
        if (!inputController.IsColorSelectedByDevice(InputDevice.Fingers) || IsPenTouching || !coloringController.IsColoringAvailable || !coloringController.IsColorCorrect(position))
        {
            shouldMoving = true;
            inputController.StartMoving();
            return;
        }

        shouldColoring = true;
        blockColorSelect = isLastTapColoring = isColorUnder;
        ColorPosition(finger.Position, isStrokeStart: true, focusOnly: !isColorUnder, null);
    }
}
