using System.Numerics;
using Orvane.Bootstrap;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Social;

namespace Orvane.Tours.Tests;

public class FriendsTour
{
    private static IPlayerProfile Profile => Orl.Get<IPlayerProfile>()!;

    [Fact]
    public void Two_installations_become_friends()
    {
        using var tour = new Tour();
        Introduce(tour, "Hazel", "avatar_9");
        tour.Picture("no friend yet");
        tour.Tap("AddFriend");
        tour.Tap("Copy");
        var code = tour.Actions.Clipboard;
        tour.Picture("the code");
        tour.Tap("TypeCode");
        Search(tour, code.ToLowerInvariant(), "That is your own code.");
        tour.Picture("one's own code");
        // Any other may well be a friend's, but of another computer.
        Search(tour, "2", "We cannot find this code on this computer.");

        tour.SwitchTo("second", "--dark --language de");
        Introduce(tour, "Old Tom", "avatar_1");
        tour.Tap("AddFriend");
        tour.Tap("TypeCode");
        Search(tour, $"https://invite.orvanedale.example/social/{code} ", "Hazel");
        tour.Picture("found");
        tour.Tap("Found/Add");
        tour.WaitUntilGone("SocialAddFriendsDialogPopup");
        Send(tour, "Hazel", "SendGift");
        Send(tour, "Hazel", "SendVibes");
        tour.Tap("FriendList/Hazel");
        tour.See("GiftSent");
        tour.Seconds(0.5);
        tour.Picture("today's gift has gone");
        tour.Press(Key.Escape);
        WaitForOutbox(tour);

        tour.SwitchTo("first");
        OpenTab(tour);
        tour.See("SocialInviteSuggestion");
        tour.Seconds(0.5);
        tour.Picture("the feed");
        tour.Tap("SocialInviteSuggestion/Accept");
        tour.See("FriendList/Old Tom");
        OpenGift(tour, "SendBack");
        tour.Tap("GoodVibesReceivedTile/Accept");
        tour.Tap("SocialGoodVibesReceivedPopup/SendBack");
        tour.Tap("SocialSendGoodVibesDialogPopup/Send");
        Orl.Get<IGenerateCoupon>()!.Generate(CouponType.Collection, "far_away");
        tour.Until(() => Orl.Get<ICheckActiveCoupons>()!.GetAllActiveCoupons(CouponType.Collection).Count > 0);
        tour.Tap("LibraryTabButton");
        tour.Tap("FriendsTabButton");
        tour.Tap("SocialCategoryCouponSending/Accept");
        tour.Tap("FriendToGiveTo/Give");
        tour.WaitUntilGone("SocialFreeCategoryCouponDialogPopup");
        WaitForOutbox(tour);

        tour.SwitchTo("second", "--dark --language de");
        OpenTab(tour);
        tour.Tap("SocialCouponClaimDialog/Confirm");
        Assert.True(Orl.Get<IUserState>()!.PlayableContent.MainContent.Collections.Find("far_away")!.IsUnlocked);

        // The same player in another game.
        tour.SwitchTo("second", "--game jigsaw --dark --language de");
        OpenTab(tour);
        tour.See("FriendList/Hazel");
        // What pays coins stays in the game that has it.
        tour.Seconds(1);
        Assert.Empty(Orl.Get<ISocialMessages>()!.MessagesHistory);
        tour.Picture("there and back");
    }

