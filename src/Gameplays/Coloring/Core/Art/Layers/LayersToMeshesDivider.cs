namespace Orvane.Gameplays.Coloring;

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
