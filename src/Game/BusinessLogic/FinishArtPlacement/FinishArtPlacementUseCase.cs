using Orvane.ArtScene;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.BusinessLogic;

/// <summary>What became of the offer. The names are reported.</summary>
public enum CrossPromoOfferResult
{
    SkippedNoArt = 1,
    SkippedNoAdsReady = 2,
    CrossPromoInstallRequested = 3,
    NextArtRequested = 4,
    SkippedByUser = 5,
    SkippedNoRewardFromAd = 6,
    CrossPromoOpenAppRequested = 7,
}

/// <inheritdoc cref="IFinishArtPlacementUseCase"/>
[AutoRegisterUseCase]
public class FinishArtPlacementUseCase : OrvaneUseCase, IFinishArtPlacementUseCase
{
    private const float LongestWaitForPicture = 2;

    /// <summary>Less than the bar below the picture takes to come back.</summary>
    private const float LongestWaitForFiles = 2;
    private static readonly VisualElement[] WaitingLook = [VisualElement.LoadingTextWithMovingIndicator, VisualElement.Picture, VisualElement.Tooltip];

    [Inject] private readonly IRewardedVideoDisplay _rewardedVideoDisplay = null!;
    [Inject] private readonly IInterstitialDisplay _interstitialsDisplay = null!;
    [Inject] private readonly ICrossPromoOfferProvider _crossPromoOfferProvider = null!;
    [Inject] private readonly ICrossPromoReporter _crossPromoReporter = null!;
    [AutoDispose] private readonly CrossPromoFindNextArt _crossPromoFindNextArt = new();
    [AutoDispose] private IArtPreviewProvider? _artPreviewProvider;
    private bool _preloaded;
    private IPlayableContentItem? _nextArt;
    private string _nextArtSource = "";
    private Texture? _nextArtTexture;

    private ILoadingScreenManager LoadingScreen => GetDependency<ILoadingScreenManager>();
    private string NextArtId => _nextArt?.Id ?? "";

    public void Preload(IPlayableContentItem currentArt)
    {
        _preloaded = true;
        if (_crossPromoFindNextArt.PickNextArt(currentArt) is { NextArt: { } nextArt } found) Choose(nextArt, found.Source);
    }

    public Task<bool> Run(Func<IPlayableContentItem, Task> openNextArt, IPlayableContentItem currentArt, IStackedBackButton backButton) =>
        Offer(openNextArt, currentArt, backButton, isChosen: false);

    public async Task<bool> GoOn(Func<IPlayableContentItem, Task> openNextArt, IPlayableContentItem currentArt, IStackedBackButton backButton)
    {
        if (FindFreeArt(currentArt) is not { NextArt: { } nextArt } found) return await Run(openNextArt, currentArt, backButton);

        Choose(nextArt, found.Source);
        if (!await IsSoonThere(nextArt)) return await Offer(openNextArt, currentArt, backButton, isChosen: true);

        if (_interstitialsDisplay.IsInterstitialReady()) await ShowInterstitial();
        ReportUserAction(CrossPromoOfferResult.NextArtRequested);
        await Async.WaitFor(openNextArt(nextArt));
        return false;
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        if (_nextArtTexture != null) EngineObject.Destroy(_nextArtTexture);
    }

    private static bool NeedsVideo(IPlayableContentItem art) => art.GetLockType() == ArtLockType.LockedByAd;

