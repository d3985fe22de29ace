namespace Orvane.Gameplays.CrossStitch;

/// <summary>What stitches are drawn with. A level of detail ends where a stitch takes less than its share of the screen's height.</summary>
public sealed class StitchesMaterialInfo : DataAsset
{
    private const float HeightOverCloth = 0.03f;

    private MeshSet straight;
    private MeshSet flipped;

    /// <summary>The cross from near to far. Each is a flat square: the threads are in its material.</summary>
    public readonly record struct MeshSet(Mesh Lod0, Mesh Lod1, Mesh Lod1_5, Mesh Lod2)
    {
        public bool IsComplete => Lod0 != null && Lod1 != null && Lod1_5 != null && Lod2 != null;
    }

    /// <summary>For the two near levels.</summary>
    [Field] public Material? CrossStitchMaterial { get; set; }

    [Field] public Material? CrossStitchLOD1_5Material { get; set; }
    [Field] public Node? AnimationTemplate { get; set; }
    [Field] public float LodObjectSize { get; set; } = 1;
    [Field] public float Lod0ScreenHeight { get; set; } = 0.3f;
    [Field] public float Lod1ScreenHeight { get; set; } = 0.1f;
    [Field] public float Lod1_5ScreenHeight { get; set; } = 0.03f;

    /// <summary>By this share neighbours change their level sooner or later, so that no ring runs over the cloth.</summary>
    [Field] public float LodScatter { get; set; } = 0.2f;

    public MeshSet GetMeshes(bool isFlipped)
    {
        ref var meshes = ref isFlipped ? ref flipped : ref straight;
        if (!meshes.IsComplete) meshes = new MeshSet(Make(0), Make(1), Make(2), Make(3));
        return meshes;

        Mesh Make(int level) => BoardNodes.CellMesh(1, HeightOverCloth, isFlipped, level);
    }
}

/// <summary>One copy of the stitch materials for each pair of colours; an instance's own colours are multiplied by them.</summary>
public sealed class StitchMaterialProvider(Material baseMaterial, Material? lod15BaseMaterial)
{
    private readonly Dictionary<(Color, Color), Material> _cacheBase = [];
    private readonly Dictionary<(Color, Color), Material> _cacheLod15 = [];

    public Material GetMaterial(Color thread, Color shadow) => Get(_cacheBase, baseMaterial, thread, shadow);

    public Material? GetMaterialLOD1_5(Color thread, Color shadow) =>
        lod15BaseMaterial is null ? null : Get(_cacheLod15, lod15BaseMaterial, thread, shadow);

    public void Clear()
    {
        foreach (var material in _cacheBase.Values.Concat(_cacheLod15.Values)) EngineObject.Destroy(material);
        _cacheBase.Clear();
        _cacheLod15.Clear();
    }

    private static Material Get(Dictionary<(Color, Color), Material> cache, Material original, Color thread, Color shadow)
    {
        if (cache.TryGetValue((thread, shadow), out var material)) return material;
        material = new Material(original);
        material.SetColor("_ThreadColor", thread);
        material.SetColor("_ThreadShadowColor", shadow);
        material.SetFloat("_DispAnimProgress", 1);
        return cache[(thread, shadow)] = material;
    }
}
