using System.Net.Http.Json;
using System.Text.RegularExpressions;
using Orvane.Backend;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Platform;
using Orvane.Services;
using Orvane.UI;

namespace Orvane.Tours.Tests;

public class LinksTour
{
    private static TabType OpenTab => Orl.Get<ITabsManager>()!.CurrentTabType;

    [Theory]
    [InlineData("")]
    [InlineData("--game jigsaw --dark --language de")]
    public void The_home_tab_leads_to_the_sister_games(string arguments)
    {
        using var tour = new Tour(arguments, greetings: Greetings.HomeTab);
        OpenHome(tour);
        tour.Until(() => !Node.FindComponents<OfferView>().Any(tile => tile.Node.GetAllInChildren<Rectangle>().Any(part => part.Name == "Loading")), 120);
        Assert.Equal(5, Node.FindComponents<OfferView>().Count);
        tour.Picture("home");
        tour.Wheel(Tour.Middle, -30);
        tour.Seconds(1);
        tour.Picture("its end");

        tour.DoubleTap("OfferWithInstall/Action");
        tour.See("OpeningSheet/Icons");
        tour.Seconds(0.5);
        tour.Picture("a sister opens");
        Assert.Matches(@"^--game \w+ \w+://user_action/openApp$", Assert.Single(tour.Actions.Started));
        tour.WaitUntilGone("OpeningSheet");
        tour.WaitForMenu();

        // The sister leads back before this game has made way.
        tour.Actions.HasOthers = true;
        tour.Tap("OfferWithInstall/Action");
        tour.Seconds(1);
        SystemEvents.TellLink($"{InstalledApp.Running.Scheme}://user_action/openApp");
        tour.WaitForMenu();
        tour.Seconds(5);
        Assert.False(tour.HasQuit);

        // What a full disk has refused is kept by this game alone.
        var isFull = true;
        SystemEvents.SavingRest += () => isFull ? new IOException("The disk is full.") : null;
        tour.Tap("OfferWithInstall/Action");
        tour.See("OpeningSheet/Icons");
        tour.WaitUntilGone("OpeningSheet");
        tour.WaitForMenu();
        Assert.False(tour.HasQuit);
        isFull = false;

        tour.Wheel(Tour.Middle, 30);
        tour.Tap("OfferOfToday");
        tour.Until(() => OpenTab == TabType.Daily);

        // On a slow network the offers come when the home tab is hidden.
        var hidden = new Node("Hidden");
        hidden.SetActive(false);
        using (var late = Orl.Get<IMultiAppOfferSpawner>()!.SpawnMultiAppOffers(hidden)) Assert.Equal(4, late.SpawnedOffers.Count);
        // Nor does any of them outlive the menu.
        tour.AskForFreeArt();
        tour.WaitForArt();
    }

    [Fact]
    public void A_game_that_is_not_installed_comes_from_the_store()
    {
        using var tour = new Tour("--developer --pretend alone", greetings: Greetings.HomeTab);
        OpenHome(tour);
        tour.Tap("Get it");
        tour.See("StorePage/Third", 120);
        tour.Seconds(1);
        tour.Picture("the store");
        tour.Press(Key.Escape);
        tour.WaitForMenu();
        Assert.False(Sight.Shows("ExitPopup"));

        tour.Tap("Get it");
        tour.Tap("StorePage/Install");
        tour.Actions.HasOthers = true;
        tour.Tap("OpenInstalled");
        Assert.Equal("--game diamond", Assert.Single(tour.Actions.Started));
        Assert.Equal(
            "utm_source=com.orvanedale.coloring&utm_medium=cross_promo&utm_campaign=cross_promo",
            File.ReadAllText(Path.Combine(tour.DataFolder, "diamond", "install-referrer.txt")));
        tour.See("OpeningSheet/Icons");
        tour.Press(Key.Escape);
        // That game's window takes the place of this one, for she comes all the same.
        tour.Until(() => tour.HasQuit);
    }

    [Fact]
    public void Links_and_push_messages_reach_the_game_at_its_start_and_while_it_runs()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        tour.Restart("pelmora://user_action/openApp/OpenTab/Daily");
        tour.WaitForMenu();
        Assert.Equal(TabType.Daily, OpenTab);

