using System.Globalization;
using Orvane.Engine;

namespace Orvane.Commons;

public static class IntMethods
{
    /// <summary>The nearest whole number, exact halves to the even neighbour.</summary>
    public static int Round(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);

    /// <summary>Keeps the first characters of the number and writes zeros for the rest; a minus sign counts as one.</summary>
    public static int GetSignificantNumber(int value, int significantNumbersCount)
    {
        var text = value.ToString(CultureInfo.InvariantCulture);
        return significantNumbersCount >= text.Length
            ? value
            : int.Parse(text[..significantNumbersCount].PadRight(text.Length, '0'), CultureInfo.InvariantCulture);
    }

    public static int GetRandomSign() => Chance.Shared.Unit() > 0.5f ? 1 : -1;
}
