using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;
using Orvane.Social;
using Orvane.UI;

namespace Orvane.Tours.Tests;

/// <summary>What takes something away wants to be aimed at, and takes only what it has asked for.</summary>
public class CarelessTour
{
    private static IPlayableContent Library => Orl.Get<IUserState>()!.PlayableContent;

    [Fact]
    public void Enter_neither_removes_a_friend_nor_spends_coins()
    {
        using var tour = MenuTour.OpenMenu("");
        Preferences.SetText("SOCIAL_TAB_FTUE_COMPLETED", "True");
        Orl.Get<IFriendSuggestionsService>()!.MarkSuggestionShown();
        tour.Tap("FriendsTabButton");
        tour.See("SocialTab/Profile");
        new PenFriend(tour, "Marta", "avatar_3").AddPlayer();
        tour.Tap("SocialInviteSuggestion/Accept");
        tour.Tap("FriendList/Marta");
        tour.Tap("SocialPlayerDetailsDialogPopup/Remove");
        tour.See("SocialFriendsConfirmPopup/Confirm");
        tour.Seconds(1);
        tour.Press(Key.Enter);
        tour.Seconds(1);
        var friends = Orl.Get<IPlayerProfile>()!.GetFriends().Count;

        tour.Restart();
        tour.WaitForMenu();
        Orl.Get<IPremiumCurrencyTransactions>()!.AddTransaction(1000, "Tour");
        var coins = Player.Coins;
        tour.Tap("LibraryTabButton");
        tour.See("CollectionsTab").Get<CollectionTabView>()!.FocusOnCollection(Library.MainContent.Collections.Find("far_away")!);
        tour.Seconds(2);
        tour.Tap("CollectionTile#far_away");
        tour.See("BuyingCollectionPopup");
        tour.Seconds(1);
        tour.Press(Key.Enter);
        tour.Seconds(1);
        Assert.Equal((1, coins), (friends, Player.Coins));
    }

    [Fact]
    public void The_question_whether_to_start_over_goes_with_its_picture()
    {
        using var tour = MenuTour.OpenMenu("");
        var (today, asked) = (Library.Daily.AllItems.TodayDaily()!, Library.MainContent.AllItems.First());
        tour.Tap("DailyTabButton");
        tour.Tap($"ArtTile#{today.Id}");
        tour.Tap("OpenArt");
        tour.BeginArt();
        Player.Do(60);
        tour.Seconds(2);
        tour.GoBackToMenu();
        tour.Seconds(3);
        if (Sight.Shows("LevelUpPopup")) tour.Tap("LevelUpPopup/Ok");
        Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(asked, 0.5f);
        tour.Tap($"ArtTile#{today.Id}");
        tour.See("StartOver");
        tour.Seconds(1);

        // As by a friend's notice: the preview stays open in its tab.
        Orl.Get<ITabsManager>()!.OpenTab(TabType.Collections, null, TransitionReason.ForceChangeTabFromShortcut);
        tour.Tap($"CollectionTile#{asked.Collection.Id}");
        tour.Tap($"ArtTile#{asked.Id}");
        tour.Tap("StartOver");
        tour.See("ArtProgressResetPopup");
        // As by the notice of the evening.
        Orl.Get<ITabsManager>()!.OpenTab(TabType.Daily, null, TransitionReason.ForceChangeTabFromShortcut);
        tour.WaitUntilGone("ArtProgressResetPopup");
        tour.Tap("StartOver");
        tour.Tap("ArtProgressResetPopup/Start over");
        tour.Seconds(2);
        Assert.Equal((0.5f, 0), (asked.NormalizedProgress(), today.NormalizedProgress()));
    }
}
