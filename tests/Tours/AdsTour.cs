using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Tours.Tests;

/// <summary>All that interrupts: it is there with everything on, and only then.</summary>
public class AdsTour
{
    private const string Everything = "--values everything";

    private static float RoomAtTheBottom => Node.FindComponents<UITopRectHolder>()[0].BottomBannerBackground!.Height;

    [Fact]
    public void The_first_art_waits_for_consent_and_the_choice_can_be_changed()
    {
        using var tour = new Tour(Everything);
        Tour.AdsSdk.Settings.AutomaticConsent = null;
        tour.See("May we ask?");
        tour.Press(Key.Escape);
        tour.Seconds(65);
        tour.Picture("the question");
        Assert.Null(Player.OpenArt);
        tour.Tap("ConsentForm/Choose");
        tour.Seconds(0.5);
        tour.Tap("Remember/Switch");
        tour.Seconds(0.5);
        tour.Picture("the choices");
        tour.Tap("Choices/Save");
        tour.WaitForArt();
        Assert.Equal("1000000000", Orl.Get<INativeGDPR>()!.GetGdprPurposeConsents());

        tour.Restart(Everything + " --dark --language de");
        Tour.AdsSdk.Settings.AutomaticConsent = null;
        tour.WaitForMenu();
        Assert.False(Sight.Shows("ConsentForm"));
        foreach (var (answer, hasAgreed) in new[] { ("Agree", true), ("Refuse", false) })
        {
            OpenPrivacySettings();
            tour.Seconds(1);
            tour.Picture("asked again");
            tour.DoubleTap($"ConsentForm/{answer}");
            tour.Seconds(1);
            Assert.Equal((hasAgreed, hasAgreed), (DeviceData.IsGdprAccepted, Tour.AdsSdk.HasUserConsent));

            var purposes = Orl.Get<INativeGDPR>()!.GetGdprPurposeConsents();
            OpenPrivacySettings();
            tour.Seconds(1);
            tour.Press(Key.Escape);
            tour.WaitUntilGone("ConsentForm");
            Assert.Equal(purposes, Orl.Get<INativeGDPR>()!.GetGdprPurposeConsents());
        }

        Tour.AdsSdk.Settings.ConsentErrorCode = 3;
        OpenPrivacySettings();
        tour.Seconds(1);
        Assert.False(Sight.Shows("ProcessingScreen"));

        void OpenPrivacySettings()
        {
            if (!Sight.Shows("Datenschutz-Einstellungen")) tour.Tap("Header/SettingsButton");
            tour.Tap("Datenschutz-Einstellungen");
        }
    }

    [Theory]
    [InlineData("coloring", "GreatJobAdBreak", 5)]
    [InlineData("diamond --dark --language de", "GreatJobAdBreak", 5)]
    [InlineData("crossstitch", "AdBreakPopup", 20)]
    [InlineData("jigsaw --dark --language fr", "AdBreakPopup", 20)]
    [InlineData("blockjigsaw", null, 0)]
    public void Each_game_has_its_banner_its_break_and_its_interlude(string game, string? popup, int reward)
    {
        using var tour = new Tour($"{Everything} --game {game}");
        EnterSecondArt(tour);
        tour.See("AdBanner/Strip");
        tour.Seconds(1);
        tour.Picture("the banner");
        Assert.Equal(168, RoomAtTheBottom, 0.5);
        tour.Tap("Header/SettingsButton");
        tour.WaitUntilGone("AdBanner/Strip");
        Assert.Equal(0, RoomAtTheBottom);
        tour.Tap("CloseSettings");
        tour.See("AdBanner/Strip");

        var coins = Player.Coins;
        MakeBreakDue(tour);
        if (popup is not null)
        {
            CountDownWarning(tour);
            tour.See(popup);
            tour.Seconds(1.2);
            tour.Picture("the break");
            Assert.All(Node.FindComponents<HandPointerView>(), hand => Assert.True(OrderOf(hand.Node) < OrderOf(Sight.Find(popup).Single())));
            tour.Press(Key.Escape);
            SitThroughInterstitial(tour);
            tour.WaitUntilGone(popup);
            tour.See("AdBanner/Strip");
        }
        Assert.Equal(coins + reward, Player.Coins);

        tour.UtcNow += TimeSpan.FromSeconds(31);
        // The first press only leads back to the whole table, from which the game that plays itself may come near once more.
        for (var press = 0; press < 2 && Device.Game == "jigsaw"; press++)
        {
            tour.Tap("BackButton");
            tour.Seconds(1);
        }
        tour.Tap("BackButton");
        SitThroughInterstitial(tour);
        tour.WaitForMenu();
        Assert.False(Sight.Shows("AdBanner/Strip"));
        Assert.True(Preferences.Has("RevenueSumToLog_KEY"));
    }

