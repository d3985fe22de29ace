using System.IO.Compression;
using Orvane.ContentMaker.Library;
using Orvane.Engine.Drawing;
using SkiaSharp;

namespace Orvane.ContentMaker.Journey;

/// <summary>The badge of a level of the journey as the games download it. The first three levels are among the games' own assets.</summary>
internal static class BadgePack
{
    // A game holds all thirty in memory, and shows only the reached badge large.
    private static readonly (string Name, int Size)[] Pictures = [("active", 512), ("inactive", 256), ("symbol", 256)];

    /// <summary>Null if the level has none.</summary>
    public static byte[]? Make(int level)
    {
        if (!Resources.Names.Contains($"Journey/level_{level}/Colors.json")) return null;

        using var colors = Open(level, "Colors.json");
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            Add("Colors.json", colors.CopyTo);
            foreach (var (name, size) in Pictures) Add(name + ".png", entry => Draw(level, name, size, entry));

            void Add(string name, Action<Stream> write)
            {
                var entry = archive.CreateEntry($"level_{level}/{name}", CompressionLevel.NoCompression);
                entry.LastWriteTime = new DateTimeOffset(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                write(stream);
            }
        }

        return bytes.ToArray();
    }

    private static Stream Open(int level, string file) => Resources.Open($"Journey/level_{level}/{file}");

    private static void Draw(int level, string name, int size, Stream into)
    {
        using var source = Open(level, name + ".svg");
        using var picture = VectorFile.Read(source);
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        surface.Canvas.Scale(size / picture.CullRect.Width);
        surface.Canvas.DrawPicture(picture);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        png.SaveTo(into);
    }
}
