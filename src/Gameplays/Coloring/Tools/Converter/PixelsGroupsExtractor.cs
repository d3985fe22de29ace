/*
 * Scans a picture from the bottom row up and from left to right, and starts a flood fill at each
 * pixel that no earlier fill has marked. The fills share one MarkingTable, so a pixel ends up in
 * exactly one group.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Pixels of one colour that touch each other. The first is the lowest, and of those the leftmost.</summary>
public sealed record ShapePixelsGroup(List<IntVector2> Pixels, Color Color);

/// <summary>Parts a picture into its regions of one exact colour; corners that touch count as touching.</summary>
public static class PixelsGroupsExtractor
{
    private const int Taken = 1;

    private static readonly IntVector2[] Neighbours = [new(1, 0), new(-1, 0), new(0, 1), new(0, -1), new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)];

    public static List<ShapePixelsGroup> GetAllGroupsInImage(CustomPixelImage image)
    {
        var marks = new MarkingTable(image.Width, image.Height);
        List<ShapePixelsGroup> groups = [];
        for (var y = 0; y < image.Height; y++)
            for (var x = 0; x < image.Width; x++)
                if (marks[x, y] != Taken) groups.Add(new ShapePixelsGroup(GetGroupWithPixel(image, new IntVector2(x, y), marks), image.GetColor(x, y)));
        return groups;
    }

    /// <summary>
    /// Compares without tolerance, so a blended shade on an edge forms a region of its own.
    /// </summary>
    public static bool AreColorsEqual(Color one, Color other) => AreColorsEqualWithOutAlpha(one, other) && one.A == other.A;

    public static bool AreColorsEqualWithOutAlpha(Color one, Color other) => one.R == other.R && one.G == other.G && one.B == other.B;

    private static List<IntVector2> GetGroupWithPixel(CustomPixelImage image, IntVector2 start, MarkingTable marks) =>
        GetAllFieldPixelsIds(image, start, image.GetColor(start), marks);

    private static List<IntVector2> GetAllFieldPixelsIds(CustomPixelImage image, IntVector2 start, Color color, MarkingTable marks)
    {
        List<IntVector2> found = [];
        // A stack of its own in place of recursion, which a large region could drive into a stack
        // overflow.
        var waiting = new Stack<IntVector2>([start]);
        marks[start] = Taken;
        while (waiting.TryPop(out var pixel))
        {
            found.Add(pixel);
            foreach (var step in Neighbours) AddIfProperly(pixel + step, image, marks, waiting, color);
        }

        return found;
    }

    private static void AddIfProperly(IntVector2 pixel, CustomPixelImage image, MarkingTable marks, Stack<IntVector2> waiting, Color color)
    {
        // Contains has to come first: with a width of 10, (-1, 1) would read cell 9, which belongs
        // to (9, 0).
        if (!marks.Contains(pixel) || marks[pixel] == Taken || !AreColorsEqual(image.GetColor(pixel), color)) return;

        // Marked when pushed, not when popped; otherwise several neighbours could push the same
        // pixel and it would be listed more than once.
        marks[pixel] = Taken;
        waiting.Push(pixel);
    }

    /// <summary>A number for each pixel.</summary>
    public sealed class MarkingTable(int width, int height)
    {
        private readonly int[] cells = new int[width * height];

        public int Width => width;
        public int Height => height;

        /// <summary>
        /// Returns a reference, so an assignment through the indexer writes into cells.
        /// </summary>
        public ref int this[int x, int y] => ref cells[x + y * width];
        public ref int this[IntVector2 at] => ref this[at.x, at.y];

        public bool Contains(IntVector2 at) => (uint)at.x < (uint)width && (uint)at.y < (uint)height;
    }
}
