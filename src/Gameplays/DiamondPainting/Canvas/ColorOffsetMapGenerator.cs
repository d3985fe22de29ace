/*
 * Translates a picture and its palette into three textures for the canvas material. The offset map
 * is built from the palette slot found for the image's pixels, while the colour and symbol maps
 * are built from the palette alone, in its order. Both steps must therefore see the same palette
 * in the same order. Replace swaps each finished map in and keeps it for disposal.
 */
namespace Orvane.Gameplays.DiamondPainting;

/// <summary>Makes the charts of the canvas, hands them to its material, and destroys them with itself.</summary>
public sealed class ColorOffsetMapGenerator(MeshRenderer meshRenderer, Texture? symbolTexture, List<DMCColor> colorPalette) : OrvaneObject
{
    private const string OFFSET_MAP_PROPERTY = "_Offset_Map";
    private const string COLOR_MAP_PROPERTY = "_Color_Map_Separate";
    private const string SYMBOL_MAP_PROPERTY = "_Symbol_Map_Separate";

    private Texture? _offsetMap;
    private Texture? _separateColorMap;
    private Texture? _separateSymbolMap;

    public void GenerateTextures(Cell dimensions, Texture image)
    {
        GenerateOffsetMap(dimensions, image);
        GenerateSeparateLayers();
    }

    public void GenerateOffsetMap(Cell gridDimensions, Texture image)
    {
        // A grid of (0, 0) leaves the previous offset map in use.
        if (gridDimensions == default)
        {
            Log.Error("No valid source image found in LevelImageManager!");
            return;
        }

        // Nearly clear pixels count as empty: an alpha of 2/255 (0.0078) does, 3/255 (0.0118) does
        // not.
        var slots = FindClosestColor.GetSlots(colorPalette, image, isEmpty: pixel => ((Color)pixel).A < 0.01f);
        Replace(ref _offsetMap, OFFSET_MAP_PROPERTY, ChartTextures.BuildOffsetMap(gridDimensions, slots));
        OVL.Debug($"Generated UV remap texture {gridDimensions.X}x{gridDimensions.Y}");
    }

    public void GenerateSeparateLayers()
    {
        if (colorPalette.Count == 0)
        {
            OVL.Error("No DMC colors available!");
            return;
        }

        var colors = colorPalette.ConvertAll(thread => thread.CurrentColor);
        // One flag for each thread, in palette order, telling whether its symbol is printed in
        // white. It is evaluated only when BuildSymbolMap reads it.
        var hasWhiteInk = colors.Select(color => ColorTypeCategorisation.CategoriseColor(color).IsNear(Color.White));
        Replace(ref _separateColorMap, COLOR_MAP_PROPERTY, ChartTextures.BuildColorMap(colors));
        Replace(ref _separateSymbolMap, SYMBOL_MAP_PROPERTY, ChartTextures.BuildSymbolMap(hasWhiteInk, symbolTexture));
        OVL.Info("Generated separate color and symbol maps");
    }

    protected override void OnDispose()
    {
        // A map is null here if its step never ran or stopped early. The symbol texture came from
        // outside and is left alone.
        foreach (var map in new[] { _offsetMap, _separateColorMap, _separateSymbolMap }) EngineObject.Destroy(map);
        base.OnDispose();
    }

    /// <summary>
    /// Works on the field by reference, so generating again destroys the previous map instead of
    /// piling textures up, and OnDispose finds the latest one.
    /// </summary>
    private void Replace(ref Texture? kept, string property, Texture map)
    {
        EngineObject.Destroy(kept);
        kept = map;
        meshRenderer.Material!.SetTexture(property, map);
    }
}
