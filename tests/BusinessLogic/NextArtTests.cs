using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.UI;
using static Orvane.BusinessLogic.Tests.EconomyWorld;

namespace Orvane.BusinessLogic.Tests;

public class NextArtTests
{
    private const string Popup = nameof(PopupType.NextGamePopup);

    [Theory]
    [InlineData("first_strokes1", "", "first_strokes2 NextFromMainContent")]
    [InlineData("first_strokes2", "", "green_room1 NextFromMainContent")]
    [InlineData("green_room2", "first_strokes1", "first_strokes2 MainContent")]
    [InlineData("locked1", "", "first_strokes1 NextFromMainContent")]
    [InlineData("green_room2", "first_strokes1 first_strokes2 green_room1", "dly_pic_01_03_2026 Daily")]
    [InlineData("dly_pic_01_03_2026", "", "dly_pic_01_02_2026 NextFromDaily")]
    [InlineData("dly_pic_03_02_2026", "", "dly_pic_01_03_2026 Daily")]
    [InlineData("dly_pic_03_02_2026", "dly_pic_01_03_2026 dly_pic_01_02_2026 dly_pic_02_02_2026", "first_strokes1 MainContent")]
    public void The_next_art_is_the_first_open_one_after_the_current_else_any(string current, string finished, string expected)
    {
        using var world = new EconomyWorld().With("green_room locked first_strokes").WithDailies("03 02").Start();
        foreach (var id in finished.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Finish(id);
        using var finder = new CrossPromoFindNextArt();
        var next = finder.PickNextArt(Art(current))!;
        Assert.Equal(expected, $"{next.NextArt?.Id} {next.Source}");
    }

    [Theory]
    [InlineData("NextPicture", "NextArtRequested", "first_strokes2")]
    [InlineData("Close", "SkippedByUser", null)]
    [InlineData("back", "SkippedByUser", null)]
    [InlineData("taken away", "SkippedByUser", null)]
    public void However_the_popup_ends_the_back_button_is_as_before(string way, string report, string? opened)
    {
        using var offer = new Offering();
        offer.Run();
        Assert.True(Shows("EmptySpace"));
        if (way == "back") offer.World.BackButton.OnButton();
        else if (way == "taken away") Node.FindByName(Popup)!.Get<UIPopup>()!.ClosePopup();
        else Press(way);

        offer.End();
        Assert.Equal((opened, $"NoOffersDisplayed {report}"), (offer.Opened, string.Join(' ', offer.Reports)));
    }

    [Theory]
    [InlineData(ArtLockedType.Unlocked, true, "first_strokes2")]
    [InlineData(ArtLockedType.LockedByAd, true, "first_strokes3")]
    [InlineData(ArtLockedType.LockedByAd, false, null)] // a film comes only to whoever asks for it
    public void Whoever_has_asked_for_the_next_art_gets_the_first_that_is_free(ArtLockedType nextLock, bool hasThird, string? opened)
    {
        using var offer = new Offering(nextLock, hasThird) { IsFilmReady = true, Meanwhile = static () => Finish("first_strokes1") };
        offer.Run(wasAsked: true);
        Assert.Equal((opened, opened is null), (offer.Opened, Shows(Popup)));
        if (opened is null) Press("Close");
        offer.End();
    }

    [Fact]
    public void A_next_art_that_is_long_in_coming_can_be_left()
    {
        using var offer = new Offering(ArtLockedType.LockedByAd, hasThird: true) { Download = new TaskCompletionSource<bool>().Task };
        offer.Run(wasAsked: true);
        Assert.False(Shows(Popup));
        offer.World.Host.Until(() => offer.World.Host.Network.Requests.Any(static sent => sent.Address.Contains("art_first_strokes3/previews/")));
        offer.World.Host.Until(static () => Shows(Popup));
        Press("Close");
        offer.End();
        Assert.Null(offer.Opened);
    }

    [Fact]
    public void A_picture_that_opens_with_the_finish_of_the_last_one_is_offered()
    {
        using var offer = new Offering { Meanwhile = static () => Get<ICoreTransactionsManager>().ChangePlayableItemCompletion(Art("first_strokes2"), 0) };
        Finish("first_strokes2");
        offer.Run();
        offer.World.Host.Until(static () => Shows("NextPicture"));
        Press("NextPicture");
        offer.End();
        Assert.Equal("first_strokes2", offer.Opened);
    }

    [Fact]
    public void A_download_shows_whole_per_cents_and_can_be_left()
    {
        using var offer = new Offering { Download = new TaskCompletionSource<bool>().Task };
        offer.Run();
        Press("NextPicture");
        Assert.Equal("33%", TextsOf("NextPicture")[^1]);

        Press("Close");
        offer.End();
        Assert.Null(offer.Opened);
    }

    [Theory]
    [InlineData(true, "first_strokes2")]
    [InlineData(false, null)]
    public void A_download_that_failed_is_tried_again_as_long_as_the_player_wants(bool wantsRetry, string? opened)
    {
        using var offer = new Offering { Download = Task.FromResult(false) };
        offer.Run();
        Press("NextPicture");
        offer.World.Host.Until(static () => Shows(nameof(PopupType.NoConnectionPopup)));
        offer.Download = Task.FromResult(true);
        var question = Node.FindByName(nameof(PopupType.NoConnectionPopup))!.Get<NoConnectionPopup>()!;
        if (wantsRetry) question.OnRetryButton();
        else question.ClosePopup();

        offer.End();
        Assert.Equal(opened, offer.Opened);
    }

    [Theory]
    [InlineData(OfferType.SmallTileAppOpener, "SmallTileOffer")]
    [InlineData(OfferType.DailyPictureClaimSmallTile, "ArtTileOffer")]
    [InlineData(OfferType.FeaturedGalleryBigTile, "GalleryTileOffer")]
    [InlineData(OfferType.BigTileAppOpener, "EmptySpace")]
    public void An_offer_stands_below_the_next_art_and_leads_to_its_game(OfferType type, string tile)
    {
        var fields = new RequiredFieldsDefinition().RequiredFieldsDefinitions[type].ToDictionary(name => name, name => $"https://pictures/{name}");
        var game = new ApplicationInfoDto("Sister", null, null, null, "https://pictures/logo", "https://pictures/missing", null, "Sister");
        using var offer = new Offering { Offers = [new CrossPromoOffer { OfferType = type, ApplicationInfo = game, RequiredFields = fields }] };
        offer.World.Host.Network.Answer("https://pictures", new Texture(4, 4).EncodePng());
        offer.World.Host.Network.Answer("https://pictures/missing", "", status: 404);
        offer.Run();
        Assert.Equal(["NextPictureSection", "CrossPromoSection"], Node.FindByName("Sections")!.Children.Select(child => child.Name));
        Assert.True(Shows(tile));
        if (tile == "EmptySpace") return;

        offer.World.Host.Until(static () => Shows("Logo"));
        Press("Offer");
        offer.End();
        Assert.Equal((null, $"{type} flow"), (offer.Opened, string.Join(' ', offer.Reports)));
    }

    [Theory]
    [InlineData(true, true, "first_strokes2", "NoOffersDisplayed NextArtRequested")]
    [InlineData(true, false, null, "NoOffersDisplayed SkippedNoRewardFromAd")]
    [InlineData(false, false, null, "SkippedNoAdsReady")]
    public void An_art_behind_a_film_opens_only_when_the_film_was_watched(bool isReady, bool isWatched, string? opened, string reports)
    {
        using var offer = new Offering(ArtLockedType.LockedByAd) { IsFilmReady = isReady, IsFilmWatched = isWatched };
        offer.Run();
        if (isReady) Press("NextPicture");

        offer.End();
        offer.World.Host.Seconds(2);
        Assert.Equal((opened, reports), (offer.Opened, string.Join(' ', offer.Reports)));
        Assert.Equal(isWatched ? ArtLockType.Unlocked : ArtLockType.LockedByAd, Art("first_strokes2").GetLockType());
        // The next art's scene takes it away.
        if (isReady) Assert.Equal(opened is not null, Get<ILoadingScreenManager>().IsActive);
    }
}
