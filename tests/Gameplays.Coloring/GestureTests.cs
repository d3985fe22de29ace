using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring.Tests;

/// <summary>The touch comes down in the middle of a large area.</summary>
public class GestureTests
{
    public enum Does { Nothing, Colors, Pans, Chooses, ZoomsIn }

    private static readonly Vector2 Way = new(0, 300);

    [Theory]
    [InlineData("tap", false, false, TouchKind.Finger, Does.ZoomsIn)]
    [InlineData("tap", false, false, TouchKind.Stylus, Does.ZoomsIn)]
    [InlineData("drag", false, true, TouchKind.Finger, Does.Nothing)]
    [InlineData("tap", true, true, TouchKind.Finger, Does.Colors)]
    [InlineData("tap", true, true, TouchKind.Stylus, Does.Colors)]
    [InlineData("drag", true, true, TouchKind.Finger, Does.Colors)]
    [InlineData("drag", true, true, TouchKind.Stylus, Does.Colors)]
    [InlineData("tap", true, false, TouchKind.Finger, Does.Chooses)]
    [InlineData("tap", true, false, TouchKind.Stylus, Does.Chooses)]
    [InlineData("drag", true, false, TouchKind.Finger, Does.Pans)]
    [InlineData("drag", true, false, TouchKind.Stylus, Does.Pans)]
    public void A_touch_does_one_thing(string gesture, bool isNear, bool isOnChosenColor, TouchKind kind, Does expected)
    {
        using var art = new OpenedArt();
        if (isNear) art.ZoomIn();
        var palette = Node.FindComponents<ColorButtonsController>()[0];
        var coloring = Node.FindComponents<ColoringController>()[0];
        var under = coloring.GetColorUnderFinger(new Vector3(OpenedArt.Middle, 0));
        palette.SelectNewColor(isOnChosenColor ? under : (under + 1) % 3, fromPalette: true, onInit: false);
        art.Host.Seconds(1);
        var before = Look();

        if (gesture == "tap") art.Tap(OpenedArt.Middle, kind);
        else art.Drag(OpenedArt.Middle, OpenedArt.Middle + Way, kind);
        art.Host.Seconds(2);

        var after = Look();
        Assert.Equal(expected == Does.Colors, after.Colored > before.Colored);
        Assert.Equal(expected == Does.Chooses, after.Chosen != before.Chosen);
        Assert.Equal(expected == Does.ZoomsIn, after.Zoom < before.Zoom);
        if (expected != Does.ZoomsIn) Assert.Equal(expected == Does.Pans, Vector3.Distance(after.Place, before.Place) > 10);

        (int Colored, int Chosen, float Zoom, Vector3 Place) Look() => (art.ColoredSpots, Enumerable.Range(0, 4).First(coloring.IsColorCorrect), art.Hand.CameraZoom.Zoom, art.Eye.Node.Position);
    }

    /// <summary>On a slow computer a whole stroke may lie between two frames.</summary>
    [Fact]
    public void A_stroke_of_one_frame_colours_all_of_its_way()
    {
        Assert.InRange(Color(framesBetween: 0), 0.9 * Color(framesBetween: 1), double.PositiveInfinity);

        static int Color(int framesBetween)
        {
            using var art = new OpenedArt();
            art.ZoomIn();
            var under = Node.FindComponents<ColoringController>()[0].GetColorUnderFinger(new Vector3(OpenedArt.Middle, 0));
            Node.FindComponents<ColorButtonsController>()[0].SelectNewColor(under, fromPalette: true, onInit: false);
            art.Host.Seconds(1);
            Engine.Input.Report(0, OpenedArt.Middle, TouchPhase.Began);
            art.Host.Frame();
            // There and back.
            for (var share = 0.05f; share < 2; share += 0.05f)
            {
                Engine.Input.Report(0, OpenedArt.Middle + Way * (1 - MathF.Abs(1 - share)) + new Vector2(20 * share, 0), TouchPhase.Moved);
                art.Host.Frames(framesBetween);
            }
            Engine.Input.Report(0, OpenedArt.Middle + new Vector2(40, 0), TouchPhase.Ended);
            art.Host.Seconds(2);
            return art.ColoredSpots;
        }
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    [InlineData(-1, 0)]
    [InlineData(0, -1)]
    public void A_flat_pen_colours_on_the_side_to_which_it_leans(int right, int up)
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var tip = art.Eye.ScreenToWorld(new Vector3(OpenedArt.Middle, 0)).AsVector2();
        var under = Node.FindComponents<ColoringController>()[0].GetColorUnderFinger(new Vector3(OpenedArt.Middle, 0));
        Node.FindComponents<ColorButtonsController>()[0].SelectNewColor(under, fromPalette: true, onInit: false);
        art.Host.Seconds(1);

        Engine.Input.ReportPen(new Pen(TouchPhase.Began, OpenedArt.Middle, Pressure: 1, Altitude: 0.2f, MathF.Atan2(up, right), IsHovering: false));
        art.Host.Frame();

        var colored = art.Shapes.SelectMany(static shape => shape.SpotsInside).Where(OpenedArt.IsColored);
        var lean = colored.Average(spot => Vector2.Dot(new Vector2(spot.Rect.Center.X, -spot.Rect.Center.Y) - tip, new Vector2(right, up)));
        Assert.InRange(lean, 10, 100);
    }

