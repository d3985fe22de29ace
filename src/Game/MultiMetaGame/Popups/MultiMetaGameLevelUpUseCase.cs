using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.MultiMetaGame;

/// <summary>Shows, once a level, how the rewards have grown, or the collection that the level has opened. It pays nothing.</summary>
public interface IMultiMetaGameLevelUpUseCase : IDisposable
{
    /// <param name="levelBefore">Where the player stood, if several levels were reached since.</param>
    Task TryShowLevelUpScreen(bool showCustomBackground, int levelBefore = int.MaxValue);
}

public interface IMultiMetaGameLevelUpComponent : IJourneyPopupComponent<IMultiMetaGameLevelUpController>;

public interface IMultiMetaGameLevelUpController
{
    Task ShowPopup(
        int levelRewardLevel, IPelmoraMarowenJourneyReward reward, PelmoraMultiMetaGameRewardDifference rewardDifference,
        bool showCustomBackground, MultiMetaGameSources levelsSources, string collectionId);
}

[AutoRegisterUseCase]
public sealed class MultiMetaGameLevelUpUseCase : OrvaneUseCase, IMultiMetaGameLevelUpUseCase
{
    [Inject] private readonly IRewardInfoHelper _rewardInfoHelper = null!;
    [Inject] private readonly IMultiMetaCategoryClaimer _multiMetaCategoryClaimer = null!;
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IMultiMetaGameLevelRewardProvider _journeyLevelRewardProvider = null!;
    [Inject] private readonly ILevelsInfoProvider _levelsInfoProvider = null!;

    public async Task TryShowLevelUpScreen(bool showCustomBackground, int levelBefore)
    {
        if (!_journeyLevelRewardProvider.IsMultiMetaGameAvailable() || !_rewardInfoHelper.ShouldShowNewRewardInfo()) return;

        var listener = GetDependency<IMultiMetaGameRewardUpPopupListener>();
        _multiMetaCategoryClaimer.ClaimCategories();
        using var levelReward = _journeyLevelRewardProvider.GetRewardForCurrentLevel();
        var level = levelReward.Level;
        using var difference = _journeyLevelRewardProvider.GetRewardDifference(Math.Min(levelBefore, level - 1), level);
        var reward = (IPelmoraMarowenJourneyReward)levelReward.MarowenJourneyReward;
        var gain = (PelmoraMultiMetaGameRewardDifference)difference.MarowenJourneyRewardDifference;
        var collectionId = gain.CategoryIdToClaim.GetValueOrDefault("");

        using var component = CreateComponent<IMultiMetaGameLevelUpComponent>();
        listener.OnRewardUpPopupShownEvent(gain.CoinsAmount, gain.ExpAmount, gain.CategoryIdToClaim.GetValueOrDefault());
        await Async.WaitFor(component.Controller.ShowPopup(level, reward, gain, showCustomBackground, _levelsInfoProvider.GetSources(level), collectionId));
        listener.OnRewardUpPopupClosedEvent();
        _rewardInfoHelper.OnRewardInfoShown();
        if (collectionId.Length > 0) OpenOrSheduleOpenCollection(collectionId);
    }

    public void OpenOrSheduleOpenCollection(string collectionId)
    {
        if (_userState.PlayableContent.MainContent.Collections.FirstOrDefault(known => known.Id == collectionId) is not { } collection) return;

        using var opener = CreateUseCase<IOpenEventCollectionUseCase>();
        opener.OpenCollection(collection);
    }
}

[AutoRegisterComponent]
public sealed class MultiMetaGameLevelUpComponent()
    : JourneyPopupComponent<IMultiMetaGameLevelUpView, IMultiMetaGameLevelUpController>(view => new MultiMetaGameLevelUpController(view)),
        IMultiMetaGameLevelUpComponent;

public sealed class MultiMetaGameLevelUpController(IMultiMetaGameLevelUpView view)
    : JourneyPopupController<IMultiMetaGameLevelUpView>(view), IMultiMetaGameLevelUpController
{
    public async Task ShowPopup(
        int levelRewardLevel, IPelmoraMarowenJourneyReward reward, PelmoraMultiMetaGameRewardDifference rewardDifference,
        bool showCustomBackground, MultiMetaGameSources levelsSources, string collectionId)
    {
        _view.Initialize(
            collectionId, levelRewardLevel, levelsSources, reward.ExpAmount, reward.CoinsAmount,
            baseExpValue: reward.ExpAmount - rewardDifference.ExpAmount, baseCoinsValue: reward.CoinsAmount - rewardDifference.CoinsAmount,
            showCustomBackground);
        await Async.WaitFor(_view.WaitForClaim());
        reward.SetCoinsPosition(_view.CoinPosition);
        reward.SetExpPosition(_view.ExpPosition);
    }
}
