using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Tours.Tests;

public class CoinsTour
{
    private const string Locked = "far_away";

    private static int Price => Orl.Get<IConfigurationProvider>()!.CreateConfig<EconomyConfig>().CollectionPrice;
    private static IPlayableContent Library => Orl.Get<IUserState>()!.PlayableContent;
    private static IPremiumCurrencyTransactions Ledger => Orl.Get<IPremiumCurrencyTransactions>()!;

    [Fact]
    public void A_picture_is_opened_with_the_coins_of_a_reward()
    {
        using var tour = new Tour();
        tour.Until(() => Tour.IsUncovered);

        // One coin is missing, and a reward was left unclaimed.
        Ledger.AddTransaction(Price - 1 - Ledger.CurrencyAmount, "Tour");
        using (var reward = Orl.Get<IUseCaseProvider>()!.CreateInstance<IArtFinishedRewardUseCase>())
            reward.SetArtIdToGrantReward(Library.AllItems.First());
        tour.Restart();
        tour.DoubleTap("ClaimAll");
        tour.Seconds(0.9);
        tour.Picture("the reward of last time");

        // Its experience has raised a level, for which the menu is built anew.
        tour.Tap("LevelUpPopup/Ok");
        tour.Until(() => Tour.IsUncovered && Library.MainContent.Collections.Find("quiet_patterns")!.IsUnlocked);
        var coins = Ledger.CurrencyAmount;

        tour.See("CollectionsTab").Get<CollectionTabView>()!.FocusOnCollection(Library.MainContent.Collections.Find(Locked)!);
        tour.Seconds(1);
        tour.Picture("locked");
        tour.Tap($"CollectionTile#{Locked}");
        tour.DoubleTap("BuyingCollectionPopup/Buy");
        tour.Seconds(2);
        var art = Library.MainContent.Collections.Find(Locked)!.Items.First();
        tour.Tap($"ArtTile#{art.Id}");
        tour.Tap("OpenArt");
        tour.Until(() => Tour.IsUncovered && Orl.Get<ICurrentOpenedArtProvider>()!.GetCurrentArtId() == art.Id);
        tour.Picture("bought and open");

        tour.KillAndRestart();
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        Assert.Equal((coins - Price, true), (Ledger.CurrencyAmount, Library.MainContent.Collections.Find(Locked)!.IsUnlocked));
    }
}
