using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Social;

namespace Orvane.Tours.Tests;

public class GiftsTour
{
    private const string FirstVisit = "SOCIAL_TAB_FTUE_COMPLETED";
    private const string Gift = "SocialDailyGiftReceivedPopup";
    private const string Badge = "FriendsTabButton/Reminder";
    private const string Giving = "SocialFreeCategoryCouponDialogPopup";

    [Fact]
    public void A_gift_and_a_vibe_go_there_and_back_and_a_coupon_opens_a_collection()
    {
        using var tour = MenuTour.OpenMenu("");
        ChangedConfiguration.Set<SocialMessagesConfig>(static _ => new([1]));
        var marta = MakeFriend(tour, "Marta", "avatar_3");
        marta.Send("daily_gift", "daily_gift");
        marta.Send("good_vibe_sent", "tea");
        tour.See("GoodVibesReceivedTile");
        Look(tour, "the feed");

        var coins = Player.Coins;
        tour.DoubleTap("DailyGiftReceivedTile/Accept");
        Look(tour, "a gift");
        marta.Send("good_vibe_sent", "hug");
        tour.Until(() => Orl.Get<ISocialMessages>()!.MessagesHistory.Any(static message => message.Message == "hug"));
        tour.Until(() => Player.Coins > coins);
        Look(tour, "it opens by itself, whatever else arrives");
        tour.DoubleTap($"{Gift}/SendBack");
        tour.WaitUntilGone(Gift);
        Assert.Equal(coins + 15, Player.Coins);

        tour.Until(() => Sight.Find("GoodVibesReceivedTile").Count() == 2);
        tour.Tap("GoodVibesReceivedTile/Accept");
        Look(tour, "a vibe");
        tour.Tap("SocialGoodVibesReceivedPopup/SendBack");
        tour.Tap("SocialSendGoodVibesDialogPopup/luck");
        Look(tour, "one back");
        tour.Tap("SocialSendGoodVibesDialogPopup/Send");
        tour.WaitUntilGone("SocialGoodVibesReceivedPopup");
        Assert.InRange(Player.Coins - coins - 15, 2, 5);

        // The day's chances of coins are used up.
        coins = Player.Coins;
        tour.Seconds(1);
        tour.Tap("GoodVibesReceivedTile/Accept");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("GoodVibesReceivedTile");
        Assert.Equal(coins, Player.Coins);

        marta.Send("collection_coupon", marta.MakeCoupon("wide_horizons"), "wide_horizons");
        tour.See("SocialCouponClaimDialog/Marta");
        Look(tour, "a collection");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("SocialCouponClaimDialog");
        Assert.True(Owns("wide_horizons"));
        WaitForInbox(tour, marta, 3);
        Assert.Equal(["daily_gift daily_gift", "good_vibe_sent luck", "good_vibe_sent thanks"], marta.Inbox);

        // Today's gift has gone, so the next one waits for its button.
        var tom = MakeFriend(tour, "Old Tom", "avatar_1");
        tour.Tap("LibraryTabButton");
        tour.WaitUntilGone(Badge);
        tom.Send("daily_gift", "daily_gift");
        tour.See(Badge);
        tour.Tap("FriendsTabButton");
        tour.WaitUntilGone(Badge);
        coins = Player.Coins;
        tour.Tap("DailyGiftReceivedTile/Accept");
        tour.DoubleTap($"{Gift}/Claim");
        tour.Press(Key.Escape);
        tour.Until(() => Player.Coins > coins);
        Assert.True(Sight.Shows(Gift));
        tour.KillAndRestart();
        tour.WaitForMenu();
        OpenFriends(tour);
        Assert.Equal((coins + 15, false), (Player.Coins, Sight.Shows("DailyGiftReceivedTile")));

        // Another installation with the same record gets all messages anew.
        foreach (var key in (string[])["SocialMessagesIncoming", "SocialDailyGift_UsersWhoSentToday"]) Preferences.SetText(key, "");
        tour.Restart();
        tour.WaitForMenu();
        OpenFriends(tour);
        tour.See("GoodVibesReceivedTile");
        Assert.False(Sight.Shows("DailyGiftReceivedTile"));

        // Its notification leads to a gift, which is paid also when the popup is closed unopened.
        MakeFriend(tour, "Noor", "avatar_12").Send("daily_gift", "daily_gift");
        tour.Tap("PhoneNotice/" + Terms.Translate("SocialTab/PUSH_DAILY_GIFT"));
        tour.DoubleTap($"{Gift}/Close");
        tour.WaitUntilGone("DailyGiftReceivedTile");
        Assert.Equal(coins + 30, Player.Coins);

        // Nor is it lost by who tidies up.
        MakeFriend(tour, "Ravi", "avatar_5").Send("daily_gift", "daily_gift");
        tour.See("DailyGiftReceivedTile");
        tour.Tap("ClearAll");
        tour.WaitUntilGone("DailyGiftReceivedTile");
        Assert.Equal(coins + 45, Player.Coins);
    }

