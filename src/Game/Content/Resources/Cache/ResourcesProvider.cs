/*
 * Takes a content object through up to two stages, downloading and loading. GetResourceAsync
 * enters a task under its relative path and starts with loading if the file is usable, else with
 * downloading, whose end leads into loading. The task's TaskManager points to the current stage,
 * and Cancel and ChangePriority are passed on to it. A task leaves the table when it is cancelled
 * or when the loader reports, and the caller's callback runs after that.
 */
namespace Orvane.Content;

/// <summary>Brings content objects into memory: from the device where their file is current, else from the server.</summary>
public interface IResourcesProvider
{
    /// <param name="onTaskEnd">Called once the file has been loaded, or could not be; never for a task that was cancelled.</param>
    ResourceProvisionStateHandler GetResourceAsync(ResourceDefinition resourceDefinition, Action<ResourceLoadingResult> onTaskEnd, TaskPriority priority);

    void ChangePriority(string localPath, TaskPriority priority);
    void Cancel(string localPath);
    void Unload(object objectToUnload);
}

internal sealed class ResourceProvisionTask(ResourceDefinition definition, TaskPriority priority, ResourceProvisionStateHandler stateHandler)
{
    public ResourceDefinition Definition { get; } = definition;

    /// <summary>As it was asked for; a later change counts for the stage in which it comes.</summary>
    public TaskPriority Priority { get; } = priority;

    public ResourceProvisionStateHandler StateHandler { get; } = stateHandler;

    /// <summary>The stage that the task is in.</summary>
    public ITaskManager? TaskManager { get; set; }
}

/// <inheritdoc cref="IResourcesProvider"/>
public class ResourcesProvider : OrvaneObject, IResourcesProvider
{
    [AutoDispose] private readonly ResourcesLoader resourcesLoader = new();
    [AutoDispose] private readonly ResourcesDownloader resourcesDownloader;
    private readonly ResourcesUnloader resourceUnloader = new();
    private readonly IResourceProvisionEventsHandler _resourceProvisionEventsHandler;
    private readonly IResourcePreviewProvider _resourcePreviewProvider;
    /// <summary>
    /// Tasks in either stage, by relative path. A finished download whose path is missing here is
    /// not loaded.
    /// </summary>
    private readonly Dictionary<string, ResourceProvisionTask> _currentTasks = [];

    public ResourcesProvider(IResourceProvisionEventsHandler resourceProvisionEventsHandler, IResourcePreviewProvider resourcePreviewProvider)
    {
        (_resourceProvisionEventsHandler, _resourcePreviewProvider) = (resourceProvisionEventsHandler, resourcePreviewProvider);
        // Creating the reporter also sends what the previous run recorded, so this happens once
        // for each provider.
        resourcesDownloader = new ResourcesDownloader(resourceProvisionEventsHandler, new DownloadResultReporter());
    }

    public ResourceProvisionStateHandler GetResourceAsync(ResourceDefinition resourceDefinition, Action<ResourceLoadingResult> onTaskEnd, TaskPriority priority)
    {
        var task = new ResourceProvisionTask(resourceDefinition, priority, new ResourceProvisionStateHandler());
        // Throws if the path is in progress already, so callers must ask once per path until the
        // task ends or is cancelled. ResourcesCache ensures this with its one entry per path.
        _currentTasks.Add(resourceDefinition.RelativePath, task);
        // What exists on this device only cannot be fetched: loading tells that it is missing.
        if (resourceDefinition.ResourceDownloadingInfo is null
            || (resourcesDownloader.IsDownloaded(resourceDefinition) && _resourcePreviewProvider.IsResourceUpToDate(resourceDefinition.AbsolutePath)))
        {
            StartLoadingTask(task, onTaskEnd);
        }
        else
        {
            // Reached when the file can be downloaded and is either missing or present but
            // outdated.
            _resourceProvisionEventsHandler.OnResourceNotAvailableLocally(resourceDefinition.RelativePath);
            StartDownloadingTask(task, onTaskEnd);
        }

        return task.StateHandler;
    }

    public void Cancel(string localPath)
    {
        // TaskManager is set by then, as both stages set it before they start their work.
        if (_currentTasks.Remove(localPath, out var task)) task.TaskManager!.Cancel(localPath);
        else OVL.Error("ResourcesProvider.Cancel. Task not found");
    }

    public void ChangePriority(string localPath, TaskPriority priority)
    {
        if (_currentTasks.TryGetValue(localPath, out var task)) task.TaskManager!.ChangePriority(localPath, priority);
        else OVL.Error($"{nameof(ResourcesProvider)}.{nameof(ChangePriority)}. Task not found. Path: {localPath} Priority: {priority}");
    }

    public void Unload(object objectToUnload) => resourceUnloader.Unload(objectToUnload);

    private void StartDownloadingTask(ResourceProvisionTask task, Action<ResourceLoadingResult> onTaskEnded)
    {
        task.TaskManager = resourcesDownloader;
        resourcesDownloader.DownloadResourceAsync(new DownloadResourceRequest(
            task.Definition, () => OnDownloaderTaskEnded(task.Definition.RelativePath, onTaskEnded), task.StateHandler.SetDownloaderStateHandler, task.Priority));
    }

    private void OnDownloaderTaskEnded(string localPath, Action<ResourceLoadingResult> onTaskEnded)
    {
        // Looked up again because the task may have been cancelled while its file was downloading.
        if (_currentTasks.TryGetValue(localPath, out var task)) StartLoadingTask(task, onTaskEnded);
        else OVL.Debug("Task probably has been downloaded but canceled");
    }

    private void StartLoadingTask(ResourceProvisionTask task, Action<ResourceLoadingResult> onTaskEnded)
    {
        task.TaskManager = resourcesLoader;
        task.StateHandler.SetLoaderStateHandler(resourcesLoader.LoadResourceAsync(task.Definition, task.Priority, result =>
        {
            // Removed before the callback, so that a new request for the same path made inside it
            // does not fail on a duplicate key.
            _currentTasks.Remove(task.Definition.RelativePath);
            // Also before the callback: a request made there must not find the broken file and
            // load it again.
            if (!result.Success) ForgetDownload(task.Definition);
            // A failure is passed on without an object and with its stage named, as in
            // "LoaderError: " followed by the loader's message.
            onTaskEnded(result.Success ? result : new ResourceLoadingResult(false, null, "LoaderError: " + result.ErrorMessage));
        }));
    }

    /// <summary>One bad answer of a server must not cost the file for ever: the next request downloads it again.</summary>
    private void ForgetDownload(ResourceDefinition definition)
    {
        // A file without downloading info could not be fetched again, so it is kept even if it
        // fails to load.
        if (definition.ResourceDownloadingInfo is null) return;

        try
        {
            // With the file gone, IsDownloaded is false and the next request takes the download
            // path.
            FileMethods.Delete(definition.AbsolutePath);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Logged and not rethrown, so that the caller still gets its failed result.
            OVL.Error($"The broken file '{definition.AbsolutePath}' could not be deleted: {exception.Message}");
        }
    }
}
