using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Shows finished shapes in their colours and the open ones of the chosen colour with a pattern. The renderer at a place is
/// that of the shape with that id.
/// </summary>
public sealed class SVGImageShapesRenderer : SVGImageRenderer
{
    [Field] private MaterialCopyType selectedShapesMaterial = MaterialCopyType.ArtSelectShapesMaterial;
    private readonly int artLayer = Layers.Find("Art");
    private readonly int selectionLayer = Layers.Find("ArtSelection");
    private int currentMaxShapeID;
    private int currentSelectColorID;
    private bool init = true;
    private List<MeshContructor?>? shapes;

    public int RenderersCount => ArtMeshRenderers.Count;

    public ArtMeshRenderer GetRender(int index) => ArtMeshRenderers[index];

    public override void OnSyncAfterRender()
    {
        if (init && shapes is not null)
        {
            // An element that draws nothing has no layer, but keeps its place among the renderers.
            for (var i = 0; i < SVGDocument.RootElement.ElementList.Count; i++) GetRenderer(i).RefreshMesh(null);
            foreach (var mesh in shapes) GetRenderer(mesh!.layer!.svgObject.ShapeID).RefreshMesh(mesh);
            foreach (var renderer in ArtMeshRenderers) renderer.RefreshState();
            (currentMaxShapeID, init, shapes) = (RenderersCount, false, null);
        }

        RefreshMeshesActiveState(activateFinishedShapes: true);
    }

    public override void ActivateMeshes() => RefreshMeshesActiveState(activateFinishedShapes: true);

    public void RefreshMeshesActiveState(bool activateFinishedShapes)
    {
        var elements = SVGDocument.RootElement.ElementList;
        for (var i = 0; i < RenderersCount; i++)
        {
            if (i >= currentMaxShapeID) DeactivateMesh(i);
            else if (elements[i].Progress?.isFinished == true) Show(i, materialType, artLayer, activateFinishedShapes);
            else if (elements[i].Paintable.CorrectColor != currentSelectColorID) DeactivateMesh(i);
            else Show(i, selectedShapesMaterial, selectionLayer, isActive: true);
        }
    }

    public void OnNewColorSelect(int colorID)
    {
        currentSelectColorID = colorID;
        RefreshMeshesActiveState(activateFinishedShapes: false);
    }

    public void SetShapeVisible(int shapeID, bool visibility)
    {
        if ((uint)shapeID < (uint)RenderersCount) GetRender(shapeID).Node.SetActive(visibility);
    }

    public void TurnOnNormalMode() => RefreshMeshesActiveState(activateFinishedShapes: true);

    /// <summary>Shows open shapes pale, as they are seen from afar.</summary>
    public void TurnOnTintedMode(bool onlyNotCompletedShapes)
    {
        for (var i = 0; i < currentMaxShapeID; i++)
            if (!onlyNotCompletedShapes || !IsFinished(i)) Show(i, MaterialCopyType.ArtTintedMaterial, artLayer, isActive: true);
    }

    /// <summary>Shows open shapes as if they were finished.</summary>
    public void TurnOnColoredMode()
    {
        for (var i = 0; i < currentMaxShapeID; i++)
            if (!IsFinished(i)) Show(i, MaterialCopyType.ArtColoredShapesMaterial, artLayer, isActive: true);
    }

    /// <summary>For the map of what is coloured.</summary>
    public void TurnOnRGBMode()
    {
        for (var i = 0; i < currentMaxShapeID; i++) Show(i, IsFinished(i) ? MaterialCopyType.GMaterial : MaterialCopyType.RMaterial, artLayer, isActive: true);
    }

    protected override void InitSVG() => svgGraphics ??= new SVGAssetShapesGraphics(Parse(), new LayersShapesDivider());

    protected override void OnEnd(List<MeshContructor?>? meshContructors) => shapes = meshContructors ?? shapes;

    protected override ArtMeshRenderer GetRenderer(int index) => TakeRenderer(index);

    private bool IsFinished(int shape) => SVGDocument.RootElement.ElementList[shape].Progress?.isFinished == true;

    private void Show(int index, MaterialCopyType material, int layer, bool isActive)
    {
        var renderer = GetRender(index);
        if (isActive) renderer.Activate();
        renderer.SetMaterial(material);
        renderer.Node.Layer = layer;
    }
}
