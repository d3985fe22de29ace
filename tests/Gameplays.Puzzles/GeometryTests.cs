using Orvane.Engine.Interface;

namespace Orvane.Gameplays.Puzzles.Tests;

public class GeometryTests
{
    [Theory]
    [InlineData("0,0 0,1 1,1 1,0", "3 0 1 3 1 2")]
    [InlineData("0,0 0,2 1,2 1,1 2,1 2,0", "0 1 2 0 2 3 0 3 4 0 4 5")]  // a point on the first ear's long edge counts as inside
    [InlineData("0,0 0,1 0,2 1,2 1,0", "4 0 1 4 1 2 4 2 3")]            // a straight corner
    public void Outlines_are_cut_ear_by_ear(string outline, string triangles) =>
        Assert.Equal(triangles, string.Join(' ', new MeshTriangulator(Ring(outline)).Triangulate()));

    [Theory]
    [InlineData("1,0 1,1 0,1 0,0")]
    [InlineData("0,0 1,1 0,1 1,0")]
    public void A_reversed_or_crossed_outline_is_refused(string outline) =>
        Assert.Throws<InfiniteLoopException>(() => new MeshTriangulator(Ring(outline)).Triangulate());

    [Fact]
    public void A_piece_with_a_pivot_comes_back_from_the_file_as_a_solid_with_its_label_inside()
    {
        using var host = new HeadlessHost();
        var points = Ring("0,0 0,20 10,20 10,10 20,10 20,0");
        var serializer = new MeshSerializer();
        serializer.AddMesh(points, pivot: new Vector3(100, 0, 50));
        using var file = new MemoryStream();
        serializer.Serialize(new Rect(0, 0, 1, 1), [new OutlineBuilder(points, new MeshTriangulator(points).Triangulate())]).Save(file);
        Assert.Equal(2 + 42 + 4 * 6, file.Length);

        var set = new MeshDataSet();
        set.Load(new MemoryStream(file.ToArray()));
        var builder = new MeshBuilder(set, averagePieceSize: 20);
        var piece = builder.BuildPieceMesh(0, 0.015f);

        Assert.True(PuzzlePieceMeshValidator.IsMeshValid(piece.Mesh, builder.GetOutline(0, 0.015f), 0.015f));
        Assert.False(PuzzlePieceMeshValidator.IsMeshValid(piece.Mesh, [.. builder.GetOutline(0, 0.015f).Reverse()], 0.015f));
        Assert.InRange(Vector3.Distance(piece.LabelPoint, new Vector3(-4.14f, 0, -4.14f)), 0, 0.1f);
    }

    [Theory]
    [InlineData("0,0 0,10 10,10 10,0", 5, 5, 5)]
    [InlineData("0,0 0,10 30,10 30,0", 15, 5, 5)]
    [InlineData("0,0 0,20 10,20 10,10 20,10 20,0", 5.858f, 5.858f, 5.858f)]
    [InlineData("3,2 3,9 3,5", 3, 2, 0)]
    public void A_number_stands_where_its_piece_is_widest(string outline, float x, float y, float distance)
    {
        var label = PolyLabel.Create([.. Ring(outline).Select(MeshUtilities.OnBoard)], precision: 0.01f);
        Assert.Equal(distance, label.Distance, 0.01f);
        Assert.True(Vector2.Distance(new Vector2(x, y), new Vector2(label.X, label.Y)) < 0.1f, $"{label}");
    }

    [Fact]
    public void A_neighbours_point_on_an_edge_is_taken_over_unless_it_is_at_a_corner()
    {
        var set = new MeshDataSet();
        set.AddMesh(default, default, [new(100, 0), new(50, 0), new(1, 0), new(50, 80)], default);
        set.AddMesh(default, default, [new(0, 0), new(100, 0), new(50, -80)], default);

        var outline = new CommonPointsInjector(1, set.Meshes[1], MeshDataToQuadTreeParser.Parse(set), 1, 2).Build();

        Assert.Equal([new(0, 0), new(50, 0), new(100, 0), new(50, -80)], outline);
    }

    private static Vector3[] Ring(string points) =>
        [.. points.Split(' ').Select(point => point.Split(',')).Select(pair => new Vector3(int.Parse(pair[0]), 0, int.Parse(pair[1])))];
}
