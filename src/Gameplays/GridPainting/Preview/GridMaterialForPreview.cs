using Orvane.UI;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Gives the look of its game to a picture that somebody else has loaded, and keeps owning.</summary>
public abstract class GridMaterialForPreview : AdditionalMaterialBase
{
    private const float Roundness = 0.03f;

    private ArtPreviewSetup? setup;

    public override void AddMaterialToRawImage(RawImage rawImage, bool isCanvasMaterial, bool isGalleryCover)
    {
        if (rawImage.Texture is not Texture picture) return;
        setup?.Clear();
        var state = isCanvasMaterial ? PreviewState.NotStarted : PreviewState.Finished;
        setup = CreateSetup(new GridPreview(picture, state, null, Roundness, TextureSize.Normal));
        setup.Apply(rawImage, skipTheme: false);
        AdditionalMaterial = setup.MaterialGetter;
    }

    protected abstract ArtPreviewSetup CreateSetup(GridPreview preview);
}
