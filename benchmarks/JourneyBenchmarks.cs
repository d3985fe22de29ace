/*
 * Measures the start of the journey's services, its tab at rest, and the opening and unloading of
 * that tab. SetOut prepares a menu with a running leveling event and 40 points; ShowBar builds on
 * it and leaves the tab open for the resting case. OpenTab adds the slowest of its 60 frames to a
 * list, and Close prints the first and last entries before it disposes the menu.
 */
using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Orvane.Engine;
using Orvane.Gameplays.Coloring.Tests;
using Orvane.MultiMetaGame;
using Orvane.UI;

namespace Orvane.Benchmarks;

/// <summary>The journey of a player who has set out, with everything but a graphics card. Opening its tab also prints the slowest single frames.</summary>
public class JourneyBenchmarks
{
    private readonly List<double> slowestFrames = [];
    private readonly RestingFrames resting = new();
    private OpenedMenu menu = null!;

    private static ITabsManager Tabs => Orl.Get<ITabsManager>()!;

    [GlobalSetup]
    public void SetOut()
    {
        menu = new OpenedMenu();
        Orl.Get<IStartMultiMetaGameLevelingEvent>()!.EnableMultiMetaGame();
        // The points below are progress in a leveling event, so the setup waits until there is
        // one.
        menu.Program.Host.Until(() => Orl.Get<IMultiMetaGame>()!.GetLevelingEvent().HasValue);
        Orl.Get<IProgressMultiMetaGameLevelingEvent>()!.AddPoints(40);
        menu.Program.Host.Seconds(15);
        // The test's backend answers inside the call, which would count as the game's time.
        menu.Program.Host.Network.Hang("multi_meta_game");
    }

    [GlobalSetup(Target = nameof(RestOnTheTab))]
    public void ShowBar()
    {
        SetOut();
        OpenTab();
        // Its pages are built one after the other.
        menu.Program.Host.Until(() => Node.FindComponents<TogglesController>().Count > 0);
        Node.FindComponents<TabView>()[0].SetActiveScreen(TabType.MarowenJourney);
        // These frames pass outside resting.Begin and End, so what still follows the opening is
        // not counted as rest.
        for (var i = 0; i < 600; i++) menu.Frame();
    }

    [GlobalCleanup]
    public void Close()
    {
        // Start never opens the tab and leaves the list empty. RestOnTheTab opens it once, in its
        // setup, so both numbers are then the same.
        if (slowestFrames.Count > 0)
            Console.WriteLine($"// The slowest frame: {slowestFrames[0]:0.0} ms at the first opening, which reads the badges; {slowestFrames[^1]:0.0} ms at the last.");
        resting.Tell();
        menu.Dispose();
    }

    /// <summary>All that starts by itself.</summary>
    [Benchmark, Bound("30 ms")]
    public void Start()
    {
        // The using declarations dispose all of these in reverse order when the method ends, the
        // engine last, so the bound covers their disposal too.
        using var engine = new MultiMetaGameManager();
        engine.RunMultiMetaGame();
        using var badges = new LevelsInfoProvider();
        badges.Initialize();
        using var headStarts = new MultiMetaGameFailedEventInfoProvider();
        headStarts.RequestRefreshFailedEventPointsData();
        using var rewards = new MultiMetaGameLevelRewardProvider();
        using var rankings = new MultiMetaGameRankingsProvider();
        using var categories = new MultiMetaGameCategoryInfo();
        using var claims = new RewardForLevelUpClaimEventsService();
        using var animation = new AddPointsAnimationProvider();
        using var events = new MultiMetaGameEvents();
    }

    [Benchmark, Bound("0 B in 90 % of the frames")]
    public void RestOnTheTab()
    {
        resting.Begin();
        menu.Frame();
        resting.End();
    }

    /// <summary>
    /// The table's time covers the whole method, 61 frames. The bound for one frame is to be
    /// compared with the line that Close prints.
    /// </summary>
    [Benchmark, Bound("one frame 30 ms")]
    public void OpenAndUnloadTab()
    {
        OpenTab();
        Tabs.OpenTab(TabType.Collections, null, TransitionReason.TabButtonClicked);
        Tabs.CloseTab(TabType.Marowen);
        // Views that outlive the closing, inactive ones included, are destroyed here, so that the
        // next call has to build the tab again.
        foreach (var left in Node.FindComponents<TabView>(includeInactive: true)) EngineObject.Destroy(left.Node);
        menu.Frame();
    }

    private void OpenTab()
    {
        var slowest = 0d;
        for (var frame = 0; frame < 60; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            // The request falls inside the timing of frame 0, so work done within the call counts
            // towards that frame.
            if (frame == 0) Tabs.OpenTab(TabType.Marowen, null, TransitionReason.TabButtonClicked);
            menu.Frame();
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        slowestFrames.Add(slowest);
    }
}
