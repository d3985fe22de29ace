using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Domains.Infrastructure.Content.ContentImageLoader;

public interface IImageDecoder
{
    /// <summary>Nothing when the bytes are no picture.</summary>
    Task<Optional<Texture>> Decode(byte[] bytes, string extension, CancellationToken cancellationToken);
}

/// <inheritdoc cref="IImageDecoder"/>
/// <remarks>Only the texture is made on the main thread: to decode a preview takes longer than a frame has.</remarks>
[AutoRegister]
public class ImageDecoderService : OrvaneObject, IImageDecoder
{
    private const string Ktx2Extension = ImageLoadRequest.Ktx2Extension;
    private const byte JpegSoiByte0 = 0xFF;
    private const byte JpegSoiByte1 = 0xD8;

    public async Task<Optional<Texture>> Decode(byte[] bytes, string extension, CancellationToken cancellationToken)
    {
        try
        {
            return extension == Ktx2Extension ? await DecodeKtx2(bytes)
                : HasJpegSignature(bytes) ? await DecodeJpegOffThread(bytes, cancellationToken)
                : await DecodeNative(bytes, cancellationToken);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            OVL.Fatal($"ContentImageLoader: unexpected decode failure for .{extension} — {exception.Message}");
            return new();
        }
    }

    private static bool HasJpegSignature(byte[] bytes) => bytes is [JpegSoiByte0, JpegSoiByte1, ..];

    private async Task<Optional<Texture>> DecodeNative(byte[] bytes, CancellationToken cancellationToken)
    {
        if (await Async.WaitFor(Jobs.Run(() => ImageFile.Decode(bytes))) is { } image)
            return CreateTexture(image, "CIL_DecodeNative", mipmaps: true, cancellationToken);

        OVL.Fatal($"ContentImageLoader: LoadImage failed — invalid image bytes (length={bytes.Length})");
        return new();
    }

    private async Task<Optional<Texture>> DecodeJpegOffThread(byte[] bytes, CancellationToken cancellationToken)
    {
        if (await Async.WaitFor(Jobs.Run(() => ImageFile.Decode(bytes))) is { } image)
            return CreateTexture(image, "CIL_DecodeJpeg", mipmaps: true, cancellationToken);

        OVL.Fatal("ContentImageLoader JPEG: JpegDecoder failed — the bytes are no JPEG picture");
        return new();
    }

    private async Task<Optional<Texture>> DecodeKtx2(byte[] bytes)
    {
        if (await Async.WaitFor(Jobs.Run(() => ImageFile.Decode(bytes))) is { } image)
            return CreateTexture(image, "CIL_DecodeKtx2", mipmaps: true, CancellationToken.None);

        OVL.Fatal("ContentImageLoader KTX2: LoadFromBytes returned null texture");
        return new();
    }

    private static Optional<Texture> CreateTexture(DecodedImage image, string name, bool mipmaps, CancellationToken cancellationToken)
    {
        cancellationToken.ThrowIfCancellationRequested();
        var texture = new Texture(1, 1, mipmaps: mipmaps) { Name = name };
        texture.Load(image);
        return new(texture);
    }
}
