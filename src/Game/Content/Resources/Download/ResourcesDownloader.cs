/*
 * Keeps download requests alive over several attempts. A request stays in _requests from
 * DownloadResourceAsync until it succeeds, falls back on an existing file or is cancelled. Each
 * attempt goes through SingleDownload to the controller and ends in OnSingleDownloadTaskEnded,
 * which completes the request or schedules a retry. RetryTasksIfAvailable then polls for requests
 * whose pause is over and sends them round again.
 */
using Orvane.Engine;

namespace Orvane.Content;

/// <summary>One stage on the way of a content object.</summary>
public interface ITaskManager
{
    void Cancel(string localPath);
    void ChangePriority(string localPath, TaskPriority priority);
}

/// <summary>Downloads content files, each again and again until it is there or nobody wants it any more.</summary>
public class ResourcesDownloader : OrvaneObject, ITaskManager
{
    private const int DOWNLOADERS_MAX_COUNT = 3;
    /// <summary>
    /// Each pause is drawn between the two bounds, which spreads out files that failed together. As
    /// checks come every 0.1 seconds, a retry can start slightly after its time.
    /// </summary>
    private const float ShortestPause = 1.5f;
    private const float LongestPause = 4.5f;
    private const float SecondsBetweenRetryChecks = 0.1f;

    [AutoDispose] private readonly SingleResourceDownloader _resourceDownloader = new();
    [AutoDispose] private readonly ResourceDownloadingController _resourceDownloadingController;
    /// <summary>
    /// Being in this list means that the file is still wanted: an attempt that ends without finding
    /// its request is ignored.
    /// </summary>
    private readonly List<DownloadResourceRequest> _requests = [];
    private readonly IResourceProvisionEventsHandler _resourceProvisionEventsHandler;
    private readonly DownloadResultReporter _reporter;

    public ResourcesDownloader(IResourceProvisionEventsHandler resourceProvisionEventsHandler, DownloadResultReporter reporter)
    {
        (_resourceProvisionEventsHandler, _reporter) = (resourceProvisionEventsHandler, reporter);
        _resourceDownloadingController = new ResourceDownloadingController(_resourceDownloader, DOWNLOADERS_MAX_COUNT);
    }

    public bool IsDownloaded(ResourceDefinition resourceDefinition) => _resourceDownloadingController.ResourceDownloader.IsDownloaded(resourceDefinition);

    public void DownloadResourceAsync(DownloadResourceRequest request)
    {
        // Listed before the attempt starts, because the attempt's end looks the request up here.
        _requests.Add(request);
        SingleDownload(request);
    }

    public void Cancel(string localPath)
    {
        if (FindRequest(localPath) is not { } request)
        {
            OVL.Error("Task not found " + localPath);
            return;
        }

        // During a pause the controller does not know the path and would log an error.
        if (!request.IsWaitingForRetry) _resourceDownloadingController.Cancel(localPath);
        _requests.Remove(request);
    }

    public void ChangePriority(string localPath, TaskPriority priority)
    {
        if (FindRequest(localPath) is not { } request)
        {
            OVL.Error("Task not found " + localPath);
            return;
        }

        // Kept in the request, too, so that later attempts use the new priority.
        request.SetPriority(priority);
        if (!request.IsWaitingForRetry) _resourceDownloadingController.ChangePriority(localPath, priority);
    }

    private DownloadResourceRequest? FindRequest(string localPath) => _requests.Find(request => request.LocalPath == localPath);

    private void SingleDownload(DownloadResourceRequest request)
    {
        // Runs for each attempt, so the reporter can tell retried files by their count.
        _reporter.AddRequest(request.LocalPath);
        request.SetTaskStateHandlerAction(_resourceDownloadingController.DownloadResourceAsync(
            request.ResourceDefinition, request.Priority, result => OnSingleDownloadTaskEnded(result, request.LocalPath)));
    }

    private void OnSingleDownloadTaskEnded(TaskResult result, string localPath)
    {
        if (FindRequest(localPath) is not { } request)
        {
            OVL.Debug($"LocalPath: {localPath} - Task was cancelled. Ignoring callback");
            return;
        }

        // An outdated copy is better than an empty frame. Whoever asks next tries again.
        if (!result.Success && !IsDownloaded(request.ResourceDefinition))
        {
            // Reached only if no copy exists at all. A failed update of an existing file goes on
            // below as if the download were done.
            ScheduleRetry(request, result);
            return;
        }

        // Off the list before the callback, which starts loading: from here on the request is no
        // longer this stage's to cancel.
        _requests.Remove(request);
        request.OnSuccessCallback();
        if (!result.Success)
        {
            // The older copy was used, but the failure is still reported.
            _reporter.AddFailed(localPath, result.ErrorMessage);
            return;
        }

        var file = new FileInfo(request.ResourceDefinition.AbsolutePath);
        // FileInfo.Length throws for a missing file, hence the check.
        if (file.Exists) _reporter.AddSuccess(localPath, file.Length);
    }

    private void ScheduleRetry(DownloadResourceRequest request, TaskResult result)
    {
        _resourceProvisionEventsHandler.OnResourceDownloadFailed(request.LocalPath);
        var pause = Chance.Shared.Range(ShortestPause, LongestPause);
        // Marks the request as waiting. This must come before the retry loop is started, which
        // ends as soon as no request waits.
        request.SetTimeToRetry(GameTime.UnscaledNow + pause);
        OVL.Debug(FormattableString.Invariant($"LocalPath: {request.LocalPath} - Failure. Retry scheduled in {pause:0.00} seconds"));
        // For the pause, a fresh state takes the place of the failed attempt's.
        request.SetTaskStateHandlerAction(new TaskStateHandler(request.LocalPath));
        _reporter.AddFailed(request.LocalPath, result.ErrorMessage);
        Async.Run(RetryTasksIfAvailable);
    }

    private async Task RetryTasksIfAvailable()
    {
        while (_requests.Exists(request => request.IsWaitingForRetry))
        {
            await Async.Delay(SecondsBetweenRetryChecks);
            // A request whose attempt is running has a null time, and null compared with a number
            // is false, so it is passed over. The copy allows _requests to change during the loop.
            foreach (var request in _requests.Where(static request => request.TimeToRetry <= GameTime.UnscaledNow).ToList())
            {
                // Cleared before the attempt, so that Cancel and ChangePriority reach the
                // controller again.
                request.SetTimeToRetry(null);
                // Not null here, since ResourcesProvider sends definitions without downloading
                // info straight to loading.
                request.ResourceDefinition.ResourceDownloadingInfo!.SetFallback();
                SingleDownload(request);
            }
        }
    }
}
