using Orvane.Content;
using Orvane.Engine;
using Orvane.MultiMetaGame;
using Orvane.UI;

namespace Orvane.Tours.Tests;

/// <summary>The menu in windows of other shapes than a phone's.</summary>
public class WideMenuTour
{
    private static readonly string[] Tabs = ["Home", "Library", "Daily", "Studio", "Journey", "Friends"];

    [Theory]
    [InlineData("1920x1080", "--light")]
    [InlineData("1200x1000", "--language ru")]
    [InlineData("2700x1000", "--dark --language de")]
    [InlineData("1000x1000", "--light")]
    [InlineData("450x1050", "--light")]
    public void Every_tab_fills_the_window(string size, string others)
    {
        using var tour = MenuTour.OpenMenu($"--size {size} {others}", $"wide-{size}");
        JourneyTour.LetIn(tour);
        JourneyTour.Earn(tour, 20);
        foreach (var tab in Tabs)
        {
            tour.Tap($"{tab}TabButton");
            tour.Seconds(3);
            tour.Picture(tab);
            if (tab == "Journey" && Screen.Width > Screen.PhoneWidth) AssertGiftsAreInSight(tour);
            if (Sight.Shows("SocialChangeProfilePopup/Accept")) tour.Tap("SocialChangeProfilePopup/Accept");
        }

        tour.Seconds(2);
        tour.Picture("friends");
        tour.Tap("Header/SettingsButton");
        tour.Seconds(1);
        tour.Picture("settings");
    }

    /// <summary>The other games' gifts keep to the column of the reward above them.</summary>
    private static void AssertGiftsAreInSight(Tour tour)
    {
        var column = tour.See("RewardsPage/Reward").Rectangle!.WorldBounds;
        var gifts = Node.FindComponents<MultiMetaOfferView>().Select(static gift => gift.Node.Rectangle!.WorldBounds).ToList();
        Assert.Equal(4, gifts.Count);
        Assert.All(gifts, gift => Assert.True(gift.XMin >= column.XMin - 1 && gift.XMax <= column.XMax + 1));
        Assert.Equal(Screen.IsWide, Sight.Shows("JourneyPage"));
    }

    [Fact]
    public void A_window_that_changes_its_shape_leaves_the_player_where_he_was()
    {
        using var tour = MenuTour.OpenMenu("--language en-GB");
        tour.Wheel(Tour.Middle, -5);
        tour.Seconds(2);
        tour.Picture("the library");
        var collection = MenuTour.FirstInView<UICollectionTile>(tile => tile.PlayableContentCollection.IsUnlocked()).PlayableContentCollection;
        tour.Resize("1920x1080");
        tour.Seconds(1);
        tour.Picture("wide");
        tour.See($"CollectionTile#{collection.Id}");

        tour.Tap($"CollectionTile#{collection.Id}");
        tour.Seconds(1);
        tour.Picture("a collection");
        tour.Tap("CollectionMenuButton");
        tour.See("CollectionMenu");
        tour.Seconds(1);
        tour.Resize("540x960");
        tour.Seconds(1);
        tour.Picture("upright");
        Assert.False(Sight.Shows("CollectionMenu"));
        Assert.Equal(0, MenuTour.Offset("CollectionPreview"), 1f);
        var art = MenuTour.FirstInView<UIArtTile>().ArtInfo;
        tour.Tap($"ArtTile#{art.Id}");
        tour.See("OpenArt");
        tour.Seconds(1);
        tour.Resize("1920x1080");
        tour.Seconds(1);
        tour.Picture("a preview");
        tour.See("OpenArt");
        tour.Tap("ClosePreview");
        tour.WaitUntilGone("OpenArt");
        tour.Seconds(0.5);
        tour.Picture("its collection");
        Assert.Equal(0, MenuTour.Offset("CollectionPreview"), 1f);
        tour.See($"ArtTile#{art.Id}");

        tour.Tap("Header/SettingsButton");
        tour.Seconds(1);
        tour.Resize("1000x1000");
        tour.Seconds(1);
        tour.Picture("the settings");
        tour.Tap("CloseSettings");
        tour.WaitUntilGone("SettingsPanel");
        tour.Tap("Coins/Shop");
        tour.See("PremiumShopPopup");
        tour.Seconds(1);
        tour.Resize("2700x1000");
        tour.Seconds(1);
        tour.Picture("a popup");
        var coins = Player.Coins;
        tour.Tap("PremiumShopPopup/Watch");
        tour.Seconds(2);
        tour.Resize("1920x1080");
        tour.Seconds(1);
        tour.Picture("a film");
        tour.Tap("Film/Footer/Collect");
        tour.Until(() => Player.Coins == coins + 10);
        tour.Seconds(1);
        tour.Press(Key.Escape);
        tour.WaitUntilGone("CollectionPreview");
        tour.Resize("540x960");
        tour.Seconds(1);
        tour.Picture("and back");
    }

    [Fact]
    public void The_other_games_gifts_follow_a_window_that_has_changed_while_they_were_out_of_sight()
    {
        using var tour = MenuTour.OpenMenu("");
        JourneyTour.LetIn(tour);
        JourneyTour.SkipIntroduction();
        tour.Tap("JourneyTabButton");
        tour.Tap("MarowenRewards");
        tour.See("OpenGame");
        tour.Seconds(0.5);
        tour.Tap("LibraryTabButton");
        tour.Resize("1920x1080");
        tour.Tap("JourneyTabButton");
        tour.Seconds(1);
        tour.Picture("the gifts");
        AssertGiftsAreInSight(tour);
    }

    [Fact]
    public void The_gift_of_the_day_keeps_its_words_in_a_window_that_changes_its_shape()
    {
        using var tour = MenuTour.OpenMenu("--language en-GB");
        tour.Restart(later: TimeSpan.FromDays(3));
        tour.Until(() => Tour.IsUncovered);
        tour.Tap("DailyTabButton");
        tour.See("This picture is a gift");
        foreach (var size in (string[])["1920x1080", "1000x1000", "540x960"])
        {
            tour.Resize(size);
            tour.Seconds(1);
            tour.Picture(size);
            tour.See("This picture is a gift");
        }
    }

    [Theory]
    [InlineData("Library")]
    [InlineData("Daily")]
    [InlineData("Studio")]
    public void While_the_window_is_pulled_at_no_picture_in_sight_goes_blank_and_the_way_back_leads_to_the_same_place(string tab)
    {
        using var tour = MenuTour.OpenMenu("--language en-GB", $"pulled-{tab}");
        tour.Tap($"{tab}TabButton");
        tour.Wheel(Tour.Middle, -5);
        tour.Seconds(3);
        var first = InSight().Select(static tile => tile.Name).Order().ToList();
        // In the largest window the library is there as a whole.
        for (var step = -16; step <= 16; step++)
        {
            var before = InSight().Where(static tile => tile.HasPicture).Select(static tile => tile.Name).ToHashSet();
            Assert.NotEmpty(before);
            tour.Resize($"{2380 - 115 * Math.Abs(step)}x960");
            Assert.DoesNotContain(InSight(), tile => !tile.HasPicture && before.Contains(tile.Name));
        }

        Assert.Equal(first, InSight().Select(static tile => tile.Name).Order());

        static IEnumerable<(string Name, bool HasPicture)> InSight() =>
            from picture in Node.FindComponents<AsyncTextureVisualsBase>()
            where Sight.IsSeen(picture.Node)
            let tile = picture.Node.Path.Split('/').LastOrDefault(static name => name.Contains("Tile#"))
            where tile is not null
            select (tile, picture.LoadedTextureImage.Texture != null);
    }
}
