/*
 * Compares floats with the tolerance of MathMethods.Approximately: the strict forms exclude nearly
 * equal values, the others include them.
 */
namespace Orvane.Commons;

public static class FloatExtensions
{
    /// <summary>
    /// 0.9999999f is not lower than 1f here, since their gap of about 1e-7 is within the tolerance
    /// of 1e-6.
    /// </summary>
    public static bool IsLowerThanApproximately(this float value, float comparativeValue) =>
        value < comparativeValue && !MathMethods.Approximately(value, comparativeValue);

    public static bool IsLowerOrEqualApproximately(this float value, float comparativeValue) =>
        value < comparativeValue || MathMethods.Approximately(value, comparativeValue);

    public static bool IsBiggerThanApproximately(this float value, float comparativeValue) =>
        value > comparativeValue && !MathMethods.Approximately(value, comparativeValue);

    public static bool IsBiggerOrEqualApproximately(this float value, float comparativeValue) =>
        value > comparativeValue || MathMethods.Approximately(value, comparativeValue);

    public static float Round(this float value, int precisionDigits) => FloatMethods.Round(value, precisionDigits);
}
