using SkiaSharp;

namespace Orvane.Engine.Drawing;

/// <summary>The font files within the program.</summary>
public static class Typefaces
{
    /// <summary>A cut such as "Regular" or "Bold", on any thread. The caller owns it.</summary>
    public static SKTypeface Load(string cut)
    {
        using var stream = typeof(Typefaces).Assembly.GetManifestResourceStream($"Fonts/OpenSans-{cut}.ttf")
            ?? throw new InvalidOperationException($"The typeface OpenSans-{cut} is missing in the program.");
        return SKTypeface.FromStream(stream);
    }
}
