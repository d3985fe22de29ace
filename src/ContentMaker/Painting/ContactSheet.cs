using Orvane.ContentMaker.Library;
using Orvane.Engine;
using SkiaSharp;

namespace Orvane.ContentMaker.Painting;

/// <summary>Arts one below the other, as a game makes them, for whoever draws them.</summary>
public static class ContactSheet
{
    private const int Gap = 12, RowHeight = 900, CaptionHeight = 40;

    /// <summary>One sheet for each collection and one for a week of daily pictures, as "library-GAME-ID.png". Gives the files one by one.</summary>
    /// <param name="only">Ids of collections; none for all.</param>
    public static IEnumerable<string> WriteLibrary(string folder, string game, DateOnly today, IReadOnlyCollection<string> only)
    {
        var writer = GameWriter.Of(game) ?? throw new FormatException($"'{game}' has no sample pictures.");
        var library = PlannedCollection.PlanFor(today);
        if (only.FirstOrDefault(id => library.All(collection => collection.Id != id)) is { } unknown)
            throw new FormatException($"There is no collection '{unknown}'. There are {string.Join(", ", library.Select(collection => collection.Id))}.");

        foreach (var collection in library)
        {
            var isDaily = collection.Type == CollectionType.Daily;
            if (only.Count > 0 ? !only.Contains(collection.Id) : isDaily && collection.Release.Month != today.Month) continue;

            var file = Path.Combine(folder, $"library-{game}-{collection.Id}.png");
            Write(file, writer, collection.Arts.Take(isDaily ? 7 : collection.Arts.Count));
            yield return file;
        }
    }

    private static void Write(string file, GameWriter writer, IEnumerable<PlannedArt> arts)
    {
        var rows = arts.AsParallel().AsOrdered().Select(art => writer.PaintRow(art, RowHeight)).ToList();
        var width = rows.Max(row => row.Pictures.Sum(picture => picture.Width + Gap)) + Gap;
        using var surface = SKSurface.Create(new SKImageInfo(width, rows.Sum(HeightOf) + Gap));
        using var font = new SKFont(SKTypeface.Default, 18);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        surface.Canvas.Clear(new SKColor(0xf5, 0xef, 0xe7));
        var top = Gap;
        foreach (var row in rows)
        {
            var (left, bottom) = (Gap, top + HeightOf(row));
            foreach (var picture in row.Pictures)
            {
                surface.Canvas.DrawImage(picture, left, top, SKSamplingOptions.Default);
                left += picture.Width + Gap;
                picture.Dispose();
            }

            surface.Canvas.DrawText(row.Caption, Gap, bottom - CaptionHeight / 2, SKTextAlign.Left, font, ink);
            top = bottom;
        }

        Files.Write(file, surface.Snapshot().ToPng());
    }

    private static int HeightOf(SheetRow row) => row.Pictures.Max(picture => picture.Height) + CaptionHeight;
}
