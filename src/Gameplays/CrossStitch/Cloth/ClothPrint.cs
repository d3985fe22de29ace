namespace Orvane.Gameplays.CrossStitch;

/// <summary>How a cell is printed on the cloth, at a point from 0 to 1. It is baked once, and is the look of "print.glsli".</summary>
public sealed class ClothPrint(IReadOnlyList<DMCColor> palette, Texture? symbols)
{
    private static readonly Color Ink = new(0.173f, 0.137f, 0.161f);
    private static readonly Color Cloth = new(0.973f, 0.949f, 0.906f);

    /// <summary>A pale wash with a quiet symbol.</summary>
    public Color Resting(int slot, Vector2 at)
    {
        var color = palette[slot].CurrentColor;
        var quiet = Color.Lerp(Deep(color), Ink, 0.3f);
        return Color.Lerp(Color.Lerp(Cloth, color, 0.3f), quiet, Symbol(slot, at, 0.74f) * (0.5f + 0.14f * color.Luminance()));
    }

    /// <summary>A rounded tile in the full colour, with a rim and a strong symbol, so that white is found as fast as red.</summary>
    public Color Chosen(int slot, Vector2 at)
    {
        var color = palette[slot].CurrentColor;
        var bright = color.Luminance();
        var depth = 0.16f - Vector2.Max(Vector2.Abs(at - new Vector2(0.5f)) - new Vector2(0.285f), Vector2.Zero).Length();
        var rim = Color.Lerp(Deep(color), Ink, 0.22f + 0.2f * bright * bright);
        var face = Color.Lerp(color, bright > 0.56f ? Ink : Color.White, Symbol(slot, at, 0.8f));
        return Color.Lerp(Cloth, Color.Lerp(rim, face, Inside(depth - 0.04f)), Inside(depth));

        static float Inside(float depth) => 0.5f + depth * ChartTextures.CellSize;
    }

    private static Color Deep(Color color) => color.Map(static part => part * part * 0.62f);

    private float Symbol(int slot, Vector2 at, float size) =>
        symbols == null ? 0 : SymbolSheetLayout.Coverage(symbols, slot, (at.X - 0.5f) / size + 0.5f, (at.Y - 0.5f) / size + 0.5f);
}
