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
    private BlendedMesh? blended;

    [Field] public Mesh? Mesh { get; set; }

    public override Bounds WorldBounds => Mesh == null ? default : Shown.Bounds.Transformed(Node.World);

    private Mesh Shown => blended?.Of(Mesh!) ?? Mesh!;

    /// <summary>How strongly a blend shape of the mesh is mixed in; 100 is all of it.</summary>
    public void SetBlendWeight(int shape, float weight) => (blended ??= new BlendedMesh())[shape] = weight;

    internal override void Collect(DrawList list)
    {
        if (Mesh == null || Mesh.VertexCount == 0) return;

        var mesh = Shown;
        for (var i = 0; i < mesh.SubmeshCount; i++)
            if (MaterialFor(i) is { } material && material != null) list.Add(this, mesh, i, material, Node.World);
    }

    protected override void OnDestroyed() => blended?.Release();
}
