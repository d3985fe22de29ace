namespace Orvane.Gameplays.Coloring;

/// <summary>Shapes are drawn once: their meshes only change colours and places in the order of drawing.</summary>
public sealed class SVGAssetShapesGraphics(SVGDocument svgDocument, LayersToMeshesDivider meshDivider) : SVGAssetGraphics(svgDocument, meshDivider)
{
    protected override void SoftRefresh(SVGGraphics graphics) { }
}
