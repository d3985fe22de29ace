namespace Orvane.Content;

/// <summary>A file that is to be downloaded, however many attempts it takes.</summary>
/// <param name="onSuccessCallback">Called once.</param>
/// <param name="setTaskStateHandlerAction">Given the state of each attempt.</param>
public sealed class DownloadResourceRequest(
    ResourceDefinition resourceDefinition, Action onSuccessCallback, Action<TaskStateHandler> setTaskStateHandlerAction, TaskPriority priority)
{
    public ResourceDefinition ResourceDefinition { get; } = resourceDefinition;
    public Action OnSuccessCallback { get; } = onSuccessCallback;
    public Action<TaskStateHandler> SetTaskStateHandlerAction { get; } = setTaskStateHandlerAction;
    public TaskPriority Priority { get; private set; } = priority;

    /// <summary>By <see cref="Engine.GameTime.UnscaledNow"/>, which nobody sets back.</summary>
    public double? TimeToRetry { get; private set; }

    public bool IsWaitingForRetry => TimeToRetry is not null;
    public string LocalPath => ResourceDefinition.RelativePath;

    public void SetPriority(TaskPriority value) => Priority = value;

    public void SetTimeToRetry(double? time) => TimeToRetry = time;
}
