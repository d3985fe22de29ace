using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI.Tests;

public sealed class ScrollInputTests : IDisposable
{
    private const string Key = "UIScrollRectInput.Test.Vertical";

    private static readonly Vector2 Start = new(540, 900);

    private readonly InterfaceWorld world = new();
    private readonly Node screen;
    private readonly UIScrollRectInput input;
    private readonly ScrollView scroll;

    public ScrollInputTests()
    {
        Orl.AddInterface<IAdaptingEventSystemDragThreshold>(new AdaptingEventSystemDragThreshold());
        screen = TestGame.Spawn("""
            <Node><Canvas />
              <Use template="Prefabs/Menu/TabList" inset="0"><Set path="Content" size="1080,5920" /></Use>
              <Node name="Above" anchor="stretch" active="false"><Image /></Node>
            </Node>
            """);
        (input, scroll) = (screen.GetInChildren<UIScrollRectInput>()!, screen.GetInChildren<ScrollView>()!);
        Open(restore: false);
    }

    private float Offset => (1 - scroll.VerticalPosition) * scroll.Overflow.Y;

    public void Dispose() => world.Dispose();

    // The first step makes the press a drag; the list follows from there.
    [Theory]
    [InlineData("0,100 0,200 0,400", 300)]
    [InlineData("0,-100 0,-400", -100)]
    [InlineData("100,90 100,400", 0)]
    [InlineData("0,3 0,5", 0)]
    public void The_list_follows_a_finger_that_sets_out_along_it(string path, float offset)
    {
        Press([.. path.Split(' ').Select(step => step.Split(',')).Select(step => new Vector2(int.Parse(step[0]), int.Parse(step[1])))]);

        Assert.Equal(offset, Offset, 0.5f);
    }

    [Fact]
    public void A_thrown_list_goes_on_swallows_taps_and_is_found_where_it_stopped()
    {
        var stops = 0;
        input.OnMovementStopped += () => stops++;
        Press([.. Enumerable.Range(1, 6).Select(frame => new Vector2(0, 50 * frame))]);
        Release(new(0, 300));
        Assert.InRange(scroll.Velocity.Y, 2700, 3300);
        Assert.Equal("Moving", HitTest.Topmost(Start)!.Value.Node.Name);

        world.Host.Seconds(6);
        var rest = Offset;
        Assert.Equal(1, stops);
        Assert.True(rest > 1000);
        scroll.VerticalPosition = 1;
        Open(restore: true);
        Assert.Equal(rest, Offset, 0.5f);
    }

    [Fact]
    public void A_press_on_something_above_moves_nothing_and_the_wheel_counts_after_it()
    {
        screen.Find("Above")!.SetActive(true);
        Press(new(0, 100), new(0, 400));
        Release(new(0, 400));
        Assert.Equal(0, Offset, 0.5f);

        screen.Find("Above")!.SetActive(false);
        Input.ReportPointer(Start);
        Input.ReportWheel(new(0, -2));
        world.Host.Frames(2);
        Assert.InRange(Offset, 1, 399);
        world.Host.Seconds(1);
        Assert.Equal(0.9f, Preferences.GetFloat(Key, 1), 0.001f);
    }

    [Fact]
    public void A_list_whose_drag_was_cut_off_can_be_scrolled_again()
    {
        Press(new(0, 100), new(0, 400));
        input.IsEnabled = false;
        Release(new(0, 400));
        input.IsEnabled = true;
        var cutOff = Offset;
        Input.ReportPointer(Start);
        Input.ReportWheel(new(0, -2));
        world.Host.Seconds(1);

        Assert.True(Offset > cutOff);
    }

    [Fact]
    public void A_list_as_long_as_its_viewport_stays_whole()
    {
        scroll.Content!.SetHeight(scroll.Rectangle.Height);
        Press(new(0, 100), new(0, 400));
        Release(new(0, 400));
        world.Host.Seconds(2);

        Assert.Equal(1, Preferences.GetFloat(Key, 0), 0.001f);
    }

    private void Open(bool restore)
    {
        input.Initialize(horizontalEnabled: true, verticalEnabled: true, "Test", restore);
        world.Host.Frames(2);
    }

    private void Press(params Vector2[] path)
    {
        Touch(Vector2.Zero, TouchPhase.Began);
        foreach (var step in path) Touch(step, TouchPhase.Moved);
    }

    private void Release(Vector2 at) => Touch(at, TouchPhase.Ended);

    private void Touch(Vector2 fromStart, TouchPhase phase)
    {
        Input.Report(0, Start + fromStart, phase);
        world.Host.Frame();
    }
}
