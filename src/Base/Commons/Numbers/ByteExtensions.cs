namespace Orvane.Commons;

public static class ByteExtensions
{
    /// <summary>Thousands of bytes, rounded when a number of digits is given.</summary>
    public static float GetSizeInKB(this byte[]? bytes, int precisionDigits = -1) =>
        ToKB(bytes?.Length ?? 0, precisionDigits);

    public static float Round(float value, int precisionDigits) => FloatMethods.Round(value, precisionDigits);

    internal static float ToKB(int bytes, int precisionDigits)
    {
        var size = bytes / 1000f;
        return precisionDigits >= 1 ? Round(size, precisionDigits) : size;
    }
}
