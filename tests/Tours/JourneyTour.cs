using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.MultiMetaGame;
using Orvane.Services;

namespace Orvane.Tours.Tests;

public class JourneyTour
{
    private const string Tutorial = "MultiMetaGameTutorialPopup";
    private const string Progress = "MarowenLevelUpProgressPopup";

    private static IMultiMetaGame Journey => Orl.Get<IMultiMetaGame>()!;
    private static int? Lotuses => Journey.GetLevelingEvent().GetValueOrDefault()?.PointsCollected;

    [Fact]
    public void From_the_tutorial_to_the_reward_of_the_second_level()
    {
        using var tour = OpenMenu("--language en-GB --values everything");
        tour.Tap("JourneyTabButton");
        tour.See("A journey is waiting");
        tour.Picture("not yet");
        LetIn(tour);

        TapCard(tour, "Your journey has begun");
        tour.See("TakePoints");
        tour.Seconds(1.2);
        tour.Press(Key.Escape);
        tour.Picture("the first lotuses");
        tour.DoubleTap("TakePoints");
        TapCard(tour, "Let’s see what is waiting for you");
        tour.See("Hand");
        var coins = Player.Coins;
        foreach (var size in (string[])["1920x1080", "1200x1000", "540x960"])
        {
            tour.Resize(size);
            tour.Seconds(0.2);
            tour.Picture("the hand");
            var (hand, button) = (Sight.MiddleOf(tour.See("Hand")), Sight.MiddleOf(tour.See("ClaimReward")));
            Assert.InRange(Vector2.Distance(hand, button), 0, 300);
        }

        tour.Tap(Tour.Middle);
        // A click that was meant for the menu does not close the card unread.
        tour.See("One journey, five games");
        tour.Tap(Sight.MiddleOf(Sight.Find("LibraryTabButton").First()));
        tour.Seconds(2);
        TapCard(tour, "One journey, five games", byKey: true);
        // The card is on its way out, and the player goes on.
        tour.Seconds(0.8);
        tour.Tap(Sight.MiddleOf(Sight.Find("MarowenRanking").First()));
        tour.WaitUntilGone(Tutorial);
        tour.See("RankingPage");
        Assert.Equal((10, coins + 15), (Lotuses, Player.Coins));
        tour.Seconds(1);
        if (Sight.Shows("SetOff")) tour.Tap("SetOff");

        Earn(tour, 85);
        tour.AskForFreeArt();
        tour.WaitForArt();
        tour.Seconds(1);
        Player.Do(100);
        tour.Tap("NavigationOptionBar/Next picture");
        tour.See("ClaimAll");
        tour.Seconds(0.5);
        tour.Picture("a picture brings lotuses");
        tour.Tap("ClaimAll");
        tour.See(Progress);
        tour.Seconds(0.9);
        tour.Picture("the bar fills");
        tour.Tap($"{Progress}/Help");
        tour.See("GotIt");
        tour.Seconds(0.5);
        tour.Picture("how it works");
        tour.Press(Key.Escape);
        tour.DoubleTap($"{Progress}/Next");
        tour.See("Congratulations!");
        tour.Seconds(0.4);
        tour.Picture("the bar is full");
        tour.Seconds(2);
        tour.Tap(new System.Numerics.Vector2(20, 20));
        tour.Picture("the next badge");
        tour.DoubleTap("LevelUp");
        tour.See("You have reached level 2!");
        tour.Seconds(4);
        tour.Picture("the second level");
        tour.Tap("MultiMetaGameLevelUpPopup/Claim");
        tour.FinishUntil("NextPicture");
        tour.Seconds(1);
        tour.Press(Key.Escape);
        tour.WaitUntilGone("NextPicture");
        tour.GoBackToMenu();

        tour.Tap("MarowenJourney");
        tour.See("The pond is resting");
        tour.Picture("between two events");
        tour.See("SetOff", seconds: 40);
        tour.Seconds(0.5);
        tour.Picture("a new stretch");
        tour.Tap("SetOff");
        Assert.Equal(2, Journey.CurrentLevel);
        Assert.True(Lotuses > 0, "What the first event did not need comes along.");

        // The reward of the first level was claimed minutes ago, that of the second waits at once.
        tour.Tap("MarowenRewards");
        coins = Player.Coins;
        tour.DoubleTap("ClaimReward");
        tour.Until(() => Player.Coins == coins + 17);

        tour.Restart(later: TimeSpan.FromHours(20));
        tour.Tap("SurveyPopup/Close");
        tour.Tap("MultiMetaGameTimeoutPopup/Claim");
        tour.Tap("MarowenRewards");
        tour.See("ClaimReward");
        tour.Seconds(1);
        tour.Picture("the reward of the next day");
        coins = Player.Coins;
        tour.DoubleTap("ClaimReward");
        tour.KillAndRestart();
        tour.WaitForMenu();
        tour.See("Countdown/Time");
        tour.Picture("claimed");
        Assert.Equal(coins + 17, Player.Coins);

        tour.Tap("OpenGame");
        Assert.EndsWith("/OpenTab/Marowen", Assert.Single(tour.Actions.Started));
    }

