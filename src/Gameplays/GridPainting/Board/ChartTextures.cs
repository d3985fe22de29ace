namespace Orvane.Gameplays.GridPainting;

/// <summary>
/// The printed chart as textures. Each thread has one of 8 × 8 tiles, counted from the lower left, and the offset map leads from
/// a cell to the middle of its thread's tile: so their size does not grow with the picture.
/// </summary>
public static class ChartTextures
{
    public const int CellSize = 64;
    private const int GridSize = SymbolSheetLayout.GridSize;
    private const int MapSize = GridSize * CellSize;

    public static Rect TileOf(int slot) => new(new Vector2(slot % GridSize, slot / GridSize) / GridSize, new Vector2(1f / GridSize));

    /// <summary>A cell without a thread has (0, 0).</summary>
    public static Texture BuildOffsetMap(Texture image, IReadOnlyList<DMCColor> palette)
    {
        var tiles = Slots(palette).ToDictionary(slot => (Rgba)palette[slot].CurrentColor, slot => TileOf(slot).Center);
        var map = new Texture(image.Width, image.Height, PixelFormat.Rg8, linear: true) { Name = "Diamond_Gameplay_OffsetMap", Filter = Filter.Point };
        for (var i = 0; i < image.Colors.Length; i++)
            if (tiles.TryGetValue(image.Colors[i], out var tile))
                map.SetPixel(i % image.Width, i / image.Width, new Color(tile.X, tile.Y, 0));
        return map;
    }

    /// <summary>A tile is of one colour, so it needs only one texel.</summary>
    public static Texture BuildColorMap(IReadOnlyList<DMCColor> palette)
    {
        var map = new Texture(GridSize, GridSize) { Name = "Diamond_Gameplay_ColorOffsetMap", Filter = Filter.Point };
        foreach (var slot in Slots(palette)) map.Colors[slot] = palette[slot].CurrentColor;
        return map;
    }

    /// <summary>Green is the symbol.</summary>
    public static Texture BuildSymbolMap(IReadOnlyList<DMCColor> palette, Texture? sheet) =>
        Bake(new Texture(MapSize, MapSize, PixelFormat.Rg8) { Name = "Diamond_Gameplay_SymbolMap" }, palette,
            (slot, at) => new Color(0, sheet == null ? 0 : SymbolSheetLayout.Coverage(sheet, slot, at.X, at.Y), 0));

    /// <summary>Tiles with smaller copies, each point from 0 to 1 in the colour that the function gives.</summary>
    public static Texture BakeAtlas(string name, IReadOnlyList<DMCColor> palette, Func<int, Vector2, Color> look) =>
        Bake(new Texture(MapSize, MapSize, mipmaps: true) { Name = name }, palette, look);

    /// <summary>1 where nothing lies, with a rim of one cell.</summary>
    public static Texture CreateAoTexture(Cell size)
    {
        var map = new Texture(size.X + 2, size.Y + 2, PixelFormat.R8, linear: true) { Name = "AoTexture" };
        map.Pixels.Fill(255);
        return map;
    }

    private static Texture Bake(Texture atlas, IReadOnlyList<DMCColor> palette, Func<int, Vector2, Color> look)
    {
        foreach (var slot in Slots(palette))
            for (var y = 0; y < CellSize; y++)
            for (var x = 0; x < CellSize; x++)
                atlas.SetPixel(slot % GridSize * CellSize + x, slot / GridSize * CellSize + y, look(slot, new Vector2(x + 0.5f, y + 0.5f) / CellSize));
        return atlas;
    }

    private static IEnumerable<int> Slots(IReadOnlyList<DMCColor> palette) =>
        Enumerable.Range(0, palette.Count).Where(slot => !palette[slot].IsTransparent);
}
