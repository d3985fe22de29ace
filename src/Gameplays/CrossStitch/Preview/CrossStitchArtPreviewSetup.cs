namespace Orvane.Gameplays.CrossStitch;

public sealed class CrossStitchArtPreviewSetup(GridPreview preview) : GridArtPreviewSetup(preview, MaterialCopyType.CrossStitchPreviewMaterial)
{
    protected override void SetLitMaterial(Node image, Material? material)
    {
        var light = image.GetOrAdd<CrossStitchCoverGyroscopeEffect>();
        light.GyroscopeEffectInit();
        light.SetMaterial(material);
    }
}

public sealed class CrossStitchArtPreviewSetupBuilder : IArtPreviewSetupBuilder
{
    public string FallbackImageExtension => "png";

    public ArtPreviewSetup Create(GridPreview preview) => new CrossStitchArtPreviewSetup(preview);
}

[AutoRegisterUseCase]
public sealed class CrossStitchArtPreviewLoaderFactory()
    : GridPreviewFactory(new CrossStitchArtPreviewSetupBuilder()), IArtPreviewLoaderFactory, IGridPreviewProviderUseCase;
