namespace Orvane.Services;

/// <summary>A source of full-screen ads.</summary>
public interface IProvider : IDisposable
{
    bool IsInitialized { get; }
    bool IsInitializing { get; }
    void Initialize(string appId, List<ISubProviderConfig> subProviderConfigs, string userId, bool isAndroid, bool shouldEnableSubproviders);
    void SetConsent(bool isConsentGiven);
    IAdPlacement GetRewarded(IAdPlacementInfo info);
    IAdPlacement GetInterstitial(IAdPlacementInfo info);
}

public interface IAdPlacement : IDisposable
{
    /// <summary>A loaded ad, or a failed result with its reason.</summary>
    Task<IAdDownloaded> Load();
}

public interface IAdsPlacementDownloader : IDisposable
{
    Task<IAdDownloaded> LoadAd();
}

public sealed class Placement(IAdsPlacementDownloader downloader) : OrvaneObject, IAdPlacement
{
    public Task<IAdDownloaded> Load() => downloader.LoadAd();

    protected override void OnDispose()
    {
        downloader.Dispose();
        base.OnDispose();
    }
}
