/*
 * Shares loaded content objects between holders by counting references per relative path. The
 * first request for a path creates an entry and asks the resource provider; later ones raise the
 * count and either get the object at once or wait in the entry. OnProvided stores the object and
 * serves those who wait. ReleaseResource lowers the count, and at zero it drops the entry and
 * unloads the object or cancels the work in progress. Each successful request therefore needs one
 * matching release.
 */
using Orvane.Configuration;

namespace Orvane.Content;

internal sealed record ResourceCachedCallback(string Guid, Action<ResourceLoadingResult> Callback);

internal sealed class ResourceCacheEntry(string localPath)
{
    public string LocalPath { get; } = localPath;

    /// <summary>None until it has been loaded.</summary>
    public object? LoadedObject { get; set; }

    /// <summary>
    /// Starts at 1 for the holder whose request created the entry. A asks (1), B asks (2), A
    /// releases (1), B releases (0), and then the entry goes.
    /// </summary>
    public int RefCount { get; private set; } = 1;
    public List<ResourceCachedCallback> WaitingCallbacksInfo { get; } = [];
    /// <summary>
    /// Null until the provider's call in GetNew has returned.
    /// </summary>
    public ResourceProvisionStateHandler? StateHandler { get; set; }

    /// <summary>For one more holder.</summary>
    public ResourceProvisionStateHandler GetHandler()
    {
        RefCount++;
        return StateHandler!;
    }

    public void ReleaseHandler() => RefCount--;
}

/// <summary>Holds each content object once, however many want it, until the last of them lets go.</summary>
public class ResourcesCache(IResourcesProvider resourceProvider)
{
    private readonly Dictionary<string, ResourceCacheEntry> cachedResources = [];

    private static bool SilenceReleaseResourcesError => DBs.BuildSettingsDB.ContentSettings.AddingNewContent;

    /// <param name="guid">Who asks.</param>
    /// <param name="onTaskEndAction">Called inside this call when the object is there already, and never when it cannot be loaded.</param>
    public ResourceProvisionStateHandler GetResourceAsync(
        ResourceDefinition resourceDefinition, string guid, Action<ResourceLoadingResult> onTaskEndAction, TaskPriority priority)
    {
        var callback = new ResourceCachedCallback(guid, onTaskEndAction);
        if (!cachedResources.TryGetValue(resourceDefinition.RelativePath, out var entry)) return GetNew(resourceDefinition, callback, priority);

        // The count goes up before the callback runs, so a holder that releases inside its
        // callback gives back its own share and not another's.
        var stateHandler = entry.GetHandler();
        if (entry.LoadedObject is { } loaded) onTaskEndAction(new ResourceLoadingResult(true, loaded));
        else entry.WaitingCallbacksInfo.Add(callback);
        return stateHandler;
    }

    public void ReleaseResource(ResourceDefinition resourceDefinition, string guid)
    {
        if (!cachedResources.TryGetValue(resourceDefinition.RelativePath, out var entry))
        {
            if (!SilenceReleaseResourcesError)
                OVL.Error((object)("ResourcesCache. ReleaseResource. Trying to release resource which is not in cache! Path: " + resourceDefinition.RelativePath));
            return;
        }

        entry.ReleaseHandler();
        if (entry.RefCount > 0)
        {
            // Others still hold the object, so just this holder's callback is withdrawn. None is
            // found if the object has been delivered already.
            if (entry.WaitingCallbacksInfo.Find(waiting => waiting.Guid == guid) is { } left) entry.WaitingCallbacksInfo.Remove(left);
            return;
        }

        cachedResources.Remove(entry.LocalPath);
        if (entry.LoadedObject is { } loaded) resourceProvider.Unload(loaded);
        else if (ResourcesProvisionHelper.InProgressStates.Contains(entry.StateHandler!.State)) resourceProvider.Cancel(entry.LocalPath);
    }

    private ResourceProvisionStateHandler GetNew(ResourceDefinition resourceDefinition, ResourceCachedCallback callback, TaskPriority priority)
    {
        var entry = new ResourceCacheEntry(resourceDefinition.RelativePath);
        entry.WaitingCallbacksInfo.Add(callback);
        // Entered before the provider is asked, because OnProvided discards a result whose entry
        // is not in the dictionary.
        cachedResources.Add(entry.LocalPath, entry);
        return entry.StateHandler = resourceProvider.GetResourceAsync(resourceDefinition, result => OnProvided(entry, result), priority);
    }

    private void OnProvided(ResourceCacheEntry entry, ResourceLoadingResult result)
    {
        // The last holder may have let go when it heard of the state, which comes before the object.
        if (cachedResources.GetValueOrDefault(entry.LocalPath) != entry)
        {
            // Entries are compared by reference: if the path was released and asked for again
            // meanwhile, the old entry's result is unloaded and not handed to the new entry.
            if (result.loadedObject is { } unwanted) resourceProvider.Unload(unwanted);
            return;
        }

        if (!result.Success)
        {
            // The waiting callbacks go uncalled with the entry, and the next request for the path
            // starts afresh.
            cachedResources.Remove(entry.LocalPath);
            return;
        }

        entry.LoadedObject = result.loadedObject;
        // Copied and cleared first, since a callback may release or ask again and so change the
        // list during the loop.
        var waiting = entry.WaitingCallbacksInfo.ToList();
        entry.WaitingCallbacksInfo.Clear();
        foreach (var callback in waiting) callback.Callback(result);
    }
}
