/*
 * Prepares the material that shows a menu picture as gems, in a finished, a not started and a
 * progress variant chosen through the builder. Apply clears the old state, lets
 * CreateProgressTextures fill the two mask fields, and then hands them to the material. The
 * variants differ in how those masks are made, in the progress mode and in the blend factor.
 */
using Orvane.Engine.Json;

namespace Orvane.Gameplays.DiamondPainting;

public abstract class DiamondArtPreviewSetup(Texture picture, HSBCData hsbc, float radius, TextureSize size) : GridArtPreviewSetup(picture, hsbc, radius)
{
    protected Texture? _aOTexture;
    protected Texture? _cropMaskTexture;

    public override void Apply(RawImage image, bool skipTheme)
    {
        Clear();
        // Has to precede the SetTexture calls, which read the fields it fills. The progress
        // variant puts its own version in here.
        CreateProgressTextures();
        var material = Show(image, _coloredTexture, MaterialCopyType.DiamondPreviewMaterial);
        material.SetTexture("_AO_Mask", _aOTexture);
        material.SetTexture("_Flat_Map_Mask", _cropMaskTexture);
        material.SetFloat("_IsNormal", size == TextureSize.Normal ? 1 : 0);
    }

    protected override float GetCurrentProgressMode() => FINISHED_PROGRESS_MODE;

    protected override void CreateProgressTextures()
    {
        // A new texture holds zeros: every gem is laid.
        _aOTexture = Keep(new Texture(_coloredTexture.Width, _coloredTexture.Height, PixelFormat.R8) { Name = "Diamond_Preview_AO" });
        using var tool = CreateTool();
        _cropMaskTexture = Keep(tool.CreateTemporaryMaskTexture(_aOTexture));
    }

    protected override void SetLitMaterial(Node image, Material? material)
    {
        // An image that is used again keeps its one effect and only gets the new material.
        var light = image.GetOrAdd<ArtGyroscopeEffect>();
        light.GyroscopeEffectInit();
        light.SetMaterial(material);
    }
}

public sealed class DiamondFinishedArtPreviewSetup(Texture picture, HSBCData hsbc, float radius, TextureSize size)
    : DiamondArtPreviewSetup(picture, hsbc, radius, size);

/// <summary>
/// Shares the all-zero mask and the progress mode of the finished picture, and differs from it only
/// by the blend factor.
/// </summary>
public sealed class DiamondNotStartedArtPreviewSetup(Texture picture, HSBCData hsbc, float radius, TextureSize size)
    : DiamondArtPreviewSetup(picture, hsbc, radius, size)
{
    public override void Apply(RawImage image, bool skipTheme)
    {
        base.Apply(image, skipTheme);
        // Comes after the base call, which creates the material through Show.
        Material!.SetFloat("_Finished_Blend_Factor", 0.3f);
    }
}

/// <summary>
/// Takes over the progress texture: it is destroyed together with the setup's own textures, so the
/// caller must not use it after that.
/// </summary>
public sealed class DiamondProgressArtPreviewSetup(Texture picture, Texture progress, JsonNode coordinate, HSBCData hsbc, float radius, TextureSize size)
    : DiamondArtPreviewSetup(picture, hsbc, radius, size)
{
    public override void DestroyTextures()
    {
        EngineObject.Destroy(progress);
        base.DestroyTextures();
    }

    protected override float GetCurrentProgressMode() => IN_PROGRESS_MODE;

    protected override void CreateProgressTextures()
    {
        using var tool = CreateTool();
        var whole = Keep(tool.ConvertAlpha8ToR8(progress)!);
        // The "preview" entry tells which part of the progress to cut out; the result is a square
        // as wide as the coloured picture, so that both cover the same cells.
        var cropAOTexture = Keep(tool.CropToSquare(whole, coordinate["preview"], _coloredTexture.Width, addBorder: false)!);
        _aOTexture = Keep(tool.AddRedBorder(cropAOTexture, 1, 1));
        // Made from the crop without the border, so the red edge added for _aOTexture does not get
        // into this mask.
        _cropMaskTexture = Keep(tool.CreateTemporaryMaskTexture(cropAOTexture));
    }
}

public sealed class DiamondArtPreviewSetupBuilder : IArtPreviewSetupBuilder
{
    public string FallbackImageExtension => "jpg";

    public ArtPreviewSetup CreateFinished(Texture picture, HSBCData hsbc, float radius, TextureSize size) =>
        new DiamondFinishedArtPreviewSetup(picture, hsbc, radius, size);

    public ArtPreviewSetup CreateNotStarted(Texture picture, HSBCData hsbc, float radius, TextureSize size) =>
        new DiamondNotStartedArtPreviewSetup(picture, hsbc, radius, size);

    public ArtPreviewSetup CreateProgress(Texture picture, Texture progress, JsonNode cropFile, HSBCData hsbc, float radius, TextureSize size) =>
        new DiamondProgressArtPreviewSetup(picture, progress, cropFile, hsbc, radius, size);
}

[AutoRegisterUseCase]
public sealed class DiamondArtPreviewLoaderFactory()
    : GridPreviewFactory(new DiamondArtPreviewSetupBuilder()), IArtPreviewLoaderFactory, IGridPreviewProviderUseCase;
