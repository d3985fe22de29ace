namespace Orvane.Content;

/// <summary>Gives content files as objects. Features use it through their handlers.</summary>
public interface IContentResourcesProvider
{
    /// <param name="guid">Who asks; the same lets go of the object again.</param>
    ResourceProvisionHandler<object> GetResourceAsync(ResourceDefinition resourceDefinition, string guid, TaskPriority priority);

    /// <inheritdoc cref="GetResourceAsync"/>
    IResourceProvisionStateHandler GetResourceAsync_Deprecated(
        ResourceDefinition resourceDefinition, string guid, Action<ResourceLoadingResult> onTaskEnd, TaskPriority priority);

    void ChangePriority(ResourceDefinition resourceDefinition, TaskPriority priority);
    void ReleaseResource(ResourceDefinition resourceDefinition, string guid);
}

/// <inheritdoc cref="IContentResourcesProvider"/>
public class ContentResourcesProvider : OrvaneObject, IContentResourcesProvider
{
    [AutoDispose] private readonly ResourcesProvider provider;
    [AutoDispose] private readonly IResourcePreviewProvider previewProvider;
    private readonly ResourcesCache cache;

    public ContentResourcesProvider()
    {
        previewProvider = CreateUseCase<IResourcePreviewProvider>();
        provider = new ResourcesProvider(new ResourceProvisionAnalyticsLogger(), previewProvider);
        cache = new ResourcesCache(provider);
    }

    public ResourceProvisionHandler<object> GetResourceAsync(ResourceDefinition resourceDefinition, string guid, TaskPriority priority)
    {
        var promise = new TaskCompletionSource<object>();
        var stateHandler = GetResourceAsync_Deprecated(resourceDefinition, guid, result =>
        {
            if (!result.Success)
                throw new InvalidOperationException("Failure is not allowed. It has been deprecated. Resources system should never return it. ErrorMessage: " + result.ErrorMessage);

            promise.TrySetResult(result.loadedObject!);
        }, priority);
        return new ResourceProvisionHandler<object>(promise.Task, stateHandler);
    }

    public IResourceProvisionStateHandler GetResourceAsync_Deprecated(
        ResourceDefinition resourceDefinition, string guid, Action<ResourceLoadingResult> onTaskEnd, TaskPriority priority) =>
        UsingObjectScope(() => cache.GetResourceAsync(resourceDefinition, guid, onTaskEnd, priority));

    public void ChangePriority(ResourceDefinition resourceDefinition, TaskPriority priority) => provider.ChangePriority(resourceDefinition.RelativePath, priority);

    public void ReleaseResource(ResourceDefinition resourceDefinition, string guid) => cache.ReleaseResource(resourceDefinition, guid);
}

[AutoRegister]
public class ContentResourcesService : OrvaneService<ContentResourcesProvider>
{
    public override Type[] Interfaces { get; } = [typeof(IContentResourcesProvider)];

    protected override void OnStart() => Service = new ContentResourcesProvider();
}
