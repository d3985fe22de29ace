/*
 * Folds the states of a download and of the loading after it into one state that users can watch.
 * ResourceProvisionStateHandler subscribes to the TaskStateHandler of the current task and maps
 * its TaskState to a ResourceProvisionTaskState. SetState then drops repeats and raises
 * OnStateChanged. A downloader may be set or replaced until a loader is set; from then on only the
 * loader drives the state. ResourcesProvisionHelper groups the states, and its EndedStates decide
 * IsEnded.
 */
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>How far a content object is on its way from the server to its user. Those below 0 have failed or were stopped.</summary>
public enum ResourceProvisionTaskState
{
    LoadFailed = -3,
    DownloadFailed = -2,
    Cancelled = -1,
    WaitingForDownloading = 0,
    Downloading = 1,
    WaitingForLoading = 2,
    Loading = 3,
    Finished = 4,
}

public interface IResourceProvisionStateHandler
{
    MutableAction<ResourceProvisionTaskState> OnStateChanged { get; set; }
    ResourceProvisionTaskState State { get; }
    bool IsEnded { get; }
}

/// <summary>A state that its owner sets.</summary>
public class SimpleResourceProvisionStateHandler : IResourceProvisionStateHandler
{
    public MutableAction<ResourceProvisionTaskState> OnStateChanged { get; set; } = new();
    public ResourceProvisionTaskState State { get; private set; } = ResourceProvisionTaskState.WaitingForDownloading;
    /// <summary>
    /// Not final by itself: after DownloadFailed a new downloader that is still waiting brings the
    /// state back to WaitingForDownloading, and this is false again.
    /// </summary>
    public bool IsEnded => ResourcesProvisionHelper.EndedStates.Contains(State);

    public void SetState(ResourceProvisionTaskState state)
    {
        if (State == state) return;

        // Stored before the listeners run, so that they find the new value in State too.
        State = state;
        OnStateChanged.Invoke(state);
    }
}

/// <summary>Follows the download first and then the loading.</summary>
public class ResourceProvisionStateHandler : SimpleResourceProvisionStateHandler
{
    private TaskStateHandler? downloaderStateHandler;
    private TaskStateHandler? loaderStateHandler;

    public void SetDownloaderStateHandler(TaskStateHandler handler)
    {
        // A download reporting now would pull the state back from loading, so the call only logs
        // an error and changes nothing.
        if (loaderStateHandler is not null)
        {
            OVL.Error((object)"ResourceProvisionStateHandler. SetDownloaderStateHandler. Loader state handler is not null");
            return;
        }

        // Without this the replaced download would go on changing the state.
        downloaderStateHandler?.OnStateChanged.Remove(OnDownloadingStateChanged);
        downloaderStateHandler = handler;
        // The task may have moved on before it was handed over, and the subscription brings only
        // later changes. A handler already at Doing gives Downloading at once.
        OnDownloadingStateChanged(handler.State);
        handler.OnStateChanged.Add(OnDownloadingStateChanged);
    }

    public void SetLoaderStateHandler(TaskStateHandler handler)
    {
        // The first loader stays for the life of this object; a second one is logged and ignored.
        if (loaderStateHandler is not null)
        {
            OVL.Error((object)"ResourceProvisionStateHandler. SetLoaderStateHandler. Loader state handler is not null");
            return;
        }

        // Cuts off the download, so that a late change of it cannot overwrite the state of the
        // loading.
        downloaderStateHandler?.OnStateChanged.Remove(OnDownloadingStateChanged);
        downloaderStateHandler = null;
        loaderStateHandler = handler;
        OnLoadingStateChanged(handler.State);
        handler.OnStateChanged.Add(OnLoadingStateChanged);
    }

    private void OnDownloadingStateChanged(TaskState state)
    {
        switch (state)
        {
            case TaskState.Waiting: SetState(ResourceProvisionTaskState.WaitingForDownloading); break;
            case TaskState.Doing: SetState(ResourceProvisionTaskState.Downloading); break;
            // Not the end yet, as the file still has to be loaded. A loader that is set while
            // Waiting maps to the same state, so the handover raises no second event.
            case TaskState.Finished: SetState(ResourceProvisionTaskState.WaitingForLoading); break;
            case TaskState.Cancelled: SetState(ResourceProvisionTaskState.Cancelled); break;
            case TaskState.Failed: SetState(ResourceProvisionTaskState.DownloadFailed); break;
            // An unknown value leaves the state as it was.
            default: OVL.Error((object)("ResourceProvisionStateHandler. OnDownloadingStateChanged. Unsupported TaskState: " + state)); break;
        }
    }

    private void OnLoadingStateChanged(TaskState state)
    {
        switch (state)
        {
            case TaskState.Waiting: SetState(ResourceProvisionTaskState.WaitingForLoading); break;
            case TaskState.Doing: SetState(ResourceProvisionTaskState.Loading); break;
            case TaskState.Finished: SetState(ResourceProvisionTaskState.Finished); break;
            case TaskState.Cancelled: SetState(ResourceProvisionTaskState.Cancelled); break;
            case TaskState.Failed: SetState(ResourceProvisionTaskState.LoadFailed); break;
            default: OVL.Error((object)("ResourceProvisionStateHandler. OnLoadingStateChanged. Unsupported TaskState: " + state)); break;
        }
    }
}

public static class ResourcesProvisionHelper
{
    public static readonly IReadOnlySet<ResourceProvisionTaskState> StoppedStates = new HashSet<ResourceProvisionTaskState>
    {
        ResourceProvisionTaskState.Cancelled, ResourceProvisionTaskState.DownloadFailed, ResourceProvisionTaskState.LoadFailed,
    };

    /// <summary>
    /// Has to stay below StoppedStates: static fields are initialised in the order of the text, and
    /// copying from a null set would throw.
    /// </summary>
    public static readonly IReadOnlySet<ResourceProvisionTaskState> EndedStates =
        new HashSet<ResourceProvisionTaskState>(StoppedStates) { ResourceProvisionTaskState.Finished };

    /// <summary>
    /// Together with EndedStates this holds each state exactly once, so a new state belongs in one
    /// of the two.
    /// </summary>
    public static readonly IReadOnlySet<ResourceProvisionTaskState> InProgressStates = new HashSet<ResourceProvisionTaskState>
    {
        ResourceProvisionTaskState.WaitingForDownloading, ResourceProvisionTaskState.Downloading,
        ResourceProvisionTaskState.WaitingForLoading, ResourceProvisionTaskState.Loading,
    };

    /// <summary>How loaded objects are to be unloaded.</summary>
    public static readonly IReadOnlyDictionary<Type, ResourceType> ResourceTypeMap =
        new Dictionary<Type, ResourceType> { [typeof(Texture)] = ResourceType.Texture, [typeof(string)] = ResourceType.TextFile };
}
