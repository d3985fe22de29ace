using Orvane.ArtScene;
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Decides whether a finished art brings this player a reward.</summary>
public interface IArtFinishUseCase : IDisposable
{
    Task TryDisplayArtFinished(IStackedBackButton backButton);
    void TrySetArtIdToGrantReward(IPlayableContentItem artID);
    bool ShouldTryDisplay();
}
