namespace Orvane.Gameplays.CrossStitch;

/// <summary>The finished stitches. Their colours go with each instance, so that all threads of a patch are drawn at once.</summary>
public sealed class StitchEntityPool(Node parent) : OrvaneObject
{
    private readonly Dictionary<Mesh, InstanceRenderer> renderers = [];

    /// <summary>The four levels with the distances up to which the first three are drawn, and by which share those may differ.</summary>
    public readonly record struct LODConfig(
        StitchesMaterialInfo.MeshSet meshes, Material? lod15BaseMaterial, float lod0Dist, float lod1Dist, float lod15Dist, float scatter);

    /// <summary>The scale multiplies the distances of the levels; the seed is from 0 to 1.</summary>
    public readonly record struct BatchSpawnRequest(Vector3 WorldPosition, Color DmcColor, Color ShadowColor, float VOffset, float LodScale, float Seed);

    public void Spawn(LODConfig config, Material staticMaterial, BatchSpawnRequest request, Quaternion rotation) =>
        RendererOf(config, staticMaterial).Add(ToInstance(request) with { Rotation = rotation });

    public void SpawnBatch(LODConfig config, Material staticMaterial, IEnumerable<BatchSpawnRequest> requests)
    {
        var renderer = RendererOf(config, staticMaterial);
        foreach (var request in requests) renderer.Add(ToInstance(request));
    }

    public void ClearAll()
    {
        foreach (var renderer in renderers.Values.Where(renderer => renderer != null)) EngineObject.Destroy(renderer.Node);
        renderers.Clear();
    }

    protected override void OnDispose()
    {
        ClearAll();
        base.OnDispose();
    }

    /// <summary>As "Stitch.glsl" reads it. Seed and offset share one number: 16 for each of 256 seeds, and the offset from -8 to 8.</summary>
    private static Instance ToInstance(BatchSpawnRequest stitch) => new(stitch.WorldPosition, stitch.DmcColor.ToLinear() with { A = stitch.LodScale })
    {
        Values = stitch.ShadowColor.ToLinear().ToVector() with { W = 16 * MathF.Round(stitch.Seed * 255) + Math.Clamp(stitch.VOffset, -7.9f, 7.9f) },
    };

    private InstanceRenderer RendererOf(LODConfig config, Material near)
    {
        var (meshes, far) = (config.meshes, config.lod15BaseMaterial ?? near);
        if (renderers.TryGetValue(meshes.Lod0, out var renderer)) return renderer;

        renderer = parent.AddInstances("Crosses", near);
        DetailLevel[] levels =
        [
            new(meshes.Lod0, config.lod0Dist, near), new(meshes.Lod1, config.lod1Dist, near),
            new(meshes.Lod1_5, config.lod15Dist, far), new(meshes.Lod2, float.PositiveInfinity, far),
        ];
        renderer.SetLevels(levels, config.scatter);
        return renderers[meshes.Lod0] = renderer;
    }
}

/// <summary>Turns stitches into instances, each with distances of its own for the levels of detail. Without a material nothing is drawn.</summary>
public sealed class StaticStitchSpawner(StitchEntityPool entityPool, StitchesMaterialInfo? materialInfo, StitchMaterialProvider? materials)
{
    public void Spawn(PlacedStitch stitch, float vOffset) => Spawn(stitch, vOffset, stitch.WorldPosition, Quaternion.Identity, useFlipMesh: false);

    public void Spawn(PlacedStitch stitch, float vOffset, Vector3 worldPosition, Quaternion worldRotation, bool useFlipMesh)
    {
        if (materials is null) return;
        var request = RequestOf(stitch) with { WorldPosition = worldPosition, VOffset = vOffset };
        entityPool.Spawn(ConfigOf(useFlipMesh), materials.GetMaterial(Color.White, Color.White), request, worldRotation);
    }

    public void SpawnBatch(IReadOnlyList<PlacedStitch> stitches)
    {
        if (materials is null || stitches.Count == 0) return;
        entityPool.SpawnBatch(ConfigOf(isFlipped: false), materials.GetMaterial(Color.White, Color.White), stitches.Select(RequestOf));
    }

    private StitchEntityPool.BatchSpawnRequest RequestOf(PlacedStitch stitch) =>
        new(stitch.WorldPosition, stitch.ThreadColor, stitch.ThreadShadowColor, 0, 1 + materialInfo!.LodScatter * stitch.Scatter(0.77f), stitch.Seed);

    private StitchEntityPool.LODConfig ConfigOf(bool isFlipped)
    {
        var info = materialInfo!;
        return new StitchEntityPool.LODConfig(info.GetMeshes(isFlipped), materials!.GetMaterialLOD1_5(Color.White, Color.White),
            Reach(info.Lod0ScreenHeight), Reach(info.Lod1ScreenHeight), Reach(info.Lod1_5ScreenHeight), info.LodScatter);

        float Reach(float screenHeight) => Math.Max(info.LodObjectSize, 0.001f) / Math.Max(screenHeight, 0.001f);
    }
}
