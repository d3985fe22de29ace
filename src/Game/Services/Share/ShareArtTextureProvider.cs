using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Services;

/// <summary>Makes one picture for sharing. The textures that it gives are the caller's; the render target stays its own.</summary>
public interface IShareArtTextureProvider : IDisposable
{
    /// <param name="heighQuality">Whether it can hold colours brighter than white.</param>
    RenderTarget CreateRenderTexture(bool heighQuality);

    /// <summary>Reads the render target back.</summary>
    void CreateTexture(bool heighQuality);

    /// <summary>What was read back, within the frame.</summary>
    Task<Texture> CreateTexture2DForShare(bool useLinearColorForFrame);

    /// <summary>The same texture, with the frame painted over it if there is one.</summary>
    Task<Texture> AddFrameToTexture(Texture sourceTexture);
}

/// <inheritdoc cref="IShareArtTextureProvider"/>
[AutoRegisterUseCase]
public sealed class ShareArtTextureProvider : OrvaneUseCase, IShareArtTextureProvider
{
    public const int BASE_RENDERER_SIZE = 1080;

    /// <summary>What the frame leaves open, as shares of the picture from its lower left corner. Below that stands the name.</summary>
    public static readonly Rect Window = new(0.035f, 0.135f, 0.93f, 0.83f);

    private readonly TextureMethods textureMethods = new();
    [AutoDispose] private readonly ShareFrameProviderRemote frameProvider = new();
    [AutoDispose] private readonly BlendTextureUtils blending = new();
    private RenderTarget? renderTarget;
    private Texture? readBack;

    public RenderTarget CreateRenderTexture(bool heighQuality)
    {
        EngineObject.Destroy(renderTarget);
        return renderTarget = new RenderTarget(BASE_RENDERER_SIZE, BASE_RENDERER_SIZE, format: heighQuality ? PixelFormat.RgbaHalf : PixelFormat.Rgba8);
    }

    public void CreateTexture(bool heighQuality) => readBack = textureMethods.CreateTexture2DFromRenderTexture(
        renderTarget ?? throw new InvalidOperationException("There is no render target to read."),
        new Rect(0, 0, BASE_RENDERER_SIZE, BASE_RENDERER_SIZE), mipmap: false, heighQuality ? PixelFormat.RgbaHalf : PixelFormat.Rgb8);

    public async Task<Texture> CreateTexture2DForShare(bool useLinearColorForFrame)
    {
        var picture = readBack ?? throw new InvalidOperationException("The render target has not been read.");
        if (await TryAddFrame(picture, useLinearColorForFrame)) return picture;

        OVL.Error("[ShareArtTextureProvider] Failed to get share frame");
        picture.Upload();
        return picture;
    }

    public async Task<Texture> AddFrameToTexture(Texture sourceTexture)
    {
        await TryAddFrame(sourceTexture, useLinearColor: false);
        return sourceTexture;
    }

    protected override void OnDispose()
    {
        EngineObject.Destroy(renderTarget);
        base.OnDispose();
    }

    private async Task<bool> TryAddFrame(Texture picture, bool useLinearColor)
    {
        if (await Async.WaitFor(frameProvider.GetFrame()) is not { } frame) return false;

        try
        {
            await Async.WaitFor(Jobs.Run(() => blending.BlendPixels(picture, frame, useLinearColor)));
            picture.Upload();
            return true;
        }
        finally
        {
            EngineObject.Destroy(frame);
        }
    }
}
