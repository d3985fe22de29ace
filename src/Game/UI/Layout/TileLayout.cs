using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.UI;

public enum TileShape
{
    /// <summary>A square, two of which make a row.</summary>
    Small,

    /// <summary>A square as wide as a row.</summary>
    Big,

    /// <summary>A collection's folder.</summary>
    Wide,
}

/// <summary>
/// Gives tiles their places in one lane, as on a phone, or in several side by side: each row goes into the lane that
/// is shortest so far. Measures are those of a phone; y runs down.
/// </summary>
public static class TileLayout
{
    public const float LaneWidth = 984;
    public const float Gap = 24;

    private const float SmallSide = (LaneWidth - Gap) / 2;
    private const float WideHeight = 588;
    private const float WideGap = 36;

    public static float GetWidth(int lanes) => lanes * (LaneWidth + Gap) - Gap;

    public static Rect[] Arrange(IReadOnlyList<TileShape> shapes, int lanes)
    {
        var places = new Rect[shapes.Count];
        var ends = new float[lanes];
        for (var i = 0; i < shapes.Count; i++)
        {
            // Folders begin on a line of their own below the pictures.
            if (i > 0 && shapes[i] == TileShape.Wide && shapes[i - 1] != TileShape.Wide) Array.Fill(ends, ends.Max() + WideGap - Gap);

            var lane = Array.IndexOf(ends, ends.Min());
            var corner = new Vector2(lane * (LaneWidth + Gap), ends[lane]);
            places[i] = new(corner, GetSize(shapes[i]));
            ends[lane] = places[i].YMax + (shapes[i] == TileShape.Wide ? WideGap : Gap);
            if (shapes[i] == TileShape.Small && i + 1 < shapes.Count && shapes[i + 1] == TileShape.Small)
                places[++i] = new(corner + new Vector2(SmallSide + Gap, 0), GetSize(TileShape.Small));
        }

        return places;
    }

    private static Vector2 GetSize(TileShape shape) => shape switch
    {
        TileShape.Small => new(SmallSide),
        TileShape.Big => new(LaneWidth),
        _ => new(LaneWidth, WideHeight),
    };
}
