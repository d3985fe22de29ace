/*
 * Folds a transform text into one matrix. Parse finds the steps by pattern, splits their numbers
 * and lets Read choose a matrix by the name and the count of numbers.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Orvane.Gameplays.Coloring;

/// <summary>The "transform" attribute of elements.</summary>
public static partial class SVGTransformList
{
    /// <summary>All steps as one; what is no transform changes nothing.</summary>
    public static Matrix3x2 Parse(string text)
    {
        var whole = Matrix3x2.Identity;
        if (text.Length == 0) return whole;

        foreach (Match step in Steps().Matches(text))
        {
            // What cannot be read as a number counts as 0, so the count, by which Read chooses,
            // stays the same.
            var numbers = step.Groups["numbers"].Value.Split([' ', ',', '\t', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries)
                .Select(part => float.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : 0).ToArray();
            // The new step goes in front, as Matrix3x2 applies the left factor first:
            // 'translate(10) scale(2)' takes X from 1 to 2 and then to 12.
            whole = Read(step.Groups["name"].Value, numbers) * whole;
        }

        return whole;
    }

    /// <summary>
    /// A known name with another count of numbers, such as rotate with two, falls through to the
    /// identity.
    /// </summary>
    private static Matrix3x2 Read(string name, float[] numbers) => (name, numbers) switch
    {
        ("matrix", [var a, var b, var c, var d, var e, var f]) => new Matrix3x2(a, b, c, d, e, f),
        ("translate", [var x]) => Matrix3x2.CreateTranslation(x, 0),
        ("translate", [var x, var y]) => Matrix3x2.CreateTranslation(x, y),
        ("scale", [var all]) => Matrix3x2.CreateScale(all),
        ("scale", [var x, var y]) => Matrix3x2.CreateScale(x, y),
        ("rotate", [var angle]) => Matrix3x2.CreateRotation(float.DegreesToRadians(angle)),
        ("rotate", [var angle, var x, var y]) => Matrix3x2.CreateRotation(float.DegreesToRadians(angle), new Vector2(x, y)),
        ("skewX", [var angle]) => Matrix3x2.CreateSkew(float.DegreesToRadians(angle), 0),
        ("skewY", [var angle]) => Matrix3x2.CreateSkew(0, float.DegreesToRadians(angle)),
        _ => Matrix3x2.Identity,
    };

    [GeneratedRegex(@"(?<name>\w+)\s*\((?<numbers>[^)]*)\)")]
    private static partial Regex Steps();
}
