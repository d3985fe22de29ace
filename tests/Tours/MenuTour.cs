using System.Numerics;
using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.MultiMetaGame;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Tours.Tests;

public class MenuTour
{
    private static IPlayableContent Content => Orl.Get<IUserState>()!.PlayableContent;

    [Fact]
    public void Every_tab_opens_and_is_found_as_it_was_left()
    {
        using var tour = OpenMenu("--language en-GB");
        tour.Picture("the library");
        tour.Wheel(Tour.Middle, -12);
        tour.Seconds(2);
        tour.Picture("further down");
        var offset = Offset("CollectionsTab");
        Assert.True(offset > 1000);

        tour.Tap("DailyTabButton");
        tour.Seconds(2);
        tour.Picture("the daily pictures");
        tour.Tap(FirstInView<UIArtTile>().Node);
        tour.See(FormattableString.Invariant($"ArtPreview/{tour.UtcNow.ToLocalTime():d MMMM}"));
        tour.Press(Key.Escape);
        tour.WaitUntilGone("OpenArt");
        tour.Wheel(Tour.Middle, -60);
        tour.Seconds(2);
        tour.Picture("the months before");
        // The second one waits for a level, and is not for sale.
        Assert.Equal([true, false], new[] { 2, 1 }.Select(month => tour.See($"CollectionTile#dly_gal_0{month}_2026/Folder").Get<Button>()!.CanReact));

        tour.DoubleTap("StudioTabButton");
        tour.Seconds(2);
        tour.Picture("the studio");
        var art = FirstInView<UIArtTile>();
        tour.Tap(art.Node);
        tour.See("OpenArt");
        tour.See("ArtPreview/First Strokes");
        tour.Seconds(1);
        tour.Picture("a picture of the studio");
        tour.Tap("Shortcut");
        tour.See("CloseCollection");
        tour.Press(Key.Escape);
        tour.See("OpenArt");
        tour.Tap("OpenArt");
        tour.Until(() => Tour.IsUncovered && !Scenes.IsLoaded("MainScene"));
        tour.Tap("Header/SettingsButton");
        tour.Tap("CloseSettings");
        tour.Tap("BackButton");
        tour.Tap("Choices/Done");
        tour.See("FinishedList/Empty");
        tour.Picture("nothing finished");

        tour.Tap("LibraryTabButton");
        tour.Seconds(1);
        tour.Tap(FirstInView<UICollectionTile>().Node);
        tour.See("CloseCollection");
        tour.Tap("DailyTabButton");
        tour.WaitUntilGone("CollectionPreview");
        tour.Tap("LibraryTabButton");
        tour.See("CloseCollection");
        tour.Tap("LibraryTabButton");
        tour.WaitUntilGone("CollectionPreview");
        tour.Tap("Tag_animals");
        tour.Seconds(2);
        tour.Picture("one tag");
        // Tiles that were hidden are filled with other collections.
        tour.Tap("Tag_colorful");
        tour.Seconds(1);
        Assert.Equal(0, Offset("CollectionsTab"), 0.5f);
    }

    [Theory]
    [InlineData("", TabType.Vezoder)]
    [InlineData("pelmorajigsaw://user_action/openApp/OpenTab/Daily", TabType.Daily)]
    public void Whoever_closes_the_window_in_a_picture_finds_it_first_unless_a_link_leads_elsewhere(string link, TabType tab)
    {
        using var tour = new Tour($"--game jigsaw --size 1920x1080 {link}");
        tour.BeginArt();
        var begun = Player.OpenArt!;
        Player.Do(20);
        tour.Seconds(2);
        // Many wait, and their list was left at its end.
        foreach (var other in Player.Arts.Where(art => art.Id != begun).Take(40))
        {
            foreach (var file in Directory.GetFiles(RemoteDataPaths.GetPersistentDataFolderPath(begun))) Files.Write(file.Replace(begun, other.Id), File.ReadAllBytes(file));
            Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(other, 0.5f);
        }

        Orl.Get<IPlayerDataManager>()!.SaveLocalData();
        Preferences.SetFloat("UIScrollRectInput.Vezoder_InProgress.Vertical", 0);
        tour.Frames();
        tour.KillAndRestart();
        tour.WaitForMenu();
        tour.Seconds(1);
        tour.Picture("the menu");
        Assert.Equal(tab, Orl.Get<ITabsManager>()!.CurrentTabType);
        if (tab == TabType.Vezoder) Assert.Equal(begun, FirstInView<UIArtTile>().ArtInfo.Id);
    }

