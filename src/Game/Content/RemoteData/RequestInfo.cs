using Orvane.Engine;

namespace Orvane.Content;

/// <summary>A download that was asked for.</summary>
public interface IRequestInfo : IDisposable
{
    bool WasSuccessfullyDownloaded { get; }

    /// <summary>From 0 to 1.</summary>
    float GetProgress();

    /// <summary>The attempt that runs is the last one.</summary>
    void CancelRetrying();
}

/// <inheritdoc cref="IRequestInfo"/>
public class RequestInfo : OrvaneObject, IRequestInfo
{
    private const float MIN_WAITING_TIME = 0;
    private const float MAX_WAITING_TIME = 2;
    private const int MAX_ERRORS_COUNT = 5;

    private readonly Action onFailedAndRemovedFromQueue;
    private WebRequest? running;
    private double endOfWait;
    private int errorCount;

    internal RequestInfo(
        string url, Action<byte[]?> onFileDownloaded, int timeout, bool retryWhenFailed, Action onFailedAndRemovedFromQueue, bool solidTimeout)
    {
        URL = url;
        OnFileDownloaded = onFileDownloaded;
        Timeout = timeout;
        RetryWhenFailed = retryWhenFailed;
        SolidTimeout = solidTimeout;
        this.onFailedAndRemovedFromQueue = onFailedAndRemovedFromQueue;
    }

    [LogEvent("ContentDownloading", "ServerErrors", "Other", ["httpStatusCode", "errorMessage", "path", "downloadProgress"])]
    public OrvaneEventSource<int, string, string, float> OnOtherServerError { get; set; } = new();

    [LogEvent("ContentDownloading", "ServerErrors", "NetworkError", ["httpStatusCode", "errorMessage", "path", "downloadProgress"])]
    public OrvaneEventSource<int, string, string, float> OnNetworkError { get; set; } = new();

    [LogEvent("ContentDownloading", "ServerErrors", "HttpError", ["httpStatusCode", "errorMessage", "path", "downloadProgress"])]
    public OrvaneEventSource<int, string, string, float> OnHttpError { get; set; } = new();

    public string URL { get; }

    /// <summary>In whole seconds.</summary>
    public int Timeout { get; }

    public Action<byte[]?> OnFileDownloaded { get; }
    public bool RetryWhenFailed { get; private set; }
    public bool WasSuccessfullyDownloaded { get; private set; }
    public float Progress { get; private set; }

    /// <summary>Asked for by the caller; all attempts have the same time anyway.</summary>
    public bool SolidTimeout { get; }

    public float GetProgress() => WasSuccessfullyDownloaded ? 1 : running?.Progress ?? 0;

    public void CancelRetrying() => RetryWhenFailed = false;

    internal void UpdateProgress()
    {
        // A finished request stands at 1 also when it failed.
        if (running is { Progress: not 1 } request) Progress = request.Progress;
    }

    internal async Task<WebResponse> Send()
    {
        running = new WebRequest(URL) { Timeout = Timeout };
        try
        {
            return await running.Send(Async.CancellationToken);
        }
        finally
        {
            running = null;
        }
    }

    internal void Succeed(byte[] bytes)
    {
        WasSuccessfullyDownloaded = true;
        OnFileDownloaded(bytes);
        Dispose();
    }

    internal void GiveUp()
    {
        onFailedAndRemovedFromQueue();
        Dispose();
    }

    internal void WaitForRetry() => endOfWait = GameTime.UnscaledNow + Chance.Shared.Range(MIN_WAITING_TIME, MAX_WAITING_TIME);

    internal bool IsWaitOver() => GameTime.UnscaledNow >= endOfWait;

    /// <param name="force">Also report what is not the server's fault.</param>
    internal void ReportError(WebResponse response, bool force)
    {
        if (response.Result == WebResult.ProtocolError)
        {
            if (++errorCount < MAX_ERRORS_COUNT) return;

            RetryWhenFailed = false;
            OnHttpError.Invoke(response.Status, response.Error, URL, Progress);
        }
        else if (force)
        {
            var report = response.Result == WebResult.ConnectionError ? OnNetworkError : OnOtherServerError;
            report.Invoke(response.Status, response.Error, URL, Progress);
        }
    }
}
