using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>A component that cameras see. Lower orders are drawn first among things of the same queue.</summary>
public abstract class Drawable : Behaviour
{
    private Material?[] materials = [];
    private Material?[] owned = [];
    private MaterialValues?[] slotOverrides = [];

    /// <summary>The place in the order of drawing within a queue.</summary>
    [Field] public int Order { get; set; }

    [Field] public bool CastsShadows { get; set; } = true;

    /// <summary>The materials by slot, shared with other renderers.</summary>
    [Field]
    public Material?[] SharedMaterials
    {
        get => materials;
        set
        {
            materials = value;
            owned = [];
        }
    }

    /// <summary>The first material, shared with other renderers.</summary>
    [Field]
    public Material? SharedMaterial
    {
        get => materials.Length == 0 ? null : materials[0];
        set
        {
            if (!ReferenceEquals(value, SharedMaterial)) SharedMaterials = materials.Length < 2 ? [value] : [value, .. materials[1..]];
        }
    }

    /// <summary>The first material as this renderer's own: it is copied at the first access.</summary>
    public Material? Material { get => GetOwnMaterial(0); set => SharedMaterial = value; }

    /// <summary>Values of this renderer alone, which go before those of its materials.</summary>
    public MaterialValues? Overrides { get; set; }

    /// <summary>The same for one material slot, in place of those for all.</summary>
    public MaterialValues GetSlotOverrides(int slot)
    {
        if (slot >= slotOverrides.Length) Array.Resize(ref slotOverrides, slot + 1);
        return slotOverrides[slot] ??= new MaterialValues();
    }

    /// <summary>The box in the world that a camera must see to draw this.</summary>
    public abstract Bounds WorldBounds { get; }

    /// <summary>The material of a slot as this renderer's own.</summary>
    public Material? GetOwnMaterial(int slot)
    {
        if (slot >= materials.Length || materials[slot] == null) return null;
        if (slot < owned.Length && ReferenceEquals(owned[slot], materials[slot])) return owned[slot];

        if (owned.Length < materials.Length) Array.Resize(ref owned, materials.Length);
        // A fresh list: the old one may be shared with the template that this renderer was copied from.
        materials = [.. materials];
        return materials[slot] = owned[slot] = new Material(materials[slot]!);
    }

    /// <summary>In the list of all that is shown.</summary>
    internal int Place { get; set; } = -1;

    protected override void OnEnabled() => Renderer.Drawables.Add(this);
    protected override void OnDisabled() => Renderer.Drawables.Remove(this);

    /// <summary>Gives the camera what it shall draw of this.</summary>
    internal abstract void Collect(DrawList list);

    internal MaterialValues? OverridesFor(int slot) => (slot < slotOverrides.Length ? slotOverrides[slot] : null) ?? Overrides;
    internal Material? MaterialFor(int slot) => materials.Length == 0 ? null : materials[Math.Min(slot, materials.Length - 1)];
}

/// <summary>Draws a mesh at the place of its node. Material slot i covers submesh i.</summary>
public sealed class MeshRenderer : Drawable
{
    private float[] weights = [];
    private Mesh? deformed;
    private (int Mesh, int Weights) deformedVersion = (-1, -1);
    private int weightsVersion;

    [Field] public Mesh? Mesh { get; set; }

    public override Bounds WorldBounds => Mesh == null ? default : Mesh.Bounds.Transformed(Node.World);

    /// <summary>How strongly a blend shape of the mesh is mixed in; 100 is all of it.</summary>
    public void SetBlendWeight(int shape, float weight)
    {
        if (weights.Length <= shape) Array.Resize(ref weights, shape + 1);
        weights[shape] = weight;
        weightsVersion++;
    }

    public float GetBlendWeight(int shape) => shape < weights.Length ? weights[shape] : 0;

    internal override void Collect(DrawList list)
    {
        if (Mesh == null || Mesh.VertexCount == 0) return;

        var mesh = weights.Length == 0 ? Mesh : Deform();
        for (var i = 0; i < mesh.SubmeshCount; i++)
            if (MaterialFor(i) is { } material && material != null) list.Add(this, mesh, i, material, Node.World);
    }

    private Mesh Deform()
    {
        if (deformedVersion == (Mesh!.Version, weightsVersion)) return deformed!;

        deformed ??= new Mesh($"{Mesh.Name} (deformed)");
        var points = Mesh.Points.ToArray();
        var normals = Mesh.Normals.ToArray();
        for (var i = 0; i < weights.Length && i < Mesh.BlendShapes.Count; i++)
        {
            var (shape, weight) = (Mesh.BlendShapes[i], weights[i] / 100);
            if (weight == 0) continue;

            for (var v = 0; v < points.Length; v++) points[v] += shape.Points[v] * weight;
            for (var v = 0; v < normals.Length && shape.Normals is not null; v++) normals[v] += shape.Normals[v] * weight;
        }

        if (deformed.VertexCount != points.Length || deformed.Indices.Length != Mesh.Indices.Length)
        {
            deformed.Clear();
            deformed.SetPoints(points);
            deformed.SetColors(Mesh.Colors);
            deformed.SetTangents(Mesh.Tangents);
            for (var set = 0; set < Mesh.UvSets; set++) deformed.SetUv(set, Mesh.GetUv(set));
            deformed.SetTriangles(Mesh.Indices);
            deformed.SetSubmeshes(Mesh.Submeshes);
        }
        else deformed.SetPoints(points);

        deformed.SetNormals(normals);
        deformedVersion = (Mesh.Version, weightsVersion);
        return deformed;
    }
}
