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

/// <summary>The reward of the art that was finished last. It waits for its claim, also through a restart.</summary>
public interface IArtFinishedRewardUseCase : IDisposable
{
    /// <summary>Over at once when no reward waits.</summary>
    Task TryShowRewardPopup(IStackedBackButton backButton);

    void SetArtIdToGrantReward(IPlayableContentItem artID);
}

/// <summary>The step after a finished art that shows its reward. Only the first call does anything.</summary>
public interface IDoublingExperienceDisplayUseCase : IDisposable
{
    Task ArtFinishedAction(IStackedBackButton stackedBackButton);
}
