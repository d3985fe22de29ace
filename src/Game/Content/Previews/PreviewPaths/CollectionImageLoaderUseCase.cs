using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>Shows the cover of a collection. The picture lives as long as this object.</summary>
public interface ICollectionImageLoaderUseCase : IDisposable
{
    Task LoadCollectionImage(string categoryId, IImageTarget target);
}

/// <inheritdoc cref="ICollectionImageLoaderUseCase"/>
[AutoRegisterUseCase]
public class CollectionImageLoaderUseCase : OrvaneUseCase, ICollectionImageLoaderUseCase
{
    [Inject] private readonly IContentBucketProvider _bucketProvider = null!;
    [Inject] private readonly ICollectionPreviewImageExtensionProvider _imageExtension = null!;
    [AutoDispose] private readonly IContentImageLoader _contentImageLoader;
    [AutoDispose] private readonly ICollectionPreviewPathProvider _pathProvider;
    [AutoDispose] private readonly ITextureResolutionChooser _resolutionChooser;
    private Texture? _loadedTexture;
    private bool _isDisposed;

    public CollectionImageLoaderUseCase()
    {
        _contentImageLoader = CreateUseCase<IContentImageLoader>();
        _pathProvider = CreateUseCase<ICollectionPreviewPathProvider>();
        _resolutionChooser = CreateUseCase<ITextureResolutionChooser>();
    }

    public async Task LoadCollectionImage(string categoryId, IImageTarget target)
    {
        try
        {
            var path = _pathProvider.Get(categoryId, _resolutionChooser.GetBestResolutionForDevice());
            var request = ImageLoadRequest.FromParts(_bucketProvider.GetRemoteBucketURL(), path, _imageExtension.Extension);
            var image = await _contentImageLoader.Load(request, priority: 0, Async.CancellationToken);
            if (image.TryGetValue(out var texture)) Show(texture, target);
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            OVL.Fatal($"CollectionImageLoader: failed to load collection image for '{categoryId}': {error.Message}");
        }
    }

    protected override void OnDispose()
    {
        _isDisposed = true;
        EngineObject.Destroy(_loadedTexture);
        base.OnDispose();
    }

    private void Show(Texture texture, IImageTarget target)
    {
        if (_isDisposed)
        {
            EngineObject.Destroy(texture);
            return;
        }

        EngineObject.Destroy(_loadedTexture);
        _loadedTexture = texture;
        target.ShowImage(texture);
    }
}