    [Fact]
    public void A_level_that_was_reached_between_two_pictures_is_told_in_the_menu()
    {
        using var tour = OpenMenu("--language en-GB");
        LetIn(tour);
        Earn(tour, 98);
        tour.AskForFreeArt();
        for (var picture = 0; picture < 2; picture++)
        {
            tour.WaitForArt();
            tour.Seconds(1);
            var art = Player.OpenArt;
            Player.Do(100);
            tour.Tap("NavigationOptionBar/Next picture");
            tour.Tap("ClaimAll");
            tour.Until(() => Tour.IsUncovered && Player.OpenArt is { } next && next != art);
        }

        Assert.Equal(2, Journey.CurrentLevel);
        tour.GoBackToMenu();
        tour.Tap("LevelUpPopup/Ok");
        tour.See("You have reached level 2!");
        tour.Seconds(1);
        tour.Picture("told in the menu");
        tour.Tap("MultiMetaGameLevelUpPopup/Claim");
        // Four were left over, and six came for the second picture, between the two stretches.
        tour.Until(() => Lotuses == 10);
        tour.Picture("what is left over goes on to the next stretch");
    }

    [Fact]
    public void The_collection_of_a_level_that_was_passed_on_the_way_is_told_too()
    {
        using var tour = OpenMenu("--language en-GB");
        LetIn(tour);
        tour.AskForFreeArt();
        tour.WaitForArt();
        for (var level = 2; level <= 4; level++)
        {
            tour.Until(() => Lotuses is not null, seconds: 60);
            Earn(tour, 200);
            using (var step = Orl.Get<IUseCaseProvider>()!.CreateInstance<IJourneyStepUseCase>()) step.Pass();
            Assert.Equal(level, Journey.CurrentLevel);
        }

        tour.GoBackToMenu();
        tour.See("You have reached level 4!");
        tour.See("A new collection is yours.");
        tour.Tap("MultiMetaGameLevelUpPopup/Claim");
        tour.See("CloseCollection");
    }

    [Fact]
    public void The_journeys_page_follows_when_the_menu_tells_of_its_level()
    {
        using var tour = OpenMenu("--language en-GB");
        LetIn(tour);
        SkipIntroduction();
        tour.Tap("JourneyTabButton");
        tour.See("MarowenJourney");
        tour.Seconds(1);
        tour.AskForFreeArt();
        tour.WaitForArt();
        Earn(tour, 100);
        tour.GoBackToMenu();
        tour.Tap("MultiMetaGameLevelUpPopup/Claim");
        tour.Tap("MarowenJourney");
        tour.See("The pond is resting", seconds: 3);
    }

    [Fact]
    public void A_silent_network_does_not_keep_the_player_in_the_introduction()
    {
        using var tour = new Tour("--language en-GB");
        tour.Excuse("No answer within");
        File.WriteAllText(Path.Combine(tour.DataFolder, "troubles.json"), """{ "/promo/": { "delaySeconds": 10 } }""");
        tour.WaitForArt();
        tour.Restart();
        tour.WaitForMenu();
        LetIn(tour);
        tour.Tap("JourneyTabButton");
        TapCard(tour, "Your journey has begun");
        tour.DoubleTap("TakePoints");
        TapCard(tour, "Let’s see what is waiting for you");
        tour.See("Hand");
        tour.Press(Key.Escape);
        var begun = tour.SecondsPlayed;
        tour.See("One journey, five games", seconds: 1000);
        Assert.InRange(tour.SecondsPlayed - begun, 0, 5);
        tour.Seconds(2);
        tour.Picture("without icons");
    }

