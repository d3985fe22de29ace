namespace Orvane.Content;

/// <summary>Loads the preview of one art. Disposing it ends what it is loading.</summary>
public interface IArtPreviewLoader : IDisposable
{
    Task<ArtPreviewLoadResult> LoadPreview(TextureSize size);
}

/// <summary>Answered by the gameplay: what an art looks like in the library.</summary>
public interface IArtPreviewLoaderFactory : IDisposable
{
    IArtPreviewLoader CreateLoader(IPlayableContentItem item);

    /// <summary>Loaders that are made from now on share the queue.</summary>
    void SetQueue(IPrioritizedDownloadQueue queue);

    /// <summary>Of the loaders that are made from now on; a lower one is served first.</summary>
    void SetViewportPriority(int priority);
}
