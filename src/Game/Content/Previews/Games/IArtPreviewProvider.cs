using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>The preview of one art, for popups and other single pictures. Lists use <see cref="IArtPreviewLoader"/>.</summary>
public interface IArtPreviewProvider : IDisposable
{
    /// <summary>As the player has it: untouched, begun or finished.</summary>
    ArtPreviewResourceHandlerPromise GetPreview(TextureSize size, TaskPriority priority);

    ArtPreviewResourceHandlerPromise GetFinishedPreview(TextureSize size, TaskPriority priority);

    /// <returns>The caller's own; none when it cannot be loaded.</returns>
    Task<Texture?> GetPreviewTextureAsync(TextureSize size, TexturePreviewType type);
}

/// <param name="Promise">May never end once the handler is released.</param>
/// <param name="ResourceHandler">To be released when the preview goes away.</param>
public sealed record ArtPreviewResourceHandlerPromise(Task<LoadingResult<ArtPreviewSetup>> Promise, IResourceHandler ResourceHandler);
