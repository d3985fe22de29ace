namespace Orvane.Gameplays.CrossStitch;

/// <summary>A thread as the cloth's charts know it: by its slot.</summary>
public sealed record FabricDMCColor(int Id, string Name, Rgba Color);

/// <summary>A pattern as a slot for each cell, row by row, with all threads of its palette.</summary>
public sealed record ProcessedImage(int Width, int Height, int[] ColorIndices, List<FabricDMCColor> UsedColors);

public sealed class ImageProcessor(IReadOnlyList<DMCColor> palette) : OrvaneObject
{
    /// <summary>Of a cell without a stitch.</summary>
    public const int TransparentSlot = -1;

    public ProcessedImage Process(Texture source, Color? transparentColor)
    {
        var slots = FindClosestColor.GetSlots(palette, source, isEmpty: pixel => transparentColor is { } bare && pixel == (Rgba)bare);
        OVL.Info($"{source.Name}: {source.Width}x{source.Height}, {palette.Count} canonical DMC colours.");
        var threads = palette.Select((thread, slot) => new FabricDMCColor(slot, thread.Name, thread.CurrentColor));
        return new ProcessedImage(source.Width, source.Height, slots, [.. threads]);
    }
}
