namespace Orvane.Gameplays.DiamondPainting;

/// <summary>The table beside the picture: number, symbol and code of each thread. It is drawn once, into two textures.</summary>
public sealed class LegendRenderer : OrvaneSceneObject
{
    private const int TextureWidth = 256;
    private const int RowHeight = 46;
    private const int OuterFrameThickness = 5;
    private const int InternalLineThickness = 3;
    private const int SymbolGlyphPadding = 4;
    private static readonly (string Header, int X, int Width)[] Columns = [("NO", 5, 60), ("CODE", 68, 90), ("DMC", 161, 90)];

    [Field] private MeshRenderer _meshRenderer = null!;
    [Field] private int fontSize = 31;

    /// <summary>How much of the ink the lines take.</summary>
    [Field] private float lineStrength = 0.2f;

    /// <summary>In cells, unless the table would be longer than the picture.</summary>
    [Field] private float width = 11;

    private Texture _legendFillTexture = null!;
    private Texture _legendFrameTexture = null!;

    public Material Material => _meshRenderer.Material!;

    public void CreateLegend(IReadOnlyList<DMCColor> colorPalette, Texture? symbolsTexture, int pictureHeight)
    {
        const int step = RowHeight + InternalLineThickness;
        var height = colorPalette.Count * step + RowHeight + 2 * OuterFrameThickness;
        _legendFillTexture = Node.Own(new Texture(TextureWidth, height, mipmaps: true) { Name = "Diamond_Gameplay_LegendAtlas" });
        _legendFrameTexture = Node.Own(new Texture(TextureWidth, height, PixelFormat.R8, mipmaps: true) { Name = "Diamond_Gameplay_LegendAtlas" });
        var font = new GlyphSheet("0123456789NOCDEM" + string.Concat(colorPalette.Select(thread => thread.Id)), fontSize, weight: 600);

        var y = height - OuterFrameThickness - RowHeight;
        DrawLines(height, y);
        foreach (var (column, (header, _, _)) in Columns.Index()) DrawTextSoftware(font, header, column, y);
        foreach (var (slot, thread) in colorPalette.Index())
        {
            y -= step;
            DrawTextSoftware(font, $"{slot + 1:00}", 0, y);
            DrawSwatch(thread.CurrentColor, symbolsTexture, slot, y);
            DrawTextSoftware(font, thread.Id, 2, y);
        }
        DestroyNow(font);

        Material.SetTexture("_Legend_Fill", _legendFillTexture);
        Material.SetTexture("_Legend_Frame", _legendFrameTexture);
        var size = new Vector2(TextureWidth, height) * Math.Min(width / TextureWidth, pictureHeight / (float)height);
        _meshRenderer.Lay(new Rect(new Vector2(-1.5f, pictureHeight - 0.5f) - size, size), BoardNodes.Whole);
    }

    private void DrawLines(int height, int headerY)
    {
        var ink = new Color(lineStrength, 0, 0);
        for (var y = headerY - InternalLineThickness; y > OuterFrameThickness; y -= RowHeight + InternalLineThickness)
            DrawRectOnTexture(_legendFrameTexture, 1, y, TextureWidth - 2, InternalLineThickness, ink);
        foreach (var (_, x, _) in Columns[1..])
            DrawRectOnTexture(_legendFrameTexture, x - InternalLineThickness, 1, InternalLineThickness, height - 2, ink);
        // The outermost pixels stay empty, so that the table has a soft edge.
        const int thickness = OuterFrameThickness - 1;
        foreach (var y in new[] { 1, height - OuterFrameThickness }) DrawRectOnTexture(_legendFrameTexture, 1, y, TextureWidth - 2, thickness, ink);
        foreach (var x in new[] { 1, TextureWidth - OuterFrameThickness }) DrawRectOnTexture(_legendFrameTexture, x, 1, thickness, height - 2, ink);
    }

    private void DrawSwatch(Color color, Texture? symbols, int slot, int y)
    {
        const int side = RowHeight - 2 * SymbolGlyphPadding;
        var (_, x, cellWidth) = Columns[1];
        DrawRectOnTexture(_legendFillTexture, x - 1, y - 1, cellWidth + 2, RowHeight + 2, color);
        var square = new Rect(x + (cellWidth - side) / 2, y + SymbolGlyphPadding, side, side);
        SymbolCellBlitter.Blit(symbols, slot, _legendFillTexture, square, ColorTypeCategorisation.CategoriseColor(color));
    }

    private void DrawTextSoftware(GlyphSheet font, string text, int column, int y)
    {
        var (_, left, cellWidth) = Columns[column];
        var glyphs = text.Select(letter => font.Find(letter) ?? default).ToArray();
        var pen = left + Math.Max(0, cellWidth - glyphs.Sum(glyph => glyph.Advance)) / 2;
        var baseline = y + (int)(RowHeight - 0.72f * fontSize) / 2;
        foreach (var glyph in glyphs)
        {
            var source = Vector2.Round(glyph.Uv.Min * new Vector2(font.Texture.Width, font.Texture.Height));
            var start = (int)MathF.Round(pen + glyph.MinX);
            for (var row = 0; row < glyph.Size.Y; row++)
            for (var x = 0; x < glyph.Size.X && start + x < left + cellWidth; x++)
                if (font.Texture.GetPixel((int)source.X + x, (int)source.Y + row).A is > 0 and var coverage)
                    _legendFrameTexture.SetPixel(start + x, baseline + (int)glyph.MinY + row, new Color(coverage, 0, 0));
            pen += glyph.Advance;
        }
    }

    private static void DrawRectOnTexture(Texture texture, int x, int y, int width, int height, Color color)
    {
        for (var row = y; row < y + height; row++)
        for (var column = x; column < x + width; column++)
            texture.SetPixel(column, row, color);
    }
}
