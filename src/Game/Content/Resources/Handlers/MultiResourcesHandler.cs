/*
 * Requests a group of content objects and reports them with a single callback. GetResourcesAsync
 * asks for each definition under the same Guid, and OnSingleTaskEnded gathers the results until
 * all have arrived. The first failure releases the whole group and reports at once. Meanwhile the
 * state of the group is worked out anew from the single states whenever one of them changes.
 */
namespace Orvane.Content;

/// <summary>The least advanced state of several objects; a failure goes before all.</summary>
public sealed class MultiResourceProvisionStateHandler : SimpleResourceProvisionStateHandler;

internal sealed class MultiResourceProvisionSingleTask(ResourceDefinition definition)
{
    public ResourceDefinition Definition { get; } = definition;
    /// <summary>
    /// Null until the object has been asked for.
    /// </summary>
    public IResourceProvisionStateHandler? StateHandler { get; set; }
    public object? LoadedObject { get; set; }
    public bool Finished { get; set; }
}

/// <summary>Several content objects that are of use only together.</summary>
public class MultiResourcesHandler : BaseResourceHandler
{
    private readonly MultiResourceProvisionStateHandler stateHandler = new();
    private readonly List<MultiResourceProvisionSingleTask> singleTasks;
    private Action<MultiResourcesLoadingResult>? onMultiTaskEnded;
    private TaskPriority? priority;

    public MultiResourcesHandler(IContentResourcesProvider contentResourcesProvider, params ResourceDefinition[] definitions) : base(contentResourcesProvider) =>
        singleTasks = [.. definitions.Select(definition => new MultiResourceProvisionSingleTask(definition))];

    public override IResourceProvisionStateHandler StateHandler => stateHandler;

    public void GetResourcesAsync(Action<MultiResourcesLoadingResult> onTaskEnded, TaskPriority asked) => GetResourcesAsync_Deprecated(onTaskEnded, asked);

    public IResourceProvisionStateHandler GetResourcesAsync_Deprecated(Action<MultiResourcesLoadingResult> onTaskEnded, TaskPriority asked)
    {
        (onMultiTaskEnded, priority) = (onTaskEnded, asked);
        foreach (var task in singleTasks)
        {
            // The callback can run inside this call if the object is cached, and then
            // task.StateHandler is not set yet.
            task.StateHandler = ContentResourcesProvider.GetResourceAsync_Deprecated(task.Definition, Guid, result => OnSingleTaskEnded(task, result), asked);
            // Takes in the state that the object has already, as the subscription below hears only
            // of later changes.
            UpdateState();
            task.StateHandler.OnStateChanged.Add(OnSingleStateChanged);
        }

        return stateHandler;
    }

    public override void ChangePriority(TaskPriority newPriority)
    {
        foreach (var task in singleTasks)
            if (task.StateHandler is { IsEnded: false } && priority != newPriority) ContentResourcesProvider.ChangePriority(task.Definition, newPriority);
        // Set after the loop, which compares the new priority with the old one.
        priority = newPriority;
    }

    protected override void ReleaseHandler()
    {
        // Dropped first, so that nothing is reported to the caller once the release has begun.
        onMultiTaskEnded = null;
        foreach (var task in singleTasks)
        {
            // Skips objects that were never asked for and those in a stopped state.
            if (task.StateHandler is not { } state || ResourcesProvisionHelper.StoppedStates.Contains(state.State)) continue;

            // Unsubscribed before the release, so that state changes it causes no longer reach the
            // group's state.
            state.OnStateChanged.Remove(OnSingleStateChanged);
            task.LoadedObject = null;
            ContentResourcesProvider.ReleaseResource(task.Definition, Guid);
        }
    }

    private void OnSingleStateChanged(ResourceProvisionTaskState state) => UpdateState();

    /// <summary>
    /// Min goes by the numeric order of the enum, so the order of its members matters here. An
    /// object not asked for yet counts as WaitingForDownloading, which keeps the group from looking
    /// finished while requests are still going out.
    /// </summary>
    private void UpdateState() => stateHandler.SetState(singleTasks.Min(task => task.StateHandler?.State ?? ResourceProvisionTaskState.WaitingForDownloading));

    private void OnSingleTaskEnded(MultiResourceProvisionSingleTask task, ResourceLoadingResult result)
    {
        if (WasReleased)
        {
            OVL.Error((object)"MultiResourcesHandler. OnSingleTaskEnded. Resource was already released! This code shouldn't ever be executed!");
            return;
        }

        if (!result.Success)
        {
            // Taken before Release, which sets the field to null.
            var onEnded = onMultiTaskEnded;
            // Lets go of the other objects as well, because a partial group is of no use.
            Release();
            onEnded?.Invoke(new MultiResourcesLoadingResult(false, null, result.ErrorMessage));
            return;
        }

        (task.LoadedObject, task.Finished) = (result.loadedObject, true);
        // With three objects, the first two results stop here and the third goes on.
        if (!singleTasks.TrueForAll(single => single.Finished)) return;

        var onAllEnded = onMultiTaskEnded;
        // Cleared before the call, so that the callback runs once for each request.
        onMultiTaskEnded = null;
        // The objects come in the order of the definitions, not of arrival: if B is loaded before
        // A, the list is still A, B.
        onAllEnded?.Invoke(new MultiResourcesLoadingResult(true, [.. singleTasks.Select(single => single.LoadedObject!)]));
    }
}