    [Fact]
    public void A_number_key_chooses_its_colour_unless_that_is_done_or_out_of_reach()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var palette = Node.FindComponents<ColorButtonsController>()[0];
        palette.SetColorAsCompleted(2);
        Assert.Equal([1, 3, 3, 3], from key in (Key[])[Key.Digit2, Key.Digit4, Key.Digit3, Key.Digit7] select Chosen(key));

        Orl.Get<IPopupsSpawn>()!.PopupSystem.DisplayPopupOnDemand(PopupType.InfoPopup, null, null);
        art.Host.Seconds(1);
        Assert.Equal(3, Chosen(Key.Digit1));

        int Chosen(Key key)
        {
            Engine.Input.ReportKey(key);
            art.Host.Seconds(1);
            return Node.FindComponents<UIColorButton>().Single(static button => button.IsSelected).ColorID;
        }
    }

    /// <summary>The round spots of its neighbours reach over the edges.</summary>
    [Fact]
    public void A_tap_chooses_the_colour_of_the_shape_that_it_is_on()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var coloring = Node.FindComponents<ColoringController>()[0];
        var wrong = from x in Enumerable.Range(6, 96)
                    from y in Enumerable.Range(40, 130)
                    let place = new Vector3(10 * x, 10 * y, 0)
                    let world = art.Eye.ScreenToWorld(place)
                    let shapes = art.Shapes.Where(shape => Outline2D.Contains(shape.Area, new Vector2(world.X, -world.Y))).ToList()
                    where shapes.Count == 1 && coloring.GetColorToSelect(place) != shapes[0].Paintable.CorrectColor
                    select place;

        Assert.Empty(wrong);
    }

    /// <summary>There a spot of the neighbour may be nearer than that of the place itself.</summary>
    [Fact]
    public void A_tap_at_the_edge_of_an_open_area_colours_it_beside_a_finished_one()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var coloring = Node.FindComponents<ColoringController>()[0];
        var (sky, sun) = (art.Shapes[0], art.Shapes[1]);
        var color = coloring.GetColorUnderFinger(ToScreen(sky.SpotsInside[0]));
        List<SVGObject> spots = [.. sky.SpotsInside];
        var changes = Node.FindComponents<ArtProgressManager>()[0].OnInput([.. from spot in spots select new ColoringInputData(sky.ShapeID, spot.SpotLocalID, color)], persist: true);
        coloring.AfterProcessingShapes(changes, spots);
        var chosen = coloring.GetColorUnderFinger(ToScreen(sun.SpotsInside.MinBy(spot => Vector2.Distance(spot.Rect.Center, sun.Rect.Center))!));
        Node.FindComponents<ColorButtonsController>()[0].SelectNewColor(chosen, fromPalette: true, onInit: false);
        art.Host.Seconds(1);
        var places = from x in Enumerable.Range(6, 96)
                     from y in Enumerable.Range(40, 130)
                     let place = new Vector3(10 * x, 10 * y, 0)
                     where coloring.GetColorUnderFinger(place) != chosen && coloring.GetColorToSelect(place) == chosen && coloring.IsColorCorrect(place)
                     select place;
        var edge = places.First();
        var before = art.ColoredSpots;

        art.Tap(new Vector2(edge.X, edge.Y));

        Assert.True(art.ColoredSpots > before);

        Vector3 ToScreen(SVGObject spot) => art.Eye.WorldToScreen(new Vector3(spot.Rect.Center.X, -spot.Rect.Center.Y, 0)) with { Z = 0 };
    }

    [Theory]
    [InlineData(-1, -1)]
    [InlineData(1, 1)]
    public void A_tap_on_a_corner_leads_to_a_view_full_of_picture(int right, int up)
    {
        using var art = new OpenedArt();
        var corner = art.Eye.WorldToScreen(new Vector3(500 + 480 * right, -500 + 480 * up, 0));
        art.Tap(new Vector2(corner.X, corner.Y));
        art.Host.Seconds(1);

        Assert.True(art.Hand.CameraZoom.ZoomNormalized < 0.5f);
        var clamp = art.Hand.CameraMove.CameraClampController;
        var margins = clamp.GetMarginPercent();
        for (var side = 0; side < 4; side++) Assert.InRange(MathF.Abs(margins[side]), 0, clamp.ScreenBorderClampPercents[side] + 0.1f);
    }

    /// <summary>Where one way of the camera takes over from another, only the newest may end the zooming.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(3)]
    public void The_view_comes_to_rest_when_a_tap_follows_the_way_back(int framesBetween)
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        art.Hand.ZoomOut();
        art.Host.Frames(framesBetween);
        art.Tap(OpenedArt.Middle);
        art.Host.Seconds(1);

        var (zoom, place) = (art.Hand.CameraZoom.Zoom, art.Eye.Node.Position);
        for (var frame = 0; frame < 30; frame++)
        {
            art.Host.Frame();
            Assert.Equal((zoom, place), (art.Hand.CameraZoom.Zoom, art.Eye.Node.Position));
        }
    }

    [Fact]
    public void A_picture_that_is_nearly_whole_in_sight_can_be_coloured()
    {
        using var art = new OpenedArt();
        art.Hand.ZoomIn(new Vector3(OpenedArt.Middle, 0), null, zoomPhase: 0.84f);
        art.Host.Seconds(1);
        Node.FindComponents<ColorButtonsController>()[0].SelectNewColor(
            Node.FindComponents<ColoringController>()[0].GetColorUnderFinger(new Vector3(OpenedArt.Middle, 0)), fromPalette: true, onInit: false);
        art.Host.Seconds(1);

        art.Tap(OpenedArt.Middle);
        Assert.True(art.ColoredSpots > 0);
    }

    [Fact]
    public void Each_notch_of_the_wheel_is_as_long_as_the_others_and_the_way_back_ends_at_the_whole_picture()
    {
        using var art = new OpenedArt();
        var (zoom, place) = (art.Hand.CameraZoom.Zoom, art.Eye.Node.Position);
        Engine.Input.ReportPointer(OpenedArt.Middle + new Vector2(300, 300));
        for (var notch = 1; notch <= 6; notch++)
        {
            Turn(1);
            Assert.Equal(notch, MathF.Log(zoom / art.Hand.CameraZoom.Zoom, Fingers.ZoomOfNotch), 0.1f);
        }

        for (var notch = 1; notch <= 6; notch++) Turn(-1);
        Assert.Equal((zoom, place), (art.Hand.CameraZoom.Zoom, art.Eye.Node.Position));

        void Turn(int notches)
        {
            Engine.Input.ReportWheel(new Vector2(0, notches));
            art.Host.Seconds(1);
        }
    }

    /// <summary>A picture that is narrower than the window stays in its middle, so its sides go away from the pointer at first. The hand trembles.</summary>
    [Theory]
    [InlineData(540)]
    [InlineData(960)]
    [InlineData(1700)]
    public void The_place_that_is_pointed_at_comes_back_under_the_pointer_while_the_wheel_leads_nearer(int width)
    {
        using var art = new OpenedArt();
        Pull(art, width, frames: 60);
        var place = new Vector3(200, -400, 0);
        var pointer = art.Eye.WorldToScreen(place).AsVector2();
        for (var notch = 0; notch < 12; notch++) Turn(art, (pointer + new Vector2(notch % 2 * 4, 0)) / Screen.Size, 1);
        Assert.InRange(Vector2.Distance(pointer, art.Eye.WorldToScreen(place).AsVector2()), 0, 8);
    }

    [Fact]
    public void Further_turns_of_the_wheel_at_the_nearest_leave_the_picture_where_it_is()
    {
        using var art = new OpenedArt();
        Engine.Input.ReportPointer(OpenedArt.Middle + new Vector2(300, 300));
        Turn(30);
        var place = art.Eye.Node.Position;
        for (var i = 0; i < 5; i++) Turn(4);
        Assert.InRange(Vector3.Distance(place, art.Eye.Node.Position), 0, art.Hand.CameraZoom.Zoom / 50);

        void Turn(int notches)
        {
            Engine.Input.ReportWheel(new Vector2(0, notches));
            art.Host.Seconds(1);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_wheel_zooms_while_the_button_colours_or_pans(bool colors)
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var under = Node.FindComponents<ColoringController>()[0].GetColorUnderFinger(new Vector3(OpenedArt.Middle, 0));
        Node.FindComponents<ColorButtonsController>()[0].SelectNewColor(colors ? under : (under + 1) % 3, fromPalette: true, onInit: false);
        art.Host.Seconds(1);
        var zoom = art.Hand.CameraZoom.Zoom;
        Engine.Input.Report(0, OpenedArt.Middle, TouchPhase.Began);
        art.Host.Frame();
        Engine.Input.Report(0, OpenedArt.Middle + Way / 4, TouchPhase.Moved);
        art.Host.Frame();
        Engine.Input.ReportWheel(Vector2.UnitY);
        art.Host.Seconds(1);
        Assert.Equal(Fingers.ZoomOfNotch, zoom / art.Hand.CameraZoom.Zoom, 0.02f);

        var (colored, place) = (art.ColoredSpots, art.Eye.Node.Position);
        Engine.Input.Report(0, OpenedArt.Middle + Way, TouchPhase.Moved);
        art.Host.Frames(3);
        Assert.Equal((colors, !colors), (art.ColoredSpots > colored, Vector3.Distance(place, art.Eye.Node.Position) > 10));

        Engine.Input.ReportWheel(new Vector2(0, -20));
        art.Host.Seconds(1);
        colored = art.ColoredSpots;
        Engine.Input.Report(0, OpenedArt.Middle - Way / 2, TouchPhase.Moved);
        art.Host.Frames(3);
        Assert.Equal(colored, art.ColoredSpots);
    }

    [Fact]
    public void A_picture_that_the_right_button_has_moved_too_far_returns_before_the_next_click()
    {
        using var art = new OpenedArt();
        Screen.Fit(DeviceProfile.Tablet);
        art.Hand.ZoomIn(new Vector3(OpenedArt.Middle, 0), null, zoomPhase: 0.5f);
        art.Host.Seconds(1);
        Engine.Input.ReportPointer(OpenedArt.Middle);
        Engine.Input.ReportOtherButton(true);
        for (var step = 1; step <= 10; step++)
        {
            art.Host.Frame();
            Engine.Input.ReportPointer(OpenedArt.Middle + new Vector2(0, 250 * step));
        }

        art.Host.Frame();
        Engine.Input.ReportOtherButton(false);
        art.Host.Seconds(1);

        var place = art.Eye.Node.Position;
        art.Tap(OpenedArt.Middle);
        art.Host.Seconds(1);
        Assert.Equal(place, art.Eye.Node.Position);
    }

    [Fact]
    public void A_picture_that_is_let_go_over_the_palette_returns_before_the_next_click()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var (top, palette) = (new Vector2(Screen.Width / 2, Screen.Height - 400), new Vector2(Screen.Width / 2, 120));
        var under = Node.FindComponents<ColoringController>()[0].GetColorUnderFinger(new Vector3(top, 0));
        Node.FindComponents<ColorButtonsController>()[0].SelectNewColor((under + 1) % 3, fromPalette: true, onInit: false);
        art.Host.Seconds(1);
        art.Drag(top, palette);
        art.Host.Seconds(1);

        var place = art.Eye.Node.Position;
        art.Tap(OpenedArt.Middle);
        art.Host.Seconds(1);
        Assert.Equal(place, art.Eye.Node.Position);
    }

    [Fact]
    public void A_click_after_the_window_has_become_wide_leads_no_nearer()
    {
        using var art = new OpenedArt();
        Turn(art, new Vector2(0.5f, 0.5f), 1);
        Pull(art, 1900, frames: 60);
        var zoom = art.Hand.CameraZoom.Zoom;

        art.Tap(OpenedArt.Middle);
        art.Host.Seconds(1);
        Assert.Equal(zoom, art.Hand.CameraZoom.Zoom);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    public void A_window_that_is_pulled_wide_and_back_shows_the_same_part_of_the_picture(int notches)
    {
        using var art = new OpenedArt();
        for (var notch = 0; notch < notches; notch++) Turn(art, new Vector2(0.3f, 0.6f), 1);
        var (zoom, place) = (art.Hand.CameraZoom.Zoom, art.Eye.Node.Position);
        foreach (var width in (int[])[700, 1100, 1900, 2500, 1900, 1100, 700, 540])
        {
            Pull(art, width, width > 2000 ? 60 : 3);
        }

        art.Host.Seconds(1);
        Assert.Equal(zoom, art.Hand.CameraZoom.Zoom);
        Assert.InRange(Vector3.Distance(place, art.Eye.Node.Position), 0, zoom / 50);
    }

    /// <summary>By the wheel, which no finger accompanies.</summary>
    [Fact]
    public void Each_pull_at_the_window_leaves_the_view_where_the_player_has_gone_since_the_last_one()
    {
        using var art = new OpenedArt();
        Vector2[] corners = [new(0.2f, 0.8f), new(0.8f, 0.3f)];
        foreach (var corner in corners)
        {
            Turn(art, corner, -12);
            for (var notch = 0; notch < 6; notch++) Turn(art, corner, 1);
            var place = art.Eye.Node.Position;
            foreach (var width in (int[])[700, 540]) Pull(art, width, frames: 60);
            Assert.InRange(Vector3.Distance(place, art.Eye.Node.Position), 0, art.Hand.CameraZoom.Zoom / 50);
        }
    }

    [Theory]
    [InlineData(540)]
    [InlineData(1700)]
    public void The_whole_picture_keeps_its_place_however_the_wheel_has_led_there(int width)
    {
        using var art = new OpenedArt();
        Pull(art, width, frames: 60);
        var place = art.Eye.Node.Position;
        foreach (var flick in (int[])[-6, -20])
        {
            for (var notch = 0; notch < 6; notch++) Turn(art, new Vector2(0.4f, 0.3f), 1);
            Turn(art, new Vector2(0.5f, 0.2f), flick);
            for (var notch = 0; notch < 4; notch++) Turn(art, new Vector2(0.5f, 0.2f), -1);
            Assert.InRange(Vector3.Distance(place, art.Eye.Node.Position), 0, 1);
        }
    }

    [Fact]
    public void The_whole_picture_keeps_its_place_though_a_drag_has_moved_it_on_the_way()
    {
        using var art = new OpenedArt();
        var place = art.Eye.Node.Position;
        art.ZoomIn();
        art.Hand.ZoomOut();
        art.Host.Frames(3);
        art.Drag(OpenedArt.Middle, OpenedArt.Middle + Way);
        art.Host.Seconds(1);
        Assert.InRange(Vector3.Distance(place, art.Eye.Node.Position), 0, 1);
    }

    /// <summary>One hand paints, the other chooses the next colour. It may stay longer or shorter.</summary>
    [Theory]
    [InlineData(TouchKind.Finger, true)]
    [InlineData(TouchKind.Finger, false)]
    [InlineData(TouchKind.Stylus, false)]
    public void The_whole_view_shows_what_was_painted_while_another_finger_or_the_pen_was_on_the_palette(TouchKind kind, bool leavesFirst)
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var under = Node.FindComponents<ColoringController>()[0].GetColorUnderFinger(new Vector3(OpenedArt.Middle, 0));
        Node.FindComponents<ColorButtonsController>()[0].SelectNewColor(under, fromPalette: true, onInit: false);
        art.Host.Seconds(1);
        var isShown = false;
        art.Hand.AfterColoring += art.Hand.CreateHandler(() => isShown = true);
        var palette = new Vector2(Screen.Width / 2, 120);
        Assert.True(Engine.Input.IsOverInterface(palette));
        Engine.Input.Report(1, OpenedArt.Middle, TouchPhase.Began);
        art.Host.Frames(3);
        LocalProgram.Touch(palette, TouchPhase.Began, kind);
        art.Host.Frames(3);
        End(isPainter: !leavesFirst);
        if (kind == TouchKind.Finger) Assert.Equal(!leavesFirst, isShown);
        End(isPainter: leavesFirst);

        Assert.True(isShown);

        void End(bool isPainter)
        {
            if (isPainter) Engine.Input.Report(1, OpenedArt.Middle, TouchPhase.Ended);
            else LocalProgram.Touch(palette, TouchPhase.Ended, kind);
            art.Host.Frames(3);
        }
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void Between_two_large_spots_a_mouse_colours_the_one_that_it_is_on(bool isMouse, int colored)
    {
        using var art = new OpenedArt();
        art.Hand.ZoomIn(new Vector3(OpenedArt.Middle, 0), null, zoomPhase: 0.1f);
        art.Host.Seconds(1);
        var round = art.Shapes[0].SpotsInside.Where(spot => spot.Radius > 0).ToList();
        var (one, other) = (from spot in round
                            let neighbour = round.Where(other => other != spot).MinBy(other => Vector2.Distance(other.Rect.Center, spot.Rect.Center))!
                            orderby Vector2.Distance(ToScreen(spot.Rect.Center), OpenedArt.Middle)
                            select (spot, neighbour)).First();
        Node.FindComponents<ColorButtonsController>()[0].SelectNewColor(
            Node.FindComponents<ColoringController>()[0].GetColorUnderFinger(new Vector3(ToScreen(one.Rect.Center), 0)), fromPalette: true, onInit: false);
        art.Host.Seconds(1);

        Engine.Input.IsMouse = isMouse;
        art.Tap(ToScreen(Vector2.Lerp(one.Rect.Center, other.Rect.Center, 0.48f)));
        Assert.Equal(colored, art.ColoredSpots);
        Assert.True(OpenedArt.IsColored(one));

        Vector2 ToScreen(Vector2 place) => art.Eye.WorldToScreen(new Vector3(place.X, -place.Y, 0)) is var at ? new Vector2(at.X, at.Y) : default;
    }

    [Fact]
    public void Turning_the_wheel_back_ends_the_spring_from_too_far_out()
    {
        using var art = new OpenedArt();
        Engine.Input.ReportPointer(OpenedArt.Middle);
        Engine.Input.ReportWheel(new Vector2(0, -1));
        art.Host.Until(() => Fingers.List().Count > 0, "the wheel's turn");
        art.Host.Until(() => Fingers.List().Count == 0, "the wheel's rest");
        art.Host.Frames(5);
        Engine.Input.ReportWheel(new Vector2(0, 3));
        var last = float.MaxValue;
        for (var frame = 0; frame < 20; frame++)
        {
            art.Host.Frame();
            Assert.InRange(art.Hand.CameraZoom.Zoom, 0, last);
            last = art.Hand.CameraZoom.Zoom;
        }
    }

    [Fact]
    public void The_whole_view_shows_what_was_painted_before_a_second_finger_came()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var under = Node.FindComponents<ColoringController>()[0].GetColorUnderFinger(new Vector3(OpenedArt.Middle, 0));
        Node.FindComponents<ColorButtonsController>()[0].SelectNewColor(under, fromPalette: true, onInit: false);
        art.Host.Seconds(1);
        var isShown = false;
        art.Hand.AfterColoring += art.Hand.CreateHandler(() => isShown = true);
        Engine.Input.Report(0, OpenedArt.Middle, TouchPhase.Began);
        art.Host.Frames(3);
        Engine.Input.Report(1, OpenedArt.Middle + Way, TouchPhase.Began);
        art.Host.Frames(3);

        Assert.True(isShown);
    }

    [Fact]
    public void A_colour_that_the_edge_of_the_bar_cuts_comes_into_view_when_it_is_chosen()
    {
        using var art = new OpenedArt("good_morning");
        art.ZoomIn();
        var palette = Node.FindComponents<ColorButtonsController>()[0];
        var bar = palette.Node.GetAllInChildren<ScrollView>().Single();
        var cut = palette.Node.GetAllInChildren<UIColorButton>().First(button => button.Node.Position.X + 66 > Screen.Width);
        palette.SelectNewColor(cut.ColorID, fromPalette: true, onInit: false);
        art.Host.Seconds(1);

        Assert.InRange(cut.Node.Position.X, 84, Screen.Width - 84);
    }

    [Fact]
    public void A_colour_of_two_digits_stays_in_view_when_it_is_typed()
    {
        using var art = new OpenedArt("three_scoops");
        art.ZoomIn();
        var palette = Node.FindComponents<ColorButtonsController>()[0];
        var last = Node.FindComponents<UIColorButton>().MaxBy(static button => button.ColorID)!;
        Assert.InRange(last.ColorID + 1, 11, 19);
        for (var time = 0; time < 2; time++)
        {
            TypeLast();
            Assert.True(last.IsSelected);
            Assert.InRange(last.Node.Position.X, 84, Screen.Width - 84);
        }

        palette.SetColorAsCompleted(last.ColorID);
        TypeLast();
        Assert.Equal((last.ColorID + 1) % 10, 1 + Node.FindComponents<UIColorButton>().Single(static button => button.IsSelected).ColorID);

        void TypeLast()
        {
            Engine.Input.ReportKey(Key.Digit1);
            art.Host.Frames(3);
            Engine.Input.ReportKey(Key.Digit0 + (last.ColorID + 1) % 10);
            art.Host.Seconds(1);
        }
    }

    [Fact]
    public void The_bar_of_colours_can_be_dragged_where_no_colour_waits()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var bar = Node.FindComponents<ColorButtonsController>()[0].Node.GetAllInChildren<ScrollView>().Single();
        var begins = 0;
        bar.ValueChanged.AddListener(_ => begins += bar.IsDragging ? 1 : 0);

        art.Drag(new Vector2(Screen.Width - 60, 120), new Vector2(Screen.Width / 2, 120));

        Assert.NotEqual(0, begins);
    }

    [Fact]
    public void The_back_button_leads_out_once_each_time_that_the_player_has_come_near()
    {
        using var art = new OpenedArt();
        List<Action> offered = [];
        var requests = art.Gameplay.BackButtonRegistrationRequestsProvider;
        requests.OnRegistrationRequested.Join(new EventSink<Action>(offered.Add));
        requests.OnUnregistrationRequested.Join(new EventSink<Action>(action => offered.Remove(action)));
        for (var time = 0; time < 2; time++)
        {
            art.ZoomIn();
            var leadOut = Assert.Single(offered);
            offered.Clear();
            leadOut();
            art.Host.Frames(3);
            Assert.True(art.Hand.CameraZoom.ZoomNormalized < 1);
            Assert.Empty(offered);
            art.Host.Seconds(1);
            Assert.Equal(1, art.Hand.CameraZoom.ZoomNormalized);
            Assert.Empty(offered);
        }
    }

    private static void Turn(OpenedArt art, Vector2 share, int notches)
    {
        Engine.Input.ReportPointer(Screen.Size * share);
        Engine.Input.ReportWheel(new Vector2(0, notches));
        art.Host.Seconds(1);
    }

    private static void Pull(OpenedArt art, int width, int frames)
    {
        Screen.Fit(DeviceProfile.For(width, 960));
        art.Hand.CameraZoom.Refit(Engine.Drawing.Bounds.Around(new Vector3(500, -500, 0), new Vector3(1000)));
        art.Host.Frames(frames);
    }
}
