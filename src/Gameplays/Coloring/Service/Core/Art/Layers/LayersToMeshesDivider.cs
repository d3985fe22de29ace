namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Art.Layers;

/// <summary>Decides which layers of a document share a mesh.</summary>
public abstract class LayersToMeshesDivider
{
    /// <summary>The content of the meshes, in their order; none for an empty one.</summary>
    public abstract List<MeshContructor?> DivideToMeshes(List<SVGLayer> layers);

    /// <summary>Takes the meshes that were made, in the same order.</summary>
    public virtual void AssignMeshes(List<Mesh> meshes) => TellUnsupported(nameof(AssignMeshes));

    public virtual void AddLayers(List<SVGLayer> layers) => TellUnsupported(nameof(AddLayers));
    public virtual void RefreshLayers(List<SVGLayer> layers) => TellUnsupported(nameof(RefreshLayers));
    public virtual void RemoveLayers(List<SVGLayer> layers) => TellUnsupported(nameof(RemoveLayers));

    private static void TellUnsupported(string operation) => OVL.Debug("This implementation not support this method", memberName: operation);
}

/// <summary>Layers by the meshes that they fill. A layer that is too large for any mesh gets one of its own.</summary>
public sealed class LayersBacket
{
    public List<List<SVGLayer>> layers { get; } = [[]];
    public List<int> sizes { get; } = [0];

    public void Add(SVGLayer layer)
    {
        var size = layer.shapes.Sum(static shape => shape.vertices.Length);
        if (sizes[^1] + size > MeshContructor.MESH_MAX_VERTICES_COUNT) AddLayer();
        layers[^1].Add(layer);
        sizes[^1] += size;
    }

    private void AddLayer()
    {
        layers.Add([]);
        sizes.Add(0);
    }
}

/// <summary>Gives each layer a mesh of its own.</summary>
public sealed class LayersShapesDivider : LayersToMeshesDivider
{
    public override List<MeshContructor?> DivideToMeshes(List<SVGLayer> layers) => layers.ConvertAll<MeshContructor?>(static layer =>
    {
        var whole = new MeshParts();
        whole.Add(layer);
        return new MeshContructor([.. whole.vertices], [.. whole.colors32], [.. whole.normals], [[.. whole.triangles]]) { layer = layer };
    });
}

/// <summary>Fills one mesh after another.</summary>
public sealed class LayersSimpleDivider : LayersToMeshesDivider
{
    public override List<MeshContructor?> DivideToMeshes(List<SVGLayer> layers)
    {
        var backet = new LayersBacket();
        foreach (var layer in layers) backet.Add(layer);
        return backet.layers.ConvertAll<MeshContructor?>(MeshContructor.Combine);
    }
}
