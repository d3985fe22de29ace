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

        /// <summary>The way from there, in pixels of the screen, as the thing's own measures.</summary>
        [Field] public Vector2 way;
    }

    [Field] private Node canvasBG = null!;
    [Field] private Node artLittleCanvasBG = null!;
    [Field] private ArtBGCanvasFitter littleBGfitter = null!;
    [Field] private ArtPhotoBorder artPhotoBorder = null!;
    [Field] private MeshRenderer canvasBGMeshRenderer = null!;
    [Field] private BorderUVsThemes borderUVsThemes = null!;
    [Field] private List<DeskThing> things = [];
    [Inject] private readonly IThemesManager _themesManager = null!;
    private Color bgPlanesColor;

    public void Initialize(Bounds artBounds)
    {
        littleBGfitter.Initialize(artBounds);
        artLittleCanvasBG.Position = artBounds.Center with { Z = artLittleCanvasBG.Position.Z };
        artLittleCanvasBG.LocalScale = artBounds.Size with { Z = 1 };
        artPhotoBorder.Initialize(artBounds, borderUVsThemes.GetBorderUVsForGenericTheme());
        canvasBG.Position = artBounds.Center with { Z = canvasBG.Position.Z };
    }

    /// <param name="artBounds">Of the picture.</param>
    /// <param name="middle">Of the view that shows all of it.</param>
    /// <param name="view">The size of that view.</param>
    public void PlaceThings(Bounds artBounds, Vector3 middle, Vector2 view)
    {
        var pixel = view.Y / Screen.Height;
        foreach (var thing in things)
        {
            var (center, extents) = thing.isCornerOfView ? (middle, view / 2) : (artBounds.Center, new Vector2(artBounds.Extents.X, artBounds.Extents.Y));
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
