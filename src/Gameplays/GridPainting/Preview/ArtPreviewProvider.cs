/*
 * Chooses a preview by the state of the art and returns it as a promise paired with a handler.
 * Finished and started arts go through a textures handler, whose callback builds the setup from a
 * copy of the picture. An art that is not started loads its picture through the base class instead
 * and reports the end to a plain loading handler. The factory at the end creates this provider and
 * the library's loader with the same setup builder.
 */
using Orvane.Engine.Json;

namespace Orvane.Gameplays.GridPainting;

/// <summary>The same previews as the library's, for popups and notifications.</summary>
public sealed class ArtPreviewProvider(IPlayableContentItem art, IArtPreviewSetupBuilder setupBuilder)
    : GridPreviewSource(art, setupBuilder), IArtPreviewProvider
{
    [AutoDispose] private readonly DiamondsResourcesHandlerFactory _diamondsResourcesHandlerFactory = new();

    public ArtPreviewResourceHandlerPromise GetPreview(TextureSize size, TaskPriority priority) =>
        _artItem.IsFinished() ? GetFinishedPreview(size, priority) : _artItem.IsStarted() ? GetStartedPreview(size, priority) : GetNotStartedPreview(size);

    public ArtPreviewResourceHandlerPromise GetFinishedPreview(TextureSize size, TaskPriority priority) =>
        Provide(size, priority, (picture, _) => Finished(picture, size));

    public async Task<Texture?> GetPreviewTextureAsync(TextureSize size, TexturePreviewType type)
    {
        var picture = await LoadArtTexture(size);
        if (picture is not null) picture.Name = "Diamond_Preview_Copy";
        return picture;
    }

    private Task<Texture?> LoadArtTexture(TextureSize size) => LoadTexture(size, CancellationToken.None);

    /// <summary>
    /// The crop file may be null here even though the picture has arrived; Started then falls back
    /// to the look of an art that is not started.
    /// </summary>
    private ArtPreviewResourceHandlerPromise GetStartedPreview(TextureSize size, TaskPriority priority) =>
        Provide(size, priority, (picture, cropFile) => Started(picture, cropFile, size));

    private ArtPreviewResourceHandlerPromise Provide(TextureSize size, TaskPriority priority, Func<Texture, JsonNode?, ArtPreviewSetup> create)
    {
        // Turns the callback into a task. A result without a picture completes it as a failure
        // with the handler's message, and a second callback would change nothing.
        var promise = new TaskCompletionSource<LoadingResult<ArtPreviewSetup>>();
        var handler = _diamondsResourcesHandlerFactory.GetTexturesHandler(
            new DiamondsArtPreviewPathProvider(_artItem.Id, size), new DiamondsArtCropCoordinatePathProvider(_artItem.Id, size));
        // A setup destroys its picture, and others may be showing the cache's.
        handler.GetResourceAsync(result => promise.TrySetResult(result.ColoredTexture is { } picture
            ? new(true, create(picture.Copy(), result.JsonCoordinates))
            : new(false, null, result.ErrorMessage)), priority);
        return new ArtPreviewResourceHandlerPromise(promise.Task, handler);
    }

    private ArtPreviewResourceHandlerPromise GetNotStartedPreview(TextureSize size)
    {
        var handler = new AsyncLoadingResourceHandler();
        // Deliver runs up to its first unfinished await before the promise is built, so the
        // handler it captures has to exist already.
        return new ArtPreviewResourceHandlerPromise(Deliver(), handler);

        async Task<LoadingResult<ArtPreviewSetup>> Deliver()
        {
            var picture = await LoadArtTexture(size);
            // The load gets no token, so a release that happens meanwhile is noticed only here.
            // The picture then has no taker and is destroyed, and the exception ends the task as
            // cancelled.
            if (handler.WasReleased)
            {
                EngineObject.Destroy(picture);
                throw new OperationCanceledException();
            }

            // The handler gets its state before the result is returned, so whoever awaits the task
            // finds it already finished or failed.
            if (picture is null) handler.SetFailed();
            else handler.SetFinished();
            return picture is null ? new(false, null, "Failed to load diamond art texture for " + _artItem.Id) : new(true, NotStarted(picture, size));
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
