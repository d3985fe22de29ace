namespace Orvane.Gameplays.DiamondPainting;

public sealed class DiamondArtPreviewSetup(GridPreview preview) : GridArtPreviewSetup(preview, MaterialCopyType.DiamondPreviewMaterial)
{
    private const float NotStartedBlend = 0.3f;

    public override void Apply(RawImage image, bool skipTheme)
    {
        base.Apply(image, skipTheme);
        Material!.SetFloat("_IsNormal", Preview.Size == TextureSize.Normal ? 1 : 0);
        if (Preview.State != PreviewState.NotStarted) return;
        Material.SetFloat("_Progress_Mode", (int)PreviewState.Finished);
        Material.SetFloat("_Finished_Blend_Factor", NotStartedBlend);
    }

    protected override void SetLitMaterial(Node image, Material? material)
    {
        var light = image.GetOrAdd<ArtGyroscopeEffect>();
        light.GyroscopeEffectInit();
        light.SetMaterial(material);
    }
}

public sealed class DiamondArtPreviewSetupBuilder : IArtPreviewSetupBuilder
{
    public string FallbackImageExtension => "jpg";

    public ArtPreviewSetup Create(GridPreview preview) => new DiamondArtPreviewSetup(preview);
}

[AutoRegisterUseCase]
public sealed class DiamondArtPreviewLoaderFactory()
    : GridPreviewFactory(new DiamondArtPreviewSetupBuilder()), IArtPreviewLoaderFactory, IGridPreviewProviderUseCase;
