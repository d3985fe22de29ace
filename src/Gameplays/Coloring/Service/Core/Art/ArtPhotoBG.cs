/*
 * Fits the desk around the picture. Initialize takes the artwork's bounds once, centres and scales
 * the small canvas, passes the bounds to the fitter and the border, then places the surrounding
 * things by the picture's corners. Apart from that, the background plane's colour follows the
 * theme: SetColor is registered while the object is enabled and removed when it is disabled.
 */
using Orvane.Framework.Theme;

namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Art;

/// <summary>Lays the picture on the desk, with the things that lie around it.</summary>
public sealed class ArtPhotoBG : OrvaneSceneObject
{
    /// <summary>A thing on the desk, placed by a corner of the picture.</summary>
    public sealed class DeskThing
    {
        [Field] public Node node = null!;

        /// <summary>From (−1, −1), the lower left corner, to (1, 1).</summary>
        [Field] public Vector2 corner;

        /// <summary>The way from there, in picture units.</summary>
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
        // Only X and Y come from the picture; each node keeps its own Z, so the depth order set up
        // in the scene survives.
        artLittleCanvasBG.Position = artBounds.Center with { Z = artLittleCanvasBG.Position.Z };
        artLittleCanvasBG.LocalScale = artBounds.Size with { Z = 1 };
        artPhotoBorder.Initialize(artBounds, borderUVsThemes.GetBorderUVsForGenericTheme());
        canvasBG.Position = artBounds.Center with { Z = canvasBG.Position.Z };
        // With extents (4, 3), corner (1, −1) and way (0.5, 0), a thing lands at the centre plus
        // (4.5, −3).
        foreach (var thing in things)
            thing.node.Position = artBounds.Center with { Z = thing.node.Position.Z } + new Vector3(new Vector2(artBounds.Extents.X, artBounds.Extents.Y) * thing.corner + thing.way, 0);
    }

    public void SetColor(Color color)
    {
        bgPlanesColor = color;
        canvasBGMeshRenderer.Material!.Color = bgPlanesColor;
    }

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(SetColor, ColorPlacement.GamePlayBgPlanes);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(SetColor);
}
