using Orvane.Engine.Drawing;
using SkiaSharp;

namespace Orvane.Engine;

/// <summary>What the system shows for the window.</summary>
/// <param name="Rows">Four bytes a pixel, from the top.</param>
internal sealed record WindowIcon(int Size, byte[] Rows)
{
    private const int Largest = 128;

    /// <summary>Takes a square picture. It is made small first: some systems take 60 ms for a large one.</summary>
    public static unsafe WindowIcon Of(Texture picture)
    {
        var size = Math.Min(picture.Width, Largest);
        var small = new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var rows = new byte[small.BytesSize];
        fixed (byte* from = picture.TakePixels(), to = rows)
        {
            using var whole = new SKPixmap(small.WithSize(picture.Width, picture.Height), (nint)from);
            using var icon = new SKPixmap(small, (nint)to);
            whole.ScalePixels(icon, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        ImageFile.FlipRows(rows, small.RowBytes);
        return new WindowIcon(size, rows);
    }
}
