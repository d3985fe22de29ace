/*
 * Queues downloads and passes them to a downloader while fewer than the allowed number run. A
 * request enters the waiting list, StartWaitingTasks moves it to the running tasks when a place is
 * free, and the end of its download frees the place and calls its callback. A path is in at most
 * one of the two collections. Cancelling and changing priority affect waiting tasks alone.
 */
namespace Orvane.Content;

internal sealed record ResourceDownloadingControllerTask(TaskStateHandler StateHandler, ResourceDefinition ResourceDefinition, Action<TaskResult> OnTaskEnd);

/// <summary>Lets a few files at a time download, the most urgent first. One begins in each pass, and there is one pass a frame.</summary>
public class ResourceDownloadingController(IResourcesDownloader resourceDownloader, int maxDownloadersCount) : OrvaneObject
{
    /// <summary>
    /// Its count is compared with maxDownloadersCount, so a task left in here would hold its place.
    /// </summary>
    private readonly Dictionary<string, ResourceDownloadingControllerTask> _inProgressTasks = [];
    private readonly DictionaryWithPrioritizedOrder<string, ResourceDownloadingControllerTask> _waitingTasks = new();

    public IResourcesDownloader ResourceDownloader { get; } = resourceDownloader;

    public TaskStateHandler DownloadResourceAsync(ResourceDefinition resourceDefinition, TaskPriority priority, Action<TaskResult> onTaskEnded)
    {
        var path = resourceDefinition.RelativePath;
        // Joins the running download, and the new callback is not stored; the first one is called.
        // This serves ResourcesDownloader, whose callback finds the current request by path, even
        // one made after a cancellation.
        if (_inProgressTasks.TryGetValue(path, out var running)) return running.StateHandler;

        var stateHandler = new TaskStateHandler(path);
        if (_waitingTasks.ContainsKey(path))
        {
            OVL.Error($"Task is in waiting status. It should be cancelled before getting to this point. Task: {path} Priority: {priority}");
            return stateHandler;
        }

        // The enum's number is the rank: the greater it is, the sooner the task starts.
        _waitingTasks.Add(path, new ResourceDownloadingControllerTask(stateHandler, resourceDefinition, onTaskEnded), (int)priority);
        Async.Run(StartWaitingTasks);
        return stateHandler;
    }

    /// <summary>A download that runs is not stopped: its file is of use later.</summary>
    public void Cancel(string localPath)
    {
        if (_waitingTasks.ContainsKey(localPath))
        {
            var task = _waitingTasks[localPath];
            // Removed before the state changes, so that a listener which asks for the path again
            // does not find it still waiting.
            _waitingTasks.Remove(localPath);
            task.StateHandler.SetState(TaskState.Cancelled);
        }
        else if (!_inProgressTasks.ContainsKey(localPath)) OVL.Error($"ResourceDownloadingController.Cancel. {localPath} Task not found");
    }

    public void ChangePriority(string localPath, TaskPriority priority)
    {
        if (_waitingTasks.ContainsKey(localPath)) _waitingTasks.ChangePriority(localPath, (int)priority);
        else if (!_inProgressTasks.ContainsKey(localPath))
            OVL.Error($"{nameof(ResourceDownloadingController)}.{nameof(ChangePriority)}. Task not found. Path: {localPath}  Priority:{priority}");
    }

    private async Task StartWaitingTasks()
    {
        while (_waitingTasks.Count > 0)
        {
            await Async.DelayFrame();
            // Counted again after the frame, in which a cancellation may have emptied the list;
            // taking from an empty list throws. If no place is free, the loop tries again in the
            // next frame.
            if (_waitingTasks.Count > 0 && _inProgressTasks.Count < maxDownloadersCount) StartNewTask(_waitingTasks.PopElementWithHighestPriority().Value);
        }
    }

    private void StartNewTask(ResourceDownloadingControllerTask task)
    {
        _inProgressTasks.Add(task.ResourceDefinition.RelativePath, task);
        task.StateHandler.SetState(TaskState.Doing);
        ResourceDownloader.DownloadResourceAsync(task.ResourceDefinition, result =>
        {
            // Freed before the callback, so that a request made there starts a new download and
            // does not join the finished one.
            _inProgressTasks.Remove(task.ResourceDefinition.RelativePath);
            task.OnTaskEnd(result);
        }, task.StateHandler);
    }
}
