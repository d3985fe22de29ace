using System.Globalization;

namespace Orvane.Commons;

public static class IntExtensions
{
    private static readonly NumberFormatInfo Spaced = new() { NumberGroupSeparator = " " };

    /// <summary>The nearest multiple of the granulation, halves up; negative numbers move towards zero.</summary>
    public static int RoundWithGranulation(this int number, int granulation)
    {
        if (granulation == 0) return 0;

        var rest = number % granulation;
        return number - rest + (rest >= granulation / 2f ? granulation : 0);
    }

    public static string ToStringWithSpacing(this int value) => value.ToString("#,0", Spaced);

    /// <summary>A colour channel of 0 to 255 as 0 to 1.</summary>
    public static float AsColor0_1(this int number) => number / 255f;
}
