using Orvane.Engine.Drawing;

namespace Orvane.Content;

public interface IResourcesHandlerFactory
{
    /// <summary>The cover of a collection.</summary>
    TextureResourceHandler GetCollectionTextureHandler(string collectionID);
}

public static class ResourcesHandlerFactoryExtension
{
    /// <summary>The cover of a collection, for a view that is open.</summary>
    /// <param name="cleaner">Gives it back.</param>
    public static Task<Texture?> GetCover(this IResourcesHandlerFactory factory, string collectionID, ResourceHandlersCleaner cleaner)
    {
        var handler = factory.GetCollectionTextureHandler(collectionID);
        cleaner.RegisterResourceHandlerForCleaning(handler);
        return handler.GetResourceAsync(TaskPriority.High).Promise;
    }
}

/// <inheritdoc cref="IResourcesHandlerFactory"/>
[AutoRegister]
public class ResourcesHandlerFactory : OrvaneObject, IResourcesHandlerFactory
{
    [Inject] private readonly IContentResourcesProvider _contentResourcesProvider = null!;
    [Inject] private readonly IContentBucketProvider _bucketProvider = null!;
    [Inject] private readonly ICollectionPreviewImageExtensionProvider _imageExtension = null!;
    [AutoDispose] private readonly ITextureResolutionChooser _resolutionChooser;
    [AutoDispose] private readonly ICollectionPreviewPathProvider _pathProvider;
    private readonly ResourceDefinitionFactory _definitionFactory = new();

    public ResourcesHandlerFactory()
    {
        _resolutionChooser = CreateUseCase<ITextureResolutionChooser>();
        _pathProvider = CreateUseCase<ICollectionPreviewPathProvider>();
    }

    public TextureResourceHandler GetCollectionTextureHandler(string collectionID)
    {
        var resolution = _resolutionChooser.GetBestResolutionForDevice();
        var path = $"{_pathProvider.Get(collectionID, resolution)}.{_imageExtension.Extension}";
        var definition = _definitionFactory.Create(path, ResourceType.Texture, new ResourceDownloadingInfo(path, _bucketProvider.GetRemoteBucketURL()));
        return new TextureResourceHandler(_contentResourcesProvider, definition, $"cat_{collectionID}_{resolution}");
    }
}
