using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.Content;

/// <summary>A stitched cover in a moving light. Some come with a relief.</summary>
public sealed class CrossStitchCollectionPreviewAsyncTextureVisuals : CollectionPreviewAsyncTextureVisuals
{
    [Field] private CrossStitchCoverGyroscopeEffect coverGyroscopeEffect = null!;
    private Material? coverMaterial;
    private Texture? coverMask;

    public override void UnloadAndClearResourceHandler()
    {
        DestroyCover();
        base.UnloadAndClearResourceHandler();
    }

    protected override ImageLoadRequest CreateImageLoadRequest() => RequestOf("gallery_preview", "jpg");

    protected override void SetLoaderImage(Texture texture)
    {
        DestroyCover();
        coverMaterial = GetDependency<IMaterialsFactory>().GetNewMaterial(MaterialCopyType.CrossStitchGalleryCoverMaterial)!;
        coverMaterial.SetTexture("_Picture", texture);
        LoadedTextureImage.SharedMaterial = coverMaterial;
        DestroyNow(LoadedTextureImage.Texture);
        LoadedTextureImage.Texture = texture;
        coverGyroscopeEffect.GyroscopeEffectInit();
        coverGyroscopeEffect.SetMaterial(coverMaterial);
        var token = LoadToken;
        Async.Run(() => LoadMask(token), allowMultipleInvocations: true);
    }

    private ImageLoadRequest RequestOf(string name, string extension) =>
        ImageLoadRequest.FromParts(BucketProvider.GetRemoteBucketURL(), $"cat_{Collection!.Id}/previews/{name}", extension);

    private async Task LoadMask(CancellationToken token)
    {
        try
        {
            var loaded = await ContentImageLoader.LoadIfExists(RequestOf("gallery_preview_mask", "png"), priority: 0, token);
            if (!loaded.TryGetValue(out var mask)) return;

            if (token.IsCancellationRequested || coverMaterial == null)
            {
                Destroy(mask);
                return;
            }

            Destroy(coverMask);
            coverMask = mask;
            coverMaterial.SetTexture("_Cover_Mask", mask);
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception exception)
        {
            OVL.Warning("[CrossStitchCover] Failed loading cover mask: " + exception.Message);
        }
    }

    private void DestroyCover()
    {
        if (coverGyroscopeEffect != null) coverGyroscopeEffect.SetMaterial(null);
        LoadedTextureImage.SharedMaterial = null;
        Destroy(coverMaterial);
        Destroy(coverMask);
        (coverMaterial, coverMask) = (null, null);
    }
}
