using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Desktop.Showcase;

/// <summary>A puzzle piece of about one unit that lies on the ground. Its blend shape makes it twice as thick.</summary>
internal sealed class ShowPieceMesh : IMeshMaker
{
    public const float Thickness = 0.12f;

    /// <summary>Seen from above, counter-clockwise.</summary>
    public static Vector2[] Outline { get; } = MakeOutline();

    public Mesh Make()
    {
        var top = Outline2D.Fill([Outline]);
        List<Vector3> points = [.. top.Points.Select(point => new Vector3(point.X, Thickness, point.Y))];
        List<int> triangles = [.. Enumerable.Reverse(top.Triangles)];
        var wall = points.Count;
        for (var i = 0; i < Outline.Length; i++)
        {
            points.AddRange([new Vector3(Outline[i].X, 0, Outline[i].Y), new Vector3(Outline[i].X, Thickness, Outline[i].Y)]);
            var (here, next) = (wall + 2 * i, wall + 2 * ((i + 1) % Outline.Length));
            triangles.AddRange([here, here + 1, next + 1, here, next + 1, next]);
        }

        var mesh = new Mesh("Piece");
        mesh.SetPoints([.. points]);
        mesh.SetTriangles([.. triangles]);
        mesh.RecomputeNormals();
        mesh.AddBlendShape(new BlendShape("Thick", [.. points.Select(point => new Vector3(0, point.Y, 0))]));
        return mesh;
    }

    private static Vector2[] MakeOutline()
    {
        Vector2[] square = [new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0.5f, 0.5f), new(-0.5f, 0.5f)];
        var outline = Outline2D.Subtract(Outline2D.Union([square], [Knob(0, 0.62f), Knob(0, -0.62f)]), [Knob(0.38f, 0), Knob(-0.38f, 0)])[0];
        return Outline2D.Area(outline) > 0 ? outline : [.. Enumerable.Reverse(outline)];

        static Vector2[] Knob(float x, float y) =>
            [.. Enumerable.Range(0, 32).Select(step => new Vector2(x, y) + 0.17f * new Vector2(MathF.Cos(step * MathF.PI / 16), MathF.Sin(step * MathF.PI / 16)))];
    }
}
