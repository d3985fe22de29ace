using Orvane.Content;

namespace Orvane.Gameplays.Puzzles;

/// <summary>A piece where it belongs on the board.</summary>
/// <param name="IsGolden">Its place shines until it lies there, for it belongs to a figure.</param>
public readonly record struct PlacedShape(Mesh Mesh, Vector3 Place, bool IsLaid, bool IsGolden = false);

/// <summary>
/// The small picture from which the preview of a begun puzzle tells what lies: green where the picture shows, red where it is washed
/// out, blue for lines, and see-through for gold. Open places look as they do on a puzzle that nobody has begun. It shows the square in
/// the middle, as previews do. It is drawn beside the frames, and is there when the puzzle is left.
/// </summary>
public sealed class ProgressMap : IDisposable
{
    private const int Side = 576;

    /// <summary>Four samples make a pixel, for large previews show the edges of gold.</summary>
    private const int FineSide = 2 * Side;

    private static readonly Rgba Laid = new(0, 255, 0), Open = new(184, 71, 0), Line = new(130, 50, 75), Golden = new(0, 0, 0, 0), GoldenLine = new(0, 0, 255, 75);

    private readonly Lock writing = new();
    private Action? next;

    /// <summary>The meshes are only read, and stay as they are while the puzzle is open.</summary>
    public void Save(string artID, Bounds puzzle, IReadOnlyList<PlacedShape> pieces)
    {
        var file = RemoteDataPaths.GetPersistentArtPreviewPath(artID);
        var isWaiting = Interlocked.Exchange(ref next, () => Write(file, Draw(puzzle, pieces))) is not null;
        if (!isWaiting) _ = Jobs.Run(WriteNext);
    }

    public void Dispose() => WriteNext();

    private void WriteNext()
    {
        lock (writing) Interlocked.Exchange(ref next, null)?.Invoke();
    }

    private static void Write(string file, Rgba[] map)
    {
        try
        {
            Files.Write(file, ImageFile.EncodePngQuickly(map, Side));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The preview '{file}' shows an earlier state: {exception.Message}");
        }
    }

    private static Rgba[] Draw(Bounds puzzle, IReadOnlyList<PlacedShape> pieces)
    {
        var owners = new short[FineSide * FineSide];
        Array.Fill(owners, (short)-1);
        var scale = FineSide / Math.Min(puzzle.Size.X, puzzle.Size.Z);
        foreach (var (number, piece) in pieces.Index()) Fill(owners, (short)number, piece, puzzle.Center, scale);

        // By owner, the first for the gaps between blocks.
        Rgba[] inside = [Open, .. pieces.Select(static piece => piece.IsLaid ? Laid : piece.IsGolden ? Golden : Open)];
        Rgba[] edge = [Line, .. pieces.Select(static piece => piece.IsLaid ? Laid : piece.IsGolden ? GoldenLine : Line)];
        var colors = new Rgba[Side * Side];
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
                colors[y * Side + x] = Mix(ColorOf(2 * x, 2 * y), ColorOf(2 * x + 1, 2 * y), ColorOf(2 * x, 2 * y + 1), ColorOf(2 * x + 1, 2 * y + 1));
        return colors;

        Rgba ColorOf(int x, int y)
        {
            var i = y * FineSide + x;
            var owner = owners[i];
            var isEdge = x > 1 && owners[i - 2] != owner || x + 2 < FineSide && owners[i + 2] != owner
                || y > 1 && owners[i - 2 * FineSide] != owner || y + 2 < FineSide && owners[i + 2 * FineSide] != owner;
            return (isEdge ? edge : inside)[owner + 1];
        }
    }

    private static Rgba Mix(Rgba a, Rgba b, Rgba c, Rgba d)
    {
        if (a == b && a == c && a == d) return a;

        var cover = a.A + b.A + c.A + d.A;
        return new Rgba(Share(a.R, b.R, c.R, d.R), Share(a.G, b.G, c.G, d.G), Share(a.B, b.B, c.B, d.B), (byte)(cover / 4));

        byte Share(byte ofA, byte ofB, byte ofC, byte ofD) => (byte)((ofA * a.A + ofB * b.A + ofC * c.A + ofD * d.A) / cover);
    }

    private static void Fill(short[] owners, short owner, PlacedShape piece, Vector3 middle, float scale)
    {
        var points = piece.Mesh.Points;
        var triangles = piece.Mesh.GetTriangles(PuzzlePieceMeshValidator.SURFACE_SUB_MESH_ID);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (OnMap(points[triangles[i]]), OnMap(points[triangles[i + 1]]), OnMap(points[triangles[i + 2]]));
            var (lowest, highest) = (Math.Min(a.Y, Math.Min(b.Y, c.Y)), Math.Max(a.Y, Math.Max(b.Y, c.Y)));
            for (var y = Math.Max(0, (int)lowest); y <= Math.Min(FineSide - 1, (int)highest); y++)
            {
                var (left, right) = (float.MaxValue, float.MinValue);
                Cross(a, b);
                Cross(b, c);
                Cross(c, a);
                // The pixels whose middles lie between.
                var (from, to) = (Math.Max(0, (int)MathF.Ceiling(left - 0.5f)), Math.Min(FineSide - 1, (int)MathF.Floor(right - 0.5f)));
                if (from <= to) owners.AsSpan(y * FineSide + from, to - from + 1).Fill(owner);

                void Cross(Vector2 start, Vector2 end)
                {
                    var row = y + 0.5f;
                    if (start.Y <= row == end.Y <= row) return;

                    var x = start.X + (row - start.Y) / (end.Y - start.Y) * (end.X - start.X);
                    (left, right) = (Math.Min(left, x), Math.Max(right, x));
                }
            }
        }

        Vector2 OnMap(Vector3 point) => (piece.Place + point - middle).OnBoard() * scale + new Vector2(FineSide / 2f);
    }
}
