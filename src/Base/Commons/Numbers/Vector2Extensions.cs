/*
 * Small Vector2 operations as extension methods that can be chained, each returning a new vector
 * or an answer and leaving the caller's variable as it was.
 */
using System.Numerics;

namespace Orvane.Commons;

public static class Vector2Extensions
{
    public static Vector2 ChangeX(this Vector2 vector, float x) => vector with { X = x };
    public static Vector2 ChangeY(this Vector2 vector, float y) => vector with { Y = y };
    /// <summary>
    /// Scales one axis and copies the other: (2, 3) with x = 4 gives (8, 3).
    /// </summary>
    public static Vector2 MultiplyX(this Vector2 vector, float x) => vector with { X = vector.X * x };
    public static Vector2 MultiplyY(this Vector2 vector, float y) => vector with { Y = vector.Y * y };
    public static Vector2 Multiply(this Vector2 vector, Vector2 other) => vector * other;
    /// <summary>
    /// Divides axis by axis; a zero in the divisor throws nothing but gives infinity or NaN on that
    /// axis.
    /// </summary>
    public static Vector2 Divide(this Vector2 vector, Vector2 other) => vector / other;
    public static Vector2 Add(this Vector2 vector, Vector2 other) => vector + other;
    public static Vector2 Subtract(this Vector2 vector, Vector2 other) => vector - other;
    public static Vector2 AddX(this Vector2 vector, float x) => vector with { X = vector.X + x };
    public static Vector2 AddY(this Vector2 vector, float y) => vector with { Y = vector.Y + y };
    public static Vector2 Abs(this Vector2 vector) => Vector2.Abs(vector);
    public static Vector2 Clamp(this Vector2 vector, Vector2 min, Vector2 max) => Vector2.Clamp(vector, min, max);
    public static Vector3 ToVector3(this Vector2 vector) => new(vector, 0);

    /// <summary>
    /// Both axes have to be close on their own; the tolerance is that of MathMethods.
    /// </summary>
    public static bool Approximately(this Vector2 vector, Vector2 second) =>
        MathMethods.Approximately(vector.X, second.X) && MathMethods.Approximately(vector.Y, second.Y);
}
