using Orvane.Content;

namespace Orvane.Bootstrap;

/// <summary>Leads away from an art. Whoever calls has covered the screen.</summary>
public interface IArtSceneDirector
{
    void OpenNextArtScene(IPlayableContentItem playableContentItem);
    void BackToMainScene();
}
