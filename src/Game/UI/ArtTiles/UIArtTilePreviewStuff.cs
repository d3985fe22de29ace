using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.UI;

/// <summary>What a tile offers while it is in the preview: to open its art, or to unlock it.</summary>
public sealed class UIArtTilePreviewStuff : UIRefreshedWithArtAndCollectionUnlockState
{
    [Field] private UIArtTilePreviewMultiButton multiButton = null!;
    [Field] private UIArtTilePreviewZipFileManager zipFileManager = null!;
    [Field] private UIArtPreviewCooldownAndAdsInfoBox cooldownAndAdsInfoBox = null!;
    [Field] private Node lockedByLevelPopupHolder = null!;
    [Field] private Node lockedByFacebookHolder = null!;
    [Inject] private readonly IRewardedVideoDisplay? _rewardedDisplay;
    [Inject] private readonly IAdNotDisplayedInfo? _adNotDisplayedInfo;
    [Inject] private readonly ICoreTransactionsManager _coreTransactionsManager = null!;
    [Inject] private readonly NormalExperimentConfig _experiment;

    public bool IsActive { get; private set; }

    /// <summary>A film is running.</summary>
    public bool WasAnyAdActivated { get; private set; }

    private bool IsVideoReady => _rewardedDisplay?.IsRewardedVideoReady() == true;

    public void OnDisplayed(IPlayableContentItem art)
    {
        IsActive = true;
        Register(art);
        Milestones.PreviewOpened.LogEvent();
    }

    public void OnClosed()
    {
        IsActive = false;
        Unregister();
    }

    public void ClearState()
    {
        OnClosed();
        WasAnyAdActivated = false;
        zipFileManager.ClearState();
    }

    public void OnButtonClicked()
    {
        if (WasAnyAdActivated) return;

        if (Art.GetLockType() == ArtLockType.Unlocked) zipFileManager.DownloadAndOpenPicture(Art);
        else if (Art.GetLockType() == ArtLockType.FacebookLocked) OnFacebookButton();
    }

    public void OnFacebookButton()
    {
        _coreTransactionsManager.UnlockPlayableContentItem(Art, "UnlockWithFacebook");
        SystemActions.Open(DBs.CommonSettingsDB.FacebookUrl);
    }

    public void OnWatchAdButton()
    {
        if (WasAnyAdActivated) return;

        var art = Art;
        var isCooldown = art.GetLockType() == ArtLockType.Cooldown;
        var context = isCooldown ? RewardedVideoAppContext.NormalArtSkippingCooldown : RewardedVideoAppContext.NormalArtClaiming;
        WasAnyAdActivated = IsVideoReady;
        if (WasAnyAdActivated) _rewardedDisplay!.ShowRewardedVideo(context, 0, OnRewardedVideoWatched);
        else _adNotDisplayedInfo?.TryLogEventAboutNotDisplayedAd(context, AdType.RewardedVideo, 0);

        void OnRewardedVideoWatched(bool wasFullyWatched)
        {
            WasAnyAdActivated = false;
            if (wasFullyWatched) _coreTransactionsManager.UnlockPlayableContentItem(art, isCooldown ? "UnlockCooldownArtWithAd" : "UnlockWithAd");
        }
    }

    protected override void Refresh()
    {
        var lockType = Art.GetLockType();
        multiButton.Refresh(Art);
        multiButton.SetDownloadActive(zipFileManager.IsDownloading);
        lockedByLevelPopupHolder.SetActive(lockType == ArtLockType.FreemiumLocked);
        lockedByFacebookHolder.SetActive(lockType == ArtLockType.FacebookLocked);
        cooldownAndAdsInfoBox.Node.SetActive(lockType is ArtLockType.Cooldown or ArtLockType.LockedByAd);
        if (!cooldownAndAdsInfoBox.Node.IsActiveSelf) return;

        using var cooldown = CreateUseCase<IArtClaimCooldown>();
        var mode = _experiment.ContentUnlockingMode;
        var showsTimer = lockType == ArtLockType.Cooldown && mode is not (ContentUnlockingModeEnum.UnlockAnyWithAd or ContentUnlockingModeEnum.RandomWithAds);
        cooldownAndAdsInfoBox.Refresh(Art, IsVideoReady, showVideoButtonItems: cooldown.IsAvailable || !showsTimer, showsTimer);
    }
}

