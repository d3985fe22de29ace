namespace Orvane.Gameplays.GridPainting;

/// <summary>The sheet of symbols: 8 × 8 from the upper left, white on black.</summary>
public static class SymbolSheetLayout
{
    public const int GridSize = 8;
    public const int SlotCount = GridSize * GridSize;

    public static Rect CellRect(int slot, int size) => new(size * (slot % GridSize), size * (GridSize - 1 - slot / GridSize), size, size);

    /// <summary>How much of a symbol lies at a point of its cell, from 0 to 1 each way.</summary>
    public static float Coverage(Texture sheet, int slot, float u, float v)
    {
        var cell = CellRect(slot, sheet.Width / GridSize);
        var (x, y) = (cell.X + Math.Clamp(u, 0, 1) * (cell.Width - 1), cell.Y + Math.Clamp(v, 0, 1) * (cell.Height - 1));
        var (left, bottom) = ((int)x, (int)y);
        var (right, top) = (Math.Min(left + 1, sheet.Width - 1), Math.Min(bottom + 1, sheet.Height - 1));
        var pixels = sheet.Colors;
        var lower = float.Lerp(pixels[bottom * sheet.Width + left].R, pixels[bottom * sheet.Width + right].R, x - left);
        var upper = float.Lerp(pixels[top * sheet.Width + left].R, pixels[top * sheet.Width + right].R, x - left);
        return float.Lerp(lower, upper, y - bottom) / 255;
    }
}

public static class SymbolCellBlitter
{
    /// <summary>Paints a symbol over what the destination holds; the caller uploads it.</summary>
    public static bool Blit(Texture? sheet, int slot, Texture destination, Rect rect, Color tint)
    {
        if (sheet == null || rect.Width < 1 || rect.Height < 1 || slot is < 0 or >= SymbolSheetLayout.SlotCount) return false;
        for (var row = 0; row < rect.Height; row++)
        for (var column = 0; column < rect.Width; column++)
        {
            var coverage = tint.A * SymbolSheetLayout.Coverage(sheet, slot, Share(column, rect.Width), Share(row, rect.Height));
            var (x, y) = ((int)rect.X + column, (int)rect.Y + row);
            if (coverage > 0) destination.SetPixel(x, y, Color.Lerp(destination.GetPixel(x, y), tint with { A = 1 }, coverage));
        }
        return true;

        static float Share(int place, float length) => length > 1 ? place / (length - 1) : 0.5f;
    }
}

public interface ISymbolsAtlas
{
    Texture? Get();
}

public interface ISymbolSpriteProvider
{
    /// <summary>White, for tinting.</summary>
    Sprite? GetSprite(int paletteSlot);
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class SymbolsAtlas : OrvaneObject, ISymbolsAtlas
{
    private Texture? sheet;

    public Texture? Get()
    {
        sheet ??= Assets.Load<Texture>("chart_symbols");
        if (sheet is null) OVL.Fatal("Symbols sheet not found at Resources/chart_symbols.");
        return sheet;
    }
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class SymbolSpriteProvider : OrvaneObject, ISymbolSpriteProvider
{
    [Inject] private readonly ISymbolsAtlas _symbolsAtlas = null!;
    [AutoDispose] private SymbolSpriteSlicer? slicer;

    public Sprite? GetSprite(int paletteSlot) =>
        (slicer ??= UsingObjectScope(() => new SymbolSpriteSlicer(_symbolsAtlas.Get))).GetSprite(paletteSlot);
}

/// <summary>Cuts the sheet into white sprites, when the first is asked for.</summary>
public sealed class SymbolSpriteSlicer(Func<Texture?> sheetSource) : OrvaneObject
{
    private Sprite[]? _sprites;
    private Texture? _atlas;

    public Sprite? GetSprite(int paletteSlot) => EnsureBuilt().ElementAtOrDefault(paletteSlot);

    protected override void OnDispose()
    {
        EngineObject.Destroy(_atlas);
        (_sprites, _atlas) = (null, null);
        base.OnDispose();
    }

    private Sprite[] EnsureBuilt()
    {
        if (_sprites is not null) return _sprites;
        if (sheetSource() is not { } sheet)
        {
            OVL.Fatal("Symbols sheet unavailable.");
            return _sprites = [];
        }

        var (atlas, size) = (_atlas = sheet.Copy(), sheet.Width / SymbolSheetLayout.GridSize);
        atlas.Name = "SymbolAtlas";
        foreach (ref var pixel in atlas.Colors) pixel = new Rgba(255, 255, 255, pixel.R);
        return _sprites = [.. Enumerable.Range(0, SymbolSheetLayout.SlotCount).Select(Cut)];

        Sprite Cut(int slot) => new(atlas, SymbolSheetLayout.CellRect(slot, size), pixelsPerUnit: size) { Name = $"Symbol_{slot}" };
    }
}