        tour.Seconds(1);
        foreach (var tab in (string[])["99", "Unknown", "home", "Home,Daily", new('x', 100_000)])
            SystemEvents.TellLink("pelmora://user_action/openApp/OpenTab/" + tab);
        Assert.Equal(TabType.Daily, OpenTab);
        SystemEvents.TellLink("pelmora://user_action/openApp/OpenTab/Vezoder");
        Assert.Equal(TabType.Vezoder, OpenTab);

        tour.Until(() => Preferences.GetText("FirebaseMessaging_LastSentToken", "").Length > 0);
        using var client = new HttpClient { BaseAddress = tour.BackendAddress };
        client.DefaultRequestHeaders.Add("x-api-key", new KeyRing(Path.Combine(tour.DataFolder, "keys.json"))["PUSH_MESSAGES_API_KEY"]);
        var news = new { title = "Good news", text = "A lighthouse is waiting for its colours.", data = new { kind = "news" } };
        client.Send(new HttpRequestMessage(HttpMethod.Post, "/api/v1/notification/send") { Content = JsonContent.Create(news) }).EnsureSuccessStatusCode();
        tour.See("Good news");
        tour.Seconds(0.5);
        tour.Picture("a notice");
        tour.Tap("Good news");
        var messages = Orl.Get<IMessagingInfo>()!;
        tour.Until(() => messages.GetLastMessage.GetValueOrDefault().IsNotificationOpened);
        Assert.Equal("news", messages.GetLastMessage.GetValueOrDefault().Data["kind"]);

        var links = new OrvaneDependency().GetConfig<CommonLinksConfig>();
        string[] pages = [links.FAQUrl, links.TermsOfServiceUrl, links.PrivacyNoticeUrl, links.UniversalDownloadUrl, DBs.CommonSettingsDB.FacebookUrl];
        foreach (var page in pages)
        {
            SystemActions.Open(page);
            Assert.StartsWith(tour.BackendAddress.AbsoluteUri, tour.Actions.Opened[^1]);
            Assert.NotEqual(Read("en"), Read("pt-BR,en;q=0.5"));
            foreach (Match link in Regex.Matches(Read("en"), "(?:href|src)=\"([^\"]+)"))
                client.Send(new HttpRequestMessage(HttpMethod.Get, link.Groups[1].Value)).EnsureSuccessStatusCode();
        }

        string Read(string languages)
        {
            var request = new HttpRequestMessage(HttpMethod.Get, tour.Actions.Opened[^1]) { Headers = { { "Accept-Language", languages } } };
            return client.Send(request).EnsureSuccessStatusCode().Content.ReadAsStringAsync().Result;
        }
    }

    [Theory]
    [InlineData(2, "GalleryTileOffer", "/OpenTab/Collections")]
    [InlineData(3, "ArtTileOffer", "/OpenTab/Daily")]
    [InlineData(4, "SmallTileOffer", "")]
    public void After_a_picture_a_sister_game_invites_each_day_in_another_way(int day, string tile, string tab)
    {
        // Usually the next picture follows at once, without a popup that has room for an offer; and the very first one leads to the menu.
        using var tour = new Tour("--values everything" + (day == 3 ? " --dark --language de" : ""), new DateTime(2026, 3, day, 12, 0, 0, DateTimeKind.Utc));
        tour.WaitForArt();
        Player.Do(100);
        tour.Tap("LevelUpPopup/Ok");
        tour.WaitForMenu();
        tour.AskForFreeArt();
        SharingTour.FinishArt(tour);
        tour.Tap("NavigationOptionBar/Next");
        tour.FinishUntil("NextPicture");
        var offer = tour.See(tile);
        tour.Until(() => !Sight.Shows($"{tile}/Loading"), 120);
        tour.Seconds(1.5);
        tour.Picture(tile);
        Assert.NotEmpty(offer.Children);
        tour.Tap("CrossPromoSection/Offer");
        Assert.EndsWith(tab, Assert.Single(tour.Actions.Started));
    }

    private static void OpenHome(Tour tour)
    {
        tour.WaitForArt();
        tour.Restart();
        tour.WaitForMenu();
        tour.See("OwnAction");
    }
}
