/*
 * Fetches pictures over HTTP and checks whether they exist on a server. Download first waits for a
 * slot of the throttle, then lets DownloadRawFile send the request through the requester and judge
 * the response. Failures come back as an empty result, cancellation as an exception. The existence
 * check goes its own way: it takes no slot and does not pass through the requester.
 */
using Orvane.Engine;

namespace Orvane.Content;

public interface IHttpRequester
{
    /// <summary>None when all attempts have failed.</summary>
    Task<WebResponse?> GetRaw(WebRequest request, CancellationToken cancellationToken);
}

/// <inheritdoc cref="IHttpRequester"/>
[AutoRegister]
public class HttpRequester : OrvaneObject, IHttpRequester
{
    public async Task<WebResponse?> GetRaw(WebRequest request, CancellationToken cancellationToken)
    {
        using var policy = UsingObjectScope(() => new RetryPolicy());
        // Awaited here rather than returned as a task, because the policy would otherwise be
        // disposed while the request is still running.
        return await policy.GetRequest(request, cancellationToken);
    }
}

public interface IImageDataDownload
{
    Task<Optional<byte[]>> DownloadRawFile(string address, CancellationToken cancellationToken);
}

/// <inheritdoc cref="IImageDataDownload"/>
[AutoRegister]
public class ImageDataDownload : OrvaneObject, IImageDataDownload
{
    internal const int TimeoutSeconds = 30;

    [Inject] private readonly IHttpRequester _httpRequester = null!;

    public async Task<Optional<byte[]>> DownloadRawFile(string address, CancellationToken cancellationToken)
    {
        cancellationToken.ThrowIfCancellationRequested();
        var request = new WebRequest(address) { Timeout = TimeoutSeconds, Retries = 1 };
        // WithCancellation ends the wait as soon as the token is cancelled, even if the requester
        // is slower to react.
        var response = await Async.WaitFor(_httpRequester.GetRaw(request, cancellationToken).WithCancellation(cancellationToken));
        // Checked again because a response may arrive although the token was cancelled; without
        // this, a null from an aborted request would be logged as a failure.
        cancellationToken.ThrowIfCancellationRequested();
        switch (response)
        {
            case null:
                OVL.Error("[ImageDataDownload] Null response for: " + address);
                return new();
            // Only status 200 yields bytes. Another status, such as 404, has its text logged in
            // the next case and then leaves the switch for the common end.
            case { Status: 200, Result: not WebResult.ConnectionError }:
                return new(response.Bytes);
            case { Result: not WebResult.ConnectionError }:
                OVL.Fatal("Unexpected problem, response: " + response.Text);
                break;
        }

        // Reached by connection errors and by statuses other than 200.
        OVL.Error($"[ImageDataDownload] Connection error: {response.Status}");
        return new();
    }
}

/// <summary>Downloads pictures, a few at once in the whole application.</summary>
public interface IImageDownloader
{
    /// <param name="priority">A lower one is served first.</param>
    Task<Optional<byte[]>> Download(string address, int priority, CancellationToken cancellationToken);
}

/// <inheritdoc cref="IImageDownloader"/>
[AutoRegister]
public class ImageDownloaderService : OrvaneObject, IImageDownloader
{
    [Inject] private readonly IImageDataDownload _imageDataDownload = null!;
    [Inject] private readonly IDownloadThrottle _downloadThrottle = null!;

    public async Task<Optional<byte[]>> Download(string address, int priority, CancellationToken cancellationToken)
    {
        // Held until the method ends, on success, failure or cancellation alike; a slot not given
        // back would be lost to all other downloads.
        using var slot = await Async.WaitFor(_downloadThrottle.AcquireAsync(priority, cancellationToken));
        try
        {
            // The slot's token is passed, not the caller's. It covers the caller's token and also
            // lets the watchdog end this download.
            return await Async.WaitFor(_imageDataDownload.DownloadRawFile(address, slot.SlotCancellationToken));
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            OVL.Fatal($"ContentImageLoader: download failed for '{address}': {exception.Message}");
            return new();
        }
    }
}

/// <summary>Asks a server whether it has a file.</summary>
public interface IRemoteFileExistence
{
    Task<bool> Exists(string address, CancellationToken cancellationToken);
}

/// <inheritdoc cref="IRemoteFileExistence"/>
[AutoRegister]
public class RemoteFileExistenceService : OrvaneObject, IRemoteFileExistence
{
    private const int TimeoutSeconds = 10;

    public async Task<bool> Exists(string address, CancellationToken cancellationToken)
    {
        cancellationToken.ThrowIfCancellationRequested();
        // HEAD asks for the headers alone, so the picture itself is not transferred.
        return (await new WebRequest(address, "HEAD") { Timeout = TimeoutSeconds }.Send(cancellationToken)).IsSuccess;
    }
}
