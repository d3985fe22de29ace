using System.Numerics;

namespace Orvane.Engine;

/// <summary>A pen on or above the screen.</summary>
/// <param name="Pressure">From 0 to <see cref="StrongestPressure"/>, about 1 for a common stroke.</param>
/// <param name="Altitude">Its angle against the screen in radians; upright is half of pi.</param>
/// <param name="Azimuth">The direction in which it leans, in radians counter-clockwise from the right.</param>
public readonly record struct Pen(TouchPhase Phase, Vector2 Position, float Pressure, float Altitude, float Azimuth, bool IsHovering)
{
    public const float StrongestPressure = 4.1666667f;
}
