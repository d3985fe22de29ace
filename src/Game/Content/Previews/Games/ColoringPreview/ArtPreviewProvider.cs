using Orvane.Engine.Drawing;

namespace Orvane.Content.ColoringPreview;

/// <summary>Single previews of a colour-by-number art: lines, half coloured or finished.</summary>
public class ArtPreviewProvider(IPlayableContentItem art, string progressImagePath) : OrvaneObject, IArtPreviewProvider
{
    [Inject] private readonly IHSBCEffects _hsbcEffects = null!;
    [Inject] private readonly ArtPreviewConfig _config;
    [AutoDispose] private readonly PelmoraResourcesHandlersFactory_Deprecated _handlersFactory = new();

    private HSBCData HSBCData => _hsbcEffects.GetHSBCDataForArt(art.Id);

    public bool IsPreviewAvailable() => File.Exists(progressImagePath);

    public ArtPreviewResourceHandlerPromise GetPreview(TextureSize size, TaskPriority priority) =>
        art.IsFinished() ? GetFinishedPreview(size, priority)
        : art.IsStarted() && IsPreviewAvailable() ? GetStartedPreview(size, priority)
        : GetNotStartedPreview(size, priority);

    public ArtPreviewResourceHandlerPromise GetFinishedPreview(TextureSize size, TaskPriority priority)
    {
        var (promise, handler) = (NewPromise(), _handlersFactory.GetFinishedArtTextureHandler_Deprecated(art.Id, size));
        handler.GetResourceAsync_Deprecated(result => Resolve(promise, result, () => new ColoredArtPreviewSetup(result.loadedObject!, HSBCData)), priority);
        return new ArtPreviewResourceHandlerPromise(promise.Task, handler);
    }

    public async Task<Texture?> GetPreviewTextureAsync(TextureSize size, TexturePreviewType type)
    {
        var loaded = Async.CreateCompletionSource<LoadingResult<Texture>>();
        var handler = _handlersFactory.GetFinishedArtTextureHandler_Deprecated(art.Id, size);
        handler.GetResourceAsync_Deprecated(result => loaded.TrySetResult(result), TaskPriority.Normal);
        try
        {
            var result = await loaded.Task;
            if (result.Success) return result.loadedObject!.Copy();

            OVL.Error(result.ErrorMessage);
            return null;
        }
        finally
        {
            handler.Release();
        }
    }

    private ArtPreviewResourceHandlerPromise GetStartedPreview(TextureSize size, TaskPriority priority)
    {
        var (promise, handler) = (NewPromise(), _handlersFactory.GetInProgressArtTexturesHandler_Deprecated(art.Id, size));
        handler.GetResourceAsync(
            result => Resolve(promise, result, () => new NotFullyColoredArtPreviewSetup(result.ColoredTexture!, result.ProgressTexture!, HSBCData)), priority);
        return new ArtPreviewResourceHandlerPromise(promise.Task, handler);
    }

    private ArtPreviewResourceHandlerPromise GetNotStartedPreview(TextureSize size, TaskPriority priority)
    {
        var (promise, handler) = (NewPromise(), _handlersFactory.GetEmptyArtTextureHandler_Deprecated(art.Id, size));
        handler.GetResourceAsync(
            result => Resolve(promise, result, () => new EmptyArtPreviewSetup(result.ColoredTexture!, result.LinesTexture!, HSBCData, _config.TintFactorValue)),
            priority);
        return new ArtPreviewResourceHandlerPromise(promise.Task, handler);
    }

    private static TaskCompletionSource<LoadingResult<ArtPreviewSetup>> NewPromise() => new();

    private static void Resolve(TaskCompletionSource<LoadingResult<ArtPreviewSetup>> promise, TaskResult result, Func<ArtPreviewSetup> createSetup) =>
        promise.TrySetResult(new LoadingResult<ArtPreviewSetup>(result.Success, result.Success ? createSetup() : null, result.ErrorMessage));
}
