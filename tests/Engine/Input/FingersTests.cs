using System.Numerics;

namespace Orvane.Engine.Tests.Input;

using Input = Engine.Input;

public class FingersTests
{
    private static readonly Vector2 At = new(500, 500);

    [Fact]
    public void A_tap_shorter_than_a_frame_still_begins_and_ends()
    {
        using var host = new HeadlessHost();
        List<string> heard = [];
        Fingers.WentDown += _ => heard.Add("down");
        Fingers.Tapped += finger => heard.Add($"tap {finger.TapCount}");
        Fingers.WentUp += _ => heard.Add("up");

        Input.Report(0, At, TouchPhase.Began);
        Input.Report(0, At, TouchPhase.Ended);
        host.Frame();
        Assert.Equal(TouchPhase.Began, Assert.Single(Input.Touches).Phase);
        host.Frame();
        Assert.True(Input.PointerWentUp);
        host.Frame();

        Assert.Empty(Input.Touches);
        Assert.Equal(["down", "tap 1", "up"], heard);
    }

    [Fact]
    public void A_key_waits_for_the_taps_before_it_and_not_for_those_after_it()
    {
        using var host = new HeadlessHost();
        List<string> heard = [];
        Fingers.Tapped += _ => heard.Add("tap");
        host.Loop.Drawing += () =>
        {
            if (Input.WentDown(Key.Enter)) heard.Add("key");
        };
        for (var tap = 0; tap < 4; tap++)
        {
            if (tap == 2) Input.ReportKey(Key.Enter);
            Input.Report(0, At, TouchPhase.Began);
            Input.Report(0, At, TouchPhase.Ended);
        }
        host.Frames(20);

        Assert.Equal(["tap", "tap", "key", "tap", "tap"], heard);
    }

    [Fact]
    public void A_touch_begins_after_the_frame_of_the_key_before_it()
    {
        using var host = new HeadlessHost();
        List<string> heard = [];
        Fingers.WentDown += _ => heard.Add("touch");
        host.Loop.Drawing += () =>
        {
            if (Input.WentDown(Key.Digit2)) heard.Add("key");
        };
        Input.ReportKey(Key.Digit2);
        Input.Report(0, At, TouchPhase.Began);
        Input.Report(0, At, TouchPhase.Ended);
        host.Frames(5);

        Assert.Equal(["key", "touch"], heard);
    }

    /// <summary>A hundred places in a slow frame, of which few are told.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void A_quick_stroke_to_and_fro_comes_near_all_its_corners(float down)
    {
        using var host = new HeadlessHost();
        Input.Report(0, At, TouchPhase.Began);
        host.Frame();
        Vector2[] corners = [new(150, 0), new(150, down), new(0, down), new(0, 2 * down), new(150, 2 * down), new(150, 3 * down), new(10, 3 * down)];
        var place = Vector2.Zero;
        foreach (var corner in corners)
            while (place != corner) Input.Report(0, At + (place = Vector2.Clamp(corner, place - new Vector2(2), place + new Vector2(2))), TouchPhase.Moved);
        host.Frame();

        var finger = Fingers.All[0];
        Assert.InRange(finger.Passed.Count, 10, 25);
        Assert.All(corners, corner => Assert.InRange(finger.Passed.Append(finger.Position).Min(passed => Vector2.Distance(passed, At + corner)), 0, 7));
    }

    [Theory]
    [InlineData(0.4, false, 1)]
    [InlineData(0.6, false, 0)]
    [InlineData(2, true, 1)]
    public void A_slow_click_is_a_tap_and_a_held_finger_is_none(double seconds, bool isMouse, int taps)
    {
        using var host = new HeadlessHost();
        Input.IsMouse = isMouse;
        var heard = 0;
        Fingers.Tapped += _ => heard++;

        Input.Report(0, At, TouchPhase.Began);
        host.Seconds(seconds);
        Input.Report(0, At, TouchPhase.Ended);
        host.Frames(2);

        Assert.Equal(taps, heard);
    }

    [Fact]
    public void Two_fingers_that_spread_give_a_ratio_below_one_and_so_does_the_wheel()
    {
        using var host = new HeadlessHost();
        Input.Report(0, At - new Vector2(100, 0), TouchPhase.Began);
        Input.Report(1, At + new Vector2(100, 0), TouchPhase.Began);
        host.Frame();
        Input.Report(0, At - new Vector2(200, 0), TouchPhase.Moved);
        Input.Report(1, At + new Vector2(200, 0), TouchPhase.Moved);
        host.Frame();

        Assert.Equal(0.5f, Fingers.PinchRatio(Fingers.List(exactly: 2)), 3);
        Assert.Equal(At, Fingers.Center(Fingers.List()));

        Input.CancelTouches();
        host.Frames(2);
        Assert.Empty(Fingers.List());

        Input.ReportWheel(new Vector2(0, 1));
        var zoom = 1f;
        for (var i = 0; i < 60; i++)
        {
            host.Frame();
            zoom *= Fingers.PinchRatio(Fingers.List(exactly: 2));
        }

        Assert.InRange(zoom, 1 / 1.21f, 1 / 1.19f);
        Assert.Empty(Fingers.List());
    }

    [Fact]
    public void A_wheel_that_spins_on_still_turns_around_the_pointer()
    {
        using var host = new HeadlessHost();
        Input.ReportPointer(At);
        for (var notch = 0; notch < 240; notch++)
        {
            Input.ReportWheel(Vector2.UnitY);
            host.Frame();
            Assert.InRange(Vector2.Distance(At, Fingers.Center(Fingers.List())), 0, 0.01f);
            Assert.InRange(Fingers.PinchRatio(Fingers.List()), 0.5f, 1);
        }
    }

    [Theory]
    [InlineData(0)] // pressed, moved and let go before the next frame
    [InlineData(2)]
    public void A_drag_with_the_right_button_goes_its_whole_way_however_quick_it_is(int frames)
    {
        using var host = new HeadlessHost();
        Input.ReportPointer(At);
        host.Frame();
        Input.ReportOtherButton(true);
        host.Frames(frames);
        Input.ReportPointer(At + new Vector2(200, 0));
        Input.ReportOtherButton(false);
        var way = Vector2.Zero;
        for (var i = 0; i < 3; i++)
        {
            host.Frame();
            way += Fingers.Delta(Fingers.List(exactly: 2));
        }

        Assert.Equal(new Vector2(200, 0), way);
        Assert.Empty(Fingers.List());
    }

    [Fact]
    public void A_second_finger_that_does_not_count_moves_nothing_and_no_touch_stays_behind()
    {
        using var host = new HeadlessHost();
        Input.AllowsSeveralTouches = false;
        Input.Report(0, At, TouchPhase.Began);
        Input.Report(1, Vector2.Zero, TouchPhase.Began);
        Input.Report(1, Vector2.One, TouchPhase.Moved);
        host.Frame();
        Assert.Equal((1, At), (Input.Touches.Count, Input.PointerPosition));

        Input.Report(0, At, TouchPhase.Ended);
        host.Frames(2);
        Input.Report(0, At, TouchPhase.Began);
        Input.CancelTouches();
        host.Frames(3);
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void Fingers_that_began_over_the_interface_are_left_out()
    {
        using var host = new HeadlessHost();
        Input.IsOverInterface = point => point.X < 100;
        Input.Report(0, new Vector2(50, 50), TouchPhase.Began);
        host.Frame();
        Input.Report(0, At, TouchPhase.Moved);
        host.Frame();

        Assert.Empty(Fingers.List());
        Assert.Single(Fingers.List(includeBeganOverInterface: true));
    }
}
