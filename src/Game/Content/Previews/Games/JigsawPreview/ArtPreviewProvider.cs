using Orvane.Engine.Drawing;

namespace Orvane.Content.JigsawPreview;

/// <summary>Single previews of a jigsaw or a block jigsaw.</summary>
public class ArtPreviewProvider(IPlayableContentItem art) : JigsawPreviewSource(art), IArtPreviewProvider
{
    public ArtPreviewResourceHandlerPromise GetPreview(TextureSize size, TaskPriority priority)
    {
        using var resources = CreateUseCase<IResourcePreviewProvider>();
        var path = Art.IsFinished() ? new FinishedArtPreviewPathProvider(Art.Id, size) : resources.GetArtPreviewPathProvider(Art.Id, size, Art.IsStarted());
        var (variant, visibility) = (resources.GetArtVariant(), Art.IsStarted() ? (float?)null : resources.GetPreviewArtVisibility());
        return Load(async () => await LoadBegun(size) ?? await LoadWhole(path, variant, visibility));
    }

    public ArtPreviewResourceHandlerPromise GetFinishedPreview(TextureSize size, TaskPriority priority) =>
        Load(() => LoadWhole(new FinishedArtPreviewPathProvider(Art.Id, size), variant: "", artVisibility: null));

    public async Task<Texture?> GetPreviewTextureAsync(TextureSize size, TexturePreviewType type)
    {
        IArtPreviewPathProvider path = type switch
        {
            TexturePreviewType.Finished => new FinishedArtPreviewPathProvider(Art.Id, size),
            TexturePreviewType.NotStarted => new UnfinishedArtPreviewPathProvider(Art.Id, size),
            _ => throw new InvalidOperationException("Only Finished and NotStarted preview types are supported."),
        };

        // Each load decodes a texture of its own, so it already is the caller's copy.
        var texture = await LoadArtTexture(path, variant: "");
        texture?.Name = "Jigsaw_Preview_Copy";
        return texture;
    }

    private async Task<ArtPreviewSetup?> LoadWhole(IArtPreviewPathProvider path, string variant, float? artVisibility) =>
        await LoadArtTexture(path, variant) is { } texture ? CreateSetup(texture, artVisibility) : null;

    private ArtPreviewResourceHandlerPromise Load(Func<Task<ArtPreviewSetup?>> load)
    {
        var (promise, handler) = (new TaskCompletionSource<LoadingResult<ArtPreviewSetup>>(), new AsyncLoadingResourceHandler());
        Async.Run(async () =>
        {
            var setup = await load();
            if (handler.WasReleased)
            {
                setup?.DestroyTextures();
            }
            else if (setup is null)
            {
                promise.SetResult(new LoadingResult<ArtPreviewSetup>(false, null, FailureMessage));
                handler.SetFailed();
            }
            else
            {
                promise.SetResult(new LoadingResult<ArtPreviewSetup>(true, setup));
                handler.SetFinished();
            }
        });
        return new ArtPreviewResourceHandlerPromise(promise.Task, handler);
    }
}
