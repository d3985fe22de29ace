using Orvane.ArtScene;
using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.BusinessLogic.UserGeneratedGifts;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.MultiMetaGame;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>What greets the player in the menu, each popup after the one before has closed.</summary>
public sealed class MainScenePopupsController : OrvaneObject
{
    private const float SecondsBeforeReload = 2;

    [Inject] private readonly IGdprStatusProvider _gdprStatusProvider = null!;
    [Inject] private readonly IGiftClaimManager _giftClaimManager = null!;
    [Inject] private readonly IDailyLoginRewardMoment _dailyLoginRewardMoment = null!;
    [Inject] private readonly ITotalAppRunCountProvider _totalAppRunCountProvider = null!;
    [Inject] private readonly IInstallTimeProvider _installTimeProvider = null!;
    [Inject] private readonly IMenuGreeting greeting = null!;
    [Inject] private readonly IPopupsSpawn popups = null!;
    [Inject] private readonly ILoadingScreenManager loadingScreen = null!;
    [Inject] private readonly MakersWishesConfig wishes;

    [AutoDispose] private readonly SurveyPopupSpawner _surveyPopupSpawner = new();
    private readonly IGameEventLauncherPopupUseCase _gameEventLauncherPopupUseCase;
    private readonly IForceUpdate _forceUpdatePopupUseCase;
    private readonly IWhatIsNewInCouponsUseCase _whatIsNewInCouponsUseCase;
    private readonly IStackedBackButton _stackedBackButton;
    private readonly ILevelUp? levelUp;
    private bool _levelUpRequested;
    private bool isStepRunning;

    public MainScenePopupsController(
        IGameEventLauncherPopupUseCase gameEventLauncherPopup, IForceUpdate forceUpdate, IWhatIsNewInCouponsUseCase whatIsNew, IStackedBackButton backButton)
    {
        (_gameEventLauncherPopupUseCase, _forceUpdatePopupUseCase) = (gameEventLauncherPopup, forceUpdate);
        (_whatIsNewInCouponsUseCase, _stackedBackButton) = (whatIsNew, backButton);
        // From now on: a gift may raise the level, too. Where the pictures tell of it, their scene asks.
        if (!wishes.TellsAllAfterPicture) levelUp = GetDependency<ILevelUp>();
        GetDependency<IUserState>().ExperienceProgression.PlayerLevel.OnLevelUp += CreateHandler<int>(_ =>
        {
            _levelUpRequested = true;
            // The menu as it stands opens what the level has opened: a new one may be long in coming, or not come at all.
            Async.RunAfterFrame(GetDependency<IContentUnlockStateManager>().RefreshAfterCollectionUnlock);
            Async.Run(async () =>
            {
                await Async.WaitUntil(() => greeting.IsOver);
                await TellWhatWasReached();
            });
        });
        popups.PopupSystem.OnPopupOnDemandSpawned += CreateHandler<PopupType>(_ =>
        {
            if (isStepRunning) greeting.RememberOne();
        });
    }

    public async Task TryDisplayPopupsAfterTime()
    {
        try
        {
            await Async.DelayFrame(5);
            await Greet();
        }
        finally
        {
            // A menu that goes meanwhile must not speak for the next one.
            if (!Async.CancellationToken.IsCancellationRequested) greeting.IsOver = true;
        }
    }

    private async Task Greet()
    {
        await WaitFor(_gdprStatusProvider.WaitForGdprSuccess);
        await WaitFor(_forceUpdatePopupUseCase.TryDisplayForceUpdatePopup);
        if (!greeting.IsEnoughForNow) await WaitFor(_dailyLoginRewardMoment.Run);
        await WaitFor(_giftClaimManager.TryClaimGift);
        using var artFinishedReward = CreateUseCase<IArtFinishedRewardUseCase>();
        await WaitFor(() => artFinishedReward.TryShowRewardPopup(_stackedBackButton));
        await TellWhatWasReached();

        // A new level has opened collections; the menu that shows them greets anew.
        if (_levelUpRequested)
        {
            await Async.Delay(SecondsBeforeReload);
            GetDependency<IMainSceneReloader>().ReloadOnceInList();
            return;
        }

        if (greeting.IsEnough || await Async.WaitFor(_whatIsNewInCouponsUseCase.ShowWhatIsNewPopup())) return;

        await WaitFor(_gameEventLauncherPopupUseCase.TryDisplayGameEventPopup);
        if (wishes.AsksUninvited) _surveyPopupSpawner.TryAddPopupToMomentQueue(_installTimeProvider, _totalAppRunCountProvider);
    }

    /// <summary>In the pictures before, or by a gift that was claimed here.</summary>
    private async Task TellWhatWasReached()
    {
        await WaitFor(GetDependency<IAnimationEffectsCanvas>().WaitUntilLanded);
        if (levelUp is null) return;

        await WaitFor(() => levelUp.TryDisplay([], tellsAll: true));
        using var journeyStep = CreateUseCase<IJourneyStepUseCase>();
        await WaitFor(journeyStep.Tell);
    }

    /// <summary>
    /// Begins once nothing else is open: the player may have been faster, or the open tab has something to say. Over the loading screen
    /// it would follow the player into a picture.
    /// </summary>
    private async Task WaitFor(Func<Task?> step)
    {
        await Async.WaitUntil(() => !isStepRunning && !loadingScreen.IsActive && !popups.PopupSystem.IsAnyPopupActive());
        isStepRunning = true;
        try
        {
            await Async.WaitFor(step() ?? Task.CompletedTask);
        }
        finally
        {
            isStepRunning = false;
        }
    }
}