    [Fact]
    public void What_arrives_while_a_dialog_is_open_gets_its_own_one_afterwards()
    {
        using var tour = MenuTour.OpenMenu("");
        PenFriend marta = MakeFriend(tour, "Marta", "avatar_3"), tom = MakeFriend(tour, "Old Tom", "avatar_1"), noor = MakeFriend(tour, "Noor", "avatar_12");
        var coins = Player.Coins;
        marta.Send("daily_gift", "daily_gift");
        tour.Tap("PhoneNotice/Marta");
        tour.See($"{Gift}/Marta");
        tom.Send("daily_gift", "daily_gift");
        tour.Tap("PhoneNotice/Old Tom");
        tour.Until(() => Orl.Get<ISocialNotificationMessages>()!.LastMessageIdFromNotificationOpened is null);
        noor.Send("daily_gift", "daily_gift");
        tour.Tap("PhoneNotice/Noor");
        tour.Tap($"{Gift}/Close");
        tour.See($"{Gift}/Old Tom");
        tour.Tap($"{Gift}/Close");
        tour.See($"{Gift}/Noor");
        tour.Tap($"{Gift}/Close");
        tour.WaitUntilGone("DailyGiftReceivedTile");
        Assert.Equal(coins + 45, Player.Coins);

        // One gift a day from each: the next one says when it opens.
        marta.Send("daily_gift", "daily_gift");
        tour.Tap("PhoneNotice/Marta");
        tour.See("This gift opens tomorrow");

        tour.Tap("FriendList/Marta");
        tour.Tap("SocialPlayerDetailsDialogPopup/Remove");
        SystemEvents.TellLink("https://invite.orvanedale.example/social/" + new PenFriend(tour, "Ravi", "avatar_5").MakeCoupon());
        tour.Seconds(5);
        tour.See("SocialFriendsConfirmPopup/Marta");
        tour.Tap("SocialFriendsConfirmPopup/Close");
        tour.See("SocialFriendsConfirmPopup/Ravi");
        tour.Tap("SocialFriendsConfirmPopup/Confirm");
        tour.See("FriendList/Ravi");
        tour.See("FriendList/Marta");
    }

    [Fact]
    public void A_notices_gift_does_not_cover_a_question_that_has_waited_for_the_same_dialog()
    {
        using var tour = MenuTour.OpenMenu("");
        PenFriend tom = MakeFriend(tour, "Old Tom", "avatar_1"), ravi = new(tour, "Ravi", "avatar_5");
        MakeFriend(tour, "Marta", "avatar_3");
        tour.Tap("FriendList/Marta");
        tour.Tap("SocialPlayerDetailsDialogPopup/Remove");
        tour.See("SocialFriendsConfirmPopup/Marta");
        tom.Send("daily_gift", "daily_gift");
        tour.Tap("PhoneNotice/has a gift for you");
        SystemEvents.TellLink("https://invite.orvanedale.example/social/" + ravi.MakeCoupon());
        tour.Seconds(5);
        tour.Tap("SocialFriendsConfirmPopup/Confirm");
        tour.See("SocialFriendsConfirmPopup/Ravi");
        tour.Seconds(2);
        Assert.False(Sight.Shows(Gift));
        tour.Tap("SocialFriendsConfirmPopup/Confirm");
        tour.See($"{Gift}/Old Tom");
    }

