/*
 * Rounds or floors to decimal digits by scaling with a power of ten and back.
 */
namespace Orvane.Commons;

public static class FloatMethods
{
    /// <summary>Rounds to decimal digits in single precision, exact halves to the even neighbour.</summary>
    public static float Round(float value, int precisionDigits)
    {
        var precision = Precision(precisionDigits);
        // Round(0.125f, 2) scales to 12.5, whose even neighbour is 12, and gives 0.12.
        return MathF.Round(value * precision, MidpointRounding.ToEven) / precision;
    }

    public static float Round(double value, int precisionDigits) => Round((float)value, precisionDigits);

    public static float FloorWithPrecision(float value, int precisionDigits)
    {
        var precision = Precision(precisionDigits);
        // Floors towards negative infinity: -1.25 with one digit gives -1.3.
        return MathF.Floor(value * precision) / precision;
    }

    private static float Precision(int digits) => (float)Math.Pow(10, digits);
}
