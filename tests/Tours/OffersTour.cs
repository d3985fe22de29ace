using System.Runtime.CompilerServices;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Tours.Tests;

/// <summary>The variants of what is offered beside and after a picture.</summary>
public class OffersTour
{
    private const string Dummy = "--developer --game dummy";

    [Fact]
    public void A_bonus_for_a_film_is_lost_by_backing_out_and_ends_at_its_limit()
    {
        using var tour = OpenArtWith<ExpBonusRewardConfig>(usual => usual with { BehaviourType = BehaviourType.RewardedOnly, DurationLimit = 30 });
        WorkAfter(tour, minutes: 10);
        tour.Tap("BonusOffer/Button");
        tour.See("ExpBonusRewardOnly");
        tour.Seconds(1);
        tour.Picture("only for a film");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("ExpBonusRewardOnly");
        Assert.False(Sight.Shows("BonusTimer/Button"));

        WorkAfter(tour, minutes: 10);
        tour.Tap("BonusOffer/Button");
        tour.Tap("ExpBonusRewardOnly/Watch");
        tour.Tap("Film/Footer/Collect");
        tour.Tap("BonusTimer/Button");
        tour.Tap("ExpBonusRewardInGameplayPopup/Watch");
        tour.Tap("Film/Footer/Collect");
        tour.WaitUntilGone("ExpBonusRewardInGameplayPopup/Watch");
        tour.Seconds(1);
        tour.Picture("no more than that");
        tour.Tap("ExpBonusRewardInGameplayPopup/Ok");
        tour.See("BonusTimer/29m");
    }

    [Fact]
    public void The_timer_of_a_free_bonus_comes_after_its_popup()
    {
        using var tour = OpenArtWith<ExpBonusRewardConfig>(usual => usual with { BehaviourType = BehaviourType.FirstPopupAdFree }, "--profile tablet");
        WorkAfter(tour, minutes: 10);
        tour.DoubleTap("BonusOffer/Button");
        tour.See("ExpBonusAdFree");
        tour.Seconds(1);
        tour.Picture("for nothing");
        Assert.False(Sight.Shows("BonusTimer/Button"));
        tour.Press(Key.Escape);
        tour.See("BonusTimer/14m");
    }

    [Fact]
    public void A_bonus_that_runs_past_midnight_takes_nothing_from_the_new_day()
    {
        using var tour = OpenArtWith<ExpBonusRewardConfig>(usual => usual);
        WorkAfter(tour, minutes: (int)(TimeSpan.FromDays(1) - GameTime.LocalNow.TimeOfDay).TotalMinutes - 5);
        tour.Tap("BonusOffer/Button");
        tour.Tap("ExpBonusBasic/Later");
        tour.Tap("BackButton");
        tour.WaitForMenu();
        tour.UtcNow += TimeSpan.FromMinutes(6);
        tour.AskForFreeArt();
        tour.WaitForArt();
        tour.See("BonusTimer/Button");

        tour.UtcNow += TimeSpan.FromMinutes(10);
        tour.WaitUntilGone("BonusTimer/Button");
        WorkAfter(tour, minutes: 10);
        tour.See("BonusOffer/Button");
    }

    [Fact]
    public void A_bonus_that_was_claimed_while_the_clock_was_ahead_does_not_run_until_then_nor_come_back_at_that_hour()
    {
        using var tour = OpenArtWith<ExpBonusRewardConfig>(usual => usual);
        tour.UtcNow += TimeSpan.FromDays(1);
        WorkAfter(tour, minutes: 10);
        tour.Tap("BonusOffer/Button");
        tour.Tap("ExpBonusBasic/Later");
        OpenArtAfter(hours: -24);
        WorkAfter(tour, minutes: 10);
        tour.See("BonusOffer/Button");
        OpenArtAfter(hours: 23);
        Assert.False(Sight.Shows("BonusTimer/Button"));

        void OpenArtAfter(double hours)
        {
            tour.Tap("BackButton");
            tour.WaitForMenu();
            tour.UtcNow += TimeSpan.FromHours(hours);
            tour.AskForFreeArt();
            tour.WaitForArt();
            tour.Seconds(1);
        }
    }

    [Fact]
    public void Coins_that_are_left_alone_go_and_the_film_may_come_before_its_popup()
    {
        using var tour = OpenArtWith<CoinOffersGameplayRewardPopupVariantConfig>(usual => usual with { VariantName = "ad_first" });
        var offer = Node.FindComponents<ArtScene.Coins.Invoker>()[0];
        var coins = Player.Coins;
        offer.Grant(Tour.Middle);
        tour.Seconds(69);
        Assert.True(offer.IsVisible);
        tour.Seconds(2);
        Assert.False(offer.IsVisible || Sight.Shows("CoinOffer/Button"));

        offer.Grant(Tour.Middle);
        tour.Tap("CoinOffer/Button");
        offer.Grant(Tour.Middle);
        tour.DoubleTap("CoinOffer/Button");
        tour.Tap("Film/Footer/Collect");
        tour.Seconds(4);
        tour.Picture("earned");
        tour.Tap("CoinRewardInGameplayPopup/Close");
        tour.WaitUntilGone("CoinRewardInGameplayPopup");
        Assert.Equal(coins + 11, Player.Coins);
    }

