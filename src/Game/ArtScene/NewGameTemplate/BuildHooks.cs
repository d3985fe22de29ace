using Orvane.Content;
using Orvane.Engine.Drawing;

namespace Orvane.ArtScene.NewGameTemplate;

// What the application asks of a game outside its scene. Where the template runs, the game around it answers.

public sealed class QualitySettingsSelection : OrvaneUseCase, IQualitySettingsSelection
{
    public void SelectQuality() => Quality.Level = 0;
}

/// <summary>Shows each art in the library by the finished picture in its bucket.</summary>
public sealed class ArtPreviewLoaderFactory : OrvaneUseCase, IArtPreviewLoaderFactory
{
    private IPrioritizedDownloadQueue? queue;
    private int viewportPriority;

    public void SetQueue(IPrioritizedDownloadQueue queue) => this.queue = queue;

    public void SetViewportPriority(int priority) => viewportPriority = priority;

    public IArtPreviewLoader CreateLoader(IPlayableContentItem item) => new JigsawArtPreviewLoader(item, artVariant: "", artVisibility: 1, queue, viewportPriority);
}
