using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.MultiMetaGame;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.ArtScene;

/// <summary>The two ways out of an art: the back button, and the finish with all that it brings.</summary>
public sealed class ArtFinishFlow : OrvaneObject
{
    [Inject] private readonly IFirstRunInfo _firstRunInfo = null!;
    [Inject] private readonly ILevelUp _levelUp = null!;
    [Inject] private readonly ConfettiAnimationConfig _confettiConfig;
    [Inject] private readonly FirstRunArtSceneOpenConfig _firstRunConfig;
    [Inject] private readonly MakersWishesConfig wishes;
    [AutoDispose] private readonly IDoublingExperienceDisplayUseCase _doublingExperienceDisplay;
    [AutoDispose] private readonly IFinishArtPlacementUseCase _finishArtPlacement;
    [AutoDispose] private readonly IMarowenLevelUpProgressUseCase _levelUpProgress;
    [AutoDispose] private readonly FinishedArtEventProvider _finishedArtEventProvider;

    private readonly IPlayableContentItem item;
    private readonly GameplayDependencies gameplay;
    private readonly ProgressSaverFacade saver;
    private readonly CachedGameplayProgressApply progressApply;
    private readonly CloseArtScene close;
    private readonly Views views;
    private bool isFinished;
    private bool isLeaving;
    private bool _offersRequested;

    public ArtFinishFlow(
        IPlayableContentItem item, GameplayDependencies gameplay, ProgressSaverFacade saver, CachedGameplayProgressApply progressApply,
        CloseArtScene close, Views views)
    {
        this.item = item;
        this.gameplay = gameplay;
        this.saver = saver;
        this.progressApply = progressApply;
        this.close = close;
        this.views = views;
        _doublingExperienceDisplay = CreateUseCase<IDoublingExperienceDisplayUseCase>();
        _finishArtPlacement = CreateUseCase<IFinishArtPlacementUseCase>();
        _finishArtPlacement.Preload(item);
        _levelUpProgress = CreateUseCase<IMarowenLevelUpProgressUseCase>();
        _finishedArtEventProvider = new FinishedArtEventProvider(gameplay.ProgressInfoProvider);

        // The gameplay writes its files at once and the record follows at the end of the frame; a kill may have come between the two.
        if (!item.IsFinished() && gameplay.ProgressInfoProvider.IsFinished()) RecordFinish();
        isFinished = item.IsFinished();
        BackButton.AddAction(Leave);
        if (!isFinished) BackButton.AddAction(OnBackDuringPlay);
        InitializeFinishedArtActions();
    }

    /// <summary>What the flow uses of the scene.</summary>
    public sealed record Views(
        IHeaderComponent Header, IStackedBackButton BackButton, ConfettiAnimation Confetti,
        GameplayBannersController Banners, ArtFinishedOffersSelector Offers, LastLook LastLook);

    private IStackedBackButton BackButton => views.BackButton;

    private void InitializeFinishedArtActions()
    {
        views.Confetti.Initialize(gameplay.CommonColorsProvider.GetColors());
        _finishedArtEventProvider.OnArtFinished += CreateHandler(OnArtFinished);
        gameplay.ProgressInfoProvider.OnBeforeArtFinished += CreateHandler(() =>
        {
            if (!isFinished) SetRewardAside();
        });
        // Some games call the picture finished only after a replay, and the player may leave before its end.
        gameplay.ProgressInfoProvider.OnProgressChanged += CreateHandler<float>(progress =>
        {
            if (!isFinished && progress >= 1) RecordFinish();
        });
        if (isFinished) gameplay.GameplayFinishAnimation?.OnAnimationFinished += CreateHandler(() => Async.Run(OfferFinishedArtAgain));
    }

    private Task OfferFinishedArtAgain() => ShowOptionList(hideNextButton: true);

    private void OnArtFinished()
    {
        if (isFinished) return;

        isFinished = true;
        RecordFinish();
        Start(CallAsyncActionAfterFinishedArt, "[CallAsyncActionAfterFinishedArt] RunOffersOnFinished cancelled - likely due to scene transition");
    }

    private void RecordFinish()
    {
        GetDependency<ICoreTransactionsManager>().ChangePlayableItemCompletion(item, 1);
        SetRewardAside();
        GetDependency<IDataModify>().SetFinishTimeInMillis(item, GetDependency<IValidDateTimeProvider>().GetCurrentDateInMillis());
        using (var cooldown = CreateUseCase<IArtClaimCooldown>()) cooldown.UnlockNextCooldownLockedArt(item);
        // The last stroke need not have earned a point, and the cache would make the art unfinished again.
        saver.RefreshArtProgress();
        progressApply.Apply();
    }

    private void SetRewardAside()
    {
        using var artFinish = CreateUseCase<IArtFinishUseCase>();
        artFinish.TrySetArtIdToGrantReward(item);
    }

    private async Task CallAsyncActionAfterFinishedArt()
    {
        views.Header.DisableSettingsButton();
        await Async.WaitFor(views.Header.GetFinishedArtAction().Action());
        views.Banners.OnArtFinished();
        foreach (var step in gameplay.FinishedArtActionsProvider.GetActions()) await Async.WaitFor(step.Action());
        // After the gameplay's steps: a replay begins with a blank sheet, and the confetti is for the whole picture.
        if (_confettiConfig.ShouldPlay) await Async.WaitFor(views.Confetti.GetFinishedArtAction().Action());

        if (!LeadsStraightToMenu())
        {
            await RunOffersOnFinished();
            return;
        }

        await Async.WaitFor(views.LastLook.Wait());
        if (!_offersRequested) Leave();
    }

