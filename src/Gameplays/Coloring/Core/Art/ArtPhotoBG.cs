using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Lays the picture on the desk, with the things that lie around it.</summary>
public sealed class ArtPhotoBG : OrvaneSceneObject
{
    /// <summary>A thing on the desk, placed by a corner of the picture or of the view.</summary>
    public sealed class DeskThing
    {
        [Field] public Node node = null!;

        /// <summary>From (−1, −1), the lower left corner, to (1, 1).</summary>
        [Field] public Vector2 corner;

        [Field] public bool isCornerOfView;

        /// <summary>The way from there. The view counts as 1920 high, and the thing's own measures with it.</summary>
        [Field] public Vector2 way;
    }

    private const float ReferenceHeight = 1920;

    [Field] private ViewCamera mainCamera = null!;
    [Field] private Node canvasBG = null!;
    [Field] private Node artLittleCanvasBG = null!;
    [Field] private ArtBGCanvasFitter littleBGfitter = null!;
    [Field] private ArtPhotoBorder artPhotoBorder = null!;
    [Field] private MeshRenderer canvasBGMeshRenderer = null!;
    [Field] private BorderUVsThemes borderUVsThemes = null!;
    [Field] private List<DeskThing> things = [];
    [Inject] private readonly IThemesManager _themesManager = null!;
    private Color bgPlanesColor;

    /// <summary>Wants the camera to see the whole picture.</summary>
    public void Initialize(Bounds artBounds)
    {
        littleBGfitter.Initialize(artBounds);
        artLittleCanvasBG.Position = artBounds.Center with { Z = artLittleCanvasBG.Position.Z };
        artLittleCanvasBG.LocalScale = artBounds.Size with { Z = 1 };
        artPhotoBorder.Initialize(artBounds, borderUVsThemes.GetBorderUVsForGenericTheme());
        canvasBG.Position = artBounds.Center with { Z = canvasBG.Position.Z };
        var view = new Vector2(mainCamera.Aspect, 1) * mainCamera.Size;
        var pixel = 2 * mainCamera.Size / ReferenceHeight;
        foreach (var thing in things)
        {
            var (center, extents) = thing.isCornerOfView ? (mainCamera.Node.Position, view) : (artBounds.Center, new Vector2(artBounds.Extents.X, artBounds.Extents.Y));
            thing.node.Position = new Vector3(new Vector2(center.X, center.Y) + thing.corner * extents + thing.way * pixel, thing.node.Position.Z);
            thing.node.LocalScale = new Vector3(pixel, pixel, 1);
        }
    }

    public void SetColor(Color color)
    {
        bgPlanesColor = color;
        canvasBGMeshRenderer.Material!.Color = bgPlanesColor;
    }

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(SetColor, ColorPlacement.GamePlayBgPlanes);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(SetColor);
}
