using Orvane.ArtScene;
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Offers the next art when one is finished, beside something of a sister game.</summary>
public interface IFinishArtPlacementUseCase : IDisposable
{
    /// <summary>Chooses the next art and fetches its picture, while the player is still at the current one.</summary>
    void Preload(IPlayableContentItem currentArt);

    /// <param name="openNextArt">Closes the finished art and opens the given one.</param>
    Task Run(Func<IPlayableContentItem, Task> openNextArt, IPlayableContentItem currentArt, IStackedBackButton backButton);
}