    [Fact]
    public void A_stretch_that_ran_out_between_two_pictures_is_told_in_the_menu()
    {
        using var tour = OpenMenu("--language en-GB");
        LetIn(tour);
        Earn(tour, 64);
        tour.Restart(later: TimeSpan.FromDays(6));
        tour.WaitForMenu();
        tour.AskForFreeArt();
        tour.WaitForArt();
        tour.Seconds(1);
        var art = Player.OpenArt;
        Player.Do(100);
        tour.Tap("NavigationOptionBar/Next picture");
        tour.Tap("ClaimAll");
        tour.Until(() => Tour.IsUncovered && Player.OpenArt is { } next && next != art);

        tour.GoBackToMenu();
        tour.Tap("LevelUpPopup/Ok");
        tour.See("MultiMetaGameTimeoutPopup/20");
        // Meant for what lay there a moment ago.
        tour.Press(Key.Escape);
        tour.Seconds(1);
        tour.See("MultiMetaGameTimeoutPopup/20");
        tour.Picture("told in the menu");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("MultiMetaGameTimeoutPopup");
    }

    [Fact]
    public void Whoever_comes_late_or_leaves_in_between_gets_the_whole_introduction()
    {
        using var tour = OpenMenu("--language en-GB --values everything");
        LetIn(tour);
        tour.UtcNow += TimeSpan.FromMinutes(5);
        tour.ComeBackToWindow();
        tour.Tap("JourneyTabButton");
        TapCard(tour, "Your journey has begun");
        tour.DoubleTap("TakePoints");
        tour.Until(() => Lotuses == 30);
        tour.Seconds(1);

        tour.KillAndRestart();
        tour.See("Let’s see what is waiting for you");
        Assert.Equal(30, Lotuses);

        // In another game the journey goes on.
        AskBackend(tour, "multi_meta_game/player_overrides/set_level", """ "new_level": 2 """);
        tour.ComeBackToWindow();
        tour.Until(() => Journey.CurrentLevel == 2);
        tour.Restart();
        tour.Tap("SetOff");
    }

    [Fact]
    public void The_introduction_does_not_follow_the_player_to_another_tab()
    {
        using var tour = OpenMenu("--language en-GB");
        LetIn(tour);
        var greeting = Orl.Get<UI.IMenuGreeting>()!;
        tour.Until(() => greeting.IsOver);
        greeting.IsOver = false;
        tour.Tap("JourneyTabButton");
        tour.See("MarowenRewards");
        tour.Tap("LibraryTabButton");
        greeting.IsOver = true;
        tour.Seconds(2);
        Assert.False(Sight.Shows(Tutorial));

        tour.Tap("JourneyTabButton");
        tour.See("Your journey has begun");
    }

