namespace Orvane.Commons;

/// <summary>Comparisons that treat nearly equal numbers as equal.</summary>
public static class MathMethods
{
    /// <summary>Equal but for the last digits: a millionth of the larger number, or next to nothing around zero.</summary>
    public static bool Approximately(float a, float b) =>
        a == b || Math.Abs(b - a) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);

    public static bool IsGreaterThanApproximately(float value, float limit) => value.IsBiggerThanApproximately(limit);

    public static bool IsLessThanApproximately(float value, float limit) => value.IsLowerThanApproximately(limit);

    public static bool IsGreaterThanOrEqualApproximately(float value, float limit) =>
        value.IsBiggerOrEqualApproximately(limit);

    public static bool IsLessThanOrEqualApproximately(float value, float limit) =>
        value.IsLowerOrEqualApproximately(limit);

    public static bool IsBetweenApproximately(float value, float min, float max) =>
        IsGreaterThanApproximately(value, min) && IsLessThanApproximately(value, max);

    public static bool IsBetweenOrEqualApproximately(float value, float min, float max) =>
        IsGreaterThanOrEqualApproximately(value, min) && IsLessThanOrEqualApproximately(value, max);
}
