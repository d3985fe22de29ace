using Orvane.Content;
using Orvane.Services;
using static Orvane.BusinessLogic.Tests.EconomyWorld;

namespace Orvane.BusinessLogic.Tests;

/// <summary>The offer after the first of two arts or three, with films, downloads and sister games that do what the test says.</summary>
public sealed class Offering : IDisposable
{
    private static Offering current = null!;
    private IFinishArtPlacementUseCase? placement;
    private Task flow = Task.CompletedTask;

    public Offering(ArtLockedType nextLock = ArtLockedType.Unlocked, bool hasThird = false)
    {
        current = this;
        var third = hasThird ? [("first_strokes3", ArtLockedType.Unlocked, (int?)null)] : Array.Empty<(string, ArtLockedType, int?)>();
        World.Catalogue.Publish("first_strokes", [("first_strokes1", ArtLockedType.Unlocked, null), ("first_strokes2", nextLock, null), .. third]);
        var sisterGames = new SisterGames();
        Orl.AddInterface<ICrossPromoOfferProvider>(sisterGames);
        Orl.AddInterface<ICrossPromoReporter>(sisterGames);
        ChangedConfiguration.Set<AppOpenerConfig>(usual => usual with { AdapterPlatform = AdapterPlatform.Editor });
        Orl.Remove(typeof(IRewardedVideoDisplay));
        Orl.AddInterface<IRewardedVideoDisplay>(new Films());
        Replace<ICalculateUnlockState, UnlockedWithCoinsAndAdsStrategy>();
        Replace<IPlayableContentGameplayFileDownloader, Outside>();
        Replace<IMultiAppFlowSelector, Outside>();
        World.Start();
    }

    public EconomyWorld World { get; } = new();
    public List<CrossPromoOffer>? Offers { get; init; }
    public Task<bool> Download { get; set; } = Task.FromResult(true);

    /// <summary>What happens while the first art is open.</summary>
    public Action Meanwhile { get; init; } = static () => { };

    public bool IsFilmReady { get; init; }
    public bool IsFilmWatched { get; init; }
    public List<string> Reports { get; } = [];
    public string? Opened { get; private set; }

    /// <param name="wasAsked">Whether the player has asked for the next art already.</param>
    public void Run(bool wasAsked = false)
    {
        World.BackButton.AddAction(() => Assert.Fail("The art was left."));
        placement = Use<IFinishArtPlacementUseCase>();
        placement.Preload(Art("first_strokes1"));
        Meanwhile();
        flow = wasAsked ? placement.GoOn(Open, Art("first_strokes1"), World.BackButton) : placement.Run(Open, Art("first_strokes1"), World.BackButton);
        World.Host.Seconds(0.5);
    }

    /// <summary>Waits for the end, which leaves no popup and only the art's own back action.</summary>
    public void End()
    {
        World.Host.Run(flow);
        World.Host.Seconds(0.5);
        Assert.False(Shows(nameof(PopupType.NextGamePopup)));
        Assert.Single(World.BackButton.Actions);
    }

    public void Dispose()
    {
        placement?.Dispose();
        World.Dispose();
    }

    private Task Open(IPlayableContentItem art) => Task.FromResult(Opened = art.Id);

    private static void Replace<TUseCase, TWith>()
    {
        var useCases = Get<IUseCaseProvider>();
        useCases.UnregisterUseCase(typeof(TUseCase));
        useCases.RegisterUseCase(typeof(TUseCase), typeof(TWith));
    }

    private sealed class Films : IRewardedVideoDisplay
    {
        public bool IsRewardedVideoReady() => current.IsFilmReady;
        public void ShowRewardedVideo(RewardedVideoAppContext appContext, float waitingTimeForAd, Action<bool> onClosed) => onClosed(current.IsFilmWatched);
        public Task<bool> ShowRewardedVideoAsync(RewardedVideoAppContext appContext, float waitingTimeForAd) => Task.FromResult(current.IsFilmWatched);
    }

    private sealed class SisterGames : ICrossPromoOfferProvider, ICrossPromoReporter
    {
        public OrvaneEventSource OnOfferInitialized { get; set; } = new();
        public bool OffersInitialized => true;

        public Optional<List<CrossPromoOffer>> GetOffers(PlacementType placementType) => new(current.Offers);
        public void ReportOfferDisplayed(string offerType, string placementName) => current.Reports.Add(offerType);
        public void ReportNoOffersDisplayed(string placementName) => current.Reports.Add("NoOffersDisplayed");
        public void ReportSkipped(string reason, string artId, string artSource) => current.Reports.Add(reason);
        public void ReportArtUserAction(string actionType, string artId, string artSource) => current.Reports.Add(actionType);
        public void ReportOfferUserAction(string offerType) => current.Reports.Add(offerType);
    }

    private sealed class Outside : OrvaneUseCase, IPlayableContentGameplayFileDownloader, IMultiAppFlowSelector
    {
        public Task<bool> DownloadFileIfNeeded(IPlayableContentItem item, IProgress<float>? progress)
        {
            progress?.Report(1 / 3f);
            return current.Download;
        }

        public Task RunFlow(CrossPromoOffer offer)
        {
            current.Reports.Add("flow");
            return Task.CompletedTask;
        }
    }
}
