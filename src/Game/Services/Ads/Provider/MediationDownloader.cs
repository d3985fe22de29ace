using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Asks the SDK for one ad of one ad unit.</summary>
public abstract class MediationDownloader(IFullScreenAds ads, IAdPlacementInfo info, IProvidersEventsSender eventsSender, int ecpmMultiplier)
    : OrvaneObject, IAdsPlacementDownloader
{
    private const string NotReady = "Displayer is not ready";

    /// <summary>An SDK that says nothing for so many seconds has failed, with a code of our own.</summary>
    private const float LongestLoad = 30;
    private const int Silent = int.MinValue;

    private readonly AsyncTrigger<IAdDownloaded> result = new();
    private bool _downloading;

    protected IFullScreenAds Ads => ads;
    protected IAdPlacementInfo Info => info;
    protected IProvidersEventsSender EventsSender => eventsSender;

    public async Task<IAdDownloaded> LoadAd()
    {
        if (_downloading) throw new InvalidOperationException($"{GetType().Name}. LoadAd. Download called but already downloading");

        OVL.Debug($"Loading {GetAdType()} {info.PlacementID}");
        _downloading = true;
        RegisterEvents();
        LoadProviderAd();
        Async.RunAfterTime(() => Finish(new SdkAdEvent(SdkAdEventKind.LoadFailed, info.PlacementID, ErrorCode: Silent, Error: "No answer")), LongestLoad);
        return await Async.WaitFor(result);
    }

    protected abstract IAdDownloaded CreateDownloader();

    protected abstract AdType GetAdType();

    protected override void OnDispose()
    {
        UnregisterEvents();
        base.OnDispose();
    }

    private void LoadProviderAd() => ads.Load(info.PlacementID);

    private void RegisterEvents() => ads.Happened += OnSdkEvent;

    private void UnregisterEvents()
    {
        _downloading = false;
        ads.Happened -= OnSdkEvent;
    }

    private void OnSdkEvent(SdkAdEvent answer)
    {
        if (answer.AdUnitId == info.PlacementID && answer.Kind is SdkAdEventKind.Loaded or SdkAdEventKind.LoadFailed)
            MainThread.Run(() => Finish(answer));
    }

    private void Finish(SdkAdEvent answer)
    {
        if (!_downloading)
        {
            if (answer.Kind == SdkAdEventKind.Loaded) eventsSender.OnMultipleOnLoadedCallback(GetAdType());
            return;
        }

        UnregisterEvents();
        var ad = UsingObjectScope(CreateDownloader);
        if (answer.Kind == SdkAdEventKind.LoadFailed)
        {
            OVL.Debug($"{GetAdType()} failed to load: {answer.Error}");
            ad.AdNotReadyReason = ReasonOf(answer.ErrorCode);
            ad.FullAdNotReadyReasonMessage = answer.Error;
        }
        else if (ad.IsReady())
        {
            ad.ECPM = (float)(answer.Revenue * ecpmMultiplier);
            ad.AdGroup = info.AdGroup;
            ad.SubProvider = new Optional<string>(answer.Network);
            ad.IsSuccess = true;
            eventsSender.OnAdLoaded(GetAdType(), answer.Network, answer.Revenue, ad.ECPM);
            OVL.Debug($"{GetAdType()} loaded. Revenue: {answer.Revenue}, eCPM: {ad.ECPM}, network: {answer.Network}");
        }
        else
        {
            eventsSender.OnAdError(GetAdType(), AdProviderType.Max, NotReady, shouldUseType: true);
            ad.AdNotReadyReason = AdNotReadyReason.UnsupportedError;
            ad.FullAdNotReadyReasonMessage = NotReady;
        }

        result.Invoke(ad);
    }

    private AdNotReadyReason ReasonOf(int errorCode)
    {
        switch (errorCode)
        {
            case 204: return AdNotReadyReason.NoFill;
            case -5602 or -5001 or -4205 or -24 or -23 or Silent: return AdNotReadyReason.TechError;
            case -1009 or -1001 or -1000: return AdNotReadyReason.NoConnection;
            case -1: return AdNotReadyReason.UnsupportedError;
            default:
                eventsSender.OnUnexpectedPluginError(AdProviderType.Max, $"Unexpected error code: {errorCode}");
                return AdNotReadyReason.UnsupportedError;
        }
    }
}

public sealed class MediationInterstitialDownloader(IFullScreenAds ads, IAdPlacementInfo info, IProvidersEventsSender eventsSender, int ecpmMultiplier)
    : MediationDownloader(ads, info, eventsSender, ecpmMultiplier)
{
    protected override IAdDownloaded CreateDownloader() => new MediationInterstitialDownloadedAd(Ads, Info, EventsSender);

    protected override AdType GetAdType() => AdType.Interstitial;
}

public sealed class MediationRewardedDownloader(IFullScreenAds ads, IAdPlacementInfo info, IProvidersEventsSender eventsSender, int ecpmMultiplier)
    : MediationDownloader(ads, info, eventsSender, ecpmMultiplier)
{
    protected override IAdDownloaded CreateDownloader() => new MediationRewardedDownloadedAd(Ads, Info, EventsSender);

    protected override AdType GetAdType() => AdType.RewardedVideo;
}
