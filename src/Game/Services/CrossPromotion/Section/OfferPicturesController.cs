/*
 * Lets controllers fetch pictures without waiting: `Download` starts a transfer and passes its
 * result to a callback later.
 */
using Orvane.Content;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>A controller that fetches the pictures of an offer, side by side.</summary>
public abstract class OfferPicturesController : OrvaneController
{
    [AutoDispose] private IDownloadTextureUseCase? _downloadTextureUseCase;

    protected void Download(string? url, Action<Optional<Texture>> show)
    {
        // `show` is not called without an address, so the view keeps its placeholder.
        if (string.IsNullOrEmpty(url)) return;

        _downloadTextureUseCase ??= CreateUseCase<IDownloadTextureUseCase>();
        // Started outside the awaiting lambda, so the next call can begin its own download while
        // this one is still running.
        var download = _downloadTextureUseCase.DownloadTexture(url, GetDependency<IDataDownload>(), CancellationToken.None);
        Async.Run(async () => show(await Async.WaitFor(download)));
    }
}
