using System.IO.Compression;
using System.Text;
using SkiaSharp;

namespace Orvane.ContentMaker.Grid;

/// <summary>A picture as cells, row by row from the upper left: each the colour of a thread, or <see cref="Bare"/>.</summary>
public sealed record Pattern(int Width, int Height, SKColor[] Cells)
{
    public static readonly SKColor Bare = new(255, 0, 0);

    public int OpaqueCount => Cells.Count(cell => cell != Bare);

    /// <summary>The plain archive that a game opens.</summary>
    public byte[] Pack(bool isCloth)
    {
        var main = Cells.Where(cell => cell != Bare).CountBy(cell => cell).MaxBy(color => color.Value * Lab.Of(color.Key).Chroma).Key;
        var (lightness, chroma, hue) = isCloth ? (80, 3f, Lab.Of(main).Hue) : (47, 1.2f, Lab.Of(main).Hue + MathF.PI);
        var (wall, stains) = (Hex(Lab.Of(lightness, chroma, hue).ToColor()), Hex(Lab.Of(lightness - 4, chroma, hue).ToColor()));
        var transparency = isCloth ? $$""","transparency":"{{Hex(Bare)}}" """ : " ";

        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            Add("mainTexture.png", Encode(SKEncodedImageFormat.Png));
            Add("colors.json", Encoding.UTF8.GetBytes($$"""{"background":{"col1":"#{{wall}}","col2":"#{{stains}}"{{transparency}}} }"""));

            void Add(string name, byte[] content)
            {
                var entry = archive.CreateEntry(name);
                entry.LastWriteTime = new DateTimeOffset(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(content);
            }
        }
        return bytes.ToArray();

        static string Hex(SKColor color) => $"{(uint)color & 0xFFFFFF:X6}";
    }

    /// <summary>The square that the library shows.</summary>
    /// <param name="focus">0 for the top or left of a picture that is not square, 1 for its end.</param>
    public SKRectI SquareAt(float focus)
    {
        var side = Math.Min(Width, Height);
        return SKRectI.Create((int)((Width - side) * focus), (int)((Height - side) * focus), side, side);
    }

    /// <summary>The cells of a square, all of them: a picture with fewer is another one. The cloth has that colour.</summary>
    public Pattern Preview(SKRectI square, SKColor cloth)
    {
        var cells = from y in Enumerable.Range(square.Top, square.Height)
            from x in Enumerable.Range(square.Left, square.Width)
            let cell = Cells[y * Width + x]
            select cell == Bare ? cloth : cell;
        return new Pattern(square.Width, square.Height, [.. cells]);
    }

    public SKBitmap ToBitmap() => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul) { Pixels = Cells };

    public byte[] Encode(SKEncodedImageFormat format)
    {
        using var bitmap = ToBitmap();
        using var pixels = bitmap.PeekPixels();
        using var file = format == SKEncodedImageFormat.Jpeg
            ? pixels.Encode(new SKJpegEncoderOptions(100, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore))
            : pixels.Encode(format, 100);
        return file!.ToArray();
    }
}
