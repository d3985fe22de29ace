/*
 * Tests how WaterfallDownloader picks one ad from bids and a waterfall. Short plans such as "a5!"
 * become placements whose loads finish at once and put each ad into the shared list. The test
 * class is also the events handler and keeps the final report, so a case can compare the winner,
 * the order of loads and the ads left undisposed.
 */
using Orvane.Engine.Json;

namespace Orvane.Services.Tests;

public sealed class WaterfallTests : IDisposable, IOrvaneAdsMediationEventsHandler
{
    private readonly TestGame game = new();
    private readonly List<Ad> loaded = [];
    private WaterfallDownloaderResult? report;

    public void Dispose() => game.Dispose();

    // A placement is a letter and its eCPM; "!" fails to load, "v" is filled by the network that the waterfall itself uses.
    [Theory]
    [InlineData("a5", "c4", "a", "a")]
    [InlineData("a5", "c5", "c", "ac")]
    [InlineData("a3 b5", "c6! d4", "b", "abc")]
    [InlineData("a5 b5", "", "a", "ab")]
    [InlineData("a5v", "c6", "a", "a")]
    [InlineData("a5! b5!", "", "a", "ab")]
    [InlineData("a5!", "c6! d4!", "d", "acd")]
    public async Task The_best_ad_wins_and_all_others_are_given_back(string bids, string waterfall, string winner, string loads)
    {
        // All bids load first, and the earlier one wins a tie. The waterfall then loads only what
        // pays at least the best bid: with b5, c6 is tried and fails and d4 is not loaded, while
        // c5 against a5 is loaded and wins. A bid filled by "v" ends the search, even before c6.
        using var downloader = new WaterfallDownloader(
            "request", "rew_fi_v1", AdType.RewardedVideo, Placements(bids), Placements(waterfall), this, "1", "A", null!);

        // When everything fails there is still a result: the first bid if there is no waterfall,
        // otherwise the last ad tried, such as d after a, c and d.
        using var result = await downloader.DownloadAsync();

        Assert.Equal(winner, result.AdGroup);
        // This has to be checked while result is in scope, because leaving the method disposes the
        // winner too.
        Assert.Equal(winner, Assert.Single(loaded, ad => !ad.IsDisposed).AdGroup);
        Assert.Equal(loads, string.Concat(report!.Attempts.Select(attempt => attempt.PlacementID)));
        Assert.Equal(winner, Assert.Single(report.Attempts, attempt => attempt.IsWinner).PlacementID);
    }

    void IOrvaneAdsMediationEventsHandler.OnWaterfallDownloadEnd(WaterfallDownloaderResult result) => report = result;

    void IOrvaneAdsMediationEventsHandler.OnMediationConfigDownloadEnd(bool withSuccess, float downloadTime, JsonNode errorMessagesJson) { }

    void IOrvaneAdsMediationEventsHandler.OnInitializedProvidersSetup(List<AdProviderType> providers) { }

    void IOrvaneAdsMediationEventsHandler.OnMediationConfigDownloaded(string version, string variation) { }

    private List<ISafeAdPlacement> Placements(string plans) =>
        [.. plans.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(plan => new PlannedPlacement(plan, loaded))];

    private sealed class PlannedPlacement(string plan, List<Ad> loaded) : ISafeAdPlacement
    {
        public IAdPlacementInfo GetAdPlacement() =>
            new AdPlacementInfo(AdProviderType.Max, plan[..1], "", "") { ECPM = plan[1] - '0', UsedSubproviders = ["v"] };

        public Task<ISafeAdDownloaded> Load()
        {
            // The rest of the plan is the subprovider: "v" for "a5v", empty for "a5". For a
            // failing "c6!" it is "!", which matches no used subprovider.
            loaded.Add(new Ad { AdGroup = plan[..1], ECPM = plan[1] - '0', IsSuccess = !plan.EndsWith('!'), SubProvider = new Optional<string>(plan[2..]) });
            return Task.FromResult<ISafeAdDownloaded>(loaded[^1]);
        }

        public void Dispose() { }
    }

    private sealed class Ad : AdDownloaded
    {
        public bool IsDisposed { get; private set; }

        public override bool IsReady() => IsSuccess;

        public override void Display(Action<bool, AdProviderType> onAdClosed) { }

        protected override void OnDispose()
        {
            IsDisposed = true;
            base.OnDispose();
        }
    }
}
