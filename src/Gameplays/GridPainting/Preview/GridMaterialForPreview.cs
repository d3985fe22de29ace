/*
 * Puts a setup from the game's builder on a raw image and remembers it, so that the next call or
 * the disposal can clear it.
 */
namespace Orvane.Gameplays.GridPainting;

/// <summary>Gives the look of its game to a picture that somebody else has loaded, and keeps owning.</summary>
public abstract class GridMaterialForPreview : AdditionalMaterialBase
{
    private const float Roundness = 0.03f;

    private ArtPreviewSetup? setup;

    protected abstract IArtPreviewSetupBuilder Builder { get; }

    public override void AddMaterialToRawImage(RawImage rawImage, bool isCanvasMaterial, bool isGalleryCover)
    {
        // Clears without DestroyTextures, because the picture is not owned here. This happens even
        // when the new image turns out to have no usable texture.
        setup?.Clear();
        if (rawImage.Texture is not Texture picture) return;
        setup = isCanvasMaterial
            ? Builder.CreateNotStarted(picture, new HSBCData(), Roundness, TextureSize.Normal)
            : Builder.CreateFinished(picture, new HSBCData(), Roundness, TextureSize.Normal);
        setup.Apply(rawImage, skipTheme: false);
        AdditionalMaterial = setup.MaterialGetter;
    }

    protected override void OnDispose()
    {
        setup?.Clear();
        base.OnDispose();
    }
}
