using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>The honeycomb from which spots are made. Hexagons stand on a corner.</summary>
internal static class HexagonGrid
{
    /// <summary>Every edge of the honeycomb inside the frame, once. <paramref name="edge"/> and the frame are in grid steps.</summary>
    public static IEnumerable<Stroke> Edges(double edge, int width, int height, int owner)
    {
        // Corners lie on columns half a hexagon apart and on rows half an edge apart, so hexagons that share a corner compute the same one.
        double column = edge * Math.Sqrt(3) / 2, row = edge / 2;
        GridPoint Corner(int x, int y) => new((int)Math.Round(x * column), (int)Math.Round(y * row));

        for (var line = -1; (line * 3 - 2) * row < height; line++)
        {
            for (var x = -1 - (line & 1); (x - 1) * column < width; x += 2)
            {
                int top = line * 3, middle = line * 3 + 1;
                if (Clip(Corner(x + 1, top), Corner(x, middle)) is { } left) yield return left;
                if (Clip(Corner(x + 1, top), Corner(x + 2, middle)) is { } right) yield return right;
                if (Clip(Corner(x, middle), Corner(x, middle + 2)) is { } down) yield return down;
            }
        }

        Stroke? Clip(GridPoint from, GridPoint to)
        {
            double enter = 0, leave = 1, dx = to.X - from.X, dy = to.Y - from.Y;
            foreach (var (room, way) in new[] { (from.X, -dx), (width - from.X, dx), (from.Y, -dy), (height - from.Y, dy) })
            {
                if (way == 0 && room < 0) return null;
                if (way < 0) enter = Math.Max(enter, room / way);
                if (way > 0) leave = Math.Min(leave, room / way);
            }
            if (enter >= leave) return null;
            var (start, end) = (At(enter), At(leave));
            return start == end ? null : new Stroke(start, end, owner);

            GridPoint At(double part) => new((int)Math.Round(from.X + part * dx), (int)Math.Round(from.Y + part * dy));
        }
    }
}