    [Fact]
    public void One_picture_is_opened_with_a_film_and_another_with_coins()
    {
        using var tour = new Tour(Dummy);
        tour.Excuse("Unexpected lock type: Dynamic");
        tour.WaitForArt();
        Player.Do(100);
        tour.LeaveFinishedArt();
        ChangedConfiguration.Set<UnlockStateConfig>(usual => usual with { UnlockStateStrategy = UnlockStateConfig.ContentUnlockingStrategy.OnlyCoinsAndAds });
        Orl.Get<IContentUnlockStateManager>()!.RefreshAfterCollectionUnlock();

        var (first, forFilm) = (tour.AskForFreeArt(), Player.Arts.Where(art => art.GetLockType() == ArtLockType.LockedByAd).Select(art => art.Id).ToList());
        foreach (var other in Player.Arts.Where(art => art.GetLockType() == ArtLockType.Unlocked && art.Id != first.Id).ToList())
            Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(other, 1);
        tour.WaitForArt();
        Player.Do(100);
        tour.FinishUntil("NextPicture");
        tour.Seconds(1);
        tour.Picture("for a film");
        tour.DoubleTap("NextPicture");
        tour.Tap("Film/Footer/Collect");
        tour.Until(() => Tour.IsUncovered && forFilm.Contains(Player.OpenArt!));
        tour.Tap("BackButton");
        tour.WaitForMenu();

        var coins = Player.Coins;
        var bought = Player.Arts.First(art => art.Collection.IsUnlocked() && art.GetLockType() == ArtLockType.LockedByCoin);
        tour.Tap($"CollectionTile#{bought.Collection.Id}");
        tour.Seconds(1);
        tour.Wheel(Tour.Middle, -8);
        tour.Seconds(1);
        tour.Picture("each has its own lock");
        tour.Tap(MenuTour.FirstInView<UIArtTile>(tile => tile.ArtInfo.GetLockType() == ArtLockType.LockedByAd).Node);
        tour.DoubleTap("Boxes/Film");
        tour.Tap("Film/Footer/Collect");
        tour.See("OpenArt");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("ArtPreview");
        tour.Tap($"ArtTile#{bought.Id}");
        tour.Seconds(1);
        tour.Picture("for coins");
        tour.DoubleTap("Buy");
        tour.Tap("OpenArt");
        tour.WaitForArt();
        var price = Orl.Get<IConfigurationProvider>()!.CreateConfig<EconomyConfig>().CollectionItemPrice;
        Assert.Equal((bought.Id, coins - price), (Player.OpenArt, Player.Coins));
    }

    [Fact]
    public void Leaving_a_finished_picture_asks_for_a_rating_where_the_makers_wish_it_and_goes_on()
    {
        using var tour = new Tour($"{Dummy} --values everything");
        tour.WaitForArt();
        Player.Do(100);
        tour.Tap("LevelUpPopup/Ok");
        tour.WaitForMenu();

        Leave();
        tour.See("RateMePopup");
        tour.Seconds(1);
        tour.Picture("asked");
        tour.Tap("RateMePopup/Rate the game");
        tour.See("StorePage");
        tour.Press(Key.Escape);
        tour.WaitForMenu();
        // Here it notes that the player is a new one, whom the survey is for.
        tour.Until(() => Orl.Get<UI.IMenuGreeting>()!.IsOver);

        RateMeHelper.ArtsCompletedCountWhenRateMeWasDisplayed -= 10;
        tour.Restart(later: TimeSpan.FromDays(14));
        tour.WaitForMenu();
        tour.Tap("SurveyPopup/Close");
        Leave();
        tour.See("RateMeReminderPopup");
        tour.Seconds(1);
        tour.Picture("asked whether it was rated");
        tour.Tap("RateMeReminderPopup/Not yet");
        tour.See("RateMePopup");
        tour.Seconds(1);
        tour.Picture("asked once more");
        tour.Press(Key.Escape);
        tour.WaitForMenu();

        void Leave()
        {
            Orl.Get<IPlayableItemOpen>()!.OpenPlayableItem(Player.Arts.First(art => art.IsFinished()));
            tour.WaitForArt();
            tour.DoubleTap("BackButton");
        }
    }

    private static Tour OpenArtWith<T>(Func<T, T> change, string arguments = "", [CallerMemberName] string name = "")
        where T : IConfig
    {
        var tour = new Tour($"{Dummy} {arguments}", name: name);
        tour.WaitForArt();
        tour.Tap("BackButton");
        tour.WaitForMenu();
        ChangedConfiguration.Set(change);
        tour.AskForFreeArt();
        tour.WaitForArt();
        return tour;
    }

    private static void WorkAfter(Tour tour, int minutes)
    {
        tour.UtcNow += TimeSpan.FromMinutes(minutes);
        tour.Tap("Add progress");
    }
}