    [Fact]
    public void An_event_that_runs_out_leaves_a_head_start()
    {
        using var tour = OpenMenu("--dark --language de --values everything");
        LetIn(tour);
        Earn(tour, 64);
        tour.Tap("JourneyTabButton");
        tour.Until(() =>
        {
            // Outside the menu a page would outlive it, should it close at that moment.
            Assert.DoesNotContain(Node.FindComponents<MultiMetaGameSubTabView>(), page => page.Node.Parent is null);
            return Node.FindComponents<MultiMetaGameRewardsTabSubView>().Any();
        });
        tour.Tap("MarowenRanking");
        tour.Seconds(0.5);
        tour.Picture("the ranking");
        tour.Tap("MarowenRewards");
        tour.Seconds(0.5);
        tour.Picture("the rewards");
        // On a slow connection the last tile comes when the others are in place.
        var tiles = Node.FindByName("Tiles")!;
        var late = Assets.Need<Template>("Prefabs/MultiMetaOfferView").Instantiate(tiles);
        tour.Frames(2);
        Assert.Equal(396, late.Rectangle!.AnchoredPosition.X - tiles.Children[^2].Rectangle!.AnchoredPosition.X, 1f);
        EngineObject.Destroy(late);
        tour.Tap("MarowenJourney");
        tour.See("+64<sprite=2>");
        // The backend's answer comes while the bar fills, and must not throw it back.
        var bar = Node.FindComponents<MarowenLevelUpView>().Single().Node.GetAllInChildren<Slider>().Single();
        var reached = bar.Value;
        tour.ComeBackToWindow();
        tour.Until(() =>
        {
            Assert.InRange(bar.Value, reached, 64);
            return (reached = bar.Value) == 64;
        });
        tour.See("64/100 Lotosblüten gesammelt");
        tour.Seconds(6);
        tour.Picture("on the way");

        // The clock was wrong for a moment, in which the player was reading.
        tour.Tap("Help");
        tour.See("GotIt");
        foreach (var minutes in (int[])[5, -5])
        {
            tour.UtcNow += TimeSpan.FromMinutes(minutes);
            tour.ComeBackToWindow();
            tour.Seconds(2);
        }

        tour.Press(Key.Escape);
        tour.Seconds(2);
        tour.See("64/100 Lotosblüten gesammelt");

        tour.UtcNow += TimeSpan.FromMinutes(5);
        tour.ComeBackToWindow();
        tour.See("MultiMetaGameTimeoutPopup/20");
        tour.Seconds(1);
        tour.Picture("time is up");
        tour.Press(Key.Escape);
        tour.See("20/100 Lotosblüten gesammelt");
        Assert.Equal(1, Journey.CurrentLevel);

        tour.Tap("UIPlayerLevelVisualController");
        tour.See("GameList/OpenGame");
        tour.Seconds(1);
        tour.Picture("our games");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("GameList");
    }

    [Fact]
    public void Another_game_finds_the_same_journey_and_welcomes_its_player()
    {
        using var tour = OpenMenu("--language en-GB");
        LetIn(tour);
        Earn(tour, 30);

        tour.Restart("--game jigsaw --language en-GB");
        tour.See("25 lotuses");
        tour.Until(() => Tour.IsUncovered);
        tour.Seconds(0.5);
        tour.Picture("a welcome in the jigsaw");
        // Who closes the window instead is no new player any more when he comes back.
        tour.Restart(later: TimeSpan.FromMinutes(3));
        tour.DoubleTap("Thanks");
        tour.Until(() => Lotuses == 55);
        tour.Seconds(1);
        tour.Restart();
        tour.Until(() => Tour.IsUncovered);
        tour.Seconds(1);
        Assert.False(Sight.Shows("Thanks"));

        tour.Restart("--language en-GB", later: TimeSpan.FromMinutes(3));
        tour.WaitForMenu();
        tour.Tap("JourneyTabButton");
        tour.Tap("MarowenJourney");
        tour.See("55/100 lotuses gathered");

        // The jigsaw's window, beside this one, goes on.
        AskBackend(tour, "multi_meta_game/player_overrides/set_level", """ "new_level": 2 """);
        tour.ComeBackToWindow();
        tour.See("Level 2");
        AskBackend(tour, "multi_meta_game/transactions/submit_points", $""" "transaction_id": "jigsaw", "event_id": {Journey.GetCurrentEventId()}, "points": 200 """);
        tour.ComeBackToWindow();
        tour.Tap("LevelUp");
        tour.See("A new collection is yours.");
        tour.Seconds(2);
        tour.Picture("a collection for the third level");
        tour.Tap("MultiMetaGameLevelUpPopup/Claim");
        tour.See("CloseCollection");
        tour.Until(() => Tour.IsUncovered);
        Assert.Contains(Player.Arts, art => art.Collection.Id == "the_attic" && art.GetLockType() == ArtLockType.Unlocked);

        AskBackend(tour, "multi_meta_game/player_overrides/set_level", """ "new_level": 13 """);
        tour.Restart();
        tour.WaitForMenu();
        tour.Tap("JourneyTabButton");
        tour.Tap("SetOff");
        tour.Tap("MarowenJourney");
        tour.See("Level 13");
        tour.Seconds(0.5);
        tour.Picture("far on the way");
        Assert.InRange(tour.See("MarowenLevelUpView/Strip/Badges").Rectangle!.AnchoredPosition.X, -12 * 240, -11 * 240);
        tour.Tap("MarowenRanking");
        tour.See("Level13/You");
        tour.Seconds(0.5);
        tour.Picture("its ranking");
    }

