using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>One content object.</summary>
public class SingleResourceHandler(IContentResourcesProvider contentResourcesProvider, ResourceDefinition resourceDefinition)
    : BaseResourceHandler(contentResourcesProvider)
{
    private IResourceProvisionStateHandler? stateHandler;
    private TaskPriority? priority;

    public override IResourceProvisionStateHandler StateHandler => stateHandler ?? throw new InvalidOperationException("Nothing has been asked for yet.");

    public ResourceProvisionHandler<object> GetResourceAsync(TaskPriority asked)
    {
        priority = asked;
        var handler = ContentResourcesProvider.GetResourceAsync(resourceDefinition, Guid, asked);
        stateHandler = handler.StateHandler;
        return handler;
    }

    public IResourceProvisionStateHandler GetResourceAsync_Deprecated(Action<ResourceLoadingResult> onTaskEnded, TaskPriority asked)
    {
        priority = asked;
        return stateHandler = ContentResourcesProvider.GetResourceAsync_Deprecated(resourceDefinition, Guid, onTaskEnded, asked);
    }

    public override void ChangePriority(TaskPriority newPriority)
    {
        if (!StateHandler.IsEnded && priority != newPriority) ContentResourcesProvider.ChangePriority(resourceDefinition, newPriority);
        priority = newPriority;
    }

    protected override void ReleaseHandler()
    {
        ClearLoadedObject();
        // What failed is not held any more. Its path may already belong to somebody who has asked anew.
        if (stateHandler is not null && !ResourcesProvisionHelper.StoppedStates.Contains(stateHandler.State))
            ContentResourcesProvider.ReleaseResource(resourceDefinition, Guid);
    }

    protected virtual void ClearLoadedObject()
    {
    }
}

/// <summary>One picture.</summary>
public sealed class TextureResourceHandler(IContentResourcesProvider contentResourcesProvider, ResourceDefinition resourceDefinition, string textureName)
    : SingleResourceHandler(contentResourcesProvider, resourceDefinition)
{
    private readonly string path = resourceDefinition.RelativePath;

    /// <summary>The promise gives none when the file is no picture.</summary>
    public new ResourceProvisionHandler<Texture?> GetResourceAsync(TaskPriority asked)
    {
        var handler = base.GetResourceAsync(asked);
        return new ResourceProvisionHandler<Texture?>(ToTexture(handler.Promise), handler.StateHandler);
    }

    private async Task<Texture?> ToTexture(Task<object> promise)
    {
        switch (await promise)
        {
            case Texture texture:
                texture.Name = textureName;
                return texture;
            case null:
                OVL.Fatal("Result object was null for resource: " + path);
                return null;
            default:
                OVL.Fatal("Result object wasn't texture for resource: " + path);
                return null;
        }
    }
}

/// <summary>One picture, for features that wait with callbacks.</summary>
public sealed class TextureResourceHandler_Deprecated(IContentResourcesProvider contentResourcesProvider, ResourceDefinition resourceDefinition, string textureName)
    : SingleResourceHandler(contentResourcesProvider, resourceDefinition)
{
    private readonly string path = resourceDefinition.RelativePath;

    public Texture? LoadedObject { get; private set; }

    public IResourceProvisionStateHandler GetResourceAsync_Deprecated(Action<LoadingResult<Texture>> onTaskEnded, TaskPriority asked) =>
        base.GetResourceAsync_Deprecated(result => OnResourceProvisionEnded(result, onTaskEnded), asked);

    protected override void ClearLoadedObject() => LoadedObject = null;

    private void OnResourceProvisionEnded(ResourceLoadingResult? result, Action<LoadingResult<Texture>> onTaskEnded)
    {
        if (result is null)
        {
            OVL.Fatal("[OnResourceProvisionEnded] Result object was null for resource: " + path);
            return;
        }

        if (!result.Success)
        {
            var message = result.ErrorMessage.GetReadableString();
            OVL.Warning((object)("TextureResourceHandler. OnResourceProvisionEnded. An error has occured while resource provision! Message: " + message));
            onTaskEnded(new LoadingResult<Texture>(false, null, message));
            return;
        }

        LoadedObject = result.loadedObject as Texture;
        if (LoadedObject is { } texture) texture.Name = textureName;
        else OVL.Fatal("[OnResourceProvisionEnded] Result object wasn't texture for resource: " + path);
        onTaskEnded(new LoadingResult<Texture>(true, LoadedObject));
    }
}
