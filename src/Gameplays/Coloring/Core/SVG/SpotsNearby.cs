namespace Orvane.Gameplays.Coloring;

/// <summary>
/// The spots of one shape by their place. A large shape has thousands: comparing each with each would take longer than all
/// else that opens a picture.
/// </summary>
internal sealed class SpotsNearby
{
    [ThreadStatic] private static SpotsNearby? last;

    private readonly SVGObject shape;
    private readonly Dictionary<(int, int), List<SVGObject>> cells = [];
    private readonly float side = 4 * ArtMetaData.hexSize;

    private SpotsNearby(SVGObject shape)
    {
        this.shape = shape;
        foreach (var spot in shape.SpotsInside)
        {
            var cell = CellOf(spot.Rect.Center);
            if (!cells.TryGetValue(cell, out var spots)) cells[cell] = spots = [];
            spots.Add(spot);
        }
    }

    /// <summary>Spots ask shape by shape, so only the last one is kept.</summary>
    public static SpotsNearby Of(SVGObject shape) => ReferenceEquals(last?.shape, shape) ? last! : last = new SpotsNearby(shape);

    public static void Forget() => last = null;

    /// <summary>Calls for all other spots that may lie within the distance.</summary>
    public void Visit(Vector2 center, float distance, SVGObject asking, Action<SVGObject, SVGObject> found)
    {
        var (from, to) = (CellOf(center - new Vector2(distance)), CellOf(center + new Vector2(distance)));
        if ((to.X - from.X + 1L) * (to.Y - from.Y + 1L) > Math.Max(cells.Count, 9))
        {
            // The spots are larger than the picture says.
            foreach (var spot in shape.SpotsInside)
                if (!ReferenceEquals(spot, asking)) found(asking, spot);
            return;
        }

        for (var y = from.Y; y <= to.Y; y++)
            for (var x = from.X; x <= to.X; x++)
            {
                if (!cells.TryGetValue((x, y), out var spots)) continue;

                foreach (var spot in spots)
                    if (!ReferenceEquals(spot, asking)) found(asking, spot);
            }
    }

    private (int X, int Y) CellOf(Vector2 point) => (Place(point.X), Place(point.Y));

    private int Place(float along) => (int)Math.Clamp(MathF.Floor(along / side), -1e9f, 1e9f);
}
