using Orvane.ArtScene;
using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.BusinessLogic.UserGeneratedGifts;
using Orvane.Configuration;
using Orvane.Content;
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
    [Inject] private readonly MakersCuriosityConfig curiosity;

    [AutoDispose] private readonly SurveyPopupSpawner _surveyPopupSpawner = new();
    private readonly IGameEventLauncherPopupUseCase _gameEventLauncherPopupUseCase;
    private readonly IForceUpdate _forceUpdatePopupUseCase;
    private readonly IWhatIsNewInCouponsUseCase _whatIsNewInCouponsUseCase;
    private readonly IStackedBackButton _stackedBackButton;
    private bool _levelUpRequested;
    private bool isStepRunning;

    public MainScenePopupsController(
        IGameEventLauncherPopupUseCase gameEventLauncherPopup, IForceUpdate forceUpdate, IWhatIsNewInCouponsUseCase whatIsNew, IStackedBackButton backButton)
    {
        (_gameEventLauncherPopupUseCase, _forceUpdatePopupUseCase) = (gameEventLauncherPopup, forceUpdate);
        (_whatIsNewInCouponsUseCase, _stackedBackButton) = (whatIsNew, backButton);
        GetDependency<IUserState>().ExperienceProgression.PlayerLevel.OnLevelUp += CreateHandler<int>(_ =>
        {
            _levelUpRequested = true;
            // The menu as it stands opens what the level has opened: a new one may be long in coming, or not come at all.
            Async.RunAfterFrame(GetDependency<IContentUnlockStateManager>().RefreshAfterCollectionUnlock);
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
        await WaitFor(GetDependency<IAnimationEffectsCanvas>().WaitUntilLanded);

        // A new level has opened collections; the menu that shows them greets anew.
        if (_levelUpRequested)
        {
            await Async.Delay(SecondsBeforeReload);
            GetDependency<IMainSceneReloader>().ReloadOnceInList();
            return;
        }

        if (greeting.IsEnough || await Async.WaitFor(_whatIsNewInCouponsUseCase.ShowWhatIsNewPopup())) return;

        await WaitFor(_gameEventLauncherPopupUseCase.TryDisplayGameEventPopup);
        if (curiosity.AsksUninvited) _surveyPopupSpawner.TryAddPopupToMomentQueue(_installTimeProvider, _totalAppRunCountProvider);
    }

    /// <summary>Begins once nothing else is open: the player may have been faster, or the open tab has something to say.</summary>
    private async Task WaitFor(Func<Task?> step)
    {
        await Async.WaitUntil(() => !popups.PopupSystem.IsAnyPopupActive());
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