    [Fact]
    public void A_friends_collection_for_another_game_is_announced_in_this_one_and_waits_there()
    {
        using var tour = MenuTour.OpenMenu("--game jigsaw");
        var marta = MakeFriend(tour, "Marta", "avatar_3");
        marta.Send("collection_coupon", marta.MakeCoupon("far_away"), "far_away");
        for (var i = 0; i < 12; i++) marta.Send("good_vibe_sent", "tea");
        tour.See("PhoneNotice/gives you a whole collection · Colour by number");
        tour.Seconds(1);
        tour.Picture("in another game");
        tour.Tap("PhoneNotice/gives you a whole collection · Colour by number");
        Assert.Equal("--game coloring pelmora://user_action/openApp/OpenTab/Social", Assert.Single(tour.Actions.Started));

        tour.Restart("--game coloring", later: TimeSpan.FromDays(40));
        tour.Until(() => Tour.IsUncovered);
        tour.Restart();
        tour.WaitForMenu();
        OpenFriends(tour);
        tour.Tap("SocialCouponClaimDialog/Confirm");
        Assert.True(Owns("far_away"));
    }

    [Fact]
    public void A_coupon_is_given_to_one_friend_and_another_goes_by_link()
    {
        using var tour = MenuTour.OpenMenu("--dark --language de");
        Preferences.SetText(FirstVisit, "True");
        tour.Tap("FriendsTabButton");
        Look(tour, "a suggestion");
        tour.Tap("SocialFriendSuggestion/Dismiss");
        var (marta, tom) = (MakeFriend(tour, "Marta", "avatar_3"), MakeFriend(tour, "Old Tom", "avatar_1"));
        tom.MakeCoupon("far_away");
        var (first, second) = (Earn(tour, "far_away"), Earn(tour, "wide_horizons"));
        tour.Tap("FriendList/Old Tom");
        tour.Tap("SendGift");
        Look(tour, "today's gift");
        tour.DoubleTap("SocialSendDailyGiftDialogPopup/Send");
        tour.WaitUntilGone("SocialPlayerDetailsDialogPopup");
        tour.UtcNow += TimeSpan.FromMinutes(20);
        OpenFriends(tour);
        Look(tour, "things to give");

        tour.Tap("GoodVibesSendingTile/Accept");
        tour.Tap("SocialPickFriendDialogPopup/Marta");
        Look(tour, "a vibe for her");
        tour.Tap("SocialSendGoodVibesDialogPopup/Send");
        tour.WaitUntilGone("GoodVibesSendingTile");

        tour.Tap("SocialCategoryCouponSending/Accept");
        tour.See($"{Giving}/Marta");
        Look(tour, "to whom?");
        tour.Press(Key.Escape);
        tour.WaitUntilGone(Giving);
        tour.Tap("SocialCategoryCouponSending/Accept");
        tour.DoubleTap($"{Giving}/Give");
        tour.WaitUntilGone(Giving);
        tour.Until(() => Sight.Find("SocialCategoryCouponSending").Count() == 1);

        tour.Tap("SocialCategoryCouponSending/Accept");
        tour.Tap($"{Giving}/Link");
        tour.Until(() => tour.See("ShareSheet").GetAllInChildren<Text>().Any(text => text.Content.EndsWith(second.Coupon, StringComparison.Ordinal)));
        Look(tour, "by link");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("SocialCategoryCouponSending");
        tour.WaitUntilGone("ProcessingScreen");

        WaitForInbox(tour, marta, 2);
        Assert.Equal([$"collection_coupon {first.Coupon}", "daily_gift daily_gift"], marta.Inbox.Skip(1).Concat(tom.Inbox));
        marta.Claim(first.Coupon);
        marta.Send("good_vibe_sent", "thanks");
        tour.Tap("GoodVibesReceivedTile/Accept");
        Look(tour, "thanks");
        tour.Tap("SocialGoodVibesCategoryThanksReceivedPopup/Ok");

        tour.Restart();
        tour.WaitForMenu();
        tour.Until(() => Orl.Get<ICheckActiveCoupons>()!.GetAllActiveCoupons(CouponType.Collection).SequenceEqual([second]));
    }

