using System.Numerics;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Toolkit;

public class GestureTests
{
    /// <summary>Writes down what it is told.</summary>
    private sealed class Area(string name, float from, float to, List<string> heard)
        : IInteractableArea, ITouchableAreaEventHandler, ITappableAreaEventHandler, IDraggableAreaEventHandler, IPinchableAreaEventHandler
    {
        public bool Contains(Vector2 point) => point.X >= from && point.X < to;
        public Exception? Fault { get; set; }

        public void OnTouchDown(TouchInfo touchInfo)
        {
            heard.Add($"{name} down");
            if (Fault is not null) throw Fault;
        }

        public void OnTouchUp() => heard.Add($"{name} up");
        public void OnTap(TouchInfo touchInfo) => heard.Add($"{name} tap");
        public void OnDragged(DragInfo dragInfo) => heard.Add($"{name} drag {dragInfo.Offset.X}");
        public void OnDragEnteredBounds(DragInfo dragInfo) => heard.Add($"{name} enter");
        public void OnDragExceededBounds(DragInfo dragInfo) => heard.Add($"{name} exceed");
        public void OnDragStarted(DragInfo dragInfo) => heard.Add($"{name} start");
        public void OnDragEnded(Vector2 position) => heard.Add($"{name} end {position.X}");
        public void OnPinched(PinchInfo pinchInfo) => heard.Add($"{name} pinch");
        public void OnPinchEnded() => heard.Add($"{name} pinched");
    }

    private readonly List<string> heard = [];

    [Theory]
    [InlineData(false, 0.15, true)]
    [InlineData(false, 0.25, false)]
    [InlineData(true, 2, true)]
    public void A_short_touch_is_a_tap_and_so_is_every_click(bool isMouse, double seconds, bool isTap)
    {
        using var world = Start();
        Input.IsMouse = isMouse;
        Touch(world, 100, TouchPhase.Began);
        world.Host.Seconds(seconds);
        Touch(world, 100, TouchPhase.Ended);
        world.Host.Frames(2);

        string[] expected = ["left down", "left up", "left tap"];
        Assert.Equal(isTap ? expected : expected[..2], heard);
    }

    [Fact]
    public void A_tap_in_a_slow_frame_is_one()
    {
        using var world = Start();
        Touch(world, 100, TouchPhase.Began);
        Input.Report(0, new Vector2(100, 500), TouchPhase.Ended);
        world.Host.Frame(0.8);
        world.Host.Frames(2);
        Assert.Contains("left tap", heard);
    }

    [Theory]
    [InlineData(180, 100, 10)]
    [InlineData(180, 100, 10, true)]
    [InlineData(180, -50, 10)] // beside the window
    [InlineData(100, -50, 160)]
    public void A_drag_with_the_mouse_is_no_click_where_it_ends(float farthest, float end, float step, bool isInOneFrame = false)
    {
        using var world = Start();
        Input.IsMouse = true;
        Touch(world, 100, TouchPhase.Began);
        for (var x = 100 + step; x <= farthest; x += step) Move(x, TouchPhase.Moved);
        for (var x = farthest - step; x > end; x -= step) Move(x, TouchPhase.Moved);
        Move(end, TouchPhase.Ended);
        world.Host.Frames(3);
        Assert.DoesNotContain("left tap", heard);

        void Move(float x, TouchPhase phase)
        {
            Input.Report(0, new Vector2(x, 500), phase);
            if (!isInOneFrame) world.Host.Frame();
        }
    }

    [Fact]
    public void A_drag_goes_from_area_to_area_and_ends_where_it_is()
    {
        using var world = Start();
        Touch(world, 100, TouchPhase.Began);
        Touch(world, 180, TouchPhase.Moved);
        Touch(world, 180, TouchPhase.Moved);
        Touch(world, 260, TouchPhase.Moved);
        Touch(world, 300, TouchPhase.Moved);
        world.Host.Seconds(0.2);
        Touch(world, 300, TouchPhase.Ended);
        world.Host.Frames(2);
        Assert.Equal(
            ["left down", "left start", "left drag 80", "left up", "left exceed", "right enter", "right drag 40", "right end 300"],
            heard.Where(line => line is not "right up"));
    }

    [Fact]
    public void A_pinch_stays_with_the_area_on_which_both_fingers_began()
    {
        using var world = Start();
        Input.Report(0, new Vector2(50, 500), TouchPhase.Began);
        Input.Report(1, new Vector2(150, 500), TouchPhase.Began);
        world.Host.Frames(2);
        heard.Clear();
        Input.Report(1, new Vector2(350, 500), TouchPhase.Moved);
        world.Host.Frame();
        Assert.Contains("left pinch", heard);
        Assert.DoesNotContain("right pinch", heard);

        Input.Report(0, new Vector2(50, 500), TouchPhase.Ended);
        Input.Report(1, new Vector2(350, 500), TouchPhase.Ended);
        world.Host.Frames(3);
        Assert.Equal("left pinched", heard.Last(line => line.Contains("pinch")));
        Assert.DoesNotContain(heard, line => line.Contains("tap"));
    }

    [Fact]
    public void A_gesture_that_goes_wrong_is_not_the_last_one()
    {
        using var world = Start();
        var broken = new Area("broken", 400, 600, heard) { Fault = new InvalidOperationException("No picture is open.") };
        Orl.Get<IInputRegistrar>()!.Register(broken);
        Touch(world, 500, TouchPhase.Began);
        Touch(world, 500, TouchPhase.Ended);
        world.Host.Frames(2);
        heard.Clear();
        Touch(world, 100, TouchPhase.Began);
        world.Host.Frame();
        Assert.Equal(["left down"], heard);
    }

    [Theory]
    [InlineData(1, 3)]
    [InlineData(-1, 7)]
    public void The_mouse_wheel_can_spread_two_fingers_or_close_them(int notches, int before)
    {
        using var game = new TestGame();
        using var provider = new TouchLibraryWithMouseInputProvider(new NoFingers());
        List<ScreenFingerInfo[]> told = [];
        provider.OnInput += new EventSink<IReadOnlyList<ScreenFingerInfo>?>(fingers => told.Add([.. fingers!]));
        Input.ReportWheel(notches * Vector2.UnitY);
        game.Host.Frames(4);

        var (near, far) = (new Vector2(before), new Vector2(5));
        Assert.Equal([[new(near, null), new(-near, null)], [new(far, near), new(-far, -near)], []], told);
    }

    private sealed class NoFingers : OrvaneObject, IInputProvider
    {
        public OrvaneEventSource<IReadOnlyList<ScreenFingerInfo>?> OnInput { get; set; } = new();
    }

    private InterfaceWorld Start()
    {
        var world = new InterfaceWorld();
        var areas = Orl.Get<IInputRegistrar>()!;
        areas.Register(new Area("left", 0, 200, heard));
        areas.Register(new Area("right", 200, 400, heard));
        return world;
    }

    private static void Touch(InterfaceWorld world, float x, TouchPhase phase)
    {
        Input.Report(0, new Vector2(x, 500), phase);
        world.Host.Frame();
    }
}
