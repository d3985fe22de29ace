namespace Orvane.Content;

internal sealed class ResourceLoadingControllerTask(TaskStateHandler stateHandler, ResourceDefinition resourceDefinition, Action<ResourceLoadingResult> onTaskEnd)
{
    public TaskStateHandler StateHandler { get; } = stateHandler;
    public ResourceDefinition ResourceDefinition { get; } = resourceDefinition;
    public Action<ResourceLoadingResult> OnTaskEnd { get; } = onTaskEnd;

    /// <summary>None while the task waits.</summary>
    public IResourceLoader? Loader { get; set; }
}

/// <summary>Loads files of one kind, a few at a time and the most urgent first. There is one pass a frame.</summary>
public class ResourceLoadingController(IResourceLoadersPool resourceLoadersPool, int maxLoadersCount, Func<bool> isAllLoadersCountLessThanLimit) : OrvaneObject
{
    private readonly Dictionary<string, ResourceLoadingControllerTask> inProgressTasks = [];
    private readonly DictionaryWithPrioritizedOrder<string, ResourceLoadingControllerTask> waitingTasks = new();

    public int WorkingLoadersCount => inProgressTasks.Count;

    public TaskStateHandler LoadResourceAsync(ResourceDefinition resourceDefinition, Action<ResourceLoadingResult> onTaskEnded, TaskPriority priority)
    {
        var path = resourceDefinition.RelativePath;
        var task = new ResourceLoadingControllerTask(new TaskStateHandler(path), resourceDefinition, onTaskEnded);
        waitingTasks.Add(path, task, (int)priority);
        Async.Run(StartWaitingTasks);
        return task.StateHandler;
    }

    public void Cancel(string localPath)
    {
        if (waitingTasks.ContainsKey(localPath))
        {
            var waiting = waitingTasks[localPath];
            waitingTasks.Remove(localPath);
            waiting.StateHandler.SetState(TaskState.Cancelled);
        }
        else if (!inProgressTasks.TryGetValue(localPath, out var task)) OVL.Error("ResourceLoadingController.Cancel. Task not found");
        else if (task.StateHandler.State != TaskState.Cancelled)
        {
            task.StateHandler.SetState(TaskState.Cancelled);
            task.Loader!.Cancel(() => RemoveTaskFromInProgress(task));
        }
    }

    public void ChangePriority(string localPath, TaskPriority priority)
    {
        if (waitingTasks.ContainsKey(localPath)) waitingTasks.ChangePriority(localPath, (int)priority);
        else if (!inProgressTasks.ContainsKey(localPath)) OVL.Error("ResourceLoadingController.ChangePriority. Task not found");
    }

    private async Task StartWaitingTasks()
    {
        while (waitingTasks.Count > 0)
        {
            await Async.DelayFrame();
            // A file that is still being loaded for somebody who has left must end first.
            while (waitingTasks.Count > 0 && inProgressTasks.Count < maxLoadersCount && isAllLoadersCountLessThanLimit()
                && !inProgressTasks.ContainsKey(waitingTasks.GetElementWithHighestPriority().Key))
                StartNewTask(waitingTasks.PopElementWithHighestPriority().Value);
        }
    }

    private void StartNewTask(ResourceLoadingControllerTask task)
    {
        task.Loader = resourceLoadersPool.Get();
        inProgressTasks.Add(task.ResourceDefinition.RelativePath, task);
        task.StateHandler.SetState(TaskState.Doing);
        task.Loader?.LoadResourceAsync(task.ResourceDefinition, result => OnTaskEnded(result, task));
    }

    private void OnTaskEnded(ResourceLoadingResult result, ResourceLoadingControllerTask task)
    {
        RemoveTaskFromInProgress(task);
        task.StateHandler.SetState(result.Success ? TaskState.Finished : TaskState.Failed);
        task.OnTaskEnd(result);
    }

    private void RemoveTaskFromInProgress(ResourceLoadingControllerTask task)
    {
        inProgressTasks.Remove(task.ResourceDefinition.RelativePath);
        resourceLoadersPool.Release(task.Loader!);
        task.Loader = null;
    }
}
