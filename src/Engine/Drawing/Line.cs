using System.Numerics;
using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>A line through points of the world or of the node.</summary>
public sealed class Line : Drawable
{
    private readonly Ribbon ribbon = new();
    private readonly List<Vector3> points = [];
    private (float, float, float, Color, Color, Vector3, bool, int) builtFor;
    private int version = 1;
    private Material? plain;

    [Field] public float StartWidth { get; set; } = 1;
    [Field] public float EndWidth { get; set; } = 1;

    /// <summary>Multiplies both widths.</summary>
    [Field] public float WidthFactor { get; set; } = 1;

    [Field] public Color StartColor { get; set; } = Color.White;
    [Field] public Color EndColor { get; set; } = Color.White;

    /// <summary>Multiplies the light of both colours; beyond 1 the line glows where there is bloom. Not for a material of one's own.</summary>
    [Field] public float Brightness { get; set; } = 1;

    [Field] public bool IsClosed { get; set; }

    /// <summary>Where the flat side looks: at a viewer before the world, or up on a board.</summary>
    [Field] public Vector3 Facing { get; set; } = new(0, 0, -1);

    /// <summary>Points are places of the world, wherever the node is.</summary>
    [Field] public bool IsInWorld { get; set; } = true;

    public override Bounds WorldBounds
    {
        get
        {
            Build();
            return ribbon.Mesh.Bounds.Transformed(IsInWorld ? Matrix4x4.Identity : Node.World);
        }
    }

    public void SetPoints(ReadOnlySpan<Vector3> values)
    {
        points.Clear();
        points.AddRange(values);
        version++;
    }

    internal override void Collect(DrawList list)
    {
        Build();
        if (points.Count < 2) return;

        var material = SharedMaterial;
        list.Add(this, ribbon.Mesh, 0, material != null ? material : GetPlainMaterial(), IsInWorld ? Matrix4x4.Identity : Node.World);
    }

    protected override void OnDestroyed() => DestroyNow(ribbon.Mesh);

    private Material GetPlainMaterial()
    {
        plain ??= new Material("Line");
        if (plain.GetFloat("_Brightness") != Brightness) plain.SetFloat("_Brightness", Brightness);
        return plain;
    }

    private void Build()
    {
        var wanted = (StartWidth, EndWidth, WidthFactor, StartColor, EndColor, Facing, IsClosed, version);
        if (builtFor == wanted) return;

        builtFor = wanted;
        ribbon.Build(CollectionsMarshal.AsSpan(points), StartWidth * WidthFactor, EndWidth * WidthFactor, StartColor, EndColor, Facing, IsClosed);
    }
}
