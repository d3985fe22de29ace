/*
 * Decides whether a finished art earns the doubling reward, and leaves the noting and showing of
 * that reward to the reward use case. Noting an art and displaying the reward each ask
 * ShouldTryDisplay anew, so the answer may change between the two. The display controller sits on
 * top and lets one attempt through per instance.
 */
using Orvane.ArtScene;
using Orvane.Content;
using Orvane.MultiMetaGame;

namespace Orvane.BusinessLogic;

/// <inheritdoc cref="IArtFinishUseCase"/>
[AutoRegisterUseCase]
public class ArtFinishUseCase : OrvaneUseCase, IArtFinishUseCase
{
    private const string RewardingVariant = "doubling";
    private const int FirstRewardedArt = 2;

    [Inject] private readonly DoublingExperienceVariantConfig _config;
    [AutoDispose] private readonly IArtProgressInfoUseCase _artProgressInfoUseCase;
    [AutoDispose] private readonly IArtFinishedRewardUseCase _artFinishedRewardUseCase;
    [AutoDispose] private readonly IMultiMetaGameAccess _multiMetaGameAccessUseCase;

    public ArtFinishUseCase()
    {
        _artProgressInfoUseCase = CreateUseCase<IArtProgressInfoUseCase>();
        _artFinishedRewardUseCase = CreateUseCase<IArtFinishedRewardUseCase>();
        _multiMetaGameAccessUseCase = CreateUseCase<IMultiMetaGameAccess>();
    }

    public Task TryDisplayArtFinished(IStackedBackButton backButton) =>
        ShouldTryDisplay() ? _artFinishedRewardUseCase.TryShowRewardPopup(backButton) : Task.CompletedTask;

    public void TrySetArtIdToGrantReward(IPlayableContentItem artID)
    {
        if (ShouldTryDisplay()) _artFinishedRewardUseCase.SetArtIdToGrantReward(artID);
    }

    /// <summary>
    /// The variant and its availability are required; beyond that, either two finished arts or an
    /// available meta game is enough. With one finished art the meta game decides; with two it is
    /// not even asked.
    /// </summary>
    public bool ShouldTryDisplay() =>
        _config is { Variant: RewardingVariant, IsAvailable: true }
        && (_artProgressInfoUseCase.GetFinishedArtsCount() >= FirstRewardedArt || _multiMetaGameAccessUseCase.IsMultiMetaGameAvailable());
}

/// <summary>The step after a finished art that shows its reward. Only the first call does anything.</summary>
public interface IDoublingExperienceDisplayUseCase : IDisposable
{
    Task ArtFinishedAction(IStackedBackButton stackedBackButton);
}

/// <inheritdoc cref="IDoublingExperienceDisplayUseCase"/>
[AutoRegisterUseCase]
public class DoublingExperienceDisplayController : OrvaneUseCase, IDoublingExperienceDisplayUseCase
{
    [AutoDispose] private readonly IArtFinishUseCase _finishUseCase;
    private bool _wasShown;

    public DoublingExperienceDisplayController() => _finishUseCase = CreateUseCase<IArtFinishUseCase>();

    public Task ArtFinishedAction(IStackedBackButton stackedBackButton)
    {
        if (_wasShown) return Task.CompletedTask;

        // Set before the attempt, so a second call while the popup is open returns at once. The
        // one chance is also used up when ShouldTryDisplay refuses.
        _wasShown = true;
        return _finishUseCase.TryDisplayArtFinished(stackedBackButton);
    }
}