    [Theory]
    [InlineData("coloring")]
    [InlineData("crossstitch")]
    [InlineData("jigsaw")]
    public void A_break_goes_with_the_art_that_is_left(string game)
    {
        using var tour = new Tour($"{Everything} --game {game}");
        EnterSecondArt(tour);
        MakeBreakDue(tour);
        tour.Until(() => Sight.Shows("GreatJobAdBreak") || Sight.Shows("AdBreakPopup") || Sight.Shows("AdBreakWarning"));

        Orl.Get<IBlockDailyInterstitials>()!.BlockInterstitialsForToday();
        Sight.Find("BackButton").Select(node => node.Get<Engine.Interface.Button>()).First(button => button?.Node.Parent!.Name == "BackPlace")!.Click();
        tour.WaitForMenu();
        tour.Seconds(1);
        Assert.False(Sight.Shows("GreatJobAdBreak") || Sight.Shows("AdBreakPopup"));
    }

    [Fact]
    public void With_the_usual_values_nothing_interrupts()
    {
        using var tour = new Tour();
        Tour.AdsSdk.Settings.AutomaticConsent = null;
        EnterSecondArt(tour);
        tour.UtcNow += TimeSpan.FromMinutes(20);
        tour.Seconds(3);
        Assert.False(Sight.Shows("AdBanner/Strip"));
        tour.Tap("BackButton");
        tour.WaitForMenu();
    }

    [Fact]
    public void A_banner_that_loads_under_a_reason_takes_no_room_and_one_at_the_top_pushes_the_header()
    {
        using var tour = new Tour(Everything);
        Tour.AdsSdk.Settings.LoadSeconds = 3;
        EnterSecondArt(tour);
        var banners = Orl.Get<BannerServices>()!;
        banners.SetBannersDisabled(true);
        tour.Until(() => banners.BannerManager.CurrentBanner is not null);
        Assert.Equal((0, false), (RoomAtTheBottom, Sight.Shows("AdBanner/Strip")));
        banners.SetBannersDisabled(false);
        tour.See("AdBanner/Strip");

        var (fake, top) = (Node.FindComponents<FakeBannerSpawner>()[0], Sight.MiddleOf(tour.See("Header/SettingsButton")).Y);
        fake.Spawn(BannerPosition.Top, 150);
        tour.Seconds(0.5);
        tour.Picture("room at the top");
        Assert.Equal(top - 150, Sight.MiddleOf(tour.See("Header/SettingsButton")).Y, 0.5);
        fake.Hide();

        Tour.AdsSdk.Settings.LoadErrorCode = -1009;
        tour.Seconds(34);
        Assert.Equal((0, false), (RoomAtTheBottom, Sight.Shows("AdBanner/Strip")));
    }

    [Fact]
    public void Without_their_configuration_ads_hold_nothing_up_and_come_when_it_does()
    {
        using var tour = new Tour(Everything);
        var troubles = Path.Combine(tour.DataFolder, "troubles.json");
        Files.Write(troubles, """{ "/api/v1/get_config/": { "status": 503 } }""");
        EnterSecondArt(tour);
        Assert.False(Sight.Shows("AdBanner/Strip"));

        Files.Write(troubles, "{}");
        tour.Until(Orl.Get<IRewardedVideoDisplay>()!.IsRewardedVideoReady, seconds: 200);
    }

    private static void EnterSecondArt(Tour tour)
    {
        tour.WaitForArt();
        if (Device.Game == "blockjigsaw") tour.Tap("TwoHands");
        tour.Tap("BackButton");
        tour.WaitForMenu();
        tour.AskForFreeArt();
        tour.WaitForArt();
    }

    private static Engine.Interface.CanvasOrder OrderOf(Node node) => node.GetInParents<Engine.Interface.Canvas>()!.Order;

    private static void MakeBreakDue(Tour tour)
    {
        tour.Seconds(0.5);
        tour.UtcNow += TimeSpan.FromMinutes(3);
        tour.Seconds(0.5);
    }

    private static void CountDownWarning(Tour tour)
    {
        if (!Sight.Shows("AdBreakWarning")) return;

        tour.Picture("the warning");
        if (Device.Game == "jigsaw")
        {
            tour.Tap(Tour.Middle);
            tour.Seconds(1.5);
            Node.FindComponents<Gameplays.Jigsaw.Builder>()[0].Components!.RandomAutoplayerMode.PlayRandom(
                new Dictionary<string, int> { ["PlaceCorrectlyProbability"] = 100, ["PercentagePiecesToPlay"] = 50, ["RandomSeed"] = 7 });
        }
        else
        {
            for (var placed = 1; placed <= 10; placed++) Player.Do(placed);
        }
        tour.WaitUntilGone("AdBreakWarning");
    }

    private static void SitThroughInterstitial(Tour tour)
    {
        tour.See("Interlude");
        Assert.False(Orl.Get<IInterstitialDisplay>()!.IsInterstitialReady());
        tour.Press(Key.Escape);
        tour.Seconds(1);
        tour.Picture("the interlude");
        Assert.False(Sight.Shows("AdBanner/Strip"));
        tour.DoubleTap("Interlude/Continue");
        tour.See("Film/BreakHint");
        tour.Seconds(2);
        tour.Picture("the interstitial");
        tour.Tap("Film/Close");
        tour.WaitUntilGone("Film");
        tour.Seconds(1);
    }
}
