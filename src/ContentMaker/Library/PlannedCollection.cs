using Orvane.ContentMaker.Daily;
using SkiaSharp;

namespace Orvane.ContentMaker.Library;

/// <summary>A collection of the catalogue, with its dates as of one day.</summary>
public sealed record PlannedCollection(
    string Id, CollectionType Type, DateOnly Release, bool PremiumOnly, int EventDays, SKColor Color, string[] Tags, IReadOnlyList<PlannedArt> Arts)
{
    private const int EarlierMonths = 2;

    // A device whose clock was reset once would otherwise get the pictures of decades.
    private static readonly DateOnly FirstMonth = new(2026, 1, 1);

    /// <summary>All collections of the library on that day, in the order of the menu.</summary>
    /// <param name="since">The first day of somebody who has kept coming: what was announced then comes out, and the daily pictures of the time since then stay.</param>
    /// <param name="lastFormer">The last day whose daily picture is a former one, which this player may have begun.</param>
    public static IReadOnlyList<PlannedCollection> PlanFor(DateOnly today, DateOnly? since = null, DateOnly? lastFormer = null)
    {
        var sets = PictureSet.ReadAll();
        var first = since < today ? since.Value : today;
        var collections = sets.Select(set => new PlannedCollection(set.Id, set.Type, first.AddDays(set.Released), set.PremiumOnly, set.EventDays,
            SKColor.Parse(set.Color), set.Tags, [.. set.Pictures.Select(picture => PlanPicture(set, picture))])).ToList();

        var (begin, now) = (MonthOf(since ?? today), MonthOf(today));
        if (begin < FirstMonth) begin = FirstMonth;
        if (begin > now) begin = now;
        for (var month = begin.AddMonths(-EarlierMonths); month <= now.AddMonths(1); month = month.AddMonths(1)) collections.Add(PlanMonth(month, lastFormer));
        return collections;
    }

    private static PlannedArt PlanPicture(PictureSet set, SourcePicture picture) =>
        PlannedArt.FromSvg(picture, () => Resources.Open($"{set.Id}/{picture.Id}.svg"));

    private static DateOnly MonthOf(DateOnly day) => new(day.Year, day.Month, 1);

    private static PlannedCollection PlanMonth(DateOnly month, DateOnly? lastFormer) =>
        new(FormattableString.Invariant($"dly_gal_{month:MM_yyyy}"), CollectionType.Daily, month, false, 0, new SKColor(0x9c, 0xc6, 0xcb), [],
            [.. Enumerable.Range(0, DateTime.DaysInMonth(month.Year, month.Month)).Select(month.AddDays)
                .Select(day => day <= lastFormer ? FormerPicture.For(day) : DailyPicture.For(day))]);
}
