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
        var material = new Material(config.GroundMaterial);
        foreach (var tile in (string[])["_Wood", "_Paper"]) material.GetTexture(tile)!.Wrap = Wrap.Repeat;
        PaperSheet.Setup(material, bounds, paperMask);
        LinesOnGround.Setup(material, ground.GroundRenderer.WorldBounds, bounds, lines.GetLinesTexture());
        ground.Show(material, isPale);

        var shaded = new GroundWithAO(config.GetGroundCamera(), bounds, material);
        shaded.Refresh();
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

    public GroundObject GetGroundObject() => groundObject != null ? groundObject : groundObject = groundObjectTemplate.Instantiate<GroundObject>();

    public Camera GetGroundCamera() => groundCamera != null ? groundCamera : groundCamera = groundCameraTemplate.Instantiate<Camera>();
}

/// <summary>The ground's shader draws the sheet too; it is told size and shape.</summary>
internal static class PaperSheet
{
    public static void Setup(Material material, Bounds bounds, IPaperMaskContentDataProvider paperMask)
    {
        var margin = paperMask.HasPaperMaskTexture() ? 0.05f : 0.1f;
        material.SetVector("_Sheet", new Vector4(bounds.Extents.OnBoard() + new Vector2(margin / 2), 0, 0));
        if (!paperMask.HasPaperMaskTexture()) return;

        material.EnableKeyword("MASKED");
        material.SetTexture("_PaperMask", paperMask.GetPaperMaskTexture());
    }
}

/// <summary>Centres the textures that cover the puzzle on the far larger plane.</summary>
internal static class LinesOnGround
{
    public static void Setup(Material material, Bounds plane, Bounds puzzle, Texture? lines)
    {
        var tiling = plane.Size.OnBoard() / puzzle.Size.OnBoard();
        Place("_AmbientOcclusionTiling", "_AmbientOcclusionOffset", tiling / GroundWithAO.PaddingFactor);
        if (lines == null) return;

        Place("_LinesTiling", "_LinesOffset", tiling);
        material.SetTexture("_Lines", lines);

        void Place(string tilingName, string offsetName, Vector2 times)
        {
            material.SetVector(tilingName, new Vector4(times, 0, 0));
            material.SetVector(offsetName, new Vector4((Vector2.One - times) / 2, 0, 0));
        }
    }
}

internal sealed class GroundWithAO(Camera camera, Bounds bounds, Material material) : IGround
{
    public const float PaddingFactor = 1.1f;

    // The shade is read four and eight times coarser still; 2048 would cost sixteen times as much with every piece.
    private const int TextureSize = 512;

    private readonly CameraRendererOnSingleTexture renderer = new(new CameraRenderer(camera));

    public void Refresh() => material.SetTexture("_AmbientOcclusion", renderer.Render(bounds, TextureSize, PaddingFactor).RenderTexture);

    public void RefreshAfterTimelapse()
    {
        var mask = camera.Mask;
        camera.Mask |= Layers.MaskOf("Default");
        Refresh();
        camera.Mask = mask;
    }

    public void Dispose() => renderer.Dispose();
}
