namespace Orvane.Gameplays.Puzzles;

public interface IGround : IDisposable
{
    /// <summary>Draws the shade of the pieces that lie anew.</summary>
    void Refresh();

    /// <summary>Like <see cref="Refresh"/>, after a timelapse has taken the pieces off their own layer.</summary>
    void RefreshAfterTimelapse();
}

/// <summary>Lays the table, the sheet with its slots and the shade under a puzzle.</summary>
public sealed class GroundBuilder(ILinesContentDataProvider lines, IPaperMaskContentDataProvider paperMask)
{
    /// <param name="isPale">Print and slots keep in the background.</param>
    public IGround Build(Bounds bounds, bool isPale = false)
    {
        var config = PuzzleAssets.Load<GroundConfig>(nameof(GroundConfig));
        var ground = config.GetGroundObject();
        var material = ground.GroundRenderer.SharedMaterial = new Material(config.GroundMaterial);
        var table = ground.TableRenderer.SharedMaterial = new Material(config.TableMaterial);
        table.GetTexture("_Wood")!.Wrap = Wrap.Repeat;

        // Slots and shade are blended over the paper, which costs for every pixel: their plane ends where the shade does.
        var shade = bounds.Size.OnBoard() * AmbientOcclusionRenderer.PaddingFactor;
        ground.GroundRenderer.Node.LocalScale = shade.AtHeight(1).Divide(ground.GroundRenderer.Mesh!.Bounds.Size with { Y = 1 });
        new PaperSheet(paperMask, ground.PaperSpriteRenderer, config.PaperSheetConfig).Setup(bounds, material, table);
        LinesOnGround.Setup(material, ground.GroundRenderer.WorldBounds, bounds, lines.GetLinesTexture());
        ground.Show(isPale);

        var shaded = new GroundWithAO(new AmbientOcclusionRenderer(config.GetGroundCamera(), bounds), material, config);
        shaded.Refresh();
        Renderer.Renewed += shaded.TakeAnew;
        return shaded;
    }
}

/// <summary>It outlives the arts, so it asks whether what it made last is still there.</summary>
public sealed class GroundConfig : DataAsset
{
    [Field] private Template groundObjectTemplate = null!;
    [Field] private Template groundCameraTemplate = null!;
    private GroundObject? groundObject;
    private Camera? groundCamera;

    [Field] public Material GroundMaterial { get; private set; } = null!;
    [Field] public Material TableMaterial { get; private set; } = null!;
    [Field] public PaperSheetConfig PaperSheetConfig { get; private set; } = null!;

    public GroundObject GetGroundObject() => groundObject != null ? groundObject : groundObject = groundObjectTemplate.Instantiate<GroundObject>();

    public Camera GetGroundCamera() => groundCamera != null ? groundCamera : groundCamera = groundCameraTemplate.Instantiate<Camera>();

    /// <summary>Through the ground it would keep the last puzzle's pictures.</summary>
    public void Forget() => (groundObject, groundCamera) = (null, null);
}

/// <summary>Centres the textures that cover the puzzle on the larger plane.</summary>
internal static class LinesOnGround
{
    public static void Setup(Material material, Bounds plane, Bounds puzzle, Texture? lines)
    {
        var tiling = plane.Size.OnBoard() / puzzle.Size.OnBoard();
        Place("_AmbientOcclusionTiling", "_AmbientOcclusionOffset", tiling / AmbientOcclusionRenderer.PaddingFactor);
        if (lines == null) return;

        Place("_LinesTiling", "_LinesOffset", tiling);
        Place("_MaskLinesTiling", "_MaskLinesOffset", tiling / 2);
        material.SetTexture("_Lines", lines);

        void Place(string tilingName, string offsetName, Vector2 times)
        {
            material.SetVector(tilingName, new Vector4(times, 0, 0));
            material.SetVector(offsetName, new Vector4((Vector2.One - times) / 2, 0, 0));
        }
    }
}

internal sealed class GroundWithAO(ICombinedAmbientOcclusionRenderer renderer, Material material, GroundConfig config) : IGround
{
    private int furtherLayers;

    public void Refresh() => Show(0);

    public void RefreshAfterTimelapse() => Show(Layers.MaskOf("Default"));

    public void TakeAnew() => Show(furtherLayers);

    public void Dispose()
    {
        Renderer.Renewed -= TakeAnew;
        renderer.Dispose();
        config.Forget();
    }

    private void Show(int layers) => material.SetTexture("_AmbientOcclusion", renderer.Render(furtherLayers = layers).RenderTexture);
}
