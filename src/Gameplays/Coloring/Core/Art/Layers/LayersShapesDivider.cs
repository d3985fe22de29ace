/*
 * Builds the content of one mesh per layer, in the order given, and notes the layer in it, so that
 * the two stay connected.
 */
namespace Orvane.Gameplays.Coloring;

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
