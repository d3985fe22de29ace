using System.IO.Compression;
using System.Text;
using SkiaSharp;

namespace Orvane.ContentMaker.Grid;

/// <summary>A picture as cells, row by row from the upper left: each the colour of a thread, or <see cref="Bare"/>.</summary>
public sealed record Pattern(int Width, int Height, SKColor[] Cells)
{
    public static readonly SKColor Bare = new(255, 0, 0);

    private const int LargestPreview = 64;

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

    /// <summary>The cells of a square, thinned out until a tile can show each, with that colour where the cloth is bare.</summary>
    public Pattern Preview(SKRectI square, SKColor bare)
    {
        var side = Math.Min(square.Width, LargestPreview);
        var cells = new SKColor[side * side];
        for (var i = 0; i < cells.Length; i++)
        {
            // The rows are counted from below, as the games do when they lay a player's progress over this.
            var row = square.Bottom - 1 - (side - 1 - i / side) * square.Width / side;
            var cell = Cells[row * Width + square.Left + i % side * square.Width / side];
            cells[i] = cell == Bare ? bare : cell;
        }
        return new Pattern(side, side, cells);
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
