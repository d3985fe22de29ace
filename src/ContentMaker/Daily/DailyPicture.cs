using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using SkiaSharp;

namespace Orvane.ContentMaker.Daily;

/// <summary>Draws a picture of its own for every day of the calendar, the same one each time that day is asked for.</summary>
public static class DailyPicture
{
    /// <summary>Raised when the drawings change: who has not begun such a picture gets the new one.</summary>
    private const int Version = 2;

    // With each subject goes the part that its square preview shows: 0 for the upper end, 1 for the lower one. Then come the throws of the
    // dice, one for each week of a year, of which the parts of the picture fit together without slivers; a test names others when a drawing changes.
    internal static readonly (Func<Chance, Scheme, FlatDrawing> Draw, SKSizeI Size, float Focus, int[] Throws)[] Subjects =
    [
        (Mandala.Draw, new(1000, 1000), 0, AnyThrow),
        (Landscape.Draw, new(Landscape.Width, Landscape.Height), 0.7f,
        [
            8, 12, 221, 22, 46, 56, 472, 105, 112, 163, 1368, 167, 193, 209, 2324, 226, 252, 262, 2520, 268, 315, 319, 2690, 350, 388, 431, 2988, 450,
            466, 474, 3582, 488, 491, 523, 3749, 531, 533, 565, 4053, 578, 611, 631, 4058, 642, 646, 692, 4427, 714, 722, 746, 4682, 761,
        ]),
        (Bouquet.Draw, new(Bouquet.Width, Bouquet.Height), 0.2f,
        [
            1, 4, 11, 34, 66, 69, 91, 94, 96, 108, 113, 117, 120, 126, 145, 150, 162, 171, 220, 226, 230, 231, 242, 249, 262, 279, 289, 300, 325, 334,
            354, 355, 374, 395, 420, 426, 428, 433, 440, 443, 452, 454, 455, 460, 464, 468, 474, 490, 501, 506, 510, 541,
        ]),
        (Quilt.Draw, new(Quilt.Width, Quilt.Height), 0, AnyThrow),
        (Reef.Draw, new(Reef.Width, Reef.Height), 0.6f,
        [
            1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 24, 25, 26, 27, 28, 29, 30, 31, 33, 34, 35, 36, 37, 41, 42,
            43, 44, 45, 46, 47, 48, 49, 50, 51, 52, 53, 54, 55, 56, 57, 58,
        ]),
        (Houses.Draw, new(Houses.Width, Houses.Height), 0.7f,
        [
            1, 2, 3, 4, 5, 6, 8, 10, 11, 12, 94, 14, 16, 17, 19, 21, 23, 24, 25, 26, 27, 29, 30, 32, 35, 36, 37, 39, 40, 42, 44, 45, 46, 48, 49, 51,
            52, 54, 57, 59, 60, 61, 62, 67, 69, 71, 72, 75, 76, 77, 79, 80,
        ]),
        (Butterfly.Draw, new(Butterfly.Width, Butterfly.Height), 0.3f,
        [
            0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 13, 14, 15, 16, 17, 19, 20, 21, 23, 24, 25, 26, 27, 28, 29, 30, 32, 33, 36, 37, 38, 39, 41, 42, 43, 44,
            45, 46, 47, 48, 49, 50, 51, 52, 53, 54, 55, 56, 57, 58, 59,
        ]),
    ];

    /// <summary>Any will do: these drawings leave nothing to chance but what fits together.</summary>
    private static int[] AnyThrow => [.. Enumerable.Range(1, 52)];

    public static PlannedArt For(DateOnly day)
    {
        // Subjects and colours each follow their own round, so that neighbouring days differ in both.
        var (draw, size, focus, throws) = Subjects[day.DayNumber % Subjects.Length];
        var scheme = Scheme.All[day.DayNumber * 4 % Scheme.All.Length];
        var (round, week) = Math.DivRem(day.DayNumber / Subjects.Length, throws.Length);
        // What comes again after a year comes in other colours and the other way round.
        var isMirrored = (round + week) % 2 == 1;
        var id = FormattableString.Invariant($"dly_pic_{day:dd_MM_yyyy}");
        var picture = SourcePicture.Unnamed with { Id = id, Focus = focus, Color = scheme.Sky[1].ToString(), Version = Version };
        return new PlannedArt(id, picture, size, Draw, IsDaily: true);

        FlatDrawing Draw()
        {
            var drawing = draw(new Chance((ulong)throws[week]), scheme);
            return isMirrored ? Mirror(drawing) : drawing;
        }
    }

    private static FlatDrawing Mirror(FlatDrawing drawing) => drawing with
    {
        Patches = [.. drawing.Patches.Select(patch => patch with
        {
            Rings = [.. patch.Rings.Select(ring => ring.Select(point => point with { X = drawing.Width * GridPoint.StepsPerUnit - point.X }).ToArray())],
        })],
    };
}
