using Orvane.Engine.Json;

namespace Orvane.Gameplays.CrossStitch;

public abstract class CrossStitchArtPreviewSetup(Texture picture, HSBCData hsbc, float radius) : GridArtPreviewSetup(picture, hsbc, radius)
{
    protected Texture? _aOTexture;

    public override void Apply(RawImage image, bool skipTheme)
    {
        Clear();
        CreateProgressTextures();
        var material = Show(image, _coloredTexture, MaterialCopyType.CrossStitchPreviewMaterial);
        material.SetTexture("_AO_Mask", _aOTexture);
        material.SetTexture("_Picture", _coloredTexture);
        BakePictureVariants(_coloredTexture, material);
    }

    protected override void CreateProgressTextures() { }

    protected override void SetLitMaterial(Node image, Material? material)
    {
        var light = image.GetOrAdd<ArtCoverDirectionalLightEffect>();
        light.GyroscopeEffectInit();
        light.SetMaterial(material);
    }

    private void BakePictureVariants(Texture source, Material material)
    {
        if (!CanRead(source, "[CrossStitchPreview] Picture bake fallback — '")) return;
        var pixels = source.GetPixels();
        var mids = pixels.Distinct().ToDictionary(color => color, ThreadShades.BakeSourcePixel);
        material.SetTexture("_Picture_Mid", CreateBakeTexture("_Mid", mid => mid));
        material.SetTexture("_Picture_Dark", CreateBakeTexture("_Dark", mid => ThreadShades.MakeDarkLinear(mid.ToLinear()).ToGamma()));
        material.SetTexture("_Picture_Light", CreateBakeTexture("_Light", mid => ThreadShades.MakeLightLinear(mid.ToLinear()).ToGamma()));

        Texture CreateBakeTexture(string ending, Func<Color, Color> shade)
        {
            var shades = mids.ToDictionary(mid => mid.Key, mid => (Rgba)(shade(mid.Value) with { A = mid.Key.A }));
            var texture = new Texture(source.Width, source.Height) { Name = source.Name + ending, Filter = source.Filter };
            for (var i = 0; i < pixels.Length; i++) texture.Colors[i] = shades[pixels[i]];
            return Keep(texture);
        }
    }

    private static bool CanRead(Texture source, string fallback)
    {
        if (!source.IsReadable) Log.Error(fallback + source.Name + "' is not Read/Write Enabled. (" + "no pixels are kept)");
        return source.IsReadable;
    }
}

public sealed class CrossStitchFinishedArtPreviewSetup(Texture picture, HSBCData hsbc, float radius) : CrossStitchArtPreviewSetup(picture, hsbc, radius)
{
    protected override float GetCurrentProgressMode() => FINISHED_PROGRESS_MODE;
}

public sealed class CrossStitchNotStartedArtPreviewSetup(Texture picture, HSBCData hsbc, float radius) : CrossStitchArtPreviewSetup(picture, hsbc, radius)
{
    protected override float GetCurrentProgressMode() => 0;
}

public sealed class CrossStitchProgressArtPreviewSetup(Texture picture, Texture progress, JsonNode coordinate, HSBCData hsbc, float radius)
    : CrossStitchArtPreviewSetup(picture, hsbc, radius)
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
        _aOTexture = Keep(tool.CropToSquare(Keep(tool.ConvertAlpha8ToR8(progress)!), coordinate["preview"], _coloredTexture.Width, addBorder: false)!);
    }
}

public sealed class CrossStitchArtPreviewSetupBuilder : IArtPreviewSetupBuilder
{
    public string FallbackImageExtension => "png";

    public ArtPreviewSetup CreateFinished(Texture picture, HSBCData hsbc, float radius, TextureSize size) =>
        new CrossStitchFinishedArtPreviewSetup(picture, hsbc, radius);

    public ArtPreviewSetup CreateNotStarted(Texture picture, HSBCData hsbc, float radius, TextureSize size) =>
        new CrossStitchNotStartedArtPreviewSetup(picture, hsbc, radius);

    public ArtPreviewSetup CreateProgress(Texture picture, Texture progress, JsonNode cropFile, HSBCData hsbc, float radius, TextureSize size) =>
        new CrossStitchProgressArtPreviewSetup(picture, progress, cropFile, hsbc, radius);
}

[AutoRegisterUseCase]
public sealed class CrossStitchArtPreviewLoaderFactory()
    : GridPreviewFactory(new CrossStitchArtPreviewSetupBuilder()), IArtPreviewLoaderFactory, IGridPreviewProviderUseCase;
