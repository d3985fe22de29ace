using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Engine.Json;
using Orvane.Gameplays.Jigsaw;
using Orvane.Services;
using Orvane.Tools;

namespace Orvane.Tours.Tests;

public class ConsolePagesTour
{
    /// <summary>What ends the run, leaves the console or covers it. The other tours press these.</summary>
    private static readonly string[] NotInPassing =
    [
        "Reset session", "Test mode", "Quit", "All data", "All but downloads", "The local record", "The cloud’s record", "Local data", "Open",
        "Start", "Share", "Review", "Its debugger", "Interstitial", "Rewarded", "Show in 2 s", "Autoplay", "Processing, for ten seconds",
        "The whole library", "All daily pictures", "Notices", "25 %", "50 %", "99 %", "100 %", "Pin log", "Profiler", "Claim",
    ];

    [Theory]
    [InlineData("--developer --values everything")]
    [InlineData("--developer --game diamond")]
    [InlineData("--developer --game crossstitch")]
    [InlineData("--developer --game jigsaw")]
    [InlineData("--identity editor --game blockjigsaw")]
    public void Every_control_of_every_page_answers(string arguments)
    {
        using var tour = new Tour(arguments);
        foreach (var expected in (string[])["tests the crash reporter", "[ProgressSnapshot]", "No friends available", "File not found"]) tour.Excuse(expected);
        tour.WaitForArt();
        tour.Tap("OpenConsole");
        foreach (var tab in Node.FindComponents<DebugConsoleTabButton>())
        {
            tour.Tap(tab.Node);
            tour.Frames(2);
            tour.Picture(tab.GetInChildren<Text>()!.Content);
            foreach (var control in tour.See("Console/Pages").GetAllInChildren<Control>())
            {
                if (!control.CanReact || NotInPassing.Contains(control.GetInChildren<Text>()?.Content)) continue;

                if (control is Button button) button.Click();
                else if (control is Toggle toggle) toggle.IsOn = !toggle.IsOn;
                else if (control is Slider slider) slider.Share = 1;
                tour.Frames(2);
                tour.Until(() => Network.Waiting == 0);
            }
        }
        tour.Seconds(2);
    }

    [Fact]
    public void Ads_experiments_and_the_cloud_are_tried_from_the_console()
    {
        using var tour = Developer.InMenu("--developer --values everything");
        Tour.AdsSdk.Settings.ClosesFilms = true;
        var variants = JsonNode.Parse("""[{ "name": "A", "weight": 50 }, { "name": "B", "weight": 50 }]""");
        var experiments = Orl.Get<IExperimentsProvider>()!;
        experiments.RegisterExperiment("Colours", variants, "A");
        var own = experiments.GetVariant("Colours").VariantName;
        tour.OpenPage("Experiments");
        tour.Tap($"Colours\n{own}");
        tour.Tap($"Colours\n{(own == "A" ? "B" : "A")} (forced)");
        tour.See($"Colours\n{own}");
        tour.OpenPage("Main");
        tour.Fill("experiment", "2");
        tour.Tap("Pages/SetExperiment");
        tour.See("One restart, please");
        tour.Press(Key.Escape);

        tour.OpenPage("Ads");
        var ads = Orl.Get<IAdAdapterDebug>()!;
        tour.Until(() => ads.Debug_IsRewardedVideoReady() && ads.Debug_IsInterstitialReady());
        tour.Tap("Pages/Rewarded");
        tour.See("Rewarded video. Was fully watched: True");
        tour.Seconds(0.5);
        tour.Picture("after a film");
        tour.Tap("Pages/Interstitial");
        tour.Tap("Interlude/Continue");
        tour.See("On interstitial ad ended callback!");
        tour.OpenPage("Ads");
        tour.Tap("Its debugger");
        tour.See("DebuggerView");
        tour.Press(Key.Escape);
        tour.Tap("Show in 2 s");
        tour.Tap("Interlude/Continue");
        tour.WaitUntilGone("Interlude");

        tour.OpenPage("Plugins");
        tour.Tap("Review");
        tour.Seconds(1);
        tour.Picture("the review");
        if (Sight.Shows("PhoneSheet")) tour.Press(Key.Escape);
        tour.OpenPage("Phone");
        tour.Fill("link", "pelmoracoloring://user_action/openApp/OpenTab/Daily");
        tour.Tap("Pages/Open");
        Assert.EndsWith("Daily", SystemEvents.LastLink);
        tour.OpenPage("Player Data");
        tour.Tap("The cloud’s record");
        tour.Until(() => Player.Standing.Level == 7);
        tour.See("Restart required");
        tour.Press(Key.Escape);
        tour.OpenPage("Player Data");
        tour.Tap("Local data");
        Assert.Equal(1, Player.Standing.Level);
        tour.Restart();
        tour.Until(() => Tour.IsUncovered && Player.Standing.Level == 7);
        tour.OpenPage("Main");
        tour.Wheel(Tour.Middle, -10);
        // What was wiped, banners still look for.
        tour.Excuse("AdsCachedConfig.dat is missing");
        tour.Tap("All data");
        tour.Until(() => tour.HasQuit);
        tour.Restart();
        tour.WaitForArt();
        Assert.Equal(1, Player.Standing.Level);
    }

    [Fact]
    public void The_jigsaw_plays_itself_and_the_session_restarts_in_a_picture()
    {
        using var tour = new Tour("--developer --game jigsaw");
        tour.WaitForArt();
        tour.See("Tap the board to begin");
        tour.Seconds(1);
        tour.Tap(Tour.Middle);
        tour.Seconds(2);
        var jigsaw = Node.FindComponents<Builder>()[0].Components!;
        tour.OpenPage("Jigsaw");

        var view = jigsaw.Camera.GetViewport();
        tour.Wheel(Tour.Middle, -3);
        tour.Drag(Tour.Middle, Tour.Middle * 0.7f);
        Assert.Equal(view, jigsaw.Camera.GetViewport());

        tour.Tap("Instant mode");
        Assert.True(jigsaw.InstantMode.IsEnabled);
        tour.Tap("Instant mode");
        tour.Tap("Autoplay");
        tour.Until(() => jigsaw.PuzzleStateReader.GetTotalCount() >= 2);

        tour.OpenPage("Main");
        tour.Wheel(Tour.Middle, -10);
        tour.Tap("Test mode");
        GameLoop.Current.NotifyPause(true);
        GameLoop.Current.NotifyPause(false);
        tour.WaitUntilGone("Console/Tabs");
        tour.See("OpenConsole");
        tour.WaitForMenu();
        tour.OpenPage("Gameplay");
        tour.Tap("Processing, for ten seconds");
        tour.Seconds(11);
        tour.OpenPage("Main");
        tour.Wheel(Tour.Middle, -10);
        tour.Tap("All data");
        tour.Until(() => tour.HasQuit);
    }
}
