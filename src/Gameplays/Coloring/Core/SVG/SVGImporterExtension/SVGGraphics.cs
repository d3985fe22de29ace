namespace Orvane.Gameplays.Coloring;

/// <summary>What became of the elements: triangles, or a place holder for those that are hidden.</summary>
public sealed record SVGRenderResult(List<SVGLayer> layers, List<SVGHiddenLayer> hiddenLayers);

/// <summary>Turns elements into triangles, in one detail.</summary>
public sealed class SVGGraphics(SVGRenderSettings renderSettings)
{
    public float Vpm { get; } = renderSettings.Vpm > 0 ? 100f / renderSettings.Vpm : 1000;
    public float RoundQuality => 0.5f / Vpm;

    public SVGRenderResult Render(List<SVGObject> elements)
    {
        // Each element works on its own outline only, and reads those of its neighbours.
        var made = new SVGLayer?[elements.Count];
        Parallel.For(0, elements.Count, i =>
        {
            made[i] = RenderSingle(elements[i]);
            elements[i].NeedFitToNeighbours = false;
        });

        List<SVGHiddenLayer> hidden = [];
        foreach (var element in elements)
            if (element.HiddenLayer is { } layer) hidden.Add(layer);
        return new SVGRenderResult([.. made.OfType<SVGLayer>()], hidden);
    }

    /// <summary>Draws a layer anew; it takes over the places of the old one.</summary>
    /// <returns>None when nothing is left to draw.</returns>
    public SVGLayer? ReRender(SVGLayer layer)
    {
        if (RenderSingle(layer.svgObject) is not { } renewed) return null;

        for (var i = 0; i < renewed.shapes.Length && i < layer.shapes.Length; i++) renewed.shapes[i].placmentMeshInfo = layer.shapes[i].placmentMeshInfo;
        return renewed;
    }

    private SVGLayer? RenderSingle(SVGObject element)
    {
        if (SVGRenderSettingsGlobal.Importing) return SVGGraphicsHelper.CreateLayer(element, Vpm, RoundQuality);
        if (renderSettings.UseClippingRect && !element.Rect.Overlaps(renderSettings.ClippingRect)) return null;

        if (element.Paintable.visibility == SVGVisibility.Hidden)
        {
            if (element.HiddenLayer is { } hidden) hidden.vpm = Vpm;
            else _ = new SVGHiddenLayer(element, Vpm);
            return null;
        }

        if (element.NeedFitToNeighbours) element.FitToNeighbours(informNeighbours: false);
        return SVGGraphicsHelper.CreateLayer(element, Vpm, RoundQuality);
    }
}
