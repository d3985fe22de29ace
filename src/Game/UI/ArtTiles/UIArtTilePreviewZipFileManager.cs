/*
 * Takes an art from the click to its opened scene: an interstitial if one is ready, then the
 * download, then OpenPlayableItem. DownloadThenOpenArtScene repeats the download as long as the
 * player agrees to try again. The downloader gets this object as its progress receiver, and Report
 * passes the news on to the multi button. IsDownloading and IsOpeningArtScene keep a second run
 * from starting; ClearState cancels the tasks and resets both.
 */
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>Fetches an art's package and opens it, also when the preview has closed meanwhile.</summary>
public sealed class UIArtTilePreviewZipFileManager : OrvaneSceneObject, IProgress<float>
{
    // Most packages are there at once: a bar would only flash.
    private const float UnnoticedWait = 0.2f;

    [Inject] private readonly IInterstitialDisplay _interstitialDisplay = null!;
    [Inject] private readonly IAdNotDisplayedInfo _adNotDisplayedInfo = null!;
    [Inject] private readonly IPlayableItemOpen _playableItemOpen = null!;
    [Inject] private readonly IApplicationEvents _applicationEvents = null!;

    private UIArtTilePreviewMultiButton _multiButton = null!;
    private IPlayableContentItem? _playableContentItem;
    private double downloadStartTime;
    private double lastProgressTime;
    private float _progress;

    public bool IsDownloading { get; private set; }
    public bool IsOpeningArtScene { get; private set; }
    private float DownloadSeconds => (float)(GameTime.UnscaledNow - downloadStartTime);

    public void Initialize(UIArtTilePreviewMultiButton multiButton) => _multiButton = multiButton;

    public void OnDisplayed(IPlayableContentItem art) => _playableContentItem = art;

    public void DownloadAndOpenPicture()
    {
        if (IsDownloading) return;

        Milestones.PictureOpenClicked.LogEvent();
        if (_interstitialDisplay.IsInterstitialReady())
        {
            Async.Run(ShowInterstitialThenDownload);
            return;
        }

        _adNotDisplayedInfo.TryLogEventAboutNotDisplayedAd(InterstitialAppContext.ArtOpening, AdType.Interstitial, 0);
        StartDownloadingZipFileIfNeeded();
    }

    public void Report(float value)
    {
        // A report that comes after the download has ended would bring the bar back.
        if (!IsDownloading) return;

        // Only a changed value counts as progress. Repeated reports of the same value leave
        // lastProgressTime alone, so a standstill is shown as a lost connection although reports
        // still come in.
        if (value != _progress) (_progress, lastProgressTime) = (value, GameTime.UnscaledNow);
        // A report after 0.1 seconds leaves the bar hidden; one after 0.3 seconds shows it.
        _multiButton.SetDownloadActive(DownloadSeconds > UnnoticedWait);
        _multiButton.SetHasConnection(GameTime.UnscaledNow - lastProgressTime <= ArtPreviewConfig.SECONDS_BEFORE_SHOWING_NO_CONNECTION);
        _multiButton.RefreshDownloadProgress(_progress);
    }

    public void ClearState()
    {
        // Comes before the art is dropped, because the waiting steps use it without a null check.
        Async.CancelAll();
        _playableContentItem = null;
        _progress = 0;
        IsDownloading = false;
        IsOpeningArtScene = false;
    }

    protected override void OnWake()
    {
        base.OnWake();
        _applicationEvents.OnApplicationUnFocused.Join(CreateHandler(TryReportMinimizedWhileZipFileDownloading));
    }

    private async Task ShowInterstitialThenDownload()
    {
        await Async.WaitFor(_interstitialDisplay.ShowInterstitialAsync(InterstitialAppContext.ArtOpening, 0));
        StartDownloadingZipFileIfNeeded();
    }

    private void StartDownloadingZipFileIfNeeded()
    {
        // Asked again here, since IsDownloading is still false during the ad and the check at the
        // click does not cover that time.
        if (!IsDownloading && !IsOpeningArtScene) Async.Run(DownloadThenOpenArtScene);
    }

    private async Task DownloadThenOpenArtScene()
    {
        // When the player declines, IsDownloading is already false, so a later click can start
        // anew.
        while (!await Download())
            if (!await AskToRetry()) return;

        OpenArtScene();
    }

    private async Task<bool> Download()
    {
        // Takes away the no-connection look and the fill that a failed try has left.
        _multiButton.SetHasConnection(true);
        _multiButton.RefreshDownloadProgress(0);
        (IsDownloading, downloadStartTime, lastProgressTime) = (true, GameTime.UnscaledNow, GameTime.UnscaledNow);
        using var downloader = CreateUseCase<IPlayableContentGameplayFileDownloader>();
        var isHere = await Async.WaitFor(downloader.DownloadFileIfNeeded(_playableContentItem!, this));
        IsDownloading = false;
        return isHere;
    }

    private async Task<bool> AskToRetry()
    {
        // Hides the bar during the question, which also brings back the open button of an unlocked
        // art.
        _multiButton.SetDownloadActive(false);
        using var question = CreateUseCase<IRetryQuestion>();
        return await Async.WaitFor(question.Ask());
    }

    private void OpenArtScene()
    {
        // Set before the scene is opened, and kept until ClearState, so that further clicks on the
        // tile are ignored.
        IsOpeningArtScene = true;
        _playableItemOpen.OpenPlayableItem(_playableContentItem!);
    }

    private void TryReportMinimizedWhileZipFileDownloading()
    {
        // Nothing is logged during the ad or the retry question, when IsDownloading is false.
        // Progress is logged in percent: 0.42 as 42.
        if (IsDownloading && _playableContentItem is { } art)
            ContentDownloading.ZipFile.Minimized.LogEvent(art.Id, art.SpotsCount(), DownloadSeconds, _progress * 100);
    }
}
