using Orvane.Content;

namespace Orvane.Gameplays.Puzzles;

[AutoRegisterUseCase]
public sealed class JigsawArtPreviewLoaderFactory : OrvaneUseCase, IArtPreviewLoaderFactory
{
    private IPrioritizedDownloadQueue queue = null!;
    private int viewportPriority;

    public void SetQueue(IPrioritizedDownloadQueue value) => queue = value;

    public void SetViewportPriority(int priority) => viewportPriority = priority;

    public IArtPreviewLoader CreateLoader(IPlayableContentItem item)
    {
        using var previews = CreateUseCase<IResourcePreviewProvider>();
        return new JigsawArtPreviewLoader(item, previews.GetArtVariant(), previews.GetPreviewArtVisibility(), queue, viewportPriority);
    }
}
