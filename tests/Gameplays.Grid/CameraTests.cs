/*
 * Drives the camera of an opened grid scene with wheel, pointer, touch and window changes, and
 * checks where it comes to rest. Each test opens a grid through Open, which sets the window shape
 * and lets the scene settle, then feeds Input or Screen and advances simulated time through
 * grid.Host. Services are looked up in Orl, so a grid must be open before they are asked for.
 * Screen, Input and Orl are shared static state, which is why each grid is held in a using
 * declaration. Distances are compared with small tolerances, since positions are floating-point
 * numbers.
 */
using System.Numerics;
using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Gameplays.GridPainting;

namespace Orvane.Gameplays.Grid.Tests;

public class CameraTests
{
    /// <summary>
    /// The two shapes lie on either side of a square: 540 by 960 is a ratio of about 0.56, 1800 by
    /// 900 is 2.
    /// </summary>
    private static readonly DeviceProfile Upright = DeviceProfile.For(540, 960);
    private static readonly DeviceProfile Wide = DeviceProfile.For(1800, 900);

    /// <summary>
    /// Asks Orl at every use instead of keeping the result, so a test that opens a second grid gets
    /// the manipulator that is registered then.
    /// </summary>
    private static ICameraManipulator Camera => Orl.Get<ICameraManipulator>()!;

    [Theory]
    [InlineData("DiamondPainting", true)]
    [InlineData("DiamondPainting", false)]
    [InlineData("CrossStitch", true)]
    [InlineData("CrossStitch", false)]
    public void Whoever_was_as_near_as_possible_can_go_away_in_a_window_of_another_shape(string game, bool isWideFirst)
    {
        using var grid = Open(game, isWideFirst ? Wide : Upright);
        // Far more notches than the way to the near limit takes, so the camera rests on that limit
        // when the window changes shape.
        for (var notch = 0; notch < 25; notch++) Turn(grid, 1);
        Screen.Fit(isWideFirst ? Upright : Wide);
        grid.Host.Seconds(1);

        // Measured after the change of shape, because the limit may differ there. One notch back
        // has to raise the height by the full factor; a camera left beyond the new limit would
        // first be pulled back and give another ratio.
        var near = Camera.GetPosition();
        Turn(grid, -1);
        Assert.Equal(Fingers.ZoomOfNotch, Camera.GetPosition().h / near.h, 0.03f);
    }

