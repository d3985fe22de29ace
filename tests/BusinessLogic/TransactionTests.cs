using Orvane.Configuration;
using Orvane.Content;
using Orvane.Services;
using static Orvane.BusinessLogic.Tests.EconomyWorld;

namespace Orvane.BusinessLogic.Tests;

public class TransactionTests
{
    private static EconomyConfig Prices => Get<IConfigurationProvider>().CreateConfig<EconomyConfig>();

    private static void SetCoins(int amount) => Get<IPremiumCurrencyTransactions>().AddTransaction(amount - Coins, "test");

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    public void A_collection_is_bought_with_all_its_arts_when_the_coins_are_enough(int beyondPrice, bool isBought)
    {
        using var world = new EconomyWorld().With("a");
        var price = Prices.CollectionPrice;
        SetCoins(price + beyondPrice);
        using var buy = Use<IBuyCollection>();
        using var heard = new Listener();
        Get<IPremiumCurrencyTransactions>().OnCurrencyValueChanged += heard.To<int>();
        Get<IPremiumCurrencyTransactions>().CurrencySpent += heard.To<int, string>();
        buy.OnCollectionBought += heard.CreateHandler<string, int>((id, _) => heard.Add(Collection(id).IsUnlocked ? "late" : id));

        Assert.Equal((isBought, isBought ? 0 : price - 1), (buy.Buy(Collection("a")), Coins));
        Assert.Equal(isBought ? $"0 -{price}:GalleryBought a" : "", heard.ToString());
        Assert.Equal((isBought, isBought), (Collection("a").IsUnlocked, Collection("a").IsFullyUnlocked()));
    }

    [Fact]
    public void Arts_are_bought_one_by_one_or_all_together_and_never_on_credit()
    {
        using var world = new EconomyWorld().With("a b");
        var price = Prices.CollectionItemPrice;
        SetCoins(3 * price - 1);
        using var buy = Use<IBuyArt>();
        Assert.True(buy.Buy(Art("a1")));
        Assert.True(buy.BuyAllArts(Collection("b")));
        Assert.False(buy.Buy(Art("a2")));
        Assert.Equal(price - 1, Coins);
        Assert.Equal(["a1", "b1", "b2"], Pictures.AllItems.Where(art => art.IsAcquired()).Select(art => art.Id));
    }

    [Theory]
    [InlineData(ClaimSource.Coupon, true, true)]
    [InlineData(ClaimSource.UnlockedOnStart, true, true)]
    [InlineData(ClaimSource.Event, true, false)]
    [InlineData(ClaimSource.OnlyCollectionGift, true, false)]
    [InlineData(ClaimSource.FeaturedContent, true, false)]
    [InlineData((ClaimSource)42, false, false)]
    public void The_source_of_a_claim_decides_whether_the_arts_come_with_their_collection(ClaimSource source, bool givesCollection, bool givesArts)
    {
        using var world = new EconomyWorld().With("?h");
        using var claim = Use<IClaimCollection>();
        using var heard = new Listener();
        if (givesCollection) claim.OnCollectionClaimed += heard.To<string, string>();
        else claim.OnCollectionClaimFail += heard.To<string, string>();

        claim.Claim(Collection("h"), source);
        Assert.Equal((givesCollection, givesArts, $"h:{source}"), (Collection("h").IsUnlocked, Art("h2").IsAcquired(), heard.ToString()));
    }

    [Fact]
    public void More_coins_than_fit_are_no_error()
    {
        using var world = new EconomyWorld();
        for (var i = 0; i < 2; i++) Get<IPremiumCurrencyTransactions>().AddTransaction(int.MaxValue, "test");
        Assert.Equal(int.MaxValue, Coins);
    }