/// <summary>The button that opens an art, and turns into a bar while the art is on its way.</summary>
public sealed class UIArtTilePreviewMultiButton : OrvaneSceneObject
{
    private const float SmallestFill = 0.03f;

    [Field] private Image downloadingProgressImage = null!;
    [Field] private Text downloadingProgressText = null!;
    [Field] private Node openButtonObject = null!;
    [Field] private LocalisedLabel openLabel = null!;
    [Field] private Node downloadingObject = null!;
    [Field] private Node noConnectionHolder = null!;

    private bool canOpenButtonBeActive;

    public void Refresh(IPlayableContentItem art)
    {
        canOpenButtonBeActive = art.GetLockType() == ArtLockType.Unlocked;
        openLabel.Term = art.IsFinished() ? "Common/open" : art.IsStarted() ? "ArtPreview/continue" : "ArtPreview/begin";
    }

    public void SetDownloadActive(bool isActive)
    {
        downloadingObject.SetActive(isActive);
        openButtonObject.SetActive(canOpenButtonBeActive && !isActive);
    }

    public void RefreshDownloadProgress(float progress)
    {
        downloadingProgressImage.FillAmount = float.Lerp(SmallestFill, 1, Math.Clamp(progress, 0, 1));
        downloadingProgressText.Content = $"{progress * 100:0}%";
    }

    public void SetHasConnection(bool hasConnection)
    {
        downloadingProgressText.Node.SetActive(hasConnection);
        noConnectionHolder.SetActive(!hasConnection);
    }
}

/// <summary>Fetches an art's package and opens it, also when the preview has closed meanwhile.</summary>
public sealed class UIArtTilePreviewZipFileManager : OrvaneSceneObject, IProgress<float>
{
    // Most packages are there at once: a bar would only flash.
    private const float UnnoticedWait = 0.2f;

    [Field] private UIArtTilePreviewMultiButton _multiButton = null!;
    [Inject] private readonly IInterstitialDisplay? _interstitialDisplay;
    [Inject] private readonly IAdNotDisplayedInfo? _adNotDisplayedInfo;
    [Inject] private readonly IPlayableItemOpen _playableItemOpen = null!;

    private IPlayableContentItem? _playableContentItem;
    private double _startTime;
    private double _lastProgressTime;
    private float _progress;

    public bool IsDownloading { get; private set; }

    public void DownloadAndOpenPicture(IPlayableContentItem art)
    {
        if (_playableContentItem is not null) return;

        _playableContentItem = art;
        Milestones.PictureOpenClicked.LogEvent();
        Async.Run(() => DownloadThenOpenArtScene(art));
    }

    public void Report(float value)
    {
        if (!IsDownloading) return;

        if (value != _progress) (_progress, _lastProgressTime) = (value, GameTime.UnscaledNow);
        _multiButton.SetDownloadActive(GameTime.UnscaledNow - _startTime > UnnoticedWait);
        _multiButton.SetHasConnection(GameTime.UnscaledNow - _lastProgressTime <= ArtPreviewConfig.SECONDS_BEFORE_SHOWING_NO_CONNECTION);
        _multiButton.RefreshDownloadProgress(_progress);
    }

    public void ClearState()
    {
        Async.CancelAll();
        (_playableContentItem, _progress, IsDownloading) = (null, 0, false);
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus && IsDownloading && _playableContentItem is { } art)
            ContentDownloading.ZipFile.Minimized.LogEvent(art.Id, art.SpotsCount(), (float)(GameTime.UnscaledNow - _startTime), _progress * 100);
    }

    private async Task DownloadThenOpenArtScene(IPlayableContentItem art)
    {
        if (_interstitialDisplay?.IsInterstitialReady() == true) await Async.WaitFor(_interstitialDisplay.ShowInterstitialAsync(InterstitialAppContext.ArtOpening, 0));
        else _adNotDisplayedInfo?.TryLogEventAboutNotDisplayedAd(InterstitialAppContext.ArtOpening, AdType.Interstitial, 0);

        (IsDownloading, _startTime, _lastProgressTime) = (true, GameTime.UnscaledNow, GameTime.UnscaledNow);
        using var downloader = CreateUseCase<IPlayableContentGameplayFileDownloader>();
        await Async.WaitFor(downloader.DownloadFileIfNeeded(art, this));
        IsDownloading = false;
        _playableItemOpen.OpenPlayableItem(art);
    }
}