    /// <summary>The first run lasts until the program ends, but only its first art does so, and only where the makers wish it.</summary>
    private bool LeadsStraightToMenu() => wishes.TellsAllAfterPicture && _firstRunConfig.ShouldOpenArtScene && _firstRunInfo.IsFirstRun
        && !GetDependency<IUserState>().PlayableContent.AllItems.Any(other => other.Id != item.Id && other.IsFinished());

    private async Task RunOffersOnFinished()
    {
        if (_offersRequested) return;

        _offersRequested = true;
        BackButton.RemoveAction(OnBackDuringPlay);
        // Whoever wants no next picture can leave from here, and meets the reward in the menu.
        BackButton.ShowButton();
        var nextAskedFor = ShowOptionList(hideNextButton: false);
        // Some gameplay has no bar in which to ask.
        var hasAsked = !nextAskedFor.IsCompleted;
        await nextAskedFor;
        if (isLeaving) return;

        await WithoutBackButton(_doublingExperienceDisplay.ArtFinishedAction);
        if (wishes.TellsAllAfterPicture)
        {
            await WithoutBackButton(_levelUpProgress.ShowLevelUpProgressScreen);
            if (await DisplayLevelUpUntilBack()) views.Offers.DisablePopupOnCloseArtScene();
        }
        else
        {
            using var journeyStep = CreateUseCase<IJourneyStepUseCase>();
            journeyStep.Pass();
            // The menu tells of a new level later, but the next art may be one that it has opened.
            GetDependency<IContentUnlockStateManager>().RefreshAfterCollectionUnlock();
        }

        var goesOn = hasAsked && !wishes.TellsAllAfterPicture;
        while (await Async.WaitFor(goesOn
            ? _finishArtPlacement.GoOn(PrepareToCloseScene, item, BackButton)
            : _finishArtPlacement.Run(PrepareToCloseScene, item, BackButton)))
        {
            if (!hasAsked) return;

            await ShowOptionList(hideNextButton: false);
        }

        // Nothing is left to go on with: the menu shows what else there is.
        if (goesOn && !isLeaving) Leave();
    }

    private async Task WithoutBackButton(Func<IStackedBackButton, Task> step)
    {
        BackButton.SwitchBackButtonState(false);
        BackButton.HideButton();
        try
        {
            await Async.WaitFor(step(BackButton));
        }
        finally
        {
            // Also after an error, or the player would be locked in.
            if (!Async.CancellationToken.IsCancellationRequested)
            {
                BackButton.SwitchBackButtonState(true);
                BackButton.ShowButton();
            }
        }
    }

    private async Task<bool> DisplayLevelUpUntilBack()
    {
        BackButton.AddAction(_levelUp.CancelDialog);
        try
        {
            return await DisplayLevelUp();
        }
        catch (OperationCanceledException) when (!Async.CancellationToken.IsCancellationRequested)
        {
            // The back button closed the popup, and not the scene: what was asked for still follows.
            return true;
        }
        finally
        {
            BackButton.RemoveAction(_levelUp.CancelDialog);
        }
    }

    private Task PrepareToCloseScene(IPlayableContentItem nextArt)
    {
        isLeaving = true;
        var covered = new AsyncTrigger();
        close(autoOpenNextGameplay: true, nextArt, covered.Invoke);
        return Async.WaitFor(covered);
    }

    private void OnBackDuringPlay()
    {
        if (!isFinished || LeadsStraightToMenu())
        {
            BackButton.OnButton();
            return;
        }

        views.Header.DisableSettingsButton();
        Start(RunOffersOnFinished, "[InitializeBackButton] RunOffersOnFinished cancelled - likely due to scene transition");
    }

    /// <summary>Lies at the bottom of the back actions. There is no way back from it, so it closes the scene whatever happens.</summary>
    private void Leave() => Start(async () =>
    {
        isLeaving = _offersRequested = true;
        BackButton.SwitchBackButtonState(false);
        BackButton.HideButton();
        try
        {
            if (!await DisplayLevelUp()) await Async.WaitFor(views.Offers.SelectAndDisplayOffer(gameplay.ProgressInfoProvider));
        }
        finally
        {
            if (!Async.CancellationToken.IsCancellationRequested) close(autoOpenNextGameplay: false, nextItem: null, onReadyToClose: null);
        }
    }, "[InitializeBackButton] Operation cancelled - likely due to scene transition");

    /// <summary>Otherwise the menu tells of it.</summary>
    private async Task<bool> DisplayLevelUp() =>
        wishes.TellsAllAfterPicture && await Async.WaitFor(_levelUp.TryDisplay(gameplay.CommonColorsProvider.GetColors()));

    private Task ShowOptionList(bool hideNextButton) =>
        Async.WaitFor(gameplay.AfterFinishedArtPanelProvider?.ShowOptionList(hideNextButton) ?? Task.CompletedTask);

    private void Start(Func<Task> steps, string whenCancelled) => Async.Run(async () =>
    {
        try
        {
            await steps();
        }
        catch (OperationCanceledException)
        {
            OVL.Info(whenCancelled);
        }
    });
}
