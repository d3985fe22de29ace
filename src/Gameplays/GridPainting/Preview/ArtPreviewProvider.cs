namespace Orvane.Gameplays.GridPainting;

/// <summary>The same previews as the library's, for popups and notifications.</summary>
public sealed class ArtPreviewProvider(IPlayableContentItem art, IArtPreviewSetupBuilder setupBuilder) : OrvaneObject, IArtPreviewProvider
{
    [AutoDispose] private readonly GridPaintingArtPreviewLoader loader = new(art, setupBuilder);

    public ArtPreviewResourceHandlerPromise GetPreview(TextureSize size, TaskPriority priority) => Promise(loader.LoadPreview(size));

    public ArtPreviewResourceHandlerPromise GetFinishedPreview(TextureSize size, TaskPriority priority) =>
        Promise(loader.Load(size, PreviewState.Finished));

    public Task<Texture?> GetPreviewTextureAsync(TextureSize size, TexturePreviewType type) => loader.LoadTexture();

    private static ArtPreviewResourceHandlerPromise Promise(Task<ArtPreviewLoadResult> loading)
    {
        var handler = new AsyncLoadingResourceHandler();
        return new ArtPreviewResourceHandlerPromise(Deliver(), handler);

        async Task<LoadingResult<ArtPreviewSetup>> Deliver()
        {
            var result = await loading;
            if (handler.WasReleased)
            {
                result.Result?.DestroyOwnedResources();
                throw new OperationCanceledException();
            }

            if (result.Success) handler.SetFinished();
            else handler.SetFailed();
            return new LoadingResult<ArtPreviewSetup>(result.Success, result.Result, result.ErrorMessage);
        }
    }
}

/// <summary>Makes the loaders and providers of one of the two games. Their pictures are too small to need a queue.</summary>
public abstract class GridPreviewFactory(IArtPreviewSetupBuilder setupBuilder) : OrvaneUseCase
{
    public IArtPreviewLoader CreateLoader(IPlayableContentItem item) => UsingObjectScope(() => new GridPaintingArtPreviewLoader(item, setupBuilder));

    public IArtPreviewProvider Create(IPlayableContentItem art) => new ArtPreviewProvider(art, setupBuilder);

    public void SetQueue(IPrioritizedDownloadQueue queue) { }

    public void SetViewportPriority(int priority) { }
}
