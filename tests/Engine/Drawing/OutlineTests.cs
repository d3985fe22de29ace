using System.Numerics;
using CsCheck;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Tests.Drawing;

public class OutlineTests
{
    private static readonly Vector2[] Square = [new(0, 0), new(10, 0), new(10, 10), new(0, 10)];

    [Fact]
    public void Triangles_cover_just_the_area_whatever_crosses()
    {
        var points = Gen.Select(Gen.Int[0, 400], Gen.Int[0, 400], (x, y) => new Vector2(x, y) / 4).Array[3, 12];
        points.Array[1, 3].HoldsFor(500, outlines =>
        {
            var whole = Outline2D.Union(outlines, FillMode.EvenOdd).Sum(outline => Outline2D.Area(outline));
            var mesh = Outline2D.Fill(outlines, FillMode.EvenOdd);
            var covered = 0f;
            for (var i = 0; i < mesh.Triangles.Length; i += 3)
                covered += MathF.Abs(Outline2D.Area([mesh.Points[mesh.Triangles[i]], mesh.Points[mesh.Triangles[i + 1]], mesh.Points[mesh.Triangles[i + 2]]]));
            Assert.InRange(covered, whole * 0.998f - 1, whole * 1.002f + 1);
        });
    }

    [Fact]
    public void Areas_are_joined_and_cut()
    {
        Vector2[] other = [new(5, 5), new(15, 5), new(15, 15), new(5, 15)];

        Assert.Equal(175, Area(Outline2D.Union([Square], [other])), 1);
        Assert.Equal(25, Area(Outline2D.Intersect([Square], [other])), 1);
        Assert.Equal(75, Area(Outline2D.Subtract([Square], [other])), 1);
        Assert.True(Outline2D.Contains([Square], new Vector2(5, 5)));
        Assert.False(Outline2D.Contains([Square], new Vector2(5, 11)));
    }

    [Theory]
    [InlineData(StrokeCap.Butt, 20f)]
    [InlineData(StrokeCap.Square, 24f)]
    [InlineData(StrokeCap.Round, 23.1f)]
    public void A_stroke_has_its_width_and_caps(StrokeCap cap, float area) =>
        Assert.Equal(area, Area(Outline2D.Stroke([[new(0, 0), new(10, 0)]], 2, cap: cap, detail: 0.01f)), 0.15f);

    [Fact]
    public void The_rim_moves_out_evenly()
    {
        var (_, rim) = Outline2D.FillWithRim([Square]);

        var moved = rim.Points.Select((point, i) => point + rim.Normals![i]).ToArray();
        Assert.Equal(4, moved.Count(point => Vector2.Distance(point, new Vector2(5, 5)) > 8));
        Assert.Contains(moved, point => Vector2.Distance(point, new Vector2(11, 11)) < 0.01f);
        Assert.Contains(moved, point => Vector2.Distance(point, new Vector2(-1, 11)) < 0.01f);
    }

    [Fact]
    public void Curves_become_as_many_points_as_the_eye_needs()
    {
        List<Vector2> arc = [new(10, 0)];
        Curves2D.AddArc(arc, arc[0], new Vector2(10), 0, isLarge: false, isPositive: true, new Vector2(-10, 0), 0.05f);
        Assert.InRange(arc.Count, 10, 40);
        Assert.All(arc, point => Assert.InRange(point.Length(), 9.99f, 10.01f));

        List<Vector2> straight = [];
        Curves2D.AddCubic(straight, Vector2.Zero, new Vector2(1, 1), new Vector2(2, 2), new Vector2(3, 3));
        Assert.Single(straight);

        Assert.Equal(3, Outline2D.Simplify([new(0, 0), new(1, 0.01f), new(2, 0), new(2, 1), new(2.01f, 2), new(2, 3)], 0.1f).Length);
    }

    private static float Area(List<Vector2[]> outlines) => outlines.Sum(outline => Outline2D.Area(outline));
}
