using System.Text.Json;
using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;
using SkiaSharp;

namespace Orvane.ContentMaker.ColorByNumber;

/// <summary>Writes the folder of one art: package, previews and, for daily pictures, the pictures of their notification.</summary>
public sealed class ArtWriter(string folder, LibraryOptions options)
{
    private const string FactsFile = "facts.json";
    private const int JpegQuality = 90;

    // Pixels at a width of 1080; small tiles need thicker lines to show any.
    private const float LineWidth = 2.4f, MiniLineWidth = 5;

    public static string FolderOf(string artId) => "art_" + artId;

    /// <summary>The folder appears under its name only when it is whole.</summary>
    public ArtFacts Write(PlannedArt art)
    {
        var stamp = Stamp.Of(new { art.Id, art.Picture.Spot, art.Picture.Focus, art.IsDaily, options.Resolutions, options.PackageKey, options.PackageVector });
        var target = Path.Combine(folder, FolderOf(art.Id));
        if (ReadFacts(target) is { } known && known.Stamp == stamp) return known;

        var draft = Path.Combine(folder, "new_" + art.Id);
        if (Directory.Exists(draft)) Directory.Delete(draft, true);
        Directory.CreateDirectory(Path.Combine(draft, "previews"));

        var picture = PictureCutter.Cut(art.Draw(), art.Picture.Spot);
        var preview = PreviewFrame(picture, art.Picture.Focus);
        File.WriteAllBytes(Path.Combine(draft, "zipFile.bytes"), ArtPackage.Write(ArtDocuments.Of(picture, preview), options.PackageKey, options.PackageVector));

        using var painter = new PicturePainter(picture);
        foreach (var size in options.Resolutions) WritePreviews(Path.Combine(draft, "previews"), painter, preview, size);
        if (art.IsDaily) WriteNotificationIcons(Path.Combine(draft, "notifications"), painter, preview);

        var facts = new ArtFacts(stamp, picture.SpotCount, LoadingColor(picture));
        File.WriteAllText(Path.Combine(draft, FactsFile), JsonSerializer.Serialize(facts));
        if (Directory.Exists(target)) Directory.Delete(target, true);
        Directory.Move(draft, target);
        return facts;
    }

    /// <summary>The largest square that fits, a little inside so that no edge of the picture shows.</summary>
    private static SKRect PreviewFrame(CutPicture picture, float focus)
    {
        const int margin = 6;
        var side = Math.Min(picture.Width, picture.Height) - 2 * margin;
        return SKRect.Create(margin + (picture.Width - 2 * margin - side) * focus, margin + (picture.Height - 2 * margin - side) * focus, side, side);
    }

    /// <summary>The older loader of the game takes JPEG only, whatever the name says.</summary>
    private static void WritePreviews(string previews, PicturePainter painter, SKRect frame, int size)
    {
        using (var colored = painter.PaintFinished(frame, size, size))
        {
            Save(Path.Combine(previews, $"colored_{size}.png"), colored, SKEncodedImageFormat.Jpeg);
            File.Copy(Path.Combine(previews, $"colored_{size}.png"), Path.Combine(previews, $"colored_mini_{size}.png"));
        }
        foreach (var (name, width) in new[] { ("lines", LineWidth), ("lines_mini", MiniLineWidth) })
        {
            using var lines = painter.PaintLines(frame, size, size, width * size / 1080);
            Save(Path.Combine(previews, $"{name}_{size}.png"), lines, SKEncodedImageFormat.Jpeg);
        }
    }

    private static void WriteNotificationIcons(string notifications, PicturePainter painter, SKRect frame)
    {
        Directory.CreateDirectory(notifications);
        foreach (var (name, size) in new[] { ("small_notification_icon.png", 192), ("notification_icon.png", 512) })
        {
            using var icon = painter.PaintFinished(frame, size, size);
            Save(Path.Combine(notifications, name), icon, SKEncodedImageFormat.Png);
        }
    }

    private static void Save(string file, SKImage image, SKEncodedImageFormat format)
    {
        using var data = image.Encode(format, JpegQuality);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    /// <summary>The mean colour, for the empty tile that waits for its preview.</summary>
    private static string LoadingColor(CutPicture picture)
    {
        double red = 0, green = 0, blue = 0;
        foreach (var area in picture.Areas)
        {
            var color = picture.Palette[area.Color];
            var share = (double)area.Spots.Count / picture.SpotCount;
            red += share * color.Red;
            green += share * color.Green;
            blue += share * color.Blue;
        }
        return $"#{(int)red:X2}{(int)green:X2}{(int)blue:X2}FF";
    }

    private static ArtFacts? ReadFacts(string art)
    {
        var file = Path.Combine(art, FactsFile);
        return File.Exists(file) ? JsonSerializer.Deserialize<ArtFacts>(File.ReadAllText(file)) : null;
    }
}
