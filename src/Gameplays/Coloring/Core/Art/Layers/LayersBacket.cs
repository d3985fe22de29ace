namespace Orvane.Gameplays.Coloring;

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
