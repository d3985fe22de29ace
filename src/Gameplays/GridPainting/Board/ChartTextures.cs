namespace Orvane.Gameplays.GridPainting;

/// <summary>
/// The printed chart as textures. Each thread has one of 8 × 8 tiles, counted from the lower left, and the offset map leads from
/// a cell to the middle of its thread's tile: so their size does not grow with the picture.
/// </summary>
public static class ChartTextures
{
    public const int GridSize = SymbolSheetLayout.GridSize;
    public const int CellSize = 64;
    public const int MapSize = GridSize * CellSize;

    public static Rect TileOf(int slot) => new(new Vector2(slot % GridSize, slot / GridSize) / GridSize, new Vector2(1f / GridSize));

    /// <summary>The place of a tile's texel among those of a whole chart.</summary>
    public static int TexelOf(int slot, int x, int y) => (slot / GridSize * CellSize + y) * MapSize + slot % GridSize * CellSize + x;

    /// <summary>A cell whose slot has no tile gets (0, 0).</summary>
    public static Texture BuildOffsetMap(Cell size, IReadOnlyList<int> slots)
    {
        var map = new Texture(size.X, size.Y, PixelFormat.Rg8, linear: true) { Name = "Diamond_Gameplay_OffsetMap", Filter = Filter.Point };
        for (var i = 0; i < slots.Count; i++)
            if (slots[i] is >= 0 and < SymbolSheetLayout.SlotCount && TileOf(slots[i]).Center is var tile)
                map.SetPixel(i % size.X, i / size.X, new Color(tile.X, tile.Y, 0));
        return map;
    }

    /// <summary>A tile is of one colour, so it needs only one texel.</summary>
    public static Texture BuildColorMap(IEnumerable<Color> colors)
    {
        var map = new Texture(GridSize, GridSize) { Name = "Diamond_Gameplay_ColorOffsetMap", Filter = Filter.Point };
        foreach (var (slot, color) in colors.Take(SymbolSheetLayout.SlotCount).Index()) map.Colors[slot] = color;
        return map;
    }

    /// <summary>Red tells that a slot's ink is white, green is its symbol. Without a sheet it is blank.</summary>
    public static Texture BuildSymbolMap(IEnumerable<bool> hasWhiteInk, Texture? sheet)
    {
        var map = new Texture(MapSize, MapSize, PixelFormat.Rg8, mipmaps: true) { Name = "Diamond_Gameplay_SymbolMap" };
        if (sheet == null) return map;

        var side = sheet.Width / GridSize;
        foreach (var (slot, isWhite) in hasWhiteInk.Take(SymbolSheetLayout.SlotCount).Index())
        {
            var cell = SymbolSheetLayout.CellRect(slot, side);
            var symbol = ScalePixels(sheet.GetPixels((int)cell.X, (int)cell.Y, side, side), side, CellSize);
            for (var i = 0; i < symbol.Length; i++)
            {
                var texel = map.Pixels[(2 * TexelOf(slot, i % CellSize, i / CellSize))..];
                (texel[0], texel[1]) = (isWhite ? byte.MaxValue : byte.MinValue, ((Rgba)symbol[i]).R);
            }
        }
        return map;
    }

    /// <summary>A square block in another size, by its nearest pixels.</summary>
    public static Color[] ScalePixels(Color[] block, int side, int newSide) => side == newSide
        ? block
        : [.. Enumerable.Range(0, newSide * newSide).Select(i => block[i / newSide * side / newSide * side + i % newSide * side / newSide])];

    /// <summary>1 where nothing lies, with a rim of one cell.</summary>
    public static Texture CreateAoTexture(Cell size, string name)
    {
        var map = new Texture(size.X + 2, size.Y + 2, PixelFormat.R8, linear: true) { Name = name };
        map.Pixels.Fill(255);
        return map;
    }

    /// <summary>How much of its shadow the cell's gem or stitch throws, from 0 to 1; the caller uploads it.</summary>
    public static void SetCovered(this Texture aoTexture, Cell cell, float share) =>
        aoTexture.SetPixel(cell.X + 1, cell.Y + 1, new Color(1 - Math.Clamp(share, 0, 1), 0, 0));
}