    [Fact]
    public void Experience_raises_as_many_levels_as_it_is_enough_for_and_each_opens_its_collection()
    {
        using var world = new EconomyWorld().With("a b c");
        Get<ILevelUp>();
        var needs = Get<IExpRequiredInfo>();
        Get<IAddExpTransaction>().AddExp(needs.GetExpRequiredForNextLevel(1) + needs.GetExpRequiredForNextLevel(2) + 5);

        Assert.Equal((3, 5), (Player.PlayerLevel, Player.PlayerExp));
        Assert.Equal(["a", "b"], "a b c".Split(' ').Where(id => Player.GetCollectionProgress(id) is { WasUnlockedByLevel: true }));

        Get<IAddExpTransaction>().AddExp(needs.GetExpRequiredForNextLevel(3) - 5);
        Assert.Equal((4, 0), (Player.PlayerLevel, Player.PlayerExp));
    }

    [Fact]
    public void A_level_that_needs_nothing_does_not_raise_levels_for_ever()
    {
        using var world = new EconomyWorld();
        Orl.AddInterface<IExpRequiredInfo>(new FreeSecondLevel());
        Get<IAddExpTransaction>().AddExp(25);
        Assert.Equal((2, 15), (Player.PlayerLevel, Player.PlayerExp));
        Assert.Contains(TestGame.Logged(LogSeverity.Error), message => message.Contains("Level 2 needs 0"));
    }

    [Theory]
    [InlineData("a *p b c", "a b")]
    [InlineData("a", "a")]
    [InlineData("first_strokes a b", "")]
    public void A_new_player_to_whom_nothing_is_open_is_given_collections_to_start_with(string library, string open)
    {
        using var world = new EconomyWorld(gameplay: GameplayType.BlockJigsaw).With(library).Start();
        Assert.Equal(open, string.Join(' ', Pictures.MainContent.Collections.Where(given => given.WasAcquired()).Select(given => given.Id)));
    }

    [Theory]
    [InlineData("b", true)]
    [InlineData("unknown", false)]
    public void The_gallery_that_the_backend_names_is_given_to_a_new_player(string answer, bool isGiven)
    {
        using var world = new EconomyWorld().With("first_strokes a b");
        world.Host.Network.Answer("featured_gallery", $$"""{ "gallery_id": "{{answer}}" }""");
        world.Start();

        Assert.Equal(isGiven, Collection("b").IsFullyUnlocked());
        var request = world.Host.Network.Requests.Single(request => request.Address.Contains("featured_gallery"));
        Assert.Equal(("""{"game_id":"App"}""", "FEATURED_GALLERY key"), (request.Text, request.Headers.Single(header => header.Key == "x-api-key").Value));
    }

    [Fact]
    public void A_silent_backend_holds_the_start_up_for_a_moment_and_is_asked_once_more()
    {
        using var world = new EconomyWorld().With("first_strokes a");
        world.Host.Network.Hang("featured_gallery");
        var start = world.Host.UtcNow;
        world.Start();
        Assert.InRange((world.Host.UtcNow - start).TotalSeconds, 0, 0.2);

        world.Host.Seconds(10);
        Assert.Equal(2, world.Host.Network.Requests.Count(request => request.Address.Contains("featured_gallery")));
    }

    [Fact]
    public void Sister_games_hear_of_the_start_and_of_a_daily_art_that_is_claimed_on_its_day()
    {
        using var world = new EconomyWorld().WithDailies("03");
        var reporter = new KeptReports();
        Orl.AddInterface<ICrossPromoDataReporter>(reporter);
        Get<ICrossPromoDataCollector>();

        Get<IDaily>().Claim(Art("dly_pic_01_03_2026"));
        Get<IDaily>().Claim(Art("dly_pic_02_03_2026"));
        Assert.Equal(["start", "dly_pic_02_03_2026"], reporter);
    }

    private sealed class KeptReports : List<string>, ICrossPromoDataReporter
    {
        public void SendAppStarted() => Add("start");
        public void SendDailyClaim(string dailyID, DateTime releaseDate) => Add(dailyID);
        public void SendMarowenRewardClaimed(int coins, int exp, string category, DateTime nextRewardDate) { }
    }

    private sealed class FreeSecondLevel : IExpRequiredInfo
    {
        public int GetExpRequiredForNextLevel(int currentLevel) => currentLevel == 1 ? 10 : 0;
    }
}
