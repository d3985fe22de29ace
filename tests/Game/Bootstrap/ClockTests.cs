using Orvane.Services;

namespace Orvane.Game.Tests.Bootstrap;

public class ClockTests
{
    [Fact]
    public void A_call_comes_when_its_time_has_passed_unless_it_is_dropped()
    {
        using var game = new TestGame();
        var clock = new Clock();
        List<string> calls = [];
        clock.CallAfterTime(() => calls.Add("at once"), TimeSpan.Zero).Cancel();
        clock.CallAfterTime(() => calls.Add("after a second"), TimeSpan.FromSeconds(1));
        clock.CallAfterFrame(() => calls.Add("next frame"));
        clock.CallAfterTime(() => calls.Add("dropped"), TimeSpan.FromSeconds(0.5)).Cancel();
        Assert.Equal(["at once"], calls);
        Assert.Single(TestGame.Logged(LogSeverity.Info), text => text.StartsWith("CancellationToken was canceled for Clock: "));

        game.Host.Frame();
        Assert.Equal(["at once", "next frame"], calls);
        game.Host.Seconds(0.9);
        Assert.Equal(2, calls.Count);
        game.Host.Seconds(0.1);
        Assert.Equal(["at once", "next frame", "after a second"], calls);
    }

    [Fact]
    public void A_manual_clock_calls_only_when_it_is_moved()
    {
        using var game = new TestGame();
        var clock = ManualClock.CreateWith2069();
        List<string> calls = [];
        clock.CallAfterTime(() => calls.Add("first"), TimeSpan.FromHours(1));
        clock.CallAfterTime(() => calls.Add("second"), TimeSpan.FromHours(1));
        clock.CallAfterTime(() => calls.Add("dropped"), TimeSpan.FromHours(1)).Cancel();
        clock.CallAfterTime(() => calls.Add("a tick later"), TimeSpan.FromHours(1) + TimeSpan.FromTicks(1));
        clock.CallAfterFrame(() =>
        {
            calls.Add("frame");
            clock.CallAfterTime(() => calls.Add("nested"), TimeSpan.Zero);
        });
        clock.SetLocalDate(clock.LocalTime.AddYears(1));
        Assert.Empty(calls);

        clock.AddHours(1);
        Assert.Equal(["frame", "nested", "first", "second"], calls);
    }

    [Fact]
    public void Long_steps_of_a_manual_clock_leave_its_local_time()
    {
        using var game = new TestGame();
        var clock = ManualClock.CreateWith2069().AddDays(1).AddMonths(1).AddYears(1).AddCenturies(1);
        Assert.Equal(new DateTime(2170, 2, 2), clock.UtcTime);
        Assert.Equal(new DateTime(2069, 1, 2), clock.LocalTime);
        Assert.Equal(new DateTime(1945, 1, 1), clock.AddEternities(5).UtcTime);
    }

    [Theory]
    [InlineData(false, 0, "1.00:00:00", 0)]
    [InlineData(true, 2, "1.00:00:00", 2)]
    [InlineData(true, 0, "1.00:00:00", 24)]
    [InlineData(true, 0, "-01:30:00", -1.5)]
    [InlineData(true, 0, "soon", 0)]
    [InlineData(true, 0, "", 0)]
    [InlineData(true, 0, null, 0)]
    public void Developers_move_the_date_by_the_configuration_or_a_file(bool isEnabled, double configured, string? file, double hours)
    {
        using var game = new TestGame();
        if (file is not null) File.WriteAllText(OrvaneDate.OffsetFilePath!, file);
        var date = new OrvaneDate(new OrvaneDateServiceConfig(isEnabled, TimeSpan.FromHours(configured)));
        Assert.Equal(game.Host.UtcNow.AddHours(hours), date.UtcNow);
    }

    [Fact]
    public void An_offset_that_is_switched_off_is_kept_but_does_not_count()
    {
        using var game = new TestGame();
        var date = new OrvaneDate(new OrvaneDateServiceConfig(false, TimeSpan.Zero));
        date.AddToOffset(TimeSpan.FromHours(3));
        Assert.Equal(game.Host.UtcNow, date.UtcNow);
        Assert.Equal(TimeSpan.FromHours(3), date.Offset);
    }

    [Fact]
    public void A_stopwatch_adds_up_its_runs_and_sees_a_moved_date()
    {
        using var game = new TestGame();
        var date = new OrvaneDate(new OrvaneDateServiceConfig(true, TimeSpan.FromHours(1)));
        Orl.AddInterface<IDateProvider>(date);
        Orl.AddInterface<IClock>(new Clock());
        var stopwatch = new OrvaneStopwatch();
        stopwatch.Start();
        game.Host.UtcNow += TimeSpan.FromSeconds(2);
        stopwatch.Start();
        date.AddToOffset(TimeSpan.FromSeconds(3));
        Assert.Equal(5000, stopwatch.ElapsedMilliseconds);

        stopwatch.Stop();
        stopwatch.Stop();
        game.Host.UtcNow += TimeSpan.FromSeconds(7);
        Assert.Equal(TimeSpan.FromSeconds(5), stopwatch.Elapsed);
        stopwatch.Start();
        game.Host.UtcNow += TimeSpan.FromSeconds(1);
        Assert.Equal(TimeSpan.FromSeconds(6), stopwatch.Elapsed);
        stopwatch.Restart();
        Assert.Equal(TimeSpan.Zero, stopwatch.Elapsed);
        Assert.True(stopwatch.IsRunning);
    }
}
