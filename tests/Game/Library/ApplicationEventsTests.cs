namespace Orvane.Game.Tests.Library;

public class ApplicationEventsTests
{
    [Fact]
    public void Frames_focus_and_pauses_come_in_their_order()
    {
        using var game = new TestGame();
        game.Services.Register(new ApplicationEventsService());
        List<string> calls = [];
        var events = Orl.Get<IApplicationEvents>()!;
        events.OnUpdated += new EventSink(() => calls.Add("update"));
        events.OnUpdatedWithFrameTime += new EventSink<float>(time => calls.Add($"{time:0.00}"));
        events.OnLateUpdated += new EventSink(() => calls.Add("late"));
        events.OnApplicationFocusChanged += new EventSink<bool>(hasFocus => calls.Add($"focus {hasFocus}"));
        events.OnApplicationUnFocused += new EventSink(() => calls.Add("unfocused"));
        events.OnApplicationPauseChanged += new EventSink<bool>(isPaused => calls.Add($"pause {isPaused}"));
        events.OnApplicationPaused += new EventSink(() => calls.Add("paused"));

        game.Host.Frame(0.02);
        Assert.Equal(["update", "0.02", "late"], calls);

        // Both changes of focus are told, in the next frame; the pause at once.
        calls.Clear();
        game.Host.Loop.NotifyFocus(false);
        game.Host.Loop.NotifyFocus(true);
        game.Host.Loop.NotifyPause(true);
        Assert.Equal(["pause True", "paused"], calls);
        calls.Clear();
        game.Host.Frame(0.02);
        Assert.Equal(["focus False", "unfocused", "focus True", "update", "0.02", "late"], calls);
    }

    [Fact]
    public void The_player_is_back_when_the_machine_has_slept_unless_another_window_is_in_front()
    {
        using var game = new TestGame();
        game.Services.Register(new ApplicationEventsService());
        var returns = 0;
        Orl.Get<IApplicationEvents>()!.OnApplicationFocused += new EventSink(() => returns++);
        game.Host.Frames(3);
        Assert.Equal(0, returns);

        game.Host.UtcNow += TimeSpan.FromHours(8);
        game.Host.Frames(3);
        Assert.Equal(1, returns);

        game.Host.Loop.NotifyFocus(false);
        game.Host.UtcNow += TimeSpan.FromHours(8);
        game.Host.Frames(3);
        Assert.Equal(1, returns);
    }

    [Fact]
    public void A_replaced_event_is_the_one_that_is_raised()
    {
        using var game = new TestGame();
        game.Services.Register(new ApplicationEventsService());
        var events = Orl.Get<IApplicationEvents>()!;
        var calls = 0;
        events.OnUpdated += new EventSink(() => calls += 100);
        events.OnUpdated = new OrvaneEventSource();
        events.OnUpdated += new EventSink(() => calls++);
        game.Host.Frame();
        Assert.Equal(1, calls);
    }
}
