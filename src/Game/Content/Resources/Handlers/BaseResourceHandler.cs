/*
 * Gives holders of content a release that takes effect once. Release calls the subclass's
 * ReleaseHandler and then sets WasReleased, which turns later calls into nothing.
 * ResourceHandlersCleaner collects handlers and releases them together.
 */
namespace Orvane.Content;

/// <inheritdoc cref="IResourceHandler"/>
public abstract class BaseResourceHandler(IContentResourcesProvider contentResourcesProvider) : IResourceHandler
{
    protected IContentResourcesProvider ContentResourcesProvider => contentResourcesProvider;

    /// <summary>Tells the holders of an object apart.</summary>
    protected string Guid { get; } = System.Guid.NewGuid().ToString();

    public bool WasReleased { get; protected set; }

    public abstract IResourceProvisionStateHandler StateHandler { get; }

    public abstract void ChangePriority(TaskPriority priority);

    public void Release()
    {
        if (WasReleased) return;

        ReleaseHandler();
        WasReleased = true;
    }

    protected abstract void ReleaseHandler();
}

/// <summary>Releases all handlers of a view at once.</summary>
public sealed class ResourceHandlersCleaner
{
    private readonly HashSet<BaseResourceHandler> handlers = [];

    /// <summary>
    /// A set, so a handler that is registered twice is kept once.
    /// </summary>
    public void RegisterResourceHandlerForCleaning(params BaseResourceHandler[] registered) => handlers.UnionWith(registered);

    public void CleanUpHandlers()
    {
        foreach (var handler in handlers) handler.Release();
        // Emptied, so that the cleaner can be filled and used again.
        handlers.Clear();
    }
}
