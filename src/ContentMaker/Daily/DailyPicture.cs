using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using SkiaSharp;

namespace Orvane.ContentMaker.Daily;

/// <summary>Draws a picture of its own for every day of the calendar, the same one each time that day is asked for.</summary>
public static class DailyPicture
{
    // With each subject goes the part that its square preview shows: 0 for the upper end, 1 for the lower one.
    private static readonly (Func<Chance, Scheme, FlatDrawing> Draw, SKSizeI Size, float Focus)[] Subjects =
    [
        (Mandala.Draw, new(1000, 1000), 0),
        (Landscape.Draw, new(Landscape.Width, Landscape.Height), 0.7f),
        (Bouquet.Draw, new(Bouquet.Width, Bouquet.Height), 0.2f),
        (Quilt.Draw, new(Quilt.Width, Quilt.Height), 0),
        (Reef.Draw, new(Reef.Width, Reef.Height), 0.6f),
        (Houses.Draw, new(Houses.Width, Houses.Height), 0.7f),
        (Butterfly.Draw, new(Butterfly.Width, Butterfly.Height), 0.3f),
    ];

    public static PlannedArt For(DateOnly day)
    {
        // Subjects and colours each follow their own round, so that neighbouring days differ in both.
        var (draw, size, focus) = Subjects[day.DayNumber % Subjects.Length];
        var scheme = Scheme.All[day.DayNumber * 4 % Scheme.All.Length];
        var id = FormattableString.Invariant($"dly_pic_{day:dd_MM_yyyy}");
        var picture = SourcePicture.Unnamed with { Id = id, Focus = focus, Color = scheme.Sky[1].ToString() };
        return new PlannedArt(id, picture, size, () => draw(new Chance((ulong)day.DayNumber), scheme), IsDaily: true);
    }
}
