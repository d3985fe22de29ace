using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Brings paper, lines and photograph of the picture into the colours of a new theme.</summary>
public sealed class ThemeArtChanger : OrvaneSceneObject
{
    [Field] private ArtTextureRenderer artTextureRenderer = null!;
    [Field] private SVGImageLinesRenderer svgImageLines = null!;
    [Field] private ThemeGamePlayMaterialTintChanger artColoredShapesMaterialChanger = null!;
    [Field] private ThemeGamePlayMaterialTintChanger artSpotsMaterialChanger = null!;
    [Field] private ThemeGamePlayMaterialTintChanger artSelectedColorMaterialChanger = null!;
    [Field] private ThemeGamePlayMaterialTintChanger artTimelapseMaterialChanger = null!;
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private Color color;

    public void SetColor(Color linesColor)
    {
        color = linesColor;
        var paper = _themesManager.GetColorByColorPlacement(ColorPlacement.BasicBackground);
        foreach (var type in (MaterialCopyType[])[MaterialCopyType.ArtTintedMaterial, MaterialCopyType.ArtSelectShapesMaterial])
            _materialsFactory.GetMaterialInstance(type)?.SetColor("_TintColor", paper);
        foreach (var changer in (ThemeGamePlayMaterialTintChanger[])[artColoredShapesMaterialChanger, artSpotsMaterialChanger, artSelectedColorMaterialChanger, artTimelapseMaterialChanger])
            changer.RefreshMaterialToActualValue();

        // Lines that come later take the colour themselves.
        if (svgImageLines.ArtMeshRenderers.Count == 0) return;

        svgImageLines.SetColor(color);
        RefreshArtImage();
    }

    public void RefreshTheme() => SetColor(color);

    protected override void OnEnabled()
    {
        _themesManager.RegisterForColorChange(SetColor, ColorPlacement.GamePlayLines);
        Renderer.Renewed += RefreshTheme;
    }

    protected override void OnDisabled()
    {
        _themesManager.RemoveFromColorChange(SetColor);
        Renderer.Renewed -= RefreshTheme;
    }

    private void RefreshArtImage()
    {
        if (artTextureRenderer.BackgroundTexture == null) return;

        // A shape that is appearing just now goes on doing so.
        var shapes = artTextureRenderer.ShapesRenderer.ArtMeshRenderers;
        foreach (var shape in shapes) shape.CanDestroy = false;
        SVGImageRenderer[] renderers = [svgImageLines, artTextureRenderer.ShapesRenderer, artTextureRenderer.SpotsRenderer];
        var activeMeshes = Array.ConvertAll(renderers, static renderer => renderer.GetActiveRenderers());
        artTextureRenderer.RenderGameplayRect(new Rect(Vector2.Zero, artTextureRenderer.Size));
        for (var i = 0; i < renderers.Length; i++)
        {
            renderers[i].DeactivateMeshes();
            renderers[i].ActivateMeshes(activeMeshes[i]);
        }

        foreach (var shape in shapes) shape.CanDestroy = true;
    }
}
