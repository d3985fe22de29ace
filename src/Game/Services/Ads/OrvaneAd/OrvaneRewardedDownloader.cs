/*
 * Gets the house video onto the device and wraps it as an ad that the mediation can show. LoadAd
 * takes the stored path if its file exists and downloads otherwise; either way it returns an ad,
 * marked as a success or given a reason. The ad listens to its client from construction until
 * disposal, and passes the screen's answer on to whoever displayed it. Interstitial placements get
 * an ad that is never ready.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>Sees to it that the house video is on the device. It is fetched once and kept for good.</summary>
public sealed class OrvaneRewardedDownloader(IOrvaneClient client, IAdPlacementInfo info, OrvaneAdConfig config) : OrvaneObject, IAdsPlacementDownloader
{
    private const string DirectoryName = "OrvaneAds";
    private const int TimeoutSeconds = 10;

    private readonly IOrvaneAdsResultProvider results = client.OrvaneConfig.GetOrvaneAdsResultProvider();
    private readonly string rootDevicePath = PersistentData.Folder;
    /// <summary>
    /// Survives in preferences, so a later run finds the file without a request.
    /// </summary>
    private readonly PrefsValue<string> _orvaneAdsPath = new("OrvaneAdsPath", "");

    /// <summary>The last segment of the address, if it can be the name of a file and of nothing else.</summary>
    public static string? FileNameOf(string url)
    {
        // The query and the fragment are cut off before the split at slashes:
        // "videos/clip.mp4?v=2/3" gives "clip.mp4", not "3".
        var name = url.Split('?', '#')[0].Split('/')[^1];
        return Files.IsPlainSegment(name) ? name : null;
    }

    public async Task<IAdDownloaded> LoadAd()
    {
        // While the stored file exists the configured address is not looked at, so a changed
        // address alone starts no download.
        var isThere = File.Exists(_orvaneAdsPath.Value) || await Download();
        // The ad is created in case of failure too, because it carries the reason to the caller.
        var ad = UsingObjectScope(() =>
            new OrvaneDownloaderAd(client, _orvaneAdsPath.Value, config.DownloadTextInfo, config.DownloadImageSprite, config.GameplayType));
        ad.IsSuccess = isThere && results.GetSuccess();
        if (ad.IsSuccess)
        {
            (ad.ECPM, ad.AdGroup) = (0, info.AdGroup);
            return ad;
        }

        var reason = results.GetAdNotReadyReason();
        (ad.AdNotReadyReason, ad.FullAdNotReadyReasonMessage) = ((AdNotReadyReason)reason, results.GetErrorMessage(reason));
        return ad;
    }

    private async Task<bool> Download()
    {
        // The name is checked before the request, so an address that cannot be stored costs no
        // download.
        if (FileNameOf(config.OrvaneAdUrl) is not { } name) return Failed("The address of the house video ends in no file name.");

        var response = await new WebRequest(config.OrvaneAdUrl) { Timeout = TimeoutSeconds }.Send(Async.CancellationToken);
        if (!response.IsSuccess) return Failed($"The house video could not be fetched: {response.Error}");

        try
        {
            var path = Path.Combine(rootDevicePath, DirectoryName, name);
            await Files.WriteAsync(path, response.Bytes, Async.CancellationToken);
            // The path is stored after the write has succeeded. A failed write leaves the old
            // value, and the next load tries again.
            _orvaneAdsPath.Value = path;
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Disk errors end as a failed load. Other exceptions, such as a cancellation, go on to
            // the caller of LoadAd.
            return Failed($"The house video could not be kept: {failure.Message}");
        }
    }

    private bool Failed(string message)
    {
        OVL.Error(message);
        return false;
    }
}

public sealed class OrvaneDownloaderAd : AdDownloaded
{
    private readonly IOrvaneClient client;
    private readonly string videoPath;
    private readonly string text;
    private readonly Sprite? image;
    private readonly GameplaySkuType gameplay;
    private Action<bool, AdProviderType>? onClosed;

    public OrvaneDownloaderAd(IOrvaneClient client, string videoPath, string text, Sprite? image, GameplaySkuType gameplay)
    {
        this.client = client;
        this.videoPath = videoPath;
        this.text = text;
        this.image = image;
        this.gameplay = gameplay;
        client.OnAdClosed += Close;
    }

    /// <summary>
    /// Looks at the disk on each call, because the screen deletes a video that it cannot play.
    /// </summary>
    public override bool IsReady() => File.Exists(videoPath);

    public override void Display(Action<bool, AdProviderType> onAdClosed)
    {
        // Has to be set before Show and Close, which both report through it.
        onClosed = onAdClosed;
        if (IsReady()) client.Show(videoPath, text, image, gameplay);
        else Close(false);
    }

    protected override void OnDispose()
    {
        // The client can outlive this ad, and would otherwise keep it referenced and go on calling
        // it.
        client.OnAdClosed -= Close;
        base.OnDispose();
    }

    /// <summary>
    /// Ads of one placement share a client, so this is also called when another of them closes. An
    /// ad that was not displayed has no callback and stays silent.
    /// </summary>
    private void Close(bool wasWatched) => onClosed?.Invoke(wasWatched, AdProviderType.Orvane);
}

/// <summary>There are no house videos without a reward.</summary>
public sealed class OrvaneInterstitialDownloader : OrvaneObject, IAdsPlacementDownloader
{
    /// <summary>
    /// The load completes at once with the reason Disabled, and nothing is fetched.
    /// </summary>
    public Task<IAdDownloaded> LoadAd() =>
        Task.FromResult<IAdDownloaded>(UsingObjectScope(() => new InterstitialOrvaneDownloaderAd { AdNotReadyReason = AdNotReadyReason.Disabled }));
}

public sealed class InterstitialOrvaneDownloaderAd : AdDownloaded
{
    public override bool IsReady() => false;

    public override void Display(Action<bool, AdProviderType>? onAdClosed) => onAdClosed?.Invoke(false, AdProviderType.Orvane);
}