    private async Task<bool> Offer(
        Func<IPlayableContentItem, Task> openNextArt, IPlayableContentItem currentArt, IStackedBackButton backButton, bool isChosen)
    {
        if (_preloaded && _nextArt is null) await ChooseAgain(currentArt);
        if (GetArtToOffer() is not { } nextArt) return false;

        var offers = _crossPromoOfferProvider.GetOffers(PlacementType.ArtFinishPopup).GetValueOrDefault();
        // A place that the backend has left empty stays so. Where it says nothing, the next art is offered alone.
        if (offers is [] && !isChosen) return false;

        var offer = offers?.FirstOrDefault();
        var buttonType = NeedsVideo(nextArt) ? NextArtButtonType.UnlockedWithAd : NextArtButtonType.Unlocked;
        using var component = CreateComponent<IFinishArtPlacementComponent>();
        var choice = component.Controller.Show(_nextArtTexture, offer, buttonType);
        var result = isChosen ? FinishArtPlacementResult.NextArtRequested : await WaitForChoice(choice, backButton);
        OVL.Info(result.ToString());
        switch (result)
        {
            case FinishArtPlacementResult.Close:
                ReportUserAction(CrossPromoOfferResult.SkippedByUser);
                break;
            case FinishArtPlacementResult.CrossPromoSectionClicked when offer is not null:
                using (var flowSelector = CreateUseCase<IMultiAppFlowSelector>()) _ = Async.Run(() => flowSelector.RunFlow(offer));
                break;
            case FinishArtPlacementResult.NextArtRequested or FinishArtPlacementResult.TimeUpToNextArt:
                return !await NextArtRequested(openNextArt, nextArt, component.Controller);
        }

        return true;
    }

    private void Choose(IPlayableContentItem nextArt, NextArtSource source)
    {
        _nextArtSource = source.ToString();
        if (nextArt == _nextArt) return;

        _nextArt = nextArt;
        if (_nextArtTexture != null) EngineObject.Destroy(_nextArtTexture);
        _nextArtTexture = null;
        _artPreviewProvider?.Dispose();
        _artPreviewProvider = GetDependency<IPreviewProvidersFactory>().GetPreviewProvider(nextArt);
        Async.Run(GetTexture);
    }

    /// <summary>Goes on from each art that costs a film.</summary>
    private NextArtWithSource? FindFreeArt(IPlayableContentItem currentArt)
    {
        HashSet<string> passed = [];
        var found = _crossPromoFindNextArt.PickNextArt(currentArt);
        while (found?.NextArt is { } art && NeedsVideo(art) && passed.Add(art.Id)) found = _crossPromoFindNextArt.PickNextArt(art);
        return found?.NextArt is { } free && !NeedsVideo(free) ? found : null;
    }

    private async Task<bool> IsSoonThere(IPlayableContentItem art)
    {
        using var downloader = CreateUseCase<IPlayableContentGameplayFileDownloader>();
        var download = downloader.DownloadFileIfNeeded(art, progress: null);
        await Async.WaitForAny(download, Async.Delay(LongestWaitForFiles));
        return download.IsCompleted && await download;
    }

    /// <summary>With the last open picture a new level may have been reached, which has opened others.</summary>
    private async Task ChooseAgain(IPlayableContentItem currentArt)
    {
        Preload(currentArt);
        if (_nextArt is not null) await Async.WaitForAny(Async.WaitUntil(() => _nextArtTexture != null), Async.Delay(LongestWaitForPicture));
    }

    private async Task GetTexture()
    {
        _nextArtTexture = await Async.WaitFor(_artPreviewProvider!.GetPreviewTextureAsync(TextureSize.Normal, TexturePreviewType.Finished));
        if (_nextArtTexture == null) OVL.Error("Texture is null");
    }

    private IPlayableContentItem? GetArtToOffer()
    {
        if (!_preloaded)
        {
            OVL.Fatal("Preload was not called before Run");
            return null;
        }

        if (_nextArt is null)
        {
            ReportSkipped(CrossPromoOfferResult.SkippedNoArt);
            return null;
        }

        OVL.Info($"Next art: {NextArtId}, source: {_nextArtSource}");
        if (!NeedsVideo(_nextArt) || _rewardedVideoDisplay.IsRewardedVideoReady()) return _nextArt;

        ReportSkipped(CrossPromoOfferResult.SkippedNoAdsReady);
        return null;
    }