    [Fact]
    public void A_friends_collection_arrives_in_the_end_whatever_gets_lost_on_the_way()
    {
        using var tour = MenuTour.OpenMenu("");
        var troubles = Path.Combine(tour.DataFolder, "troubles.json");
        OpenFriends(tour);
        var marta = new PenFriend(tour, "Marta", "avatar_3");
        marta.AddPlayer();
        marta.Send("collection_coupon", marta.MakeCoupon("far_away"), "far_away");
        tour.Until(() => Orl.Get<ISocialMessages>()!.Messages.Count == 2);
        tour.Seconds(1);
        tour.Tap("SocialInviteSuggestion/Dismiss");
        tour.Tap("PhoneNotice/gives you a whole collection");
        tour.Tap("SocialFriendsConfirmPopup/Confirm");
        tour.See("SocialCouponClaimDialog/Marta");
        Look(tour, "from before she was a friend");
        tour.Tap("SocialCouponClaimDialog/Confirm");

        tour.Excuse("/api/v1/coupon/");
        tour.Excuse("Failed to");
        Files.Write(troubles, """{ "/api/v1/coupon/check": { "status": 503 }, "/api/v1/coupon/claim": { "lost": true } }""");
        Give("wide_horizons");
        Files.Write(troubles, """{ "/api/v1/coupon/claim": { "lost": true } }""");
        OpenFriends(tour);
        Give("slow_sundays");
        Assert.Equal((true, false, false), (Owns("far_away"), Owns("wide_horizons"), Owns("slow_sundays")));

        File.Delete(troubles);
        OpenFriends(tour);
        tour.Tap("SocialCouponClaimDialog/Confirm");
        tour.Tap("SocialCouponClaimDialog/Confirm");
        tour.Until(() => Owns("wide_horizons") && Owns("slow_sundays"));

        void Give(string collection)
        {
            marta.Send("collection_coupon", marta.MakeCoupon(collection), collection);
            tour.Until(() => Orl.Get<ISocialMessages>()!.Messages.Any(message => message.Message?.Contains(collection, StringComparison.Ordinal) == true));
            tour.Seconds(8);
        }
    }

