using Orvane.Content;

namespace Orvane.Gameplays.Puzzles;

/// <summary>A piece where it belongs on the board.</summary>
/// <param name="IsGolden">Its place shines until it lies there, for it belongs to a figure.</param>
public readonly record struct PlacedShape(Mesh Mesh, Vector3 Place, bool IsLaid, bool IsGolden = false);

/// <summary>
/// The small picture from which the preview of a begun puzzle tells what lies: green where the picture shows, red where it is washed
/// out, blue for lines, and see-through for gold. Open places look as they do on a puzzle that nobody has begun. It shows the square in
/// the middle, as previews do.
/// </summary>
public static class ProgressMap
{
    private const int Side = 576;

    private static readonly Rgba Laid = new(0, 255, 0), Open = new(184, 71, 0), Line = new(130, 50, 75), Golden = new(0, 0, 0, 0), GoldenLine = new(0, 0, 255, 75);

    public static void Save(string artID, Bounds puzzle, IReadOnlyList<PlacedShape> pieces)
    {
        var map = Draw(puzzle, pieces);
        Files.Write(RemoteDataPaths.GetPersistentArtPreviewPath(artID), map.EncodePng());
        EngineObject.Destroy(map);
    }

    public static Texture Draw(Bounds puzzle, IReadOnlyList<PlacedShape> pieces)
    {
        var owners = new int[Side * Side];
        Array.Fill(owners, -1);
        var scale = Side / Math.Min(puzzle.Size.X, puzzle.Size.Z);
        foreach (var (number, piece) in pieces.Index()) Fill(owners, number, piece, puzzle.Center, scale);

        var map = new Texture(Side, Side);
        var colors = map.Colors;
        for (var i = 0; i < owners.Length; i++)
        {
            var (isLaid, isGolden) = owners[i] >= 0 ? (pieces[owners[i]].IsLaid, pieces[owners[i]].IsGolden) : default;
            var isLine = i % Side + 1 < Side && owners[i] != owners[i + 1] || i + Side < owners.Length && owners[i] != owners[i + Side]
                || i % Side > 0 && owners[i] != owners[i - 1] || i >= Side && owners[i] != owners[i - Side];
            colors[i] = isLaid ? Laid : isGolden ? isLine ? GoldenLine : Golden : isLine ? Line : Open;
        }

        return map;
    }

    private static void Fill(int[] owners, int owner, PlacedShape piece, Vector3 middle, float scale)
    {
        var points = piece.Mesh.Points;
        var triangles = piece.Mesh.GetTriangles(PuzzlePieceMeshValidator.SURFACE_SUB_MESH_ID);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (OnMap(points[triangles[i]]), OnMap(points[triangles[i + 1]]), OnMap(points[triangles[i + 2]]));
            var (min, max) = (Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
            for (var y = Math.Max(0, (int)min.Y); y <= Math.Min(Side - 1, (int)max.Y); y++)
                for (var x = Math.Max(0, (int)min.X); x <= Math.Min(Side - 1, (int)max.X); x++)
                    if (IsInside(new Vector2(x + 0.5f, y + 0.5f), a, b, c)) owners[y * Side + x] = owner;
        }

        Vector2 OnMap(Vector3 point) => (piece.Place + point - middle).OnBoard() * scale + new Vector2(Side / 2f);
    }

    private static bool IsInside(Vector2 point, Vector2 a, Vector2 b, Vector2 c)
    {
        var (ab, bc, ca) = (Cross(b - a, point - a), Cross(c - b, point - b), Cross(a - c, point - c));
        return ab >= 0 && bc >= 0 && ca >= 0 || ab <= 0 && bc <= 0 && ca <= 0;

        static float Cross(Vector2 way, Vector2 to) => way.X * to.Y - way.Y * to.X;
    }
}