    [Theory]
    [InlineData("")]
    [InlineData("--game jigsaw pelmorajigsaw://user_action/openApp/OpenTab/Daily")]
    public void The_first_way_into_the_menu_leads_to_the_picture_that_was_just_left(string arguments)
    {
        using var tour = new Tour(arguments, greetings: Greetings.HomeTab);
        tour.BeginArt();
        var begun = Player.OpenArt;
        Player.Do(20);
        tour.Seconds(2);
        tour.GoBackToMenu();
        tour.See("StudioTab");
        Assert.Equal(begun, FirstInView<UIArtTile>().ArtInfo.Id);
        tour.Picture("the menu");
    }

    [Fact]
    public void The_last_picture_that_waited_leaves_no_empty_page_when_it_is_finished()
    {
        using var tour = new Tour();
        tour.BeginArt();
        var begun = Player.OpenArt;
        Player.Do(20);
        tour.Seconds(2);
        tour.KillAndRestart();
        tour.WaitForMenu();
        tour.See($"InProgressList/ArtTile#{begun}");

        tour.AskFor(Player.Arts.First(art => art.Id == begun));
        tour.BeginArt();
        Player.Do(100);
        tour.See("NavigationOptionBar/Next picture");
        tour.KillAndRestart();
        tour.WaitForMenu();
        tour.See("RecommendedList");
    }

    [Fact]
    public void The_tab_that_is_clicked_last_opens_though_another_still_loads()
    {
        using var tour = OpenMenu("--language en-GB");
        JourneyTour.LetIn(tour);
        foreach (var tab in (string[])["HomeTabButton", "JourneyTabButton", "FriendsTabButton", "LibraryTabButton"]) tour.Tap(Sight.MiddleOf(Sight.Find(tab).First()));
        // What opens meanwhile is closed first.
        tour.Tap(Sight.MiddleOf(Sight.Find("SettingsButton").First()));
        tour.Seconds(2);
        Assert.Equal(TabType.Collections, Orl.Get<ITabsManager>()!.CurrentTabType);
        tour.See("CloseSettings");
        tour.Press(Key.Escape);
        tour.Until(() => FirstInView<UICollectionTile>() is not null);

        tour.Tap("JourneyTabButton");
        tour.See("Your journey has begun");
    }

    [Fact]
    public void A_tab_that_is_loading_opens_though_the_menu_is_to_be_built_anew()
    {
        using var tour = OpenMenu("--language en-GB");
        JourneyTour.LetIn(tour);
        Orl.Get<IMainSceneReloader>()!.ReloadOnceInList();
        // The menu has rested nearly long enough: on a slow machine, a tab loads for longer than that.
        tour.Frames(28);
        Orl.Get<ITabsManager>()!.OpenTab(TabType.Marowen, null, TransitionReason.TabButtonClicked);
        tour.See("Your journey has begun");
    }

    [Fact]
    public void A_tag_that_is_chosen_after_the_window_was_pulled_narrow_moves_to_the_middle()
    {
        using var tour = OpenMenu("--size 1920x1080");
        var tags = tour.See("Tag_all").Parent!.Children;
        tour.Resize("540x960");
        tour.Seconds(0.5);
        // The last that can be seen without scrolling.
        var tag = tags.Last(one => Sight.MiddleOf(one).X < Screen.Width);
        tour.Tap(tag);
        tour.Seconds(0.5);
        Assert.Equal(Screen.Width / 2, Sight.MiddleOf(tag).X, 1f);
    }

