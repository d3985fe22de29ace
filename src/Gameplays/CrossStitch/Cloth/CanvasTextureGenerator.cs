/*
 * Builds the textures that a cross stitch chart is drawn from. Generate turns a processed image
 * into three maps, for colours, offsets and symbols. BakeAtlases comes after it, because it reads
 * ink and coverage from the symbol map. For each thread it derives a resting and a chosen ground
 * colour, picks black or white ink for both, and prints symbol and frame over the ground texel by
 * texel.
 */
namespace Orvane.Gameplays.CrossStitch;

public sealed record CanvasTextures(Texture ColorMap, Texture OffsetMap, Texture SymbolMap);

/// <summary>For each thread a tile as it rests, and one as it looks when it is chosen.</summary>
public readonly record struct BakedAtlases(Texture Inactive, Texture Active);

/// <summary>Makes what the cloth is printed from, once for each art. The caller owns the textures.</summary>
public sealed class CanvasTextureGenerator : OrvaneObject
{
    private const int CellSize = ChartTextures.CellSize;

    public CanvasTextures Generate(ProcessedImage image, Texture? symbolSheet) =>
        new(BuildColorMap(image.UsedColors), BuildOffsetMap(image), BuildSymbolMap(image.UsedColors, symbolSheet));

    public static Texture BuildColorMap(List<FabricDMCColor> usedColors) => ChartTextures.BuildColorMap(usedColors.Select(thread => (Color)thread.Color));

    public static Texture BuildOffsetMap(ProcessedImage image) => ChartTextures.BuildOffsetMap(new Cell(image.Width, image.Height), image.ColorIndices);

    public Texture BuildSymbolMap(List<FabricDMCColor> usedColors, Texture? symbolSheet)
    {
        if (symbolSheet == null) OVL.Warning("No symbols texture assigned — symbol map will be blank.");
        // Flags the dark threads, those with a luminance up to 0.5. A missing sheet only causes
        // the warning, and the map is still built.
        return ChartTextures.BuildSymbolMap(usedColors.Select(thread => ((Color)thread.Color).Luminance() <= 0.5f), symbolSheet);
    }

    public static BakedAtlases BakeAtlases(List<FabricDMCColor> usedColors, Texture symbolMap, Texture? frame, BakeParams p)
    {
        var atlases = new BakedAtlases(MakeAtlas("BakedInactive"), MakeAtlas("BakedActive"));
        // The frame is the same for all threads, so it is sampled once. Index i stands for column
        // i % CellSize and row i / CellSize.
        var outline = Enumerable.Range(0, CellSize * CellSize).Select(i => FrameAt(frame, i % CellSize, i / CellSize)).ToArray();
        // Each texel takes two bytes: the first picks the resting ink, white when above 0, and the
        // second is the symbol's coverage from 0 to 255.
        var symbols = symbolMap.Pixels;
        foreach (var (slot, _, thread) in usedColors.Take(SymbolSheetLayout.SlotCount))
        {
            var (resting, chosen) = (InactiveColor(HSL.RGBToHSL(thread), p), ActiveColor(HSL.RGBToHSL(thread), p));
            var restingInk = symbols[2 * ChartTextures.TexelOf(slot, 0, 0)] > 0
                ? new Ink(Color.White, p.InactiveWhiteAlpha, p.FrameWhiteAlpha)
                : new Ink(Color.Black, p.InactiveBlackAlpha, p.FrameBlackAlpha);
            // Judged by the baked colour and not by the map's flag, since the chosen ground can be
            // lighter or darker than the thread.
            var chosenInk = chosen.Luminance() < 0.5f
                ? new Ink(Color.White, p.ActiveWhiteAlpha, p.ActiveFrameWhiteAlpha)
                : new Ink(Color.Black, p.ActiveBlackAlpha, p.ActiveFrameBlackAlpha);
            for (var i = 0; i < outline.Length; i++)
            {
                var texel = ChartTextures.TexelOf(slot, i % CellSize, i / CellSize);
                var coverage = symbols[2 * texel + 1] / 255f;
                var lit = chosenInk.Print(chosen, coverage, outline[i]);
                atlases.Inactive.Colors[texel] = restingInk.Print(resting, coverage, outline[i]);
                atlases.Active.Colors[texel] = p.ActiveIntensity > 0 ? BakeBlendOverlay(lit, Color.White, p.ActiveIntensity) : lit;
            }
        }
        return atlases;

        // With smaller copies, or the symbols would flicker while the camera rises.
        static Texture MakeAtlas(string name) => new(ChartTextures.MapSize, ChartTextures.MapSize, mipmaps: true) { Name = name };
    }

