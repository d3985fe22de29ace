namespace Orvane.Content;

/// <summary>What came of a download or of loading a file.</summary>
public class TaskResult(bool success, string errorMessage = "")
{
    public bool Success { get; } = success;
    public string ErrorMessage { get; } = errorMessage;
}

public class LoadingResult<T>(bool success, T? loadedObject, string errorMessage = "") : TaskResult(success, errorMessage)
{
    public T? loadedObject { get; } = loadedObject;
}

public sealed class ResourceLoadingResult(bool success, object? loadedObject, string errorMessage = "")
    : LoadingResult<object>(success, loadedObject, errorMessage);

public sealed class MultiResourcesLoadingResult(bool success, List<object>? loadedObject, string errorMessage = "")
    : LoadingResult<List<object>>(success, loadedObject, errorMessage);

/// <param name="Promise">Ends when the object is there, and never when it does not come: watch the state.</param>
public sealed record ResourceProvisionHandler<T>(Task<T> Promise, IResourceProvisionStateHandler StateHandler);

/// <summary>How far one download, or the loading of one file, is.</summary>
public enum TaskState
{
    Waiting = 0,
    Doing = 1,
    Finished = 2,
    Cancelled = 3,
    Failed = 4,
}

/// <summary>Tells the state of one task.</summary>
/// <param name="localPath">The relative path of the file.</param>
public sealed class TaskStateHandler(string localPath)
{
    public MutableAction<TaskState> OnStateChanged { get; set; } = new();
    public TaskState State { get; private set; } = TaskState.Waiting;
    public string LocalPath { get; } = localPath;

    public void SetState(TaskState state)
    {
        if (State == state) return;

        State = state;
        OnStateChanged.Invoke(state);
    }
}
