using Orvane.Content;

namespace Orvane.Bootstrap;

/// <summary>Leads away from the main menu. Whoever calls has covered the screen.</summary>
public interface IMainSceneDirector
{
    void OpenArtScene(IPlayableContentItem playableContentItem);

    /// <summary>Builds the menu anew behind the loading screen.</summary>
    void Reload();
}
