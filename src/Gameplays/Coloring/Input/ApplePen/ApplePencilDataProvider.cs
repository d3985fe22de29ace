namespace Orvane.Gameplays.Coloring;

/// <summary>Reads the pen and makes a brush of it: pressing harder and laying it down both make it wider.</summary>
public abstract class ApplePencilDataProvider : OrvaneObject
{
    private const float MIN_PRESSURE = 0;
    private const float MAX_PRESSURE = 4.167f;
    private const float MIN_ATTITUDE = 0.6f;
    private const float MAX_ATTITUDE = 0.2f;
    private const float pressureStrength = 8;
    private const float maxRadius = 9.9f;
    private const float attitudeStrength = 1;
    private const float attitudeStrenghtPressure = 8;

    /// <param name="isTouch">The pen is on the screen.</param>
    /// <param name="isValidForSure">It tells how it is held.</param>
    public readonly record struct Response(bool isTouch, bool isValidForSure);

    public abstract Response GetPencilData(ApplePenData data);

    public abstract bool WillBeDataValidForSure();

    protected static bool IsValidTouchPhase(TouchPhase phase) => phase < TouchPhase.Ended;

    protected static void FillPencilDataFromTouch(Pen touch, ApplePenData data)
    {
        var pressure = Share(touch.Pressure, MIN_PRESSURE, MAX_PRESSURE);
        var flatness = Share(touch.Altitude, MIN_ATTITUDE, MAX_ATTITUDE);
        data.radius = Math.Min(pressure * pressureStrength + flatness * attitudeStrenghtPressure, maxRadius);
        var lean = Math.Clamp(attitudeStrength * flatness, 0, 1) * data.radius;
        (data.displacementX, data.displacementY) = (MathF.Cos(touch.Azimuth) * lean, MathF.Sin(touch.Azimuth) * lean);
        (data.prevTouchPositionScreen, data.touchPositionScreen, data.frameClampedAttitude) = (data.touchPositionScreen, touch.Position, flatness);
    }

    private static float Share(float value, float from, float to) => Math.Clamp((value - from) / (to - from), 0, 1);
}
