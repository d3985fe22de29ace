namespace Orvane.Engine.Drawing;

/// <summary>The glyphs in use, drawn once for each size.</summary>
internal static class GlyphAtlas
{
    public static Surface? Surface => null;
}
