using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.UI;
using static Orvane.BusinessLogic.Tests.EconomyWorld;
using static Orvane.UI.IGetCollectionAvailabilityUseCase;

namespace Orvane.BusinessLogic.Tests;

public class SeasonTests
{
    private static string Root => Path.Combine(PersistentData.Folder, "GameEvents");

    /// <summary>Events as "NAME START END", in days from now. Each is announced for three days, and has the collection of its name.</summary>
    private static GameEventDefinitionConfig Define(string events, string image = "top.png")
    {
        var now = Get<IClock>().LocalTime;
        return new("", [.. events.Split(", ").Select(text => text.Split(' ')).Select(words => new SingleGameEventConfig(
            words[0], Day(words[1]), Day(words[2]), 3, 2, InAppDiscount.TEN_PERCENT, default, new("", "#000000", words[0]), new(image, image, image),
            JsonScalar.Missing))], 1, true, "https://events");

        DateTime Day(string days) => days == "?" ? DateTime.MinValue : now.AddDays(double.Parse(days, System.Globalization.CultureInfo.InvariantCulture));
    }

    private static byte[] Archive(params string[] names) => MultiEntriesZipper.Zip([.. names.Select(name => new ZipEntry(name, [1, 2, 3]))]);

    private static GameEventsManager Start(EconomyWorld world, GameEventDefinitionConfig config)
    {
        var selection = new GameEvent(config);
        Orl.AddInterface<IGameEvent>(selection);
        Orl.AddInterface<IGameEventGalleryInfo>(selection);
        var manager = GameEventManagerFactory.Create(config, Get<IClock>());
        world.Host.Run(manager.RefreshEventContent());
        manager.RefreshActiveEvent();
        return manager;
    }

    [Theory]
    [InlineData("a 0 5", "a runs")]
    [InlineData("a -5 0", "")]
    [InlineData("a 2.5 9", "a comes")]
    [InlineData("a 3.5 9", "then a")]
    [InlineData("a 1 2, b 3 4", "b comes")]
    [InlineData("a -1 1, b 2 4", "a runs then b")]
    [InlineData("a -1 1, b 3.7 9, c 3.1 9", "a runs then b")]
    [InlineData("a -1 1, b 3.7 9, c 2.9 9, d 6 9", "a runs then c")]
    [InlineData("a -1 1, b -2 2", "")]
    [InlineData("a ? 5, b -2 2", "b runs")]
    public void The_current_and_the_next_event_follow_from_the_dates(string events, string expected)
    {
        using var world = new EconomyWorld();
        using var selection = new GameEvent(Define(events));
        var current = selection.ActiveEventConfig is { IsEmpty: false } config ? config.ContentName + (selection.IsEventActive() ? " runs" : " comes") : "";
        var next = selection.GetNextActiveEvent() is { IsEmpty: false } following ? " then " + following.ContentName : "";
        Assert.Equal(expected, (current + next).Trim());
    }

    [Fact]
    public void Overlapping_events_are_an_error_that_stops_nothing()
    {
        using var world = new EconomyWorld();
        using var manager = Start(world, Define("a -1 1, b -2 2"));
        Assert.False(manager.GetGameEventData().HasValue);
        Assert.Equal("More than one active game event configuration found", Assert.ThrowsAny<Exception>(Get<IGameEvent>().SelectActiveEvent).Message);
    }

    [Theory]
    [InlineData("a", true)]
    [InlineData("other", false)]
    public void A_running_event_gives_its_collection_or_is_switched_off(string library, bool isActive)
    {
        using var world = new EconomyWorld().With(library);
        Files.Write(Path.Combine(Root, "past", "top.png"), "x");
        world.Host.Network.Answer("https://events/com.orvanedale.coloring/Gameplay/V1/a.zip", Archive("top.png"));
        using var manager = Start(world, Define("past -9 -5, a -1 1"));

        Assert.Equal((isActive, isActive ? 2 : 1, isActive), (manager.IsGameEventActive(), manager.GetExpMultiplier(), Collection(library).WasGiven()));
        Assert.Equal("""{"contentName":"a"}""", manager.GetCurrentThemeConfig().ToString());
        Assert.Equal(["a"], Directory.GetFileSystemEntries(Root).Select(Path.GetFileName));
        world.Host.Run(manager.RefreshEventContent());
        Assert.Single(world.Host.Network.Requests, request => request.Address.EndsWith(".zip"));
    }

