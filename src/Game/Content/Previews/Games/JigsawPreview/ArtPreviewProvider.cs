using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Content.JigsawPreview;

/// <summary>Single previews of a jigsaw or a block jigsaw.</summary>
public class ArtPreviewProvider(IPlayableContentItem art) : JigsawPreviewSource(art), IArtPreviewProvider
{
    public ArtPreviewResourceHandlerPromise GetPreview(TextureSize size, TaskPriority priority)
    {
        using var resources = CreateUseCase<IResourcePreviewProvider>();
        var path = Art.IsFinished() ? new FinishedArtPreviewPathProvider(Art.Id, size) : resources.GetArtPreviewPathProvider(Art.Id, size, Art.IsStarted());
        return Load(path, resources.GetArtVariant(), Art.IsStarted() ? null : resources.GetPreviewArtVisibility());
    }

    public ArtPreviewResourceHandlerPromise GetFinishedPreview(TextureSize size, TaskPriority priority) =>
        Load(new FinishedArtPreviewPathProvider(Art.Id, size), variant: "", artVisibility: null);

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

    private ArtPreviewResourceHandlerPromise Load(IArtPreviewPathProvider path, string variant, float? artVisibility)
    {
        var (promise, handler) = (new TaskCompletionSource<LoadingResult<ArtPreviewSetup>>(), new AsyncLoadingResourceHandler());
        Async.Run(async () =>
        {
            var texture = await LoadArtTexture(path, variant);
            if (handler.WasReleased)
            {
                EngineObject.Destroy(texture);
            }
            else if (texture is null)
            {
                promise.SetResult(new LoadingResult<ArtPreviewSetup>(false, null, FailureMessage));
                handler.SetFailed();
            }
            else
            {
                promise.SetResult(new LoadingResult<ArtPreviewSetup>(true, CreateSetup(texture, artVisibility)));
                handler.SetFinished();
            }
        });
        return new ArtPreviewResourceHandlerPromise(promise.Task, handler);
    }
}
