/*
 * Puts the layers into one LayersBacket in their order and combines each of its groups into the
 * content of one mesh.
 */
namespace Orvane.Gameplays.Coloring;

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
