/*
 * Gives each of three renderers its text, lets it parse, and hands out the resulting documents.
 * Init has to come before the getters, and Clear empties all three renderers.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Reads the three documents of a picture for the content tools, and makes triangles of them.</summary>
public sealed class Visualizer : OrvaneSceneObject
{
    [Field] private SVGImageRenderer shapes = null!;
    [Field] private SVGImageRenderer spots = null!;
    [Field] private SVGImageRenderer lines = null!;

    /// <exception cref="InvalidDataException">There is a line among the shapes.</exception>
    public void Init(string shapesAsset, string spotsAsset, string linesAsset, bool visualize)
    {
        foreach (var (renderer, text) in ((SVGImageRenderer, string)[])[(shapes, shapesAsset), (spots, spotsAsset), (lines, linesAsset)])
        {
            renderer.SetAsset(new StringParserEntry(text));
            renderer.Init();
            // The documents are needed either way; drawing is extra and only done on request.
            if (!visualize) continue;

            renderer.Render(LODPhase: 0, new SVGRenderSettings());
            renderer.OnSyncAfterRender();
        }

        // Checked after all three are loaded, so when this throws the renderers still hold their
        // documents until Clear is called.
        if (GetShapesDocument().RootElement.ElementList.Exists(element => element is SVGLineElement))
            throw new InvalidDataException("Shapes document cannot contain lines!");
    }

    public void Clear()
    {
        shapes.Clear();
        spots.Clear();
        lines.Clear();
    }

    public SVGDocument GetShapesDocument() => shapes.SVGDocument;
    public SVGDocument GetSpotsDocument() => spots.SVGDocument;
    public SVGDocument GetBordersDocument() => lines.SVGDocument;
}