    [Fact]
    public void A_picture_is_opened_from_its_collection_left_and_started_over()
    {
        using var tour = OpenMenu("--language en-GB");
        tour.DoubleTap(FirstInView<UICollectionTile>().Node.Name);
        tour.Seconds(2);
        tour.Picture("a collection");
        tour.Tap("CollectionMenuButton");
        tour.Seconds(0.5);
        tour.Picture("its menu");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("CollectionMenu");
        tour.Wheel(Tour.Middle, -3);
        tour.Seconds(1);
        var offset = Offset("CollectionPreview");

        var art = FirstInView<UIArtTile>().ArtInfo;
        tour.DoubleTap($"ArtTile#{art.Id}");
        tour.Seconds(1.5);
        tour.Picture("the preview");
        tour.Tap("OpenArt");
        tour.Until(() => Tour.IsUncovered && !Scenes.IsLoaded("MainScene"));
        tour.Seconds(1);
        tour.Press(Key.Escape);
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        tour.Seconds(1);
        Assert.Equal(offset, Offset("CollectionPreview"), 1f);

        Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(art, 0.5f);
        tour.Tap($"ArtTile#{art.Id}");
        tour.Tap("StartOver");
        tour.Seconds(0.5);
        tour.Picture("the question");
        tour.Tap("ArtProgressResetPopup/Start over");
        tour.Seconds(0.5);
        tour.Press(Key.Escape);
        tour.WaitUntilGone("ArtPreview");
        Assert.Equal(0, art.NormalizedProgress());

        Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(art, 1);
        tour.Tap("CollectionMenuButton");
        tour.Tap("ResetAll");
        tour.Tap("ResetArtsConfirmationPopup/Start over");
        tour.Seconds(2);
        tour.Until(() => Tour.IsUncovered);
        tour.See("CloseCollection");
        tour.Seconds(1);
        Assert.Equal(0, art.NormalizedProgress());

        tour.Drag(Tour.Middle + new Vector2(0, 500), Tour.Middle - new Vector2(0, 700));
        tour.WaitUntilGone("CollectionPreview");

        tour.Seconds(0.5);
        tour.Tap(FirstInView<UICollectionTile>().Node);
        tour.Tap("CollectionMenuButton");
        tour.Tap("Unload");
        tour.Seconds(0.5);
        tour.Picture("whether to take it off the device");
        tour.Tap("UnloadGalleryConfirmationPopup/Remove");
        tour.Until(() => !Tour.IsUncovered);
        tour.Until(() => Tour.IsUncovered);
        tour.Seconds(1);
        Assert.False(Sight.Shows("CollectionPreview"));
    }

    [Fact]
    public void A_level_that_is_reached_in_the_menu_opens_its_collection()
    {
        using var tour = OpenMenu("--language en-GB");
        var collection = Content.MainContent.Collections.First(collection => collection.RequiredLevel() == 2 && collection.IsLockedByLevel());
        Orl.Get<IAddExpTransaction>()!.AddExp(10);
        tour.Tap("LevelUpPopup/Ok");
        tour.See("CollectionsTab").Get<CollectionTabView>()!.FocusOnCollection(collection);
        tour.Seconds(1);
        tour.Tap($"CollectionTile#{collection.Id}");
        tour.See("CloseCollection");
        Assert.False(Sight.Shows("BuyingCollectionPopup"));

        // Also while a fresh menu still greets, and will soon make way for another one.
        tour.Restart();
        tour.WaitForMenu();
        Orl.Get<IAddExpTransaction>()!.AddExp(1000);
        tour.Frames(2);
        Assert.DoesNotContain(Content.MainContent.Collections, collection => !collection.IsLockedByLevel() && !collection.IsComingSoon() && !collection.IsUnlocked());
    }

    [Fact]
    public void What_the_menu_has_to_tell_waits_until_the_picture_in_the_hand_is_put_back()
    {
        using var tour = OpenMenu("");
        tour.Tap("CollectionTile#first_strokes");
        tour.Tap($"ArtTile#{Player.Arts.First(art => !art.IsFinished() && art.Collection.Id == "first_strokes").Id}");
        tour.See("OpenArt");
        Orl.Get<IAddExpTransaction>()!.AddExp(10);
        tour.Seconds(3);
        Assert.False(Sight.Shows("LevelUpPopup"));
        tour.Press(Key.Escape);
        tour.See("LevelUpPopup");
    }

    [Fact]
    public void A_click_that_comes_while_something_makes_way_counts_when_it_has_gone()
    {
        using var tour = OpenMenu("");
        var collection = Sight.PlaceToTap(tour.See("CollectionTile#first_strokes"))!.Value;
        // The sheet of a collection soon has slid past the place of the click.
        foreach (var (screen, passed) in ((string, double)[])
            [("Header/SettingsButton", 0), ("Coins/ShopHolder/Shop", 0), ("CollectionTile#first_strokes", 0), ("CollectionTile#first_strokes", 0.25)])
        {
            tour.Tap(screen);
            tour.Seconds(1);
            tour.Press(Key.Escape);
            tour.Seconds(passed);
            ClickCollection();
        }

        tour.Tap("CollectionTile#first_strokes");
        tour.Tap($"ArtTile#{Player.Arts.First(art => art.Collection.Id == "first_strokes").Id}");
        tour.See("OpenArt");
        tour.Seconds(1);
        tour.Press(Key.Escape);
        tour.Tap(Sight.MiddleOf(Sight.Find("CloseCollection").First()));
        tour.WaitUntilGone("CollectionPreview");
        tour.Seconds(1);

        // The menu is built anew behind its last picture, and behind the loading screen if that takes long.
        foreach (var isSlow in (bool[])[false, true])
        {
            Orl.Get<IMainSceneReloader>()!.ReloadOnceInList();
            tour.Until(() => Renderer.HoldsPicture);
            if (isSlow) Renderer.HoldsPicture = false;
            ClickCollection();
        }

        void ClickCollection()
        {
            tour.Tap(collection);
            // The one that closes has gone by then.
            tour.Seconds(1);
            tour.See("CloseCollection", seconds: 3);
            tour.Press(Key.Escape);
            tour.Seconds(1);
        }
    }