    [Fact]
    public void One_player_alone_meets_a_resident()
    {
        using var tour = new Tour("--profile tablet --language ru");
        Introduce(tour, "Hazel", "avatar_9");
        tour.Tap("SocialFriendSuggestion/Accept");
        tour.Tap("SocialFriendsConfirmPopup/Confirm");
        tour.See("GoodVibesReceivedTile");
        var resident = Profile.GetFriends().Single().Name;
        tour.Seconds(0.5);
        tour.Picture("a first friend");
        tour.Tap("ClearAll");
        tour.WaitUntilGone("GoodVibesReceivedTile");

        Send(tour, resident, "SendGift");
        WaitForOutbox(tour);
        tour.UtcNow += TimeSpan.FromMinutes(5);
        var (from, to) = (Tour.Middle, Tour.Middle - new Vector2(0, 450));
        tour.Touch(from, TouchPhase.Began);
        for (var step = 1; step <= 30; step++) tour.Touch(Vector2.Lerp(from, to, Math.Min(1, step / 10f)), TouchPhase.Moved);
        tour.See("FunFact/Label");
        tour.Picture("pulled down");
        tour.Touch(to, TouchPhase.Ended);
        OpenGift(tour, "Claim");

        tour.Tap($"FriendList/{resident}");
        tour.Tap("SocialPlayerDetailsDialogPopup/Remove");
        tour.Seconds(0.5);
        tour.Picture("remove?");
        tour.Tap("SocialFriendsConfirmPopup/Confirm");
        tour.Tap("NoFriendYet/AddFriend");
        tour.See("Copy");
        tour.Tap("ShareLink");
        var code = ShareLink(tour).Split('/')[^1];
        tour.Until(() => tour.See("ShareSheet").GetAllInChildren<Text>().Any(text => text.Content.EndsWith($": {code}")));
        tour.Seconds(0.5);
        tour.Picture("the link");
        tour.Press(Key.Escape);
        tour.Tap("SocialAddFriendsDialogPopup/Close");
        tour.KillAndRestart();
        OpenTab(tour);
        Assert.Equal(("Hazel", "avatar_9", 0), (Profile.GetName(), Profile.GetAvatarId(), Profile.GetFriends().Count));
    }

    [Fact]
    public void A_backend_that_loses_its_database_costs_neither_the_name_nor_a_friend()
    {
        using var tour = new Tour();
        Introduce(tour, "Hazel", "avatar_9");
        tour.Tap("SocialFriendSuggestion/Accept");
        tour.Tap("SocialFriendsConfirmPopup/Confirm");
        tour.Tap("ClearAll");
        var (player, friend) = (Profile.GetProfileId(), Profile.GetFriends().Single().Name);
        foreach (var file in Directory.GetFiles(tour.DataFolder, "backend.db*")) File.Delete(file);

        // A game that knows nothing comes first.
        tour.Restart("--game jigsaw", later: TimeSpan.FromHours(1));
        tour.Until(() => Tour.IsUncovered && Profile.IsReady());
        Assert.Equal(player, Profile.GetProfileId());

        tour.Restart("");
        OpenTab(tour);
        tour.See("Profile/Hazel");
        tour.Tap("ClearAll");
        tour.Restart(later: TimeSpan.FromHours(21));
        OpenTab(tour);
        tour.See($"FriendList/{friend}");
        tour.See("DailyGiftReceivedTile");
        tour.Picture("the next day");
    }

