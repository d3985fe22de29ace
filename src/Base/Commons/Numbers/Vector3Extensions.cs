/*
 * Small Vector3 operations as extension methods, each of which returns a result and leaves the
 * caller's variable unchanged, so a result that is not used is lost. The limits build on each
 * other: Clamp01 calls Clamp, which calls Max and then Min. The same limit applies to all three
 * axes there.
 */
using System.Numerics;

namespace Orvane.Commons;

public static class Vector3Extensions
{
    public static Vector3 ChangeX(this Vector3 vector, float x) => vector with { X = x };
    public static Vector3 ChangeY(this Vector3 vector, float y) => vector with { Y = y };
    public static Vector3 ChangeZ(this Vector3 vector, float z) => vector with { Z = z };
    public static Vector3 MultiplyX(this Vector3 vector, float x) => vector with { X = vector.X * x };
    public static Vector3 MultiplyY(this Vector3 vector, float y) => vector with { Y = vector.Y * y };
    public static Vector3 MultiplyZ(this Vector3 vector, float z) => vector with { Z = vector.Z * z };
    public static Vector3 Multiply(this Vector3 vector, Vector3 other) => vector * other;
    public static Vector3 AddX(this Vector3 vector, float x) => vector with { X = vector.X + x };
    public static Vector3 AddY(this Vector3 vector, float y) => vector with { Y = vector.Y + y };
    public static Vector3 AddZ(this Vector3 vector, float z) => vector with { Z = vector.Z + z };
    public static Vector3 Abs(this Vector3 vector) => Vector3.Abs(vector);
    /// <summary>
    /// The value is a lower bound: (1, 5, 3) with 2 gives (2, 5, 3).
    /// </summary>
    public static Vector3 Max(this Vector3 vector, float value) => Vector3.Max(vector, new Vector3(value));
    public static Vector3 Min(this Vector3 vector, float value) => Vector3.Min(vector, new Vector3(value));
    /// <summary>
    /// The upper bound is applied last, so it wins if the bounds are crossed: 3 with min 5 and max
    /// 2 becomes 5, then 2.
    /// </summary>
    public static Vector3 Clamp(this Vector3 vector, float min, float max) => vector.Max(min).Min(max);
    public static Vector3 Clamp01(this Vector3 vector) => vector.Clamp(0, 1);
    public static float SumOfAxis(this Vector3 vector) => vector.X + vector.Y + vector.Z;

    /// <summary>The nearest whole numbers, exact halves to the even neighbour.</summary>
    public static Vector3 WithIntValues(this Vector3 vector) =>
        new(MathF.Round(vector.X), MathF.Round(vector.Y), MathF.Round(vector.Z));

    /// <summary>
    /// One axis outside the tolerance of MathMethods is enough for false.
    /// </summary>
    public static bool Approximately(this Vector3 vector, Vector3 second) =>
        MathMethods.Approximately(vector.X, second.X) && MathMethods.Approximately(vector.Y, second.Y) &&
        MathMethods.Approximately(vector.Z, second.Z);
}
