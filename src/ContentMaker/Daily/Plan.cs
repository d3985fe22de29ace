using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using SkiaSharp;

namespace Orvane.ContentMaker.Daily;

/// <summary>One way to draw the subject of a daily picture.</summary>
/// <param name="Focus">The part that its square preview shows: 0 for the upper end, 1 for the lower one.</param>
/// <param name="Throws">Those throws of the dice with which the parts of the picture fit together without slivers.</param>
internal sealed record Plan(Func<Chance, Scheme, FlatDrawing> Draw, SKSizeI Size, float Focus, int[] Throws)
{
    public PlannedArt ToArt(DateOnly day, Scheme scheme, int seed, bool isMirrored, int version)
    {
        var id = FormattableString.Invariant($"dly_pic_{day:dd_MM_yyyy}");
        var picture = SourcePicture.Unnamed with { Id = id, Focus = Focus, Color = scheme.Sky[1].ToString(), Version = version };
        return new PlannedArt(id, picture, Size, () =>
        {
            var drawing = Draw(new Chance((ulong)seed), scheme);
            return isMirrored ? Mirror(drawing) : drawing;
        }, IsDaily: true);
    }

    private static FlatDrawing Mirror(FlatDrawing drawing) => drawing with
    {
        Patches = [.. drawing.Patches.Select(patch => patch with
        {
            Rings = [.. patch.Rings.Select(ring => ring.Select(point => point with { X = drawing.Width * GridPoint.StepsPerUnit - point.X }).ToArray())],
        })],
    };
}
