using Orvane.Engine.Drawing;
using Orvane.Gameplays.Jigsaw;

namespace Orvane.Gameplays.Puzzles.Tests;

/// <summary>Parts of the jigsaw whose edges no play comes to.</summary>
public sealed class PartsTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_scheduler_runs_what_is_due_in_order_and_takes_the_next_timeline_after_its_end()
    {
        var (done, stops) = ("", 0);
        using var scheduler = SchedulerControllerFactory.Create(new Node().Add<Updater>());
        using var listener = new Listener();
        scheduler.OnStopped += listener.CreateHandler(() => stops++);

        scheduler.Run(new Timeline { [0.6001f] = () => done += "c", [0.3f] = () => done += "a", [0.6f] = () => done += "b" });
        host.Seconds(0.5);
        Assert.Equal(("a", 0), (done, stops));
        host.Seconds(0.5);
        Assert.Equal(("abc", 1), (done, stops));

        scheduler.Run(new Timeline { [0.1f] = () => done += "d", [0.4f] = () => done += "e" });
        host.Seconds(0.2);
        scheduler.Stop();
        host.Seconds(1);
        Assert.Equal(("abcd", 2), (done, stops));
    }

    [Fact]
    public void A_command_provider_names_the_type_that_it_wants() => Assert.Equal(
        "Object type System.Int32 is not supported in ExtractionCommandProvider, use parameter type PieceID",
        Assert.Throws<NotSupportedException>(() => new ExtractionCommandProvider(new DisabledScroll(), null!).GetCommand(7)).Message);

    [Fact]
    public void A_growing_line_keeps_the_corners_that_it_has_passed()
    {
        var path = new PathCalculator([new(0, 0, 0), new(1, 0, 0), new(1, 0, 2)]);

        Assert.Equal([new(0, 0, 0), new(0.5f, 0, 0)], path.GetPoints(0.5f).ToArray());
        Assert.Equal([new(0, 0, 0), new(1, 0, 0), new(1, 0, 1)], path.GetPoints(2).ToArray());
        Assert.Equal([new(0, 0, 0), new(1, 0, 0), new(1, 0, 2)], path.GetPoints(3).ToArray());
    }

    [Fact]
    public void A_paused_line_waits_and_a_cancelled_one_goes_with_its_glow()
    {
        var camera = CameraFactory.Create();
        using var drawer = PathDrawerFactory.Create(camera, child => child.SetParent(camera.Node));
        var line = drawer.RunPathAnimation(new PathParameters([Vector3.Zero, Vector3.One], 0.2f, 0.2f, Color.White, PathType.Animated, false, 0.01f));

        line.Pause();
        host.Seconds(1);
        Assert.True(Node.FindComponents<Line>().Count == 1 && camera.Stack[0].Enabled);
        line.Cancel();
        host.Frames(3);
        Assert.True(Node.FindComponents<Line>().Count == 0 && !camera.Stack[0].Enabled);
    }

    private sealed class Listener : OrvaneObject;
}
