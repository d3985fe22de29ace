/*
 * Finds the visible patch at each point by painting patch numbers instead of colours and reading
 * the pixels back as integers. Later patches cover earlier ones, as in the drawing.
 */
using Orvane.ContentMaker.Drawings;
using SkiaSharp;

namespace Orvane.ContentMaker.Grid;

/// <summary>A drawing without smoothing: for each point, from the upper left, the number of the patch that is seen there.</summary>
internal sealed record Samples(int Width, int Height, int[] Patches)
{
    public static Samples Of(FlatDrawing drawing, int width, int height)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint();
        // Black reads back as 0, so a point that no patch covers counts as patch 0.
        canvas.Clear(SKColors.Black);
        canvas.Scale(width / (float)(drawing.Width * GridPoint.StepsPerUnit), height / (float)(drawing.Height * GridPoint.StepsPerUnit));
        for (var number = 0; number < drawing.Patches.Count; number++)
        {
            if (drawing.Patches[number].Color == Patch.Loose) continue;
            using var path = GridPoint.PathOf(drawing.Patches[number].Rings);
            // Patch 300 becomes 0xFF00012C. It must be opaque and drawn without antialiasing, as a
            // blended pixel would be the number of some other patch.
            paint.Color = new SKColor(0xFF000000 | (uint)number);
            canvas.DrawPath(path, paint);
        }

        var patches = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, int>(bitmap.GetPixelSpan()).ToArray();
        foreach (ref var patch in patches.AsSpan()) patch &= 0xFFFFFF;
        return new Samples(width, height, patches);
    }
}
