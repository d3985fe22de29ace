namespace Orvane.Gameplays.Coloring;

/// <summary>Keeps the meshes of one document in step with its elements.</summary>
public abstract class SVGAssetGraphics(SVGDocument svgDocument, LayersToMeshesDivider meshDivider)
{
    public SVGDocument SVGDocument => svgDocument;
    protected LayersToMeshesDivider MeshDivider => meshDivider;

    /// <summary>The content of all meshes, or none when the existing ones were changed in place.</summary>
    public List<MeshContructor?>? Render(SVGRenderSettings settings)
    {
        var graphics = new SVGGraphics(settings);
        if (settings.SoftRefresh)
        {
            SoftRefresh(graphics);
            return null;
        }

        svgDocument.CurrentLayers = graphics.Render(svgDocument.RootElement.ElementList).layers;
        return meshDivider.DivideToMeshes(svgDocument.CurrentLayers);
    }

    public void OnMeshesGenerated(List<Mesh> meshes) => meshDivider.AssignMeshes(meshes);

    protected abstract void SoftRefresh(SVGGraphics graphics);
}
