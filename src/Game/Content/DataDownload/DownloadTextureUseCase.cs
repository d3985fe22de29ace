using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>Fetches pictures. What goes wrong gives none.</summary>
public interface IDownloadTextureUseCase : IDisposable
{
    Task<Optional<Texture>> DownloadTexture(string address, IDataDownload dataDownload, CancellationToken cancellationToken);
    Task<Optional<Sprite>> DownloadSprite(string address, IDataDownload dataDownload, CancellationToken cancellationToken);
}

/// <inheritdoc cref="IDownloadTextureUseCase"/>
[AutoRegisterUseCase]
public class DownloadTextureUseCase : OrvaneUseCase, IDownloadTextureUseCase
{
    public async Task<Optional<Texture>> DownloadTexture(string address, IDataDownload dataDownload, CancellationToken cancellationToken)
    {
        try
        {
            var bytes = await Async.WaitFor(dataDownload.DownloadRawFile(address, cancellationToken));
            return bytes.TryGetValue(out var file) ? new(await Async.WaitFor(new ByteDataParser().ToTexture(file))) : new();
        }
        catch (OperationCanceledException)
        {
            OVL.Info("Operation cancelled before texture downloaded");
        }
        catch (Exception exception)
        {
            OVL.Fatal($"Error while downloading: {address} or parsing it to texture: {exception.Message}");
        }

        return new();
    }

    public async Task<Optional<Sprite>> DownloadSprite(string address, IDataDownload dataDownload, CancellationToken cancellationToken)
    {
        try
        {
            var picture = await DownloadTexture(address, dataDownload, cancellationToken);
            return picture.TryGetValue(out var texture) ? new(new Sprite(texture, pivot: Vector2.Zero)) : new();
        }
        catch (Exception exception)
        {
            OVL.Fatal(exception);
            return new();
        }
    }
}

public class ByteDataParser
{
    /// <summary>Decodes beside the frames. None when the bytes are no picture.</summary>
    public async Task<Texture?> ToTexture(byte[] bytes)
    {
        if (await Jobs.Run(() => ImageFile.Decode(bytes)?.WithCopies()) is not { } image) return null;

        var texture = new Texture(1, 1, mipmaps: true) { Name = "ByteDataParser_ToTexture" };
        texture.Load(image, file: bytes);
        // Those are the sizes that graphics cards compress; nobody reads their pixels again.
        if (TexturePowerOfTwoChecker.IsPowerOfTwo(texture)) texture.Upload(keepPixels: false);
        return texture;
    }
}