    /// <summary>A window is pulled through many shapes, and some of them show the whole picture.</summary>
    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.65f)]
    [InlineData(1)]
    public void A_window_that_is_pulled_wide_and_back_shows_the_same_part_of_the_picture(float height)
    {
        using var grid = Open("DiamondPainting", Upright);
        // A share of 1 keeps the view with which the scene opened. The smaller shares scale its
        // height, so 0.05 is very near, and put the camera off the centre, where a sideways shift
        // would show.
        if (height < 1) Camera.Move(new BoardPosition(5, -10, Camera.GetPosition().h * height));
        grid.Host.Seconds(1);
        var before = Camera.GetPosition();
        // The last width, 540, restores the shape of Upright, so the positions before and after
        // belong to the same window.
        foreach (var width in (int[])[700, 1100, 1500, 1900, 1300, 800, 540])
        {
            Screen.Fit(DeviceProfile.For(width, 960));
            // Only 1900 is above 1800 and gets 60 frames; the others get 3, so that the next shape
            // arrives after very little time. Both the quick passage and the long stay must leave
            // the starting view intact.
            grid.Host.Frames(width > 1800 ? 60 : 3);
        }

        Assert.InRange(BoardPosition.Distance(before, Camera.GetPosition()), 0, 0.01f);
    }

    [Fact]
    public void A_window_that_is_widened_at_the_edge_of_the_picture_shows_more_of_it_and_not_the_desk_and_leads_back()
    {
        using var grid = Open("DiamondPainting", Upright);
        // The grid is 80 cells wide by default, so column 79 is the last one and row 40 is about
        // half way up.
        var edge = Orl.Get<IBoardPositionProvider>()!.GetWorldPosition(new Cell(79, 40));
        Camera.Move(new BoardPosition(edge.x, 0, 30));
        grid.Host.Seconds(1);
        var before = Camera.GetPosition();

        Screen.Fit(Wide);
        grid.Host.Seconds(1);
        // The camera was placed right over the edge. Had it stayed there, the edge would be at
        // about 0.5 of the width with desk beyond it; 0.7 or more means that the view has shifted
        // towards the picture.
        Assert.InRange(Orl.Get<ICameraRigCoordinatesTranslator>()!.BoardToScreen(edge).Position.X / Screen.Width, 0.7f, 1);

        // The shift has to be undone with the shape that caused it, or repeated resizing would
        // make the view wander.
        Screen.Fit(Upright);
        grid.Host.Seconds(1);
        Assert.InRange(BoardPosition.Distance(before, Camera.GetPosition()), 0, 0.01f);
    }

    /// <summary>A small picture is near enough to paint all of it in a wide window.</summary>
    [Fact]
    public void The_palette_comes_and_goes_with_the_window_s_shape()
    {
        using var grid = Open("DiamondPainting", Upright, side: 55);
        // Wide comes first because the grid opens upright, so both rounds bring a real change of
        // shape.
        foreach (var (window, isShown) in new[] { (Wide, true), (Upright, false) })
        {
            Screen.Fit(window);
            grid.Host.Seconds(1);
            Assert.Equal(isShown, Orl.Get<ICameraLimits>()!.IsColoringAllowed());
            // The probe is at half the width and 0.06 of the height, y 54 in a window 900 high.
            // Being over the interface there stands for the palette being shown.
            Assert.Equal(isShown, Input.IsOverInterface(Screen.Size * new Vector2(0.5f, 0.06f)));
        }
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(true, -1)]
    [InlineData(false, 3)]
    [InlineData(false, -1)]
    public void Notches_of_the_wheel_count_as_well_while_the_camera_comes_near_or_goes_away(bool comesNear, int notches)
    {
        var places = new List<BoardPosition>();
        // After 0.1 seconds the notches meet the zoom on its way, after 2 seconds they meet a
        // camera at rest. Both rounds must end in the same place, the second one serving as the
        // measure.
        foreach (var pause in new[] { 0.1, 2 })
        {
            using var grid = Open("DiamondPainting", Upright);
            var (zoom, at) = (Orl.Get<ICameraZoomAnimation>()!, new ScreenPosition(Screen.Size * new Vector2(0.4f, 0.6f)));
            zoom.ZoomIn(at);
            // Going away needs a camera that is near already, so the zoom in gets 2 seconds to
            // finish before the zoom out starts.
            if (!comesNear)
            {
                grid.Host.Seconds(2);
                _ = zoom.ZoomOut(at);
            }
            grid.Host.Seconds(pause);
            Input.ReportPointer(at.Position);
            Input.ReportWheel(new Vector2(0, notches));
            grid.Host.Seconds(2);
            places.Add(Camera.GetPosition());
        }

        // The tolerance is a twentieth of the final height, since a fixed distance would be strict
        // from afar and lax from nearby.
        Assert.InRange(BoardPosition.Distance(places[0], places[1]), 0, places[1].h / 20);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_whole_picture_ends_in_the_middle_though_a_drag_has_moved_it_on_the_way(bool lastsLonger)
    {
        using var grid = Open("DiamondPainting", Upright);
        // The opening view is the expected end, so it has to be read before the first zoom.
        var (whole, middle) = (Camera.GetPosition(), Screen.Size / 2);
        Orl.Get<ICameraZoomAnimation>()!.ZoomIn(new ScreenPosition(middle));
        grid.Host.Seconds(1);
        _ = Orl.Get<ICameraZoomAnimation>()!.ZoomOut(new ScreenPosition(middle));
        // Just a tenth of a second, so the drag begins while the camera is still going away.
        grid.Host.Seconds(0.1);
        Input.IsMouse = true;
        grid.Touch(middle, TouchPhase.Began);
        // Nine steps of 30 pixels lead to 270, the point at which the touch ends below, so the
        // release itself adds no movement.
        for (var step = 1; step < 10; step++) grid.Touch(middle + new Vector2(step * 30, 0), TouchPhase.Moved);
        // With the longer hold, time for the zoom passes while the button is still down; without
        // it, the release comes first. The end must be the same.
        if (lastsLonger) grid.Host.Seconds(1);
        grid.Touch(middle + new Vector2(270, 0), TouchPhase.Ended);
        grid.Host.Seconds(1.5);
        Assert.InRange(BoardPosition.Distance(whole, Camera.GetPosition()), 0, 0.01f);
    }

    [Fact]
    public void A_board_that_is_drawn_along_right_after_a_pull_at_the_window_stays_in_sight()
    {
        using var grid = Open("DiamondPainting", Upright);
        Orl.Get<ICameraZoomAnimation>()!.ZoomIn(new ScreenPosition(Screen.Size / 2));
        // The window changes 0.2 seconds after the zoom began, and the drag with the other button
        // follows without a pause, so all three meet.
        grid.Host.Seconds(0.2);
        Screen.Fit(Wide);
        Input.ReportPointer(Screen.Size / 2);
        Input.ReportOtherButton(true);
        for (var step = 1; step <= 10; step++)
        {
            Input.ReportPointer(Screen.Size / 2 + new Vector2(step * 10, 0));
            grid.Host.Frame();
        }

        Input.ReportOtherButton(false);
        grid.Host.Seconds(1);
        // The board point under the middle of the screen must still have a pixel position, which
        // shows that the picture has not slid away from there.
        Assert.NotNull(Orl.Get<IBoardPositionProvider>()!.GetPixelPosition(Orl.Get<ICameraRigCoordinatesTranslator>()!.ScreenToBoard(new ScreenPosition(Screen.Size / 2))));
    }

    /// <summary>As after a pull at the window, which takes a while to draw.</summary>
    [Theory]
    [InlineData(0.016)]
    [InlineData(0.3)]
    public void A_flick_of_the_wheel_leads_as_near_and_as_far_as_it_goes_in_slow_frames_too(double frame)
    {
        using var grid = Open("DiamondPainting", Upright);
        // X is the height that the notches inwards must reach and Y the one for the notches
        // outwards.
        var heights = Orl.Get<IGridPaintingPanningLimits>()!.GetCameraHeightLimits();
        Input.ReportPointer(Screen.Size / 2);
        foreach (var (notches, height) in new[] { (30, heights.X), (-30, heights.Y) })
        {
            Input.ReportWheel(new Vector2(0, notches));
            // Both cases cover about 2 seconds, but with 0.3 per frame that is just 7 frames
            // against some 125 with 0.016. The result may not depend on the number of steps.
            for (var time = 0.0; time < 2; time += frame) grid.Host.Frame(frame);
            Assert.Equal(height, Camera.GetPosition().h, 0.01f);
        }
    }

    [Fact]
    public void A_mouse_that_goes_on_after_a_notch_of_the_wheel_does_not_drag_the_board_along()
    {
        using var grid = Open("DiamondPainting", Upright);
        Camera.Move(new BoardPosition(0, 0, 30));
        var translator = Orl.Get<ICameraRigCoordinatesTranslator>()!;
        var middle = Screen.Size / 2;
        // Remembers the board point under the middle before the notch, to find out later where on
        // the screen it has gone.
        var seen = translator.ScreenToBoard(new ScreenPosition(middle));
        Input.ReportPointer(middle);
        Input.ReportWheel(Vector2.UnitY);
        for (var step = 1; step <= 8; step++)
        {
            grid.Host.Frame();
            // The pointer ends 400 pixels from the middle. A zoom that kept the board under the
            // moving pointer would carry the point along and miss the 60 pixels allowed below.
            Input.ReportPointer(middle + new Vector2(step * 50, 0));
        }
        grid.Host.Seconds(1);
        Assert.InRange(Vector2.Distance(middle, translator.BoardToScreen(seen).Position), 0, 60);
    }

    [Fact]
    public void The_wheel_counts_while_the_mouse_draws_the_board_along()
    {
        using var grid = Open("DiamondPainting", Upright);
        Input.IsMouse = true;
        Camera.Move(new BoardPosition(0, 0, 80));
        var middle = Screen.Size / 2;
        grid.Touch(middle, TouchPhase.Began);
        for (var step = 1; step <= 20; step++)
        {
            grid.Touch(middle + new Vector2(step * 5, 0), TouchPhase.Moved);
            // The notch comes half way, at 50 of the 100 pixels, so there is dragging both before
            // and after it.
            if (step == 10) Input.ReportWheel(Vector2.UnitY);
        }
        grid.Host.Seconds(0.5);
        Assert.Equal(Fingers.ZoomOfNotch, 80 / Camera.GetPosition().h, 0.03f);
        // The drag began with board point (0, 0) under the middle. It must now be under the
        // pointer, 100 pixels further, though the scale changed on the way.
        var held = Orl.Get<ICameraRigCoordinatesTranslator>()!.ScreenToBoard(new ScreenPosition(middle + new Vector2(100, 0)));
        Assert.InRange(BoardPosition.Distance(default, held), 0, 1);
    }

    [Fact]
    public void The_chosen_colour_does_not_push_a_picture_aside_that_is_seen_whole()
    {
        using var grid = Open("CrossStitch", Upright, side: 20);
        // The first round sees the whole picture, where focusing must leave the camera alone. The
        // second goes down to height 10, where it must move; this shows that the first result does
        // not come from a focus that does nothing.
        foreach (var isNear in new[] { false, true })
        {
            if (isNear) Camera.Move(new BoardPosition(0, 0, 10));
            var before = Camera.GetPosition();
            Orl.Get<IFocusCamera>()!.FocusOnClosestUnfinishedSpot(Orl.Get<IColorSelection>()!.SelectedColor);
            grid.Host.Seconds(1);
            Assert.Equal(isNear, BoardPosition.Distance(before, Camera.GetPosition()) > 0.1f);
        }
    }

    private static OpenedGrid Open(string game, DeviceProfile window, int side = 80)
    {
        var grid = new OpenedGrid(game, new Cell(side, side), threads: 3);
        // The shape is set before the scene opens, so the opening view is already the one for this
        // window. The 2.5 seconds let it settle, as tests take the position right afterwards as
        // their reference. The caller disposes of the grid.
        Screen.Fit(window);
        grid.Open();
        grid.Host.Seconds(2.5);
        return grid;
    }

    private static void Turn(OpenedGrid grid, float notches)
    {
        // The middle is reported anew each time because Screen.Size changes with the window.
        // Positive notches bring the camera nearer.
        Input.ReportPointer(Screen.Size / 2);
        Input.ReportWheel(new Vector2(0, notches));
        grid.Host.Seconds(0.8);
    }
}
