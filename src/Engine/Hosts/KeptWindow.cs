using System.Globalization;

namespace Orvane.Engine;

/// <summary>The window as the player left it last time.</summary>
/// <param name="Size">The size that it has when it is not maximised.</param>
/// <param name="IsMaximised">Whether it filled the desktop.</param>
internal sealed record KeptWindow((int Width, int Height) Size, bool IsMaximised)
{
    private const string Maximised = " maximised";

    public static KeptWindow? Parse(string? text)
    {
        var isMaximised = text?.EndsWith(Maximised, StringComparison.Ordinal) == true;
        return text?.Replace(Maximised, "").Split('x') is [var w, var h] && int.TryParse(w, out var width) && int.TryParse(h, out var height)
            && width is > 0 and < 16384 && height is > 0 and < 16384 ? new((width, height), isMaximised) : null;
    }

    /// <summary>Where its inner part stood, as "302,240".</summary>
    public static (int X, int Y)? ParsePlace(string? text) =>
        text?.Split(',') is [var left, var top] && short.TryParse(left, CultureInfo.InvariantCulture, out var x) && short.TryParse(top, CultureInfo.InvariantCulture, out var y)
            ? (x, y) : null;

    public override string ToString() => $"{Size.Width}x{Size.Height}{(IsMaximised ? Maximised : "")}";
}
