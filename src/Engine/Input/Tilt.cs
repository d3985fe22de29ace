using System.Numerics;

namespace Orvane.Engine;

/// <summary>How the device is held. On a desk the pointer stands in: at the screen's edge the device leans by 30 degrees.</summary>
public static class Tilt
{
    private const float Most = 30;

    public static bool IsAvailable => true;

    /// <summary>From -1 to 1 to the right and up.</summary>
    private static Vector2 Lean => Vector2.Clamp(Input.PointerPosition / Screen.Size * 2 - Vector2.One, -Vector2.One, Vector2.One);

    public static Quaternion Attitude => Turns.FromAngles(new Vector3(-Lean.Y * Most, Lean.X * Most, 0));

    /// <summary>Where down is, seen from the screen; 1 long.</summary>
    public static Vector3 Gravity => Vector3.Transform(Vector3.UnitZ, Quaternion.Inverse(Attitude));

    public static Vector3 Acceleration => Gravity;

    /// <summary>Radians a second; a desk does not turn.</summary>
    public static Vector3 RotationRate => Vector3.Zero;
}
