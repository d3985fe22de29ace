using Orvane.Content;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>Fetches the frame of shared pictures, anew each time.</summary>
public sealed class ShareFrameProviderRemote : OrvaneObject
{
    [Inject] private readonly ShareConfig config;
    [Inject] private readonly IDataDownload dataDownload = null!;

    /// <summary>For the caller to destroy; none when it cannot be had.</summary>
    public async Task<Texture?> GetFrame()
    {
        string?[] parts = [config.ShareFrameUrl.TrimEnd('/'), config.SharedBucketName, config.SareFileName];
        using var download = CreateUseCase<IDownloadTextureUseCase>();
        var address = string.Join('/', parts.Where(part => !part.IsNullOrEmpty()));
        return (await Async.WaitFor(download.DownloadTexture(address, dataDownload, CancellationToken.None))).GetValueOrDefault();
    }
}
