using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Services.Tests;

public class DeepLinkTests
{
    [Theory]
    [InlineData("game://user_action/openApp", "Scheme game user_action/openApp")]
    [InlineData("https://host/a/b/", "UniversalLink host a/b/")]
    [InlineData("game://a://b", "Scheme game a")]
    [InlineData("game://host/a", "UniversalLink host a", "Scheme game host/a")]
    [InlineData("https://host")]
    [InlineData("https://host/")]
    [InlineData("https://host:80/a")]
    [InlineData("game://")]
    [InlineData("Game://a")]
    [InlineData("game:a")]
    [InlineData("")]
    public void Only_links_with_a_known_prefix_and_a_message_are_reported(string text, params string[] expected)
    {
        using var world = new LinksWorld();
        var reporter = Listen();
        List<ILink> heard = [];
        using var listener = new Listener();
        reporter.OnCorrectLinkArrived += listener.CreateHandler<ILink>(heard.Add);

        SystemEvents.TellLink(text);

        Assert.Equal(expected, heard.Select(link => $"{link.GetType().Name} {link.Prefix} {link.Message}"));
        Assert.Same(heard.LastOrDefault(), reporter.LastLink);
    }

    [Fact]
    public void An_early_link_is_kept_and_its_query_stays_out_of_the_log()
    {
        using var world = new LinksWorld();
        SystemEvents.TellLink("game://host/back?code=s3cret");

        var link = Listen().LastLink;

        Assert.Equal("back?code=s3cret", Assert.IsType<UniversalLink>(link).Message);
        Assert.Contains("App Opened with scheme: game://host/back", LinksWorld.Log);
        Assert.DoesNotContain("s3cret", LinksWorld.Log);
    }

    [Fact]
    public void A_link_that_overtakes_the_menu_names_its_first_tab()
    {
        using var world = new LinksWorld();
        LibraryWorld.Get<IActiveSceneSeter>().SetActiveScene(ActiveScene.Main);
        using var navigator = new TabNavigator();

        navigator.Navigate("Daily");

        Assert.Equal(TabType.Daily, LibraryWorld.Get<ITabsPersistence>().GetLastOpenedTab());
    }

    [Fact]
    public void Only_games_of_the_family_are_ever_started()
    {
        using var world = new LinksWorld();
        var opener = LibraryWorld.Get<IAppOpener>();

        opener.OpenApp(LinksWorld.Stranger);
        opener.OpenStore(LinksWorld.Stranger, "test");
        SystemActions.Open("file:///bin/sh");
        opener.OpenApp(GameplaySkuType.Jigsaw);

        Assert.Equal(["--game jigsaw"], world.Host.Actions.Started);
        Assert.Empty(world.Host.Actions.Opened);
        Assert.Equal(["com.orvanedale.jigsaw"], LibraryWorld.Get<IApplicationsInstallInfoProvider>().GetInstalledApplicationsIds());
    }

    private sealed class Listener : OrvaneObject;

    private static IDeepLinksReporter Listen()
    {
        ChangedConfiguration.Set<DeepLinksConfig>(_ => new(false, true, ["game"], ["host"], true));
        return LibraryWorld.Get<IDeepLinksReporter>();
    }
}
