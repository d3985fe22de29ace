using System.Numerics;
using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>The way that its node has gone in the last seconds, as a fading band.</summary>
public sealed class Trail : Drawable
{
    private readonly Ribbon ribbon = new();
    private readonly List<Vector3> points = [];
    private readonly List<double> times = [];

    [Field] public float Width { get; set; } = 1;

    /// <summary>Multiplies the width.</summary>
    [Field] public float WidthFactor { get; set; } = 1;

    /// <summary>The colour at the node.</summary>
    [Field] public Color StartColor { get; set; } = Color.White;

    /// <summary>The colour at the old end.</summary>
    [Field] public Color EndColor { get; set; } = Color.White;

    /// <summary>Seconds after which the way is forgotten; 0 for never.</summary>
    [Field] public float Seconds { get; set; } = 5;

    /// <summary>The distance from which on a new point is taken.</summary>
    [Field] public float Step { get; set; } = 0.05f;

    [Field] public Vector3 Facing { get; set; } = new(0, 0, -1);

    /// <summary>Whether the way is being recorded.</summary>
    [Field] public bool IsEmitting { get; set; } = true;

    public override Bounds WorldBounds => ribbon.Mesh.Bounds;

    public void Clear()
    {
        points.Clear();
        times.Clear();
        Build();
    }

    protected override void OnLateUpdate()
    {
        var now = GameTime.Now;
        if (Seconds > 0)
        {
            var old = 0;
            while (old < times.Count && times[old] < now - Seconds) old++;
            points.RemoveRange(0, old);
            times.RemoveRange(0, old);
        }

        var place = Node.Position;
        if (IsEmitting && (points.Count == 0 || Vector3.DistanceSquared(points[^1], place) >= Step * Step))
        {
            points.Add(place);
            times.Add(now);
        }

        Build();
    }

    internal override void Collect(DrawList list)
    {
        if (points.Count < 2) return;

        var material = SharedMaterial;
        list.Add(this, ribbon.Mesh, 0, material != null ? material : Passes.Get("ArtLinesMaterial"), Matrix4x4.Identity);
    }

    private void Build() => ribbon.Build(CollectionsMarshal.AsSpan(points), Width * WidthFactor, Width * WidthFactor, EndColor, StartColor, Facing, isClosed: false);
}
