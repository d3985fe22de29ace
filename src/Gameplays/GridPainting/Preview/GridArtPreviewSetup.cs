using Orvane.Engine.Json;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Makes the previews of one of the two games. Each takes its textures over; radii are shares of the width.</summary>
public interface IArtPreviewSetupBuilder
{
    string FallbackImageExtension { get; }

    ArtPreviewSetup CreateFinished(Texture picture, HSBCData hsbc, float radius, TextureSize size);

    ArtPreviewSetup CreateNotStarted(Texture picture, HSBCData hsbc, float radius, TextureSize size);

    ArtPreviewSetup CreateProgress(Texture picture, Texture progress, JsonNode cropFile, HSBCData hsbc, float radius, TextureSize size);
}

/// <summary>A picture of which each pixel is drawn as a gem or a stitch.</summary>
public abstract class GridArtPreviewSetup : ArtPreviewSetup
{
    protected const float IN_PROGRESS_MODE = 1;
    protected const float FINISHED_PROGRESS_MODE = 2;

    protected readonly Texture _coloredTexture;
    private readonly float _roundedCornersRadius;
    private readonly List<Texture> made = [];

    protected GridArtPreviewSetup(Texture picture, HSBCData hsbc, float radius) => (_coloredTexture, HSbcData, _roundedCornersRadius) = (picture, hsbc, radius);

    public override void Clear()
    {
        if (Image != null && Image.SharedMaterial == Material)
        {
            SetLitMaterial(Image.Node, null);
            Image.SharedMaterial = null;
        }

        foreach (var texture in made) EngineObject.Destroy(texture);
        made.Clear();
        EngineObject.Destroy(Material);
        (Material, Image) = (null, null);
    }

    public override void DestroyTextures() => EngineObject.Destroy(_coloredTexture);

    protected static IDiamondProgressTextureToolUseCase CreateTool() => Orl.Get<IUseCaseProvider>()!.CreateInstance<IDiamondProgressTextureToolUseCase>();

    protected abstract void CreateProgressTextures();

    protected abstract float GetCurrentProgressMode();

    /// <summary>Hands the material to the light that follows the device's tilt.</summary>
    protected abstract void SetLitMaterial(Node image, Material? material);

    /// <summary>The texture lives until the preview is cleared.</summary>
    protected Texture Keep(Texture texture)
    {
        made.Add(texture);
        return texture;
    }

    protected Material Show(RawImage image, Texture picture, MaterialCopyType materialType)
    {
        var material = Orl.Get<IMaterialsFactory>()!.GetNewMaterial(materialType)!;
        material.SetFloat("_Roundness", _roundedCornersRadius);
        material.SetFloat("_Progress_Mode", GetCurrentProgressMode());
        (Image, Material, picture.Filter) = (image, material, Filter.Point);
        (image.Texture, image.SharedMaterial) = (picture, material);
        SetLitMaterial(image.Node, material);
        return material;
    }
}
