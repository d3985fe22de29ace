/*
 * Gets a texture for an image request, from the disk cache if possible and from the network
 * otherwise. Load and LoadIfExists share LoadInternal and differ only in whether the server is
 * asked for the file before the download. A downloaded picture is decoded for the caller while a
 * separate job stores it under the same key for the next request. Failures end in an empty result,
 * whereas cancellation reaches the caller as an exception.
 */
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <inheritdoc cref="IContentImageLoader"/>
[AutoRegisterUseCase]
public class ContentImageLoaderUseCase : OrvaneUseCase, IContentImageLoader
{
    [Inject] private readonly IImageDiskCache _diskCache = null!;
    [Inject] private readonly IImageDownloader _downloader = null!;
    [Inject] private readonly IImageDecoder _decoder = null!;
    [Inject] private readonly IImageFormatProvider _formatProvider = null!;
    [Inject] private readonly IRemoteFileExistence _remoteFileExistence = null!;

    public Task<Optional<Texture>> Load(ImageLoadRequest request, int priority, CancellationToken cancellationToken) =>
        LoadInternal(request, priority, checkExistence: false, cancellationToken);

    public Task<Optional<Texture>> LoadIfExists(ImageLoadRequest request, int priority, CancellationToken cancellationToken) =>
        LoadInternal(request, priority, checkExistence: true, cancellationToken);

    private async Task<Optional<Texture>> LoadInternal(ImageLoadRequest request, int priority, bool checkExistence, CancellationToken cancellationToken)
    {
        try
        {
            var key = request.PathWithoutExtension;
            var extension = _formatProvider.GetExtension(request.FallbackExtension);
            if ((await Async.WaitFor(_diskCache.TryGetAsync(key, extension))).TryGetValue(out var cached))
            {
                // The cached extension is passed on, not the requested one, because the cache may
                // hold the picture in another format than the one asked for.
                var picture = await Async.WaitFor(_decoder.Decode(cached.Bytes, cached.Extension, cancellationToken));
                if (picture.HasValue) return picture;

                // One bad answer of a server must not cost the picture for ever.
                await Async.WaitFor(_diskCache.Remove(key));
            }

            // Only the address gets forward slashes here; the cache receives the key as it came
            // and converts it itself.
            var address = DirectoryMethods.CombineUrl(request.BaseUrl, key.Replace('\\', '/'));
            if (checkExistence)
            {
                // Neither form exists, so the result is empty and nothing is logged. Otherwise the
                // extension that was found replaces the preferred one.
                if (await ExistingExtension(address, extension, request.FallbackExtension, cancellationToken) is not { } existing) return new();

                extension = existing;
            }

            // After an existence check both extensions are equal, which limits the download to one
            // attempt. If ktx2 is preferred and only jpg exists, the call gets jpg twice and does
            // not ask for ktx2 again.
            var (bytes, usedExtension) = await DownloadWithFallback(
                address, extension, checkExistence ? extension : request.FallbackExtension, priority, cancellationToken);
            if (bytes is null)
            {
                OVL.Error("ContentImageLoader: download failed for " + key);
                return new();
            }

            // The picture does not wait for the disk.
            _ = Async.Run(() => _diskCache.Put(key, bytes, usedExtension), allowMultipleInvocations: true);
            return await Async.WaitFor(_decoder.Decode(bytes, usedExtension, cancellationToken));
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            OVL.Fatal($"ContentImageLoader: unexpected error loading {request.PathWithoutExtension}: {exception.Message}");
            return new();
        }
    }

    /// <summary>
    /// The extension returned is that of the last attempt even when the bytes are null, so the
    /// caller has to test the bytes first.
    /// </summary>
    private async Task<(byte[]? Bytes, string Extension)> DownloadWithFallback(
        string address, string extension, string fallbackExtension, int priority, CancellationToken cancellationToken)
    {
        var bytes = await Async.WaitFor(_downloader.Download($"{address}.{extension}", priority, cancellationToken));
        // With ktx2 preferred and jpg as fallback, an empty first answer leads to a second request
        // for jpg. With jpg as both, the first answer is final, as the same address would only be
        // asked again.
        if (bytes.HasValue || extension == fallbackExtension) return (bytes.GetValueOrDefault(), extension);

        bytes = await Async.WaitFor(_downloader.Download($"{address}.{fallbackExtension}", priority, cancellationToken));
        return (bytes.GetValueOrDefault(), fallbackExtension);
    }

    private async Task<string?> ExistingExtension(string address, string extension, string fallbackExtension, CancellationToken cancellationToken)
    {
        if (await Async.WaitFor(_remoteFileExistence.Exists($"{address}.{extension}", cancellationToken))) return extension;
        // The fallback is the same address here, so a second question would bring nothing new.
        if (extension == fallbackExtension) return null;

        return await Async.WaitFor(_remoteFileExistence.Exists($"{address}.{fallbackExtension}", cancellationToken)) ? fallbackExtension : null;
    }
}
