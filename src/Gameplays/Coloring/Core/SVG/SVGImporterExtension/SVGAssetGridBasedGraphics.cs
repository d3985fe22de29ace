namespace Orvane.Gameplays.Coloring;

/// <summary>Spots and lines share meshes, in which they come and go one by one.</summary>
public class SVGAssetGridBasedGraphics(SVGDocument svgDocument, int gridResolution) : SVGAssetGraphics(svgDocument, new LayersGridBasedDivider(gridResolution))
{
    // Threads cost more than a few spots take.
    private const int FewLayers = 8;

    private readonly record struct ManageLayersResult(List<SVGLayer> layersToActivate, List<SVGLayer> layersToRefresh, List<SVGLayer> layersToDeactivate);

    protected override void SoftRefresh(SVGGraphics graphics)
    {
        var changes = ManageLayers(graphics);
        if (changes.layersToDeactivate.Count > 0) MeshDivider.RemoveLayers(changes.layersToDeactivate);
        if (changes.layersToRefresh.Count > 0) MeshDivider.RefreshLayers(changes.layersToRefresh);
        if (changes.layersToActivate.Count > 0) MeshDivider.AddLayers(changes.layersToActivate);
    }

    private ManageLayersResult ManageLayers(SVGGraphics graphics)
    {
        var layers = SVGDocument.CurrentLayers;
        var activated = Activate(layers);

        List<SVGLayer> deactivated = [];
        foreach (var layer in layers)
        {
            if (layer.svgObject.Paintable.visibility != SVGVisibility.Hidden) continue;

            deactivated.Add(layer);
            _ = new SVGHiddenLayer(layer.svgObject, layer.svgObject.VPM);
        }

        if (deactivated.Count > 0)
        {
            layers.RemoveAll(static layer => layer.svgObject.Paintable.visibility == SVGVisibility.Hidden);
            // Those coloured in this very step went with their shape; others have found no mesh yet.
            activated.RemoveAll(static layer => layer.svgObject.Paintable.visibility == SVGVisibility.Hidden);
        }

        return new ManageLayersResult(activated, Refresh(layers, graphics), deactivated);
    }

    private List<SVGLayer> Activate(List<SVGLayer> layers)
    {
        if (SVGDocument.LayersToActivate.Count == 0) return [];

        var waiting = SVGDocument.LayersToActivate.Where(static layer => layer.svgObject.HiddenLayer == layer).OrderByDescending(static layer => layer.index).ToList();
        SVGDocument.LayersToActivate = [];
        var made = new SVGLayer?[waiting.Count];
        ForEach(waiting.Count, i =>
        {
            made[i] = SVGGraphicsHelper.ConvertToLayer(waiting[i]);
            waiting[i].svgObject.HiddenLayer = null;
        });

        List<SVGLayer> activated = [.. made.OfType<SVGLayer>()];
        foreach (var layer in activated) layer.svgObject.NeedFitToNeighbours = false;
        layers.AddRange(activated);
        return activated;
    }

    private static List<SVGLayer> Refresh(List<SVGLayer> layers, SVGGraphics graphics)
    {
        List<int> stale = [];
        for (var i = 0; i < layers.Count; i++)
            if (layers[i].svgObject.NeedFitToNeighbours) stale.Add(i);

        var renewed = new SVGLayer?[stale.Count];
        ForEach(stale.Count, i => renewed[i] = graphics.ReRender(layers[stale[i]]));

        List<SVGLayer> refreshed = [];
        for (var i = 0; i < stale.Count; i++)
        {
            layers[stale[i]].svgObject.NeedFitToNeighbours = false;
            // What cannot be drawn any better stays as it is.
            if (renewed[i] is not { } layer) continue;

            layers[stale[i]] = layer;
            refreshed.Add(layer);
        }

        return refreshed;
    }

    private static void ForEach(int count, Action<int> work)
    {
        if (count > FewLayers) Parallel.For(0, count, work);
        else
            for (var i = 0; i < count; i++) work(i);
    }
}

/// <summary>The same for a document that it reads itself.</summary>
public sealed class SVGAssetImportRuntime(string svgFile, int gridResolution) : SVGAssetGridBasedGraphics(new SVGDocument(svgFile), gridResolution);