    [Fact]
    public void An_event_whose_button_opens_the_shop_needs_no_collection()
    {
        using var world = new EconomyWorld();
        world.Host.Network.Answer(".zip", Archive("top.png"));
        using var manager = Start(world, Define("OpenPremiumShop -1 1"));
        Assert.True(manager.IsGameEventActive());
    }

    [Theory]
    [InlineData("a", "top.png", "other.png", false)]
    [InlineData("a", "top.png", "top.png", true)]
    [InlineData("a", "top.png", "top.png ../../stolen.txt", false)]
    [InlineData("..", "top.png", "top.png", true)]
    [InlineData("a", "../../kept.txt", "top.png", false)]
    public void Bad_content_keeps_the_event_away_and_harms_nothing(string name, string image, string entries, bool isCut)
    {
        using var world = new EconomyWorld().With("a");
        var kept = Path.Combine(PersistentData.Folder, "kept.txt");
        Files.Write(kept, "the player's");
        var archive = Archive(entries.Split(' '));
        world.Host.Network.Answer(".zip", isCut ? archive[..^30] : archive);
        using var manager = Start(world, Define($"{name} -1 1", image));

        Assert.False(manager.IsGameEventActive());
        Assert.True(File.Exists(kept));
        Assert.Empty(Directory.GetFiles(PersistentData.Folder, "stolen.txt", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_season_that_could_not_be_fetched_comes_with_a_later_visit_to_the_menu()
    {
        using var world = new EconomyWorld().With("a");
        using var manager = Start(world, Define("a -1 1"));
        world.Host.Seconds(1);
        Assert.False(manager.IsGameEventActive());

        world.Host.Network.Answer(".zip", Archive("top.png"));
        manager.RefreshActiveEvent();
        world.Host.Until(manager.IsGameEventActive);
        Assert.True(Collection("a").WasGiven());
    }

    [Theory]
    [InlineData(0, CollectionAvailability.ComingSoon)]
    [InlineData(0.3f, CollectionAvailability.Unlocked)]
    [InlineData(1, CollectionAvailability.Unlocked)]
    public void An_announced_collection_is_open_to_whoever_has_begun_a_picture_in_it(float progress, CollectionAvailability expected)
    {
        using var world = new EconomyWorld().With("b");
        world.Catalogue.Publish("a", [("a1", ArtLockedType.Unlocked, null), ("a2", ArtLockedType.Unlocked, null)], CollectionType.Event);
        using var manager = Start(world, Define("a 2 9"));
        Get<ICoreTransactionsManager>().ChangePlayableItemCompletion(Art("a2"), progress);
        Refresh();

        using var availability = Use<IGetCollectionAvailabilityUseCase>();
        Assert.Equal(expected, availability.Execute(Collection("a")));

        // Nor does anything else offer what the library keeps closed.
        using var finder = new CrossPromoFindNextArt();
        var isOpen = expected == CollectionAvailability.Unlocked;
        Assert.Equal(isOpen, Pictures.Vezoder.Recommended.Items.Any(art => art.Id == "a1"));
        Assert.Equal(isOpen ? "a1" : null, finder.PickNextArt(Art("b2"))?.NextArt?.Id);
    }

    [Fact]
    public void A_countdown_can_last_for_months()
    {
        using var world = new EconomyWorld();
        using var timer = new GameEventTimerLogic(Get<IClock>().LocalTime.AddDays(80), Get<IClock>());
        var hasEnded = false;
        timer.OnTimeEnded += timer.CreateHandler(() => hasEnded = true);
        timer.StartTimer();
        world.Host.Frame(TimeSpan.FromDays(79).TotalSeconds);
        Assert.False(hasEnded);
        world.Host.Frame(TimeSpan.FromDays(1.1).TotalSeconds);
        Assert.True(hasEnded);
    }
}
