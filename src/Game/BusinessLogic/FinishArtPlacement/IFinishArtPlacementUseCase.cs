using Orvane.ArtScene;
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Offers the next art when one is finished, beside something of a sister game.</summary>
public interface IFinishArtPlacementUseCase : IDisposable
{
    /// <summary>Chooses the next art and fetches its picture, while the player is still at the current one.</summary>
    void Preload(IPlayableContentItem currentArt);

    /// <param name="openNextArt">Closes the finished art and opens the given one.</param>
    /// <returns>Whether there was an offer that has not led to the next art, and so can be made again.</returns>
    Task<bool> Run(Func<IPlayableContentItem, Task> openNextArt, IPlayableContentItem currentArt, IStackedBackButton backButton);

    /// <summary>
    /// Opens the next art for a player who has asked for it: the first that costs nothing. Only where there is none it is offered like
    /// any other; of one that is long in coming, the popup shows how far it is.
    /// </summary>
    /// <inheritdoc cref="Run"/>
    Task<bool> GoOn(Func<IPlayableContentItem, Task> openNextArt, IPlayableContentItem currentArt, IStackedBackButton backButton);
}