    [Fact]
    public void A_locked_collection_is_bought_once_there_are_coins_enough()
    {
        using var tour = OpenMenu("--language en-GB");
        var collection = Content.MainContent.Collections.First(collection => collection.IsLockedByLevel() && !collection.IsComingSoon() && !collection.IsPremium());
        tour.See("CollectionsTab").Get<CollectionTabView>()!.FocusOnCollection(collection);
        tour.Seconds(2);
        tour.Picture("locked");
        tour.Tap($"CollectionTile#{collection.Id}");
        tour.See($"BuyingCollectionPopup/Opens at level {collection.RequiredLevel()}");
        tour.Seconds(1);
        tour.Picture("the offer");
        tour.Restart();
        tour.Until(() => Tour.IsUncovered);
        collection = Content.MainContent.Collections.Find(collection.Id)!;
        tour.Tap($"CollectionTile#{collection.Id}");
        tour.DoubleTap("BuyingCollectionPopup/Buy");
        tour.See("PremiumShopPopup");
        tour.Seconds(0.5);
        tour.Press(Key.Escape);
        tour.WaitUntilGone("PremiumShopPopup");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("CollectionPreview");

        tour.Tap("Coins/Shop");
        tour.Seconds(1);
        tour.Picture("the shop");
        tour.Tap("PremiumShopPopup/Close");
        tour.WaitUntilGone("PremiumShopPopup");

        var counter = tour.See("Coins/Amount").Get<Engine.Interface.Text>()!;
        var before = int.Parse(counter.Content);
        using (var coins = Orl.Get<IUseCaseProvider>()!.CreateInstance<IAddCoins>())
            foreach (var part in (int[])[2000, 3000]) coins.AddWithAnimation(part, "Tour", new(Tour.Middle, 0), useDelay: false);

        tour.Seconds(0.6);
        tour.Picture("coins on their way");
        Assert.Equal($"{before}", counter.Content);
        tour.Seconds(1);
        Assert.Equal($"{before + 5000}", counter.Content);

        tour.Tap($"CollectionTile#{collection.Id}");
        tour.DoubleTap("BuyingCollectionPopup/Buy");
        tour.Seconds(2);
        tour.Until(() => Tour.IsUncovered);
        tour.See("CloseCollection");
        tour.Seconds(1);
        tour.Picture("bought");
        Assert.True(collection.IsUnlocked());
        Assert.False(Sight.Shows("BuyingCollectionPopup"));

        // A friend gives another one away while it stands for sale.
        tour.Press(Key.Escape);
        tour.WaitForMenu();
        var given = Content.MainContent.Collections.Find("far_away")!;
        tour.See("CollectionsTab").Get<CollectionTabView>()!.FocusOnCollection(given);
        tour.Tap($"CollectionTile#{given.Id}");
        tour.See("BuyingCollectionPopup");
        using (var claim = Orl.Get<IUseCaseProvider>()!.CreateInstance<IClaimCollection>()) claim.Claim(given, ClaimSource.Coupon);
        var left = Player.Coins;
        tour.Tap("BuyingCollectionPopup/Buy");
        tour.WaitUntilGone("BuyingCollectionPopup");
        tour.See("CloseCollection");
        Assert.Equal(left, Player.Coins);
    }

    [Fact]
    public void Each_entry_of_the_settings_does_what_it_says()
    {
        using var tour = OpenMenu("--language en-GB");
        tour.DoubleTap("Header/SettingsButton");
        tour.Seconds(1);
        tour.Picture("the settings");
        foreach (var link in new[] { "FAQ", "Terms of service", "FriendsLink" })
        {
            var opened = tour.Actions.Opened.Count;
            tour.Tap($"SettingsPanel/{link}");
            Assert.Equal(opened + 1, tour.Actions.Opened.Count);
        }

        tour.Actions.HasBrowser = false;
        tour.Tap("SettingsPanel/FAQ");
        tour.See("Questions");
        tour.Seconds(0.5);
        tour.Picture("questions without a browser");
        tour.Press(Key.Escape);
        SystemActions.Open("mailto:somebody@home.example");
        tour.See("somebody@home.example");
        Assert.Equal("somebody@home.example", tour.Actions.Clipboard);
        tour.Press(Key.Escape);
        tour.Tap("UserData");
        Assert.StartsWith("UserID: ", tour.Actions.Clipboard);
        Assert.False(Sight.Shows("Vibration"));
        tour.Tap("DarkTheme");
        tour.Tap("NextLanguage");
        tour.Tap("NextLanguage");
        tour.See("Настройки");
        tour.Seconds(0.5);
        tour.Picture("dark, in Russian");
        tour.DoubleTap("CloseSettings");
        tour.Seconds(1);
        tour.See("Галерея");
        tour.Picture("the library behind");

        tour.Restart();
        tour.Until(() => Tour.IsUncovered);
        // Tours are started with light colours, which hold for the run and leave the choice alone.
        Assert.Equal((false, ColorMode.Dark), (Orl.Get<IThemesManager>()!.IsDarkMode, ChosenColorMode.Value));
    }

