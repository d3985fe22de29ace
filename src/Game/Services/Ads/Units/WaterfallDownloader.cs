/*
 * Runs one ad request and reports how it went. DownloadAsync times Walk, which first lets all
 * bidders load together and then tries the waterfall placements one by one. Every result that
 * arrives through Load goes into _downloadedAds, which owns it, and normally gets an entry in
 * _adDownloadResults for the report. In the end the winner is taken out of the first list and
 * handed to the caller, and the rest are disposed.
 */
using System.Diagnostics;

namespace Orvane.Services;

public interface IAdDownloader : IDisposable
{
    /// <summary>An ad, or a failure with its reason; it belongs to the caller.</summary>
    Task<ISafeAdDownloaded> DownloadAsync();
}

public sealed class OrvaneMediationGeneralException(string message) : Exception(message);

/// <summary>One request: all bidders at once, then the waterfall in its order for as long as it promises no less than the best bid.</summary>
public sealed class WaterfallDownloader(
    string requestID, string inGamePlacementID, AdType adType, List<ISafeAdPlacement> biddingPlacements, List<ISafeAdPlacement> placements,
    IOrvaneAdsMediationEventsHandler eventsHandler, string configVersion, string configVariant, IAdsWaterfallEventsSender waterfallEventsSender)
    : OrvaneObject, IAdDownloader
{
    private readonly List<SingleAdDownloaderResult> _adDownloadResults = [];

    /// <summary>The results that nobody else has taken over, in the order in which they came.</summary>
    private readonly List<ISafeAdDownloaded> _downloadedAds = [];

    public async Task<ISafeAdDownloaded> DownloadAsync()
    {
        OVL.Debug($"WaterfallDownloader ({adType}) started. Placements count: {placements.Count}");
        var stopwatch = Stopwatch.StartNew();
        var winner = await Walk();
        // The winner must leave the list before DisposeResults, or the caller would get a disposed
        // ad. A WaterfallEmpty failure was never in it, so then nothing is removed.
        _downloadedAds.Remove(winner);
        DisposeResults();
        // Has to be marked before the event goes out, because the report turns its attempts into
        // JSON when it is constructed.
        if (_adDownloadResults.Find(attempt => attempt.ResultId == winner.Id) is { } winning) winning.IsWinner = true;

        eventsHandler.OnWaterfallDownloadEnd(
            new(requestID, inGamePlacementID, adType, _adDownloadResults, (float)stopwatch.Elapsed.TotalSeconds, configVersion, configVariant));
        OVL.Debug($"WaterfallDownloader ({adType}) : Download ended");
        return winner;
    }

    protected override void OnDispose()
    {
        // First the walk ends: a placement that is disposed gives a result, on which the walk would go on.
        base.OnDispose();
        foreach (var placement in biddingPlacements.Concat(placements)) placement.Dispose();
        DisposeResults();
    }

    private static string NetworkOf(ISafeAdDownloaded ad) => ad.SubProvider.GetValueOrDefault("unknown");

    private static async Task DisposeWhenLoaded(Task<ISafeAdDownloaded> load) => (await load).Dispose();

    private async Task<ISafeAdDownloaded> Walk()
    {
        // With nothing to load, the report still goes out, with no attempts in it.
        if (biddingPlacements.Count + placements.Count == 0) return SafeAdDownloaded.Failed(AdNotReadyReason.WaterfallEmpty);

        var bid = biddingPlacements.Count > 0 ? await DownloadBestBiddingAd() : null;
        ISafeAdDownloaded? last = null;
        foreach (var placement in placements)
        {
            var info = placement.GetAdPlacement();
            if (bid is { IsSuccess: true } && info is not null)
            {
                // With a bid of 2.0 and placements at 3.0, 2.0 and 1.5, the first two are tried,
                // as a tie goes to the waterfall, and at 1.5 the bid is returned. A failed bid
                // stops nothing.
                if (bid.ECPM > info.ECPM)
                {
                    OVL.Debug($"Bidding ad ({adType} from {NetworkOf(bid)}) Wins");
                    return bid;
                }

                // A placement that uses the network which already made the bid is passed over,
                // without an attempt in the report.
                if (info.UsedSubproviders.Contains(NetworkOf(bid)))
                {
                    OVL.Debug($"Skipping waterfall ad ({adType}) from {info.Provider} because bidding ad is {NetworkOf(bid)}");
                    continue;
                }
            }

            OVL.Debug($"Downloading waterfall ad ({adType}) from {info?.Provider}");
            last = await Load(placement, isBidding: false);
            if (last.IsSuccess)
            {
                OVL.Debug($"Waterfall ad ({adType}) of {info?.Provider} Wins with eCPM: {last.ECPM}");
                return last;
            }

            OVL.Debug($"Waterfall ad ({adType}) of {info?.Provider} failed to download with reason: {last.AdNotReadyReason}");
        }

        // A good bid is the fallback when the waterfall fails. If last is null, no placement was
        // tried, which takes either a good bid or an empty waterfall, and an empty waterfall means
        // there were bidders, so bid is not null.
        if (bid is { IsSuccess: true } || last is null) return bid!;

        var message = last.FullAdNotReadyReasonMessage is { Length: > 0 } text ? $" last FullAdNotReadyReasonMessage {text}" : "";
        OVL.Info($"OrvaneAds. WaterfallDownloader. Waterfall exhausted.  Last AdNotReadyReason {last.AdNotReadyReason}{message}");
        return last;
    }

    private async Task<ISafeAdDownloaded> DownloadBestBiddingAd()
    {
        foreach (var placement in biddingPlacements) _ = Async.Run(() => Bid(placement), allowMultipleInvocations: true);
        // Counting works because the waterfall has not started, so the list holds bids alone.
        // Failed bids count as well.
        await Async.WaitUntil(() => _downloadedAds.Count == biddingPlacements.Count);

        var best = _downloadedAds.Where(result => result.IsSuccess).MaxBy(result => result.ECPM);
        OVL.Debug(best is null ? "All bidding ads failed to download" : $"Best bidding {adType} ad: {NetworkOf(best)} with eCPM: {best.ECPM}");
        // On equal eCPM the bid that came first wins. If all failed, the first failure stands for
        // them, and it exists since Walk calls this with at least one bidder.
        return best ?? _downloadedAds[0];
    }

    private async Task Bid(ISafeAdPlacement placement)
    {
        // The returned ad is used just for the log; DownloadBestBiddingAd finds it in
        // _downloadedAds.
        var ad = await Load(placement, isBidding: true);
        OVL.Debug(ad.IsSuccess
            ? $"Bidding {adType} ad downloaded from {NetworkOf(ad)} with eCPM: {ad.ECPM}"
            : $"Bidding {adType} ad failed to download with reason: {ad.AdNotReadyReason}");
    }

    private async Task<ISafeAdDownloaded> Load(ISafeAdPlacement placement, bool isBidding)
    {
        var stopwatch = Stopwatch.StartNew();
        var load = placement.Load();
        try
        {
            var ad = await Async.WaitFor(load);
            _downloadedAds.Add(ad);
            AddWaterfallAdDownloadResult(placement, ad, isBidding, (float)stopwatch.Elapsed.TotalSeconds);
            return ad;
        }
        catch (OperationCanceledException)
        {
            // The wait was cancelled, but the load itself may still finish, and its ad would then
            // have no owner, so it is disposed on arrival.
            _ = DisposeWhenLoaded(load);
            throw;
        }
    }

    private void AddWaterfallAdDownloadResult(ISafeAdPlacement placement, ISafeAdDownloaded ad, bool isBidding, float responseTime)
    {
        try
        {
            // Thrown to be caught below, where its type selects the event to send. The ad is
            // already listed and Load still returns it, so a failed report entry does not cost the
            // ad.
            var info = placement.GetAdPlacement() ?? throw new OrvaneMediationGeneralException("Current downloader placement is null!");
            _adDownloadResults.Add(new(
                info.Provider, ad.SubProvider, info.PlacementID, info.Name, ad.Id, isBidding, info.AdGroup, ad.IsSuccess, ad.ECPM, responseTime,
                ad.AdNotReadyReason, ad.FullAdNotReadyReasonMessage));
        }
        catch (Exception failure)
        {
            OVL.Error(failure);
            if (failure is OrvaneMediationGeneralException) waterfallEventsSender.OnDownloaderWithoutPlacement(failure);
            else waterfallEventsSender.OnUnexpectedException(failure);
        }
    }

    private void DisposeResults()
    {
        foreach (var result in _downloadedAds) result.Dispose();
        _downloadedAds.Clear();
    }
}
