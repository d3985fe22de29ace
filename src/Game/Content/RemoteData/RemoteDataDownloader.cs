using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Content;

/// <inheritdoc cref="IRemoteDataDownloader"/>
/// <remarks>At most one request starts in a frame, so that a whole collection enters the network little by little.</remarks>
[AutoRegister]
public class RemoteDataDownloader : OrvaneObject, IRemoteDataDownloader
{
    private const int SIMULTANEOUS_DOWNLOAD_POSSIBLE_COUNT = 20;
    private const int ForcedReports = 10;

    [Inject] private readonly IContentBucketProvider _contentBucketProvider = null!;
    [AutoDispose] private readonly List<RequestInfo> waitingForRetry = [];
    [AutoDispose] private readonly List<RequestInfo> pending = [];
    [AutoDispose] private readonly List<RequestInfo> running = [];
    private readonly string remoteBucketUrlWithVersion;
    private int forcedErrorReports;

    public RemoteDataDownloader() => remoteBucketUrlWithVersion = _contentBucketProvider.GetRemoteBucketURL();

    public IRequestInfo DownloadFile(
        string path, Action<byte[]?> onDataDownloaded, float timeout, bool retryWhenFailed,
        Action makeCallbackInactive, Action onFailedAndRemovedFromQueue, bool solidTimeout) =>
        DownloadFileFromUrl(path, onDataDownloaded, timeout, retryWhenFailed, makeCallbackInactive, onFailedAndRemovedFromQueue, solidTimeout, remoteBucketUrlWithVersion);

    public IRequestInfo DownloadFileFromUrl(
        string path, Action<byte[]?> onDataDownloaded, float timeout, bool retryWhenFailed,
        Action makeCallbackInactive, Action onFailedAndRemovedFromQueue, bool solidTimeout, string baseUrl)
    {
        var request = UsingObjectScope(() => new RequestInfo(
            baseUrl + path, onDataDownloaded, (int)timeout, retryWhenFailed, onFailedAndRemovedFromQueue, solidTimeout));
        pending.Add(request);
        Async.Run(WorkOffRequests);
        return request;
    }

    public DownloadFile GetDownloadActionForSpecificUrl(string baseUrl) =>
        (path, onDataDownloaded, timeout, retryWhenFailed, makeCallbackInactive, onFailedAndRemovedFromQueue, solidTimeout) =>
            DownloadFileFromUrl(path, onDataDownloaded, timeout, retryWhenFailed, makeCallbackInactive, onFailedAndRemovedFromQueue, solidTimeout, baseUrl);

    public DownloadFile GetDownloadActionForSpecificUrlType(ContentBucketUrlType type) =>
        (path, onDataDownloaded, timeout, retryWhenFailed, makeCallbackInactive, onFailedAndRemovedFromQueue, solidTimeout) =>
            DownloadFileFromUrl(path, onDataDownloaded, timeout, retryWhenFailed, makeCallbackInactive, onFailedAndRemovedFromQueue, solidTimeout,
                _contentBucketProvider.GetRemoteBucketURLForType(type));

    public void SetForceTenLogErrorsCount() => forcedErrorReports = ForcedReports;

    private async Task WorkOffRequests()
    {
        while (pending.Count + running.Count + waitingForRetry.Count > 0)
        {
            await Async.DelayFrame();
            Update();
        }
    }

    private void Update()
    {
        foreach (var request in running) request.UpdateProgress();
        foreach (var request in waitingForRetry.Where(request => !request.RetryWhenFailed).ToList())
        {
            waitingForRetry.Remove(request);
            request.GiveUp();
        }

        if (waitingForRetry.Find(static request => request.IsWaitOver()) is { } next)
        {
            waitingForRetry.Remove(next);
            pending.Add(next);
        }

        if (pending.Count == 0 || running.Count >= SIMULTANEOUS_DOWNLOAD_POSSIBLE_COUNT) return;

        var first = pending[0];
        pending.RemoveAt(0);
        running.Add(first);
        Async.Run(() => Download(first), allowMultipleInvocations: true);
    }

    private async Task Download(RequestInfo request)
    {
        WebResponse response;
        try
        {
            response = await request.Send();
        }
        finally
        {
            // Also when whoever asked has disposed the request: nobody else would free its place.
            running.Remove(request);
        }

        if (response.IsSuccess)
        {
            request.Succeed(response.Bytes);
            return;
        }

        request.OnFileDownloaded(null);
        request.ReportError(response, force: forcedErrorReports > 0);
        if (forcedErrorReports > 0) forcedErrorReports--;
        if (request.RetryWhenFailed)
        {
            request.WaitForRetry();
            waitingForRetry.Add(request);
        }
        else request.GiveUp();
    }
}
