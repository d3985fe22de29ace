/*
 * Supplies ads without any ad network. DummyProvider gives each placement its own client and
 * DummyDownloader, while the screen and the config are shared. LoadAd waits a moment, asks the
 * result provider for the outcome and returns a DummyDownloadedAd. Display then runs through the
 * client to the screen, and the client's callbacks come back through the ad to its own listeners.
 */
using System.Runtime.CompilerServices;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Make-believe ads, with which a developer can walk the whole road of an ad.</summary>
public sealed class DummyProvider(ILifetimeScopeProvider scopes) : OrvaneObject, IProvider
{
    [Inject] private readonly IDummyAds screen = null!;
    [Inject] private readonly IDummyConfig config = null!;

    public bool IsInitialized => true;
    public bool IsInitializing => false;

    public void Initialize(string appId, List<ISubProviderConfig> subProviderConfigs, string userId, bool isAndroid, bool shouldEnableSubproviders) { }

    public void SetConsent(bool isConsentGiven) { }

    public IAdPlacement GetRewarded(IAdPlacementInfo info) => PlacementOf(new RewardedDummyClient(screen, config), info);

    public IAdPlacement GetInterstitial(IAdPlacementInfo info) => PlacementOf(new InterstitialDummyClient(screen, config), info);

    private Placement PlacementOf(IDummyClient client, IAdPlacementInfo info)
    {
        // The session scope is open only while the downloader and the placement are constructed,
        // and is left again on return.
        using (scopes.EnterScope(LifetimeScope.Session)) return new Placement(new DummyDownloader(client, info));
    }
}

public sealed class DummyDownloader : OrvaneObject, IAdsPlacementDownloader
{
    // Descriptions are kept from one request to the next, and must not grow with each.
    private static readonly ConditionalWeakTable<IAdPlacementInfo, IDummyConfig> Scaled = [];

    private readonly IDummyClient client;
    private readonly IAdPlacementInfo info;
    private readonly IDummyAdsResultProvider results;

    public DummyDownloader(IDummyClient client, IAdPlacementInfo info)
    {
        (this.client, this.info, results) = (client, info, client.DummyConfig.GetDummyAdsResultProvider());
        // TryAdd succeeds only the first time a description object is seen, which keeps the
        // scaling to once per object. With a modifier of 1000, an ECPM of 2 becomes 2000, and a
        // second downloader for the same object leaves it at 2000. The table holds its keys
        // weakly, so it does not keep descriptions alive.
        if (Scaled.TryAdd(info, client.DummyConfig)) info.ECPM *= client.DummyConfig.GetECPMModifier();
    }

    public async Task<IAdDownloaded> LoadAd()
    {
        await Async.Delay(Chance.Shared.Range(0.25f, 1.5f));
        // The outcome is drawn after the delay, so a test setting changed during the wait still
        // counts.
        var ad = UsingObjectScope(() => new DummyDownloadedAd(client) { IsSuccess = results.GetSuccess() });
        if (ad.IsSuccess)
        {
            (ad.ECPM, ad.AdGroup) = (info.ECPM, info.AdGroup);
            return ad;
        }

        // A failed load returns an ad with IsSuccess false instead of throwing. The reason is
        // drawn first because the message is looked up by it.
        var reason = results.GetAdNotReadyReason();
        (ad.AdNotReadyReason, ad.FullAdNotReadyReasonMessage) = ((AdNotReadyReason)reason, results.GetErrorMessage(reason));
        return ad;
    }
}

public sealed class DummyDownloadedAd : AdDownloaded
{
    private readonly IDummyClient client;
    private Action<bool, AdProviderType>? onClosed;

    public DummyDownloadedAd(IDummyClient client)
    {
        this.client = client;
        client.OnAdClosed += Close;
        client.OnAdClicked += Click;
        client.OnAdShown += Appear;
    }

    public override bool IsReady() => true;

    public override void Display(Action<bool, AdProviderType> onAdClosed)
    {
        // Stored before Show, so that the callback is in place even if the screen closes before
        // Show returns.
        onClosed = onAdClosed;
        client.Show();
    }

    protected override void OnDispose()
    {
        // The downloader passes the same client to every ad it loads, so handlers left behind
        // would keep this ad alive and let it react to a later ad's events.
        client.OnAdClosed -= Close;
        client.OnAdClicked -= Click;
        client.OnAdShown -= Appear;
        base.OnDispose();
    }

    /// <summary>
    /// Does nothing until Display has stored a callback, so an ad that was loaded but not displayed
    /// ignores the closing of another one on the same client.
    /// </summary>
    private void Close(bool wasWatched) => onClosed?.Invoke(wasWatched, AdProviderType.Dummy);

    private void Click() => OnAdClickedEvent.Invoke();

    private void Appear() => OnAdShown.Invoke();
}