    [Fact]
    public void A_collection_that_another_game_has_earned_is_there_when_the_player_comes_back()
    {
        using var tour = OpenMenu("--language en-GB");
        LetIn(tour);
        AskBackend(tour, "multi_meta_game/player_overrides/set_level", """ "new_level": 3 """);
        tour.ComeBackToWindow();
        tour.Tap("Tag_marowen");
        tour.See("CollectionTile#the_attic");
    }

    [Fact]
    public void A_new_level_shows_at_once_that_the_gifts_of_the_other_games_wait_again()
    {
        using var tour = OpenMenu("--language en-GB");
        LetIn(tour);
        SkipIntroduction();
        AskBackend(tour, "cross_promo/register_activity", $$"""
            "activity_type": "bonus_offer_claimed", "activity_details": { "next_reward_date": "{{GameTime.LocalNow.AddHours(20):yyyy-MM-ddTHH:mm:ss}}" }
            """, game: "com.orvanedale.jigsaw");
        tour.ComeBackToWindow();
        tour.Until(() => !HasGift());
        Earn(tour, 100);
        tour.Tap("JourneyTabButton");
        tour.Tap("LevelUp");
        tour.Tap("MultiMetaGameLevelUpPopup/Claim");
        tour.Until(HasGift);

        static bool HasGift()
        {
            using var factory = new OfferFactory();
            return Orl.Get<ICrossPromoOfferProvider>()!.GetOffers(PlacementType.MultiAppEasyAccess).GetValueOrDefault([])
                .Any(offer => offer.ApplicationInfo.BundleId == "com.orvanedale.jigsaw" && factory.CreateDailyAndClaimBonusMicroOffer(offer) is { IsBonusToClaim: true });
        }
    }

    private static Tour OpenMenu(string arguments, [System.Runtime.CompilerServices.CallerMemberName] string name = "")
    {
        var tour = new Tour(arguments, name: name);
        tour.WaitForArt();
        // A player of the first two minutes is spared the popups at an event's end.
        tour.Restart(later: TimeSpan.FromMinutes(3));
        tour.WaitForMenu();
        return tour;
    }

    internal static void LetIn(Tour tour)
    {
        Orl.Get<IStartMultiMetaGameLevelingEvent>()!.EnableMultiMetaGame();
        tour.Until(() => Lotuses is not null);
    }

    internal static void Earn(Tour tour, int lotuses)
    {
        Orl.Get<IProgressMultiMetaGameLevelingEvent>()!.AddPoints(lotuses);
        tour.Until(() => Orl.Get<IMultiMetaGameCorePersistence>()!.PendingTransaction == "");
        tour.Seconds(0.2);
    }

    internal static void SkipIntroduction() => new PrefsValue<bool>("StartTutorialUseCase_isTutorialFinished", false).Value = true;

    private static void TapCard(Tour tour, string title, bool byKey = false)
    {
        tour.See(title);
        tour.Seconds(1.3);
        tour.Picture(title);
        if (byKey) tour.Press(Key.Enter);
        else tour.Tap(Tour.Middle);
    }

    private static void AskBackend(Tour tour, string route, string members, string game = "jigsaw")
    {
        var player = Orl.Get<IPlayerAccountProvider>()!.PlayerId;
        var keys = new Backend.KeyRing(Path.Combine(tour.DataFolder, "keys.json"));
        using var client = new HttpClient();
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(tour.BackendAddress, "/api/v1/" + route));
        request.Headers.Add("x-api-key", keys[route.StartsWith("cross_promo", StringComparison.Ordinal) ? "CROSS_PROMO_API_KEY"
            : route.Contains("player_overrides", StringComparison.Ordinal) ? "DEVELOPER_API_KEY" : "META_GAME_API_KEY"]);
        request.Content = new StringContent($$"""
            { "player_data": { "player_id": "{{player.Id}}", "player_credential": "{{player.CredentialToken}}", "game_id": "{{game}}" }, {{members}} }
            """);
        client.Send(request).EnsureSuccessStatusCode();
    }
}
