using Orvane.Backend;
using Orvane.BusinessLogic;
using Orvane.BusinessLogic.UserGeneratedGifts;
using Orvane.Content;
using Orvane.Engine;

namespace Orvane.Tours.Tests;

public class SupportGiftTour
{
    private const string Ok = "UserGiftGrant/Ok";

    [Theory]
    [InlineData("--language en-GB")]
    [InlineData("--game blockjigsaw --dark --language de")]
    public void A_gift_arrives_once_whenever_the_game_is_killed(string arguments)
    {
        using var tour = new Tour(arguments);
        tour.Until(() => Tour.IsUncovered);
        var keys = new KeyRing(Path.Combine(tour.DataFolder, "keys.json"));
        var config = Orl.Get<IConfigurationProvider>()!.CreateConfig<UserGiftConfig>();
        var user = new User(Orl.Get<IUserIdProvider>()!.GetUserId(), config.Platform, config.SKU);
        IGiftGrant Support() => GiftFactory.CreateGrant(user, keys["GIFT_ADD_KEY"], keys["GIFT_INVALIDATE_KEY"]);
        T Wait<T>(Task<T> task)
        {
            tour.Until(() => task.IsCompleted);
            return task.Result;
        }

        Assert.Null(Wait(Support().CreateGift(new(7), [], [], [], [], 0, withUserConfirmation: false)).ErrorMessage);
        Assert.Null(Wait(Support().CreateGift(new(250), [new("wide_horizons")], [new("the_attic")], [new("dly_pic_01_03_2026")], [], 4, true)).ErrorMessage);
        var coins = Player.Coins;

        tour.Restart();
        tour.See("UserGiftGrant/250");
        tour.Seconds(1);
        tour.Picture("coins and level");
        tour.KillAndRestart();
        tour.See("UserGiftGrant/250");
        // Meant for what lay there a moment ago.
        tour.Press(Key.Escape);
        tour.Seconds(1);
        tour.See("UserGiftGrant/250");
        tour.Press(Key.Escape);
        tour.See("UserGiftGrant/Cover");
        tour.See("UserGiftGrant/Well/Picture");
        tour.Seconds(1);
        tour.Picture("collections and a picture");
        tour.Tap(Ok);
        tour.Until(() => Player.Standing.Level == 4);

        tour.KillAndRestart();
        tour.WaitForMenu();
        tour.Seconds(3);
        tour.Restart();
        tour.WaitForMenu();
        tour.Seconds(3);
        tour.Picture("it is there");
        var content = Orl.Get<IUserState>()!.PlayableContent;
        Assert.False(Sight.Shows(Ok));
        Assert.Equal((coins + 257, 4), (Player.Coins, Player.Standing.Level));
        Assert.True(content.MainContent.Collections.Find("wide_horizons")!.IsUnlocked);
        Assert.True(content.Daily.AllItems.Find("dly_pic_01_03_2026")!.WasClaimed());
        Assert.Empty(Wait(Support().GetCurrentGifts()).Data!.GetGifts());
    }
}
