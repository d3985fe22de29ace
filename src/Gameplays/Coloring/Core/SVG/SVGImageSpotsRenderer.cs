using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Shows the coloured spots of shapes that are not finished yet.</summary>
public sealed class SVGImageSpotsRenderer : SVGImageRenderer
{
    public void TurnOnNormalMode() => Show(MaterialCopyType.ArtSpotsMaterial);

    /// <summary>For the map of what is coloured.</summary>
    public void TurnOnRGBMode() => Show(MaterialCopyType.GMaterial);

    private void Show(MaterialCopyType material)
    {
        foreach (var renderer in ArtMeshRenderers)
        {
            renderer.SetMaterial(material);
            renderer.Activate();
        }
    }
}