    /// <summary>
    /// Overlays each channel, then mixes the result in by opacity. With white as blend, 0.3 becomes
    /// 0.6, and at opacity 0.5 the result is 0.45; channels from 0.5 up go to 1 before mixing.
    /// </summary>
    public static Color BakeBlendOverlay(Color under, Color blend, float opacity)
    {
        var overlaid = new Color(Overlay(under.R, blend.R), Overlay(under.G, blend.G), Overlay(under.B, blend.B));
        return Color.Lerp(under, overlaid, Math.Clamp(opacity, 0, 1));

        static float Overlay(float under, float blend) => under < 0.5f ? 2 * under * blend : 1 - 2 * (1 - under) * (1 - blend);
    }

    /// <summary>
    /// The square root lifts pale threads more than strong ones: at full vibrance a saturation of
    /// 0.25 counts as 0.5, while 1 stays 1. The thread's lightness is squeezed into the range
    /// between the two brightness limits.
    /// </summary>
    private static Color InactiveColor(HSL thread, BakeParams p) => HSL.HSLToRGB(
        thread.H, p.InactiveSaturation * float.Lerp(thread.S, MathF.Sqrt(thread.S), Math.Clamp(p.InactiveVibrance, 0, 1)),
        float.Lerp(p.InactiveBrightnessMin, p.InactiveBrightnessMax, thread.L));

    private static Color ActiveColor(HSL thread, BakeParams p)
    {
        var isLight = thread.L > p.ActiveLightThreshold;
        var lightness = float.Lerp(p.ActiveBrightnessMin, isLight ? p.ActiveLightBrightnessMax : p.ActiveBrightnessMax, thread.L);
        if (!isLight) return HSL.HSLToRGB(thread.H, thread.S * p.ActiveSaturation, lightness);

        // A light thread keeps its chroma while it is made darker.
        var room = 1 - Math.Abs(2 * lightness - 1);
        // Chroma is saturation times 1 - |2L - 1|, so dividing by the room at the new lightness
        // keeps it. Saturation 0.5 at lightness 0.8 has chroma 0.2, which at lightness 0.5 needs
        // saturation 0.2. Close to black or white there is no room, and 0 avoids the division.
        var saturation = room > 0.0001f ? thread.S * (1 - Math.Abs(2 * thread.L - 1)) / room : 0;
        return HSL.HSLToRGB(thread.H, Math.Clamp(saturation * p.ActiveSaturation, 0, 1), lightness);
    }

    /// <summary>
    /// Samples the frame's red channel, blending the four nearest texels. Without a frame it gives
    /// 0, so no outline is printed.
    /// </summary>
    private static float FrameAt(Texture? frame, int column, int row)
    {
        if (frame == null) return 0;
        var (size, share) = (new Vector2(frame.Width, frame.Height), new Vector2(column, row) / CellSize);
        // Texel centres lie at halves, hence the shift: in a frame 64 wide, a share of 0.5 lands
        // at 31.5, midway between texels 31 and 32.
        var at = Vector2.Clamp(share, new Vector2(0.01f), new Vector2(0.99f)) * size - new Vector2(0.5f);
        var (x, y) = ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y));
        return float.Lerp(float.Lerp(Red(x, y), Red(x + 1, y), at.X - x), float.Lerp(Red(x, y + 1), Red(x + 1, y + 1), at.X - x), at.Y - y);

        // Neighbours beyond the border repeat the edge texel.
        float Red(int x, int y) => frame.GetPixel(Math.Clamp(x, 0, frame.Width - 1), Math.Clamp(y, 0, frame.Height - 1)).R;
    }

    private readonly record struct Ink(Color Color, float Alpha, float FrameAlpha)
    {
        /// <summary>
        /// The frame adds only what it has beyond the symbol, so ink is not laid twice where they
        /// overlap. Symbol 0.25, frame 0.75 and FrameAlpha 0.5 give 0.5, which Alpha then scales.
        /// </summary>
        public Color Print(Color ground, float symbol, float frame) =>
            Color.Lerp(ground, Color, Math.Clamp(Alpha * (symbol + Math.Max(frame - symbol, 0) * Math.Clamp(FrameAlpha, 0, 1)), 0, 1));
    }
}