    [Fact]
    public void The_tab_waits_for_its_backend_and_notices_and_links_lead_to_it()
    {
        using var tour = new Tour("--values everything");
        var invitation = new PenFriend(tour, "Ravi", "avatar_5").MakeCoupon();
        var troubles = Path.Combine(tour.DataFolder, "troubles.json");
        Files.Write(troubles, """{ "/api/v1/social/": { "status": 503 } }""");
        tour.Excuse("503");
        OpenTab(tour);
        tour.See("Looking for your friends");
        tour.Seconds(0.5);
        tour.Picture("waiting");
        SystemEvents.TellLink("https://invite.orvanedale.example/social/" + invitation);
        Files.Write(troubles, "{}");
        tour.See("SocialFriendsConfirmPopup/Ravi");
        tour.Tap("SocialFriendsConfirmPopup/Close");
        tour.Tap("SocialChangeProfilePopup/Close");
        tour.WaitUntilGone("SocialChangeProfilePopup");
        var (link, name) = (ShareLink(tour), Profile.GetName());
        tour.Tap("SocialFriendSuggestion/Accept");
        tour.Tap("SocialFriendsConfirmPopup/Confirm");
        tour.See("SocialInviteSuggestion");
        tour.Picture("all that residents do");
        // Claimed in another tab, it would come only after the notice's question.
        tour.Tap("SocialCouponClaimDialog/Confirm");

        tour.Tap("LibraryTabButton");
        tour.Tap("PhoneNotice/has added you as a friend");
        tour.See("SocialFriendsConfirmPopup/Otis");
        tour.Seconds(0.5);
        tour.Picture("from the notice");

        tour.SwitchTo("second");
        OpenTab(tour);
        tour.Tap("SocialChangeProfilePopup/Close");
        tour.Tap("LibraryTabButton");
        tour.Seconds(60);
        tour.Tap("FriendsTabButton");
        tour.See("close-button");
        tour.Seconds(0.5);
        Orl.Get<IMainSceneReloader>()!.RequestReload(allowReloadEvenIfPopupOpened: true);
        tour.WaitUntilGone("close-button");
        OpenTab(tour);
        tour.See("NoFriendYet");
        tour.Tap("LibraryTabButton");
        SystemEvents.TellLink(link[..^1]);
        tour.See("We cannot find anybody with this code.");
        SystemEvents.TellLink(link);
        tour.Tap("SocialFriendsConfirmPopup/Confirm");
        tour.Tap("FriendsTabButton");
        tour.See($"FriendList/{name}");
        SystemEvents.TellLink(link);
        tour.See("InfoPopup/You are friends already.");

        // The menu is built anew for another account, whatever is open.
        Orl.Get<IPlayerAccountProvider>()!.OnPlayerAccountChanged.Invoke();
        tour.WaitUntilGone("InfoPopup");
        OpenTab(tour);
        tour.See($"FriendList/{name}");
    }

    private static void OpenTab(Tour tour)
    {
        tour.Until(() => Tour.IsUncovered);
        if (!Scenes.IsLoaded("MainScene")) tour.Restart();
        tour.WaitForMenu();
        tour.Tap("FriendsTabButton");
    }

    private static void Introduce(Tour tour, string name, string avatar)
    {
        OpenTab(tour);
        tour.Tap("SocialChangeProfilePopup/Name");
        tour.Type(name[..2]);
        tour.See("Rules");
        tour.Type(name[2..]);
        tour.Tap(avatar);
        tour.Seconds(0.5);
        tour.Picture("this is you");
        tour.Tap("SocialChangeProfilePopup/Accept");
        tour.See($"Profile/{name}");
        tour.Seconds(1);
        // One question is enough for a first visit.
        Assert.False(Sight.Shows("close-button"));
    }

    private static string ShareLink(Tour tour)
    {
        var link = Orl.Get<IPlayerShareCodeProvider>()!.GetShareLink();
        tour.Until(() => link.IsCompleted);
        return link.Result.GetValueOrDefault()!;
    }

    private static void Search(Tour tour, string code, string answer)
    {
        tour.Until(() => TextEntry.Active != null);
        tour.Type(code);
        tour.Press(Key.Enter);
        tour.See(answer);
        tour.Seconds(0.5);
    }

    private static void Send(Tour tour, string friend, string button)
    {
        tour.Tap($"FriendList/{friend}");
        tour.Tap(button);
        tour.Tap("Sheet/Send");
        tour.WaitUntilGone("Sheet");
    }

    private static void OpenGift(Tour tour, string button)
    {
        var coins = Player.Coins;
        tour.Tap("DailyGiftReceivedTile/Accept");
        tour.DoubleTap($"SocialDailyGiftReceivedPopup/{button}");
        tour.WaitUntilGone("SocialDailyGiftReceivedPopup");
        Assert.Equal(coins + 15, Player.Coins);
    }

    private static void WaitForOutbox(Tour tour) =>
        tour.Until(() => !new PrefsValue<string>("SocialMessagesOutgoing", "").Value.Contains("ReceiverId", StringComparison.Ordinal));
}
