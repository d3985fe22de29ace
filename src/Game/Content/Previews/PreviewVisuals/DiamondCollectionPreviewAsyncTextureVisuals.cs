using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.Content;

/// <summary>A cover of which each pixel is a diamond, in a moving light.</summary>
public sealed class DiamondCollectionPreviewAsyncTextureVisuals : CollectionPreviewAsyncTextureVisuals
{
    private const float Roundness = 0.015f;
    private const int FinishedMode = 2;

    private Texture? progressTexture;
    private Texture? maskTexture;
    private ArtGyroscopeEffect? gyroscopeEffect;
    private Material? diamondMaterial;

    public override void UnloadAndClearResourceHandler()
    {
        DestroyCover();
        base.UnloadAndClearResourceHandler();
    }

    protected override ImageLoadRequest CreateImageLoadRequest() =>
        ImageLoadRequest.FromParts(BucketProvider.GetRemoteBucketURL(), $"cat_{Collection!.Id}/previews/gallery_preview", "jpg");

    protected override void SetLoaderImage(Texture texture)
    {
        DestroyCover();
        // A new texture holds zeros: every diamond is laid.
        progressTexture = new Texture(texture.Width, texture.Height, PixelFormat.R8) { Name = "Diamond_Progress", Filter = Filter.Point };
        using (var tool = CreateUseCase<IDiamondProgressTextureToolUseCase>()) maskTexture = tool.CreateTemporaryMaskTexture(progressTexture);
        maskTexture.Name = "Diamond_Mask";
        texture.Filter = Filter.Point;

        diamondMaterial = GetDependency<IMaterialsFactory>().GetNewMaterial(MaterialCopyType.DiamondPreviewMaterial)!;
        diamondMaterial.SetTexture("_AO_Mask", progressTexture);
        diamondMaterial.SetTexture("_Flat_Map_Mask", maskTexture);
        diamondMaterial.SetFloat("_Roundness", Roundness);
        diamondMaterial.SetFloat("_Progress_Mode", FinishedMode);
        LoadedTextureImage.SharedMaterial = diamondMaterial;
        DestroyNow(LoadedTextureImage.Texture);
        LoadedTextureImage.Texture = texture;

        gyroscopeEffect = LoadedTextureImage.Node.Get<ArtGyroscopeEffect>();
        if (gyroscopeEffect is null)
        {
            gyroscopeEffect = LoadedTextureImage.Node.Add<ArtGyroscopeEffect>();
            gyroscopeEffect.GyroscopeEffectInit();
        }

        gyroscopeEffect.SetMaterial(diamondMaterial);
    }

    private void DestroyCover()
    {
        if (gyroscopeEffect is { } effect && effect != null) effect.SetMaterial(null);
        LoadedTextureImage.SharedMaterial = null;
        Destroy(diamondMaterial);
        Destroy(progressTexture);
        Destroy(maskTexture);
        (diamondMaterial, progressTexture, maskTexture) = (null, null, null);
    }
}
