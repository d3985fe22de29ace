using Orvane.ContentMaker.Daily;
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
            SKColor.Parse(set.Color), set.Tags, [.. set.Pictures.Select(picture => PlanPicture(set, picture))])).ToList();

        var month = new DateOnly(today.Year, today.Month, 1);
        for (var offset = -2; offset <= 1; offset++) collections.Add(PlanMonth(month.AddMonths(offset)));
        return collections;
    }

    private static PlannedArt PlanPicture(PictureSet set, SourcePicture picture) =>
        PlannedArt.FromSvg(picture, () => Resources.Open($"{set.Id}/{picture.Id}.svg"));

    private static PlannedCollection PlanMonth(DateOnly month) =>
        new(FormattableString.Invariant($"dly_gal_{month:MM_yyyy}"), CollectionType.Daily, month, false, 0, new SKColor(0x9c, 0xc6, 0xcb), [],
            [.. Enumerable.Range(0, DateTime.DaysInMonth(month.Year, month.Month)).Select(month.AddDays).Select(DailyPicture.For)]);
}