    [Fact]
    public void Each_refusal_of_a_typed_coupon_is_explained()
    {
        using var tour = MenuTour.OpenMenu("");
        var stranger = new PenFriend(tour, "Ravi", "avatar_5");
        var troubles = Path.Combine(tour.DataFolder, "troubles.json");
        tour.Tap("Header/SettingsButton");
        tour.Tap("Enter coupon code");
        tour.Until(() => TextEntry.Active != null);
        tour.Press(Key.Escape);
        tour.WaitUntilGone("CouponEntryPopup");
        Refuse("nonsense", "This coupon cannot be used");
        Refuse("expired", "This coupon has expired");
        Refuse("spent", "Too late");
        Refuse("atticjigsaw", "For another game");
        Refuse(stranger.MakeCoupon("no_such_collection"), "This coupon cannot be used");
        Files.Write(troubles, """{ "/api/v1/coupon/valid": { "status": 503 } }""");
        tour.Excuse("/api/v1/coupon/");
        tour.Excuse("Failed to validate coupon");
        Refuse("attic", "That did not work");
        Files.Write(troubles, """{ "/api/v1/coupon/claim": { "status": 503 } }""");
        tour.Excuse("Failed to Claim coupon");
        Refuse("attic", "That did not work");
        Assert.False(Owns("the_attic"));
        File.Delete(troubles);

        Preferences.SetText(FirstVisit, "True");
        Orl.Get<IFriendSuggestionsService>()!.MarkSuggestionShown();
        Enter($"Look at this: https://invite.orvanedale.example/social/{new PenFriend(tour, "Noor", "avatar_12", "jigsaw").MakeCoupon()}?from=mail");
        tour.See("SocialFriendsConfirmPopup/Noor");
        Look(tour, "a friend's code");
        tour.Tap("SocialFriendsConfirmPopup/Close");
        tour.WaitUntilGone("SocialFriendsConfirmPopup");
        tour.Tap("Header/SettingsButton");

        var own = Earn(tour, "the_attic");
        Enter("attic ");
        tour.See("CouponClaimPopup/The Attic");
        Look(tour, "a hidden collection");
        tour.Tap("CouponClaimPopup/Confirm");
        tour.See("CollectionPreview");
        tour.WaitForMenu();
        Look(tour, "and there it is");
        Assert.True(Owns("the_attic"));
        tour.See($"Coupon/{own.Coupon}");
        tour.Tap("Coupon/Share");
        tour.See("ShareSheet");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("ShareSheet");

        using (var invitation = Orl.Get<IUseCaseProvider>()!.CreateInstance<ISocialGroupInviteUseCase>())
        {
            var asking = invitation.ShowInviteScreen("slow_sundays");
            Look(tour, "where a coupon is to be had");
            tour.DoubleTap("SocialGroupInvitePopup/Join");
            Assert.True(asking.IsCompletedSuccessfully);
        }

        tour.See("CouponClaimPopup/Slow Sundays");
        tour.Tap("CouponClaimPopup/Confirm");
        tour.WaitUntilGone("CouponClaimPopup");
        Assert.True(Owns("slow_sundays"));

        SystemEvents.TellLink("https://coupon.orvanedale.example/coupon/ATTIC?from=tour");
        tour.See("Already yours");
        Look(tour, "once more, by link");
        tour.Tap("CouponClaimPopup/Confirm");
        tour.WaitUntilGone("CouponClaimPopup");

        void Enter(string code)
        {
            tour.Tap("Enter coupon code");
            tour.Until(() => TextEntry.Active != null);
            tour.Type(code);
            if (code == "nonsense") Look(tour, "a code");
            tour.Press(Key.Enter);
        }

        void Refuse(string code, string title)
        {
            Enter(code);
            tour.See($"InfoPopup/{title}");
            Look(tour, code);
            tour.Tap("InfoPopup/OK");
            tour.WaitUntilGone("ProcessingScreen");
        }
    }

    private static bool Owns(string id)
    {
        var library = Orl.Get<IUserState>()!.PlayableContent;
        return library.MainContent.Collections.Concat(library.HiddenContent.Collections).First(collection => collection.Id == id).IsFullyUnlocked();
    }

    private static CouponDTO Earn(Tour tour, string collection)
    {
        var coupon = Orl.Get<IGenerateCoupon>()!.GenerateAsync(CouponType.Collection, collection);
        tour.Until(() => coupon.IsCompleted);
        return coupon.Result!;
    }

    private static void Look(Tour tour, string caption)
    {
        tour.Seconds(0.5);
        tour.Picture(caption);
    }

    private static void OpenFriends(Tour tour)
    {
        Preferences.SetText(FirstVisit, "True");
        Orl.Get<IFriendSuggestionsService>()!.MarkSuggestionShown();
        tour.Tap("LibraryTabButton");
        tour.Tap("FriendsTabButton");
        tour.See("SocialTab/Profile");
        tour.Seconds(0.5);
    }

    private static PenFriend MakeFriend(Tour tour, string name, string avatar)
    {
        OpenFriends(tour);
        var friend = new PenFriend(tour, name, avatar);
        friend.AddPlayer();
        tour.Tap("SocialInviteSuggestion/Accept");
        tour.See($"FriendList/{name}");
        tour.WaitUntilGone("SocialInviteSuggestion");
        return friend;
    }

    private static void WaitForInbox(Tour tour, PenFriend friend, int messages) => tour.Until(() => friend.Inbox.Count >= messages);
}
