/*
 * Describes one download attempt: what to fetch, how urgent it is, and two events through which
 * the state and the result go back to the caller. The constructor subscribes the caller's
 * callbacks, so both are in place before anyone can raise the events.
 */
namespace Orvane.Content;

/// <summary>One attempt to download a file.</summary>
public sealed class SingleDownloadResourceRequest : OrvaneObject
{
    public readonly OrvaneEventSource<TaskResult> onTaskEnded = new();

    /// <summary>Given the state of the attempt.</summary>
    public readonly OrvaneEventSource<TaskStateHandler> setTaskStateHandlerAction = new();

    public SingleDownloadResourceRequest(
        ResourceDefinition resourceDefinition, TaskPriority priority, Action<TaskResult> onTaskEnded, Action<TaskStateHandler> setTaskStateHandlerAction)
    {
        (this.resourceDefinition, this.priority) = (resourceDefinition, priority);
        // The parameters have the names of the events, so only "this." reaches the event.
        this.onTaskEnded.RegisterHandler(CreateHandler(onTaskEnded));
        this.setTaskStateHandlerAction.RegisterHandler(CreateHandler(setTaskStateHandlerAction));
    }

    public ResourceDefinition resourceDefinition { get; }
    public TaskPriority priority { get; }
}