    [Theory]
    [InlineData("tablet", "--profile tablet --dark --language de")]
    [InlineData("diamond", "--game diamond --language ru")]
    [InlineData("jigsaw", "--game jigsaw --language fr")]
    public void The_same_menu_serves_other_screens_and_games(string name, string arguments)
    {
        using var tour = OpenMenu(arguments, $"Menu_{name}");
        tour.Tap("LibraryTabButton");
        tour.Seconds(1);
        tour.Picture("the library");
        tour.Tap(FirstInView<UICollectionTile>().Node);
        tour.Seconds(2);
        tour.Picture("a collection");
        tour.Tap(FirstInView<UIArtTile>().Node);
        tour.See("OpenArt");
        tour.Seconds(1);
        tour.Picture("the preview");
        tour.Tap("ClosePreview");
        tour.Tap("DailyTabButton");
        tour.Seconds(2);
        tour.Picture("the daily pictures");
    }

    [Fact]
    public void The_next_day_brings_a_picture_to_claim()
    {
        using var tour = OpenMenu("--language de");
        tour.Restart(later: TimeSpan.FromDays(3));
        tour.Until(() => Tour.IsUncovered);
        tour.Tap("DailyTabButton");
        tour.Seconds(2);
        tour.Picture("the gift");
        var art = FirstInView<UIArtTile>().ArtInfo;
        tour.Tap($"ArtTile#{art.Id}/Claim");
        tour.WaitUntilGone($"ArtTile#{art.Id}/Claim");
        Assert.Equal(ArtLockType.Unlocked, art.GetLockType());
    }

    [Fact]
    public void A_picture_may_open_while_a_tab_is_being_built()
    {
        using var tour = OpenMenu("");
        Orl.Get<IStartMultiMetaGameLevelingEvent>()!.EnableMultiMetaGame();
        foreach (var tab in (TabType[])[TabType.Daily, TabType.Vezoder, TabType.Home, TabType.Marowen, TabType.Social])
        {
            tour.AskForFreeArt(_ => Orl.Get<ITabsManager>()!.OpenTab(tab, null, TransitionReason.TabButtonClicked));
            tour.WaitForArt();
            tour.Tap("BackButton");
            tour.WaitForMenu();
        }
    }

    [Fact]
    public void A_picture_that_opens_while_the_menu_makes_way_for_a_new_one_takes_clicks_at_once()
    {
        using var tour = OpenMenu("");
        tour.AskForFreeArt(_ =>
        {
            Orl.Get<IMainSceneReloader>()!.ReloadOnceInList();
            tour.Until(() => Renderer.HoldsPicture);
        });
        tour.WaitForArt();
        Assert.False(Renderer.HoldsPicture || Input.IsHeldBack);
    }

    /// <summary>The very first start leads into a picture, so this is the second.</summary>
    internal static Tour OpenMenu(string arguments, [System.Runtime.CompilerServices.CallerMemberName] string name = "")
    {
        var tour = new Tour(arguments, name: name);
        tour.Until(() => Tour.IsUncovered);
        tour.Restart();
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        tour.See("TabBar");
        tour.Seconds(2);
        return tour;
    }

    /// <summary>How far the list of that screen is from its top.</summary>
    internal static float Offset(string screen)
    {
        var scroll = Sight.Find(screen).First().GetInChildren<UIScrollRectDisabledEngineInput>()!;
        return (1 - scroll.VerticalPosition) * scroll.Overflow.Y;
    }

    internal static T FirstInView<T>(Predicate<T>? isWanted = null) where T : Component => Node.FindComponents<T>()
        .Where(tile => isWanted?.Invoke(tile) != false && Sight.PlaceToTap(tile.Node) is not null)
        .MinBy(tile => tile.Position.X - 1000 * tile.Position.Y)!;
}
