using Orvane.Content;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>The tile of an art, as the preview sees it.</summary>
public interface IUIArtTile
{
    /// <summary>Ends one use; the last one gives the tile back to its pool.</summary>
    void ReturnToPool();

    IPlayableContentItem ArtInfo { get; }
    Rectangle Transform { get; }
    Group CanvasGroup { get; }
    IUIArtTileVisuals Visuals { get; }
    void SetIsPreview(bool isPreview);

    /// <summary>Begins one more use, so that its list cannot give it away.</summary>
    void Borrow();

    T? GetComponent<T>() where T : class;
}
