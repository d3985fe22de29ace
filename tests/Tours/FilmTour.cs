using Orvane.Engine;
using Orvane.Platform.Ads;
using Orvane.Services;

namespace Orvane.Tours.Tests;

public class FilmTour
{
    private readonly List<bool> answers = [];

    private static IRewardedVideoDisplay Films => Orl.Get<IRewardedVideoDisplay>()!;

    [Fact]
    public void A_film_pays_once_when_it_is_watched_and_never_otherwise()
    {
        using var tour = new Tour();
        tour.Until(() => Tour.IsUncovered);

        Ask(tour);
        tour.Seconds(2.5);
        tour.Picture("half painted");
        tour.See("Your reward is ready");
        tour.Seconds(1);
        tour.Picture("earned");
        tour.DoubleTap("Film/Footer/Collect");
        Hear(tour, true);

        Ask(tour);
        tour.Seconds(1);
        tour.Picture("the next one");
        tour.Press(Key.Escape);
        Hear(tour, false);
        Assert.True(Scenes.IsLoaded("ArtSceneColoring"));

        var sdk = Tour.AdsSdk.Settings;
        sdk.DisplayErrorCode = -4205;
        sdk.LoadErrorCode = 204;
        Ask(tour);
        Hear(tour, false);
        Assert.Equal(AdNotReadyReason.NoFill, Orl.Get<IAdsManager>()!.GetRewardedVideoNotReadyReason());

        sdk.LoadErrorCode = null;
        tour.Until(Films.IsRewardedVideoReady, seconds: 61);
    }

    [Fact]
    public void Whatever_the_SDK_does_the_caller_hears_once()
    {
        using var tour = new Tour();
        var sdk = Tour.AdsSdk.Settings;
        sdk.ClosesFilms = true;
        tour.WaitForArt();
        foreach (var habit in new[] { AnswerHabit.Twice, AnswerHabit.FromAnotherThread, AnswerHabit.Never })
        {
            tour.Until(Films.IsRewardedVideoReady);
            sdk.Answers = habit;
            Ask(tour);
            tour.Seconds(5.5);
            Hear(tour, habit != AnswerHabit.Never);
        }

        sdk.Answers = AnswerHabit.Once;
        tour.Until(Films.IsRewardedVideoReady, seconds: 35);
        Ask(tour);
        Sight.Find("BackPlace/BackButton").First().Get<Engine.Interface.Button>()!.Click();
        tour.WaitForMenu();
        tour.WaitUntilGone("Film");
        Hear(tour, true);

        Tour.AdsSdk.ShowDebugger();
        tour.Seconds(0.2);
        tour.Picture("the debugger");
        tour.Press(Key.Escape);
        Ask(tour);
        tour.Seconds(1);
        tour.Restart();
        tour.WaitForMenu();
        Assert.DoesNotContain(true, answers);
    }

    [Fact]
    public void Who_closes_the_window_when_the_reward_is_ready_has_earned_it()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        tour.Tap("BackButton");
        tour.WaitForMenu();
        var coins = Player.Coins;
        tour.Tap("Coins/Shop");
        tour.Tap("PremiumShopPopup/Watch");
        tour.See("Your reward is ready");

        tour.Restart();
        tour.WaitForMenu();
        Assert.Equal(coins + 10, Player.Coins);
    }

    [Fact]
    public void The_first_art_does_not_wait_for_an_SDK_that_never_starts()
    {
        using var tour = new Tour("--values everything");
        Tour.AdsSdk.Settings.Answers = AnswerHabit.Never;

        tour.WaitForArt();
    }

    [Fact]
    public void The_house_video_stands_in_and_a_damaged_one_is_fetched_anew()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        using (var force = new ForceOrvaneAd()) force.SetForceOrvaneAd(true);
        tour.Restart();
        tour.WaitForMenu();

        tour.Excuse("cannot be shown");
        tour.Until(Films.IsRewardedVideoReady, seconds: 120);
        File.WriteAllText(Preferences.GetText("OrvaneAdsPath"), "no film");
        Ask(tour);
        tour.Until(() => answers.Count > 0);
        Hear(tour, false);

        tour.Until(Films.IsRewardedVideoReady, seconds: 120);
        Ask(tour);
        tour.See("HouseVideo/Sheet");
        tour.Seconds(2.5);
        tour.Picture("the house video");
        tour.Tap("HouseVideo/Skip");
        tour.See("EndScreen/Close");
        tour.Picture("its end");
        tour.DoubleTap("EndScreen/Close");
        Hear(tour, true);
    }

    [Fact]
    public void The_editor_has_dummy_ads_and_asks_for_consent_all_the_same()
    {
        using var tour = new Tour("--identity editor");
        Preferences.SetText("Use_Test_Dummy_Ads_Config", "True");
        tour.Until(() => Tour.IsUncovered);
        foreach (var (button, isWatched) in new[] { ("X", false), ("Close", true) })
        {
            tour.Until(Films.IsRewardedVideoReady);
            Ask(tour);
            tour.See("This is Rewarded ad!\n personalized: False");
            tour.Picture("a dummy");
            tour.Tap($"DummyAd/{button}");
            Hear(tour, isWatched);
        }

        tour.Restart();
        tour.WaitForMenu();
        tour.Tap("Header/SettingsButton");
        tour.Tap("Privacy settings");
        tour.Seconds(1);
        tour.Tap("ConsentForm/Agree");
        tour.WaitUntilGone("ConsentForm");
    }

    private void Ask(Tour tour)
    {
        tour.Until(Films.IsRewardedVideoReady, seconds: 1);
        answers.Clear();
        Films.ShowRewardedVideo(RewardedVideoAppContext.PremiumShop, 0, answers.Add);
    }

    private void Hear(Tour tour, bool wasWatched)
    {
        tour.Seconds(1);
        Assert.Equal([wasWatched], answers);
        Assert.False(Sight.Shows("Film") || Sight.Shows("ProcessingScreen"));
    }
}