    private async Task<FinishArtPlacementResult> WaitForChoice(Task<FinishArtPlacementResult> popup, IStackedBackButton backButton)
    {
        var backPressed = new AsyncTrigger();
        backButton.AddAction(backPressed.Invoke);
        await Async.WaitForAny(Async.WaitFor(backPressed), popup);
        if (backPressed.WasTriggered) return FinishArtPlacementResult.Close;

        backButton.RemoveAction(backPressed.Invoke);
        return await popup;
    }

    /// <returns>Whether the next art has taken this one's place.</returns>
    private async Task<bool> NextArtRequested(Func<IPlayableContentItem, Task> openNextArt, IPlayableContentItem nextArt, IFinishArtPlacementController popup)
    {
        var needsVideo = NeedsVideo(nextArt);
        var isOpening = false;
        try
        {
            if (needsVideo)
            {
                LoadingScreen.ShowInstant(null, WaitingLook, LoadingScreenPriority.High);
                await Async.DelayFrame();
                if (!await TryUnlockContent(nextArt)) return false;
            }
            else if (_interstitialsDisplay.IsInterstitialReady())
            {
                await ShowInterstitial();
            }

            isOpening = await DownloadNextArtFiles(nextArt, popup);
        }
        finally
        {
            // Otherwise it stays until the next art's scene takes it away.
            if (needsVideo && !isOpening) LoadingScreen.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
        }

        ReportUserAction(isOpening ? CrossPromoOfferResult.NextArtRequested : CrossPromoOfferResult.SkippedByUser);
        if (isOpening) await Async.WaitFor(openNextArt(nextArt));
        return isOpening;
    }

    private async Task ShowInterstitial()
    {
        var processingScreen = GetDependency<IProcessingScreen>();
        processingScreen.OnDisplay(nameof(NextArtRequested), allowClose: false);
        try
        {
            await Async.DelayFrame();
            await Async.WaitFor(_interstitialsDisplay.ShowInterstitialAsync(InterstitialAppContext.NextArt, 0));
        }
        finally
        {
            processingScreen.OnHide(nameof(NextArtRequested));
        }
    }

    private async Task<bool> TryUnlockContent(IPlayableContentItem nextArt)
    {
        using var unlock = CreateUseCase<IUnlockArtLockedByAd>();
        var result = await Async.WaitFor(unlock.UnlockWithRewardedAd(nextArt, RewardedVideoAppContext.CrossPromotion));
        if (result == UnlockingArtResult.Failed) ReportUserAction(CrossPromoOfferResult.SkippedNoRewardFromAd);
        else if (result == UnlockingArtResult.AdNotReady) ReportSkipped(CrossPromoOfferResult.SkippedNoAdsReady);
        else if (result != UnlockingArtResult.Success) OVL.Fatal($"Unexpected result {result}");
        return result == UnlockingArtResult.Success;
    }

    /// <returns>False when the files did not come before the player gave up.</returns>
    private async Task<bool> DownloadNextArtFiles(IPlayableContentItem nextArt, IFinishArtPlacementController popup)
    {
        using var downloader = CreateUseCase<IPlayableContentGameplayFileDownloader>();
        do
        {
            var download = downloader.DownloadFileIfNeeded(nextArt, popup.Progress());
            await Async.WaitForAny(download, popup.WaitForClose());
            if (!download.IsCompleted) return false;
            if (await download) return true;
        }
        while (await AskToRetry());
        return false;
    }

    private async Task<bool> AskToRetry()
    {
        using var question = CreateUseCase<IRetryQuestion>();
        return await Async.WaitFor(question.Ask());
    }

    private void ReportSkipped(CrossPromoOfferResult reason) => _crossPromoReporter.ReportSkipped(reason.ToString(), NextArtId, _nextArtSource);

    private void ReportUserAction(CrossPromoOfferResult action) => _crossPromoReporter.ReportArtUserAction(action.ToString(), NextArtId, _nextArtSource);
}
