namespace Orvane.Content;

/// <summary>Makes objects of content files on the device.</summary>
public class ResourcesLoader : OrvaneObject, ITaskManager
{
    private const int TEXTURE_LOADERS_MAX_COUNT = 1;
    private const int TEXT_ASSET_LOADERS_MAX_COUNT = 10;
    private const int ALL_LOADERS_MAX_COUNT = 20;

    private readonly Dictionary<string, ResourceLoadingController> tasksWithControllers = [];
    [AutoDispose] private readonly ResourceLoadingController texturesLoadingController;
    [AutoDispose] private readonly ResourceLoadingController textAssetsLoadingController;
    [AutoDispose] private readonly ResourceLoadingController diamondTexturesLoadingController;

    public ResourcesLoader()
    {
        texturesLoadingController = new(new TextureResourcesLoadersPool(), TEXTURE_LOADERS_MAX_COUNT, IsLoadersCountBelowMaxLimit);
        textAssetsLoadingController = new(new TextFileResourcesLoadersPool(), TEXT_ASSET_LOADERS_MAX_COUNT, IsLoadersCountBelowMaxLimit);
        diamondTexturesLoadingController = new(new DiamondTexturesResourcesLoadersPool(), TEXTURE_LOADERS_MAX_COUNT, IsLoadersCountBelowMaxLimit);
    }

    public TaskStateHandler LoadResourceAsync(ResourceDefinition resourceDefinition, TaskPriority priority, Action<ResourceLoadingResult> onTaskEnded)
    {
        var path = resourceDefinition.RelativePath;
        var controller = GetController(resourceDefinition.Type);
        tasksWithControllers.Add(path, controller);
        return controller.LoadResourceAsync(resourceDefinition, result =>
        {
            tasksWithControllers.Remove(path);
            onTaskEnded(result);
        }, priority);
    }

    public void Cancel(string localPath)
    {
        if (tasksWithControllers.Remove(localPath, out var controller)) controller.Cancel(localPath);
        else OVL.Error("ResourcesLoader.Cancel. Task not found");
    }

    public void ChangePriority(string localPath, TaskPriority priority)
    {
        if (tasksWithControllers.TryGetValue(localPath, out var controller)) controller.ChangePriority(localPath, priority);
        else OVL.Error("ResourcesLoader.ChangePriority. Task not found");
    }

    private bool IsLoadersCountBelowMaxLimit() =>
        texturesLoadingController.WorkingLoadersCount + textAssetsLoadingController.WorkingLoadersCount < ALL_LOADERS_MAX_COUNT;

    private ResourceLoadingController GetController(ResourceType type) => type switch
    {
        ResourceType.Texture => texturesLoadingController,
        ResourceType.TextFile => textAssetsLoadingController,
        ResourceType.DiamondTexture => diamondTexturesLoadingController,
        _ => throw new ArgumentException("ResourcesLoader. GetController. Unsupported resource type!"),
    };
}
