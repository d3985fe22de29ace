using SkiaSharp;

namespace Orvane.ContentMaker.Library;

/// <summary>A collection of the catalogue, with its dates as of one day.</summary>
public sealed record PlannedCollection(
    string Id, CollectionType Type, DateOnly Release, bool PremiumOnly, int EventDays, SKColor Color, string[] Tags, IReadOnlyList<PlannedArt> Arts)
{
    /// <summary>All collections of the library on that day, in the order of the menu.</summary>
    public static IReadOnlyList<PlannedCollection> PlanFor(DateOnly today)
    {
        var sets = PictureSet.ReadAll();
        var collections = sets.Select(set => new PlannedCollection(set.Id, set.Type, today.AddDays(set.Released), set.PremiumOnly, set.EventDays,
            SKColor.Parse(set.Color), set.Tags, [.. set.Pictures.Select(picture => new PlannedArt(picture.Id, $"{set.Id}/{picture.Id}.svg", picture))])).ToList();

        var pool = collections.SelectMany(collection => collection.Arts).ToList();
        var month = new DateOnly(today.Year, today.Month, 1);
        for (var offset = -1; offset <= 1; offset++) collections.Add(PlanMonth(month.AddMonths(offset), pool));
        return collections;
    }

    private static PlannedCollection PlanMonth(DateOnly month, List<PlannedArt> pool)
    {
        var arts = Enumerable.Range(0, DateTime.DaysInMonth(month.Year, month.Month)).Select(month.AddDays).Select(day =>
        {
            // Steps of a number that shares no divisor with the pool show every picture before the first one returns.
            var picture = pool[day.DayNumber * 29 % pool.Count];
            return picture with { Id = $"dly_pic_{day:dd_MM_yyyy}", IsDaily = true };
        });
        return new PlannedCollection($"dly_gal_{month:MM_yyyy}", CollectionType.Daily, month, false, 0, new SKColor(0x9c, 0xc6, 0xcb), [], [.. arts]);
    }
}

/// <param name="Source">The drawing among the source pictures.</param>
public sealed record PlannedArt(string Id, string Source, SourcePicture Picture, bool IsDaily = false);
