/*
 * Turns image bytes into a texture. Decode picks a path by extension and leading bytes, and each
 * path ends in DecodeAs, which decodes the bytes in a job and then builds the texture. Bytes that
 * are no picture and unexpected errors are logged and give an empty result, while cancellation is
 * thrown on to the caller.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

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
            // The extension settles only KTX2; for the rest the bytes count. A file called png
            // that begins with FF D8 is therefore treated as a JPEG.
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

    /// <summary>
    /// An array of fewer than two bytes does not match and goes on to DecodeNative.
    /// </summary>
    private static bool HasJpegSignature(byte[] bytes) => bytes is [JpegSoiByte0, JpegSoiByte1, ..];

    private Task<Optional<Texture>> DecodeNative(byte[] bytes, CancellationToken cancellationToken) =>
        DecodeAs("CIL_DecodeNative", bytes, $"ContentImageLoader: LoadImage failed — invalid image bytes (length={bytes.Length})", cancellationToken);

    private Task<Optional<Texture>> DecodeJpegOffThread(byte[] bytes, CancellationToken cancellationToken) =>
        DecodeAs("CIL_DecodeJpeg", bytes, "ContentImageLoader JPEG: JpegDecoder failed — the bytes are no JPEG picture", cancellationToken);

    private Task<Optional<Texture>> DecodeKtx2(byte[] bytes) =>
        DecodeAs("CIL_DecodeKtx2", bytes, "ContentImageLoader KTX2: LoadFromBytes returned null texture", CancellationToken.None);

    /// <summary>
    /// The paths differ in the texture's name, the message for a failure and the token; the
    /// decoding itself is the same.
    /// </summary>
    private async Task<Optional<Texture>> DecodeAs(string name, byte[] bytes, string failure, CancellationToken cancellationToken)
    {
        if (await Async.WaitFor(Jobs.Run(() => ImageFile.Decode(bytes)?.WithCopies())) is not { } image)
        {
            OVL.Fatal(failure);
            return new();
        }

        // Checked after the job and before the texture exists, because a texture made for a caller
        // who has left would have nobody to free it.
        cancellationToken.ThrowIfCancellationRequested();
        var texture = new Texture(1, 1, mipmaps: true) { Name = name };
        texture.Load(image, file: bytes);
        return new(texture);
    }
}
