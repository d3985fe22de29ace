/*
 * Turns the text of one picture into meshes and shows them through pooled renderers placed under
 * its own node. SetAsset comes first, Read may parse ahead, and Init hands the document to the
 * graphics object. Render then leaves a list of mesh constructors, or null, and OnSyncAfterRender
 * takes it up: a list fills renderers by index, while null only refreshes those in use. Subclasses
 * can replace the graphics, the handling of the list or the choice of renderer.
 */
using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Shows one document of the picture.</summary>
public class SVGImageRenderer : OrvaneSceneObject
{
    [Field] private ArtRenderersPool meshRenderersPool = null!;
    [Field] protected MaterialCopyType materialType;
    [Field] private DigitalLODDesignator lodDesignator = new();
    [Field] private int gridResolution = 8;

    /// <summary>The place among the documents: later ones cover earlier ones.</summary>
    [Field] private int order = 0;

    private StringParserEntry? svg;
    private SVGDocument? read;
    /// <summary>
    /// Null means that nothing waits to be turned into meshes. An empty list is different: it makes
    /// OnSyncAfterRender switch off every renderer.
    /// </summary>
    private List<MeshContructor?>? meshContructors;

    /// <summary>One for each mesh, in their order.</summary>
    public List<ArtMeshRenderer> ArtMeshRenderers { get; private set; } = [];

    public SVGDocument SVGDocument => (svgGraphics ?? throw new InvalidOperationException($"'{Node.Path}' has no picture yet.")).SVGDocument;

    /// <summary>How many renderers hold a mesh.</summary>
    protected int activeRenderers { get; private set; }

    protected SVGAssetGraphics? svgGraphics { get; set; }

    public void SetAsset(StringParserEntry text) => svg = text;

    /// <summary>Reads the picture ahead of <see cref="Init"/>, on any thread.</summary>
    public void Read() => read = new SVGDocument(svg ?? throw new InvalidOperationException($"'{Node.Path}' was given no picture."));

    public void Init()
    {
        ArtMeshRenderers = [];
        InitSVG();
    }

    /// <summary>Works out what is to be seen now; <see cref="OnSyncAfterRender"/> shows it.</summary>
    /// <param name="LODPhase">0 from afar, 1 from near.</param>
    public void Render(float LODPhase, SVGRenderSettings settings)
    {
        // The cast drops the fraction, so 4.9 becomes 4. The caller's settings object is changed,
        // and its earlier Vpm is lost.
        settings.Vpm = (int)lodDesignator.GetValueAt(LODPhase);
        OnEnd(svgGraphics!.Render(settings));
    }

    public virtual void OnSyncAfterRender()
    {
        if (meshContructors is null)
        {
            for (var i = 0; i < activeRenderers; i++) ArtMeshRenderers[i].RefreshState();
            return;
        }

        List<Mesh> meshes = [];
        for (var i = 0; i < meshContructors.Count; i++)
        {
            var renderer = GetRenderer(i);
            renderer.RefreshMesh(meshContructors[i]);
            meshes.Add(renderer.Mesh);
            renderer.Activate();
        }

        activeRenderers = meshContructors.Count;
        // Renderers left over from a larger result stay in the list for reuse: with five of them
        // and three constructors, 3 and 4 are switched off.
        for (var i = activeRenderers; i < ArtMeshRenderers.Count; i++) ArtMeshRenderers[i].Deactivate();
        svgGraphics!.OnMeshesGenerated(meshes);
        meshContructors = null;
    }

    public void ActivateMesh(int index) => ArtMeshRenderers[index].Activate();
    public void DeactivateMesh(int index) => ArtMeshRenderers[index].Deactivate();

    public virtual void ActivateMeshes(List<int> indexes)
    {
        foreach (var index in indexes) ActivateMesh(index);
    }

    public virtual void ActivateMeshes()
    {
        for (var i = 0; i < activeRenderers; i++) ActivateMesh(i);
    }

    public void DeactivateMeshes()
    {
        foreach (var renderer in ArtMeshRenderers) renderer.Deactivate();
    }

    /// <summary>The renderers that are seen now.</summary>
    public List<int> GetActiveRenderers()
    {
        List<int> active = [];
        for (var i = 0; i < ArtMeshRenderers.Count; i++)
            if (ArtMeshRenderers[i].IsActiveAndEnabled) active.Add(i);
        return active;
    }

    /// <summary>Destroys its meshes at once.</summary>
    public void Clear()
    {
        foreach (var renderer in ArtMeshRenderers) DestroyNow(renderer.Node);
        (ArtMeshRenderers, activeRenderers) = ([], 0);
    }

    /// <summary>Lets go of the picture; the scene takes the renderers with it.</summary>
    public void BeforeUnload() => svg = null;

    protected virtual void InitSVG()
    {
        // Conversion builds new graphics on each call; otherwise the first graphics object is
        // kept, and Parse is not even called again.
        if (SVGRenderSettingsGlobal.Conversion) svgGraphics = new SVGAssetShapesGraphics(Parse(), new LayersSimpleDivider());
        else svgGraphics ??= new SVGAssetGridBasedGraphics(Parse(), gridResolution);
    }

    protected SVGDocument Parse()
    {
        if (read is null) Read();
        var document = read!;
        // The document is given away only once; a later call reads the text again and gets its
        // own.
        read = null;
        return document;
    }

    protected virtual void OnEnd(List<MeshContructor?>? meshContructors) => this.meshContructors = meshContructors;

    protected virtual ArtMeshRenderer GetRenderer(int index)
    {
        // Has to be worked out before TakeRenderer, which lengthens the list; otherwise no new
        // renderer would get its material.
        var isNew = index >= ArtMeshRenderers.Count;
        var renderer = TakeRenderer(index);
        if (isNew) renderer.SetMaterial(materialType);
        return renderer;
    }

    /// <summary>
    /// The index may be at most the list's length, since a new renderer goes at the end;
    /// OnSyncAfterRender keeps to this by counting up from 0.
    /// </summary>
    protected ArtMeshRenderer TakeRenderer(int index)
    {
        if (index < ArtMeshRenderers.Count) return ArtMeshRenderers[index];

        var renderer = meshRenderersPool.GetObject();
        renderer.Node.SetParent(Node, keepWorldPlacement: false);
        renderer.Node.LocalPosition = Vector3.Zero;
        renderer.Order = order;
        ArtMeshRenderers.Add(renderer);
        return renderer;
    }
}
