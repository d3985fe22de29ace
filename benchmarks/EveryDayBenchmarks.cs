/*
 * Opens a menu, puts a running season in place of its game event and lets the opening come to
 * rest. Start makes the services of the day, runs them and disposes of them, all within the
 * measured call. Rest and RestWithBanner run the same frame, and the difference between them is
 * the price of the banner, which only the second one's setup shows.
 */
using BenchmarkDotNet.Attributes;
using Orvane.BusinessLogic;
using Orvane.BusinessLogic.UserGeneratedGifts;
using Orvane.Engine;
using Orvane.Gameplays.Coloring.Tests;
using Orvane.UI;

namespace Orvane.Benchmarks;

/// <summary>What seasons, notifications, gifts and the login reward cost on a day when nothing is to be shown but the banner.</summary>
public class EveryDayBenchmarks
{
    private OpenedMenu menu = null!;
    private GameEventDefinitionConfig seasons;
    private GameEvent selection = null!;
    private IGameEventBannerUseCaseComponent? banner;

    private static IClock Clock => Orl.Get<IClock>()!;

    [GlobalSetup]
    public void Open()
    {
        menu = new OpenedMenu(collections: 20, pictures: 10);
        // The folder bears the season's id, and the file is the one that all three of its pictures
        // name.
        Files.Write(Path.Combine(PersistentData.Folder, "GameEvents", "season", "all.png"), "");
        // From yesterday until 80 days ahead, so the season is running whenever this is measured.
        var season = new SingleGameEventConfig(
            "season", Clock.LocalTime.AddDays(-1), Clock.LocalTime.AddDays(80), 3, 1, InAppDiscount.NONE, new("", "", "Common/ok", "Common/ok", ""),
            new("", "#000000", "collection_0"), new("all.png", "all.png", "all.png"), new Engine.Json.JsonObject());
        seasons = new("", [season], 1, true, "");
        // The menu has registered its own events; one object then takes both places, so all who
        // ask see the same season.
        foreach (var type in new[] { typeof(IGameEvent), typeof(IGameEventGalleryInfo) }) Orl.Remove(type);
        selection = new GameEvent(seasons);
        Orl.AddInterface<IGameEvent>(selection);
        Orl.AddInterface<IGameEventGalleryInfo>(selection);
        for (var i = 0; i < 600; i++) menu.Frame();
    }

    [GlobalSetup(Target = nameof(RestWithBanner))]
    public void OpenWithBanner()
    {
        Open();
        using var manager = GameEventManagerFactory.Create(seasons, Clock);
        banner = Orl.Get<IComponentsProvider>()!.Create<IGameEventBannerUseCaseComponent>();
        banner.ShowGameEventBanner(manager.GetGameEventData().GetValueOrDefault()!);
        // Lets the banner appear before the frames are measured.
        for (var i = 0; i < 120; i++) menu.Frame();
    }

    [GlobalCleanup]
    public void Close()
    {
        // Null in all cases but RestWithBanner. What was made last goes first, and the menu under
        // it goes at the end.
        banner?.Dispose();
        selection.ResumeDispose();
        selection.Dispose();
        menu.Dispose();
    }

    [Benchmark, Bound("30 ms")]
    public void Start()
    {
        using var events = GameEventManagerFactory.Create(seasons, Clock);
        // Waits for the content, as the next line works with it; the waiting counts as part of the
        // start.
        events.RefreshEventContent().GetAwaiter().GetResult();
        events.RefreshActiveEvent();
        events.GetGameEventData();
        var notifications = Assets.Need<Template>("NotificationsManager").Instantiate<NotificationsManager>();
        notifications.Initialize();
        // Otherwise each call would leave one more manager in the menu.
        EngineObject.DestroyNow(notifications.Node);
        using var gifts = new GiftClaimManager();
        using var reward = new DailyLoginLoginRewardMoment();
        reward.Run().GetAwaiter().GetResult();
        using var freeArts = new FreeArtsLeftReporter();
        freeArts.Report();
    }

    [Benchmark]
    public void Rest() => menu.Frame();

    [Benchmark, Bound("as Rest")]
    public void RestWithBanner() => menu.Frame();
}
