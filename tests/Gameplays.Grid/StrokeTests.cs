using System.Numerics;
using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Gameplays.GridPainting;

namespace Orvane.Gameplays.Grid.Tests;

public class StrokeTests
{
    [Theory]
    [InlineData(0.3f)]
    [InlineData(1)]
    public void A_stroke_leaves_no_gap_even_if_its_end_comes_with_the_release(float shareSeen)
    {
        using var grid = Open();
        var (from, to) = (PlaceOf(new Cell(0, 1)), PlaceOf(new Cell(2, 1)));
        grid.Touch(from, TouchPhase.Began);
        grid.Touch(Vector2.Lerp(from, to, shareSeen / 2), TouchPhase.Moved);
        grid.Host.Seconds(0.1);
        grid.Touch(Vector2.Lerp(from, to, shareSeen), TouchPhase.Moved);
        LocalProgram.Touch(to, TouchPhase.Moved, TouchKind.Finger);
        grid.Touch(to, TouchPhase.Ended);
        grid.Host.Frames(3);
        Assert.All([0, 1, 2], x => Assert.True(Orl.Get<IPatternGrid>()!.IsPlaced(new Cell(x, 1)), $"{x} is left open"));
    }

    /// <summary>All within one frame, as on a slow computer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_quick_stroke_goes_round_its_corners(bool isOverAtOnce)
    {
        using var grid = Open();
        Cell[] corners = [new(0, 1), new(2, 1), new(2, 9), new(0, 9)];
        Orl.Get<IColorSelection>()!.SelectColor(Orl.Get<IPatternGrid>()!.GetColor(corners[0]));
        grid.Touch(PlaceOf(corners[0]), TouchPhase.Began);
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
            for (var share = 0.1f; share < 1.05f; share += 0.1f) Input.Report(0, Vector2.Lerp(PlaceOf(from), PlaceOf(to), share), TouchPhase.Moved);
        if (isOverAtOnce) Input.Report(0, PlaceOf(corners[^1]), TouchPhase.Ended);
        grid.Host.Frames(12);
        if (!isOverAtOnce) grid.Touch(PlaceOf(corners[^1]), TouchPhase.Ended);
        grid.Host.Frames(3);
        Assert.All(corners, corner => Assert.True(Orl.Get<IPatternGrid>()!.IsPlaced(corner), $"{corner} is left open"));
    }

    [Fact]
    public void A_quick_stroke_over_placed_cells_takes_the_open_row_beside_them_without_a_gap()
    {
        using var grid = Open();
        var pattern = Orl.Get<IPatternGrid>()!;
        Orl.Get<IColorSelection>()!.SelectColor(pattern.GetColor(new Cell(3, 0)));
        foreach (var x in (int[])[3, 4, 5]) Orl.Get<IFinishPiece>()!.FinishPiece(new Cell(x, 0));
        grid.LookFrom(50);
        var upwards = (PlaceOf(new Cell(3, 1)) - PlaceOf(new Cell(3, 0))) * 0.2f;
        grid.Touch(PlaceOf(new Cell(3, 0)) + upwards, TouchPhase.Began);
        grid.Touch(PlaceOf(new Cell(5, 0)) + upwards, TouchPhase.Moved);
        grid.Touch(PlaceOf(new Cell(5, 0)) + upwards, TouchPhase.Ended);
        grid.Host.Frames(3);
        Assert.All([3, 4, 5], x => Assert.True(pattern.IsPlaced(new Cell(x, 1)), $"{x} is left open"));
    }

    [Fact]
    public void A_stroke_that_finishes_its_colour_lays_nothing_of_the_next()
    {
        using var grid = Open();
        var pattern = Orl.Get<IPatternGrid>()!;
        var last = new Cell(5, 4);
        var colour = pattern.GetColor(last);
        Orl.Get<IColorSelection>()!.SelectColor(colour);
        var others = pattern.GetOpaqueCells().Where(cell => pattern.GetColor(cell) != colour).ToList();
        foreach (var cell in pattern.GetOpaqueCells().Except(others).Where(cell => cell != last).ToList()) Orl.Get<IFinishPiece>()!.FinishPiece(cell);
        grid.Touch(PlaceOf(last), TouchPhase.Began);
        foreach (var x in (int[])[3, 1, 11]) grid.Touch(PlaceOf(last with { X = x }), TouchPhase.Moved);
        grid.Host.Seconds(0.2);
        grid.Touch(PlaceOf(last), TouchPhase.Ended);
        grid.Host.Frames(3);
        Assert.NotEqual(colour, Orl.Get<IColorSelection>()!.SelectedColor);
        Assert.DoesNotContain(others, pattern.IsPlaced);
    }

    [Fact]
    public void A_click_with_an_unsteady_hand_takes_another_colour()
    {
        using var grid = Open();
        var other = new Cell(4, 4);
        var at = PlaceOf(other);
        grid.Touch(at, TouchPhase.Began);
        for (var frame = 1; frame < 8; frame++) grid.Touch(at + new Vector2(4 * frame, frame % 3), TouchPhase.Moved);
        grid.Touch(at + new Vector2(28, 0), TouchPhase.Ended);
        grid.Host.Frames(3);
        Assert.True(Orl.Get<IPatternGrid>()!.IsPlaced(other));
    }

    [Fact]
    public void Clicks_that_a_slow_frame_has_held_up_all_count_and_hit_the_very_cell()
    {
        using var grid = Open();
        Input.IsMouse = true;
        var cells = Enumerable.Range(0, 5).Select(x => new Cell(x, 3)).ToList();
        foreach (var at in cells.Select(PlaceOf))
        {
            Input.Report(0, at, TouchPhase.Began);
            Input.Report(0, at, TouchPhase.Ended);
        }
        grid.Host.Frames(12);
        Assert.All(cells, cell => Assert.True(Orl.Get<IPatternGrid>()!.IsPlaced(cell), $"{cell} is left open"));
    }

    [Fact]
    public void A_double_click_only_comes_near_and_the_next_one_counts_before_the_camera_is_there()
    {
        using var grid = Open(50);
        Input.IsMouse = true;
        var pattern = Orl.Get<IPatternGrid>()!;
        foreach (var (pause, placed) in new[] { (0.1, 0), (0.25, 0), (1, 1) })
        {
            grid.Touch(Screen.Size / 2, TouchPhase.Began);
            grid.Touch(Screen.Size / 2, TouchPhase.Ended);
            grid.Host.Seconds(pause);
            Assert.Equal(placed, pattern.GetOpaqueCells().Count(pattern.IsPlaced));
        }
    }

    [Fact]
    public void A_short_stroke_is_no_click_on_where_it_ends()
    {
        using var grid = Open();
        Input.IsMouse = true;
        var (from, other) = (PlaceOf(new Cell(0, 1)), new Cell(3, 1));
        grid.Touch(from, TouchPhase.Began);
        for (var share = 0.1f; share < 1; share += 0.1f) grid.Touch(Vector2.Lerp(from, PlaceOf(other), share), TouchPhase.Moved);
        grid.Touch(PlaceOf(other), TouchPhase.Ended);
        grid.Host.Frames(3);
        Assert.True(Orl.Get<IPatternGrid>()!.IsPlaced(new Cell(1, 1)));
        Assert.False(Orl.Get<IPatternGrid>()!.IsPlaced(other));
    }

    [Fact]
    public void A_flick_of_the_mouse_counts_for_two_small_cells_and_a_click_right_behind_it_for_a_third()
    {
        using var grid = Open(42, threads: 1);
        Input.IsMouse = true;
        grid.LookFrom(60);
        grid.Host.Seconds(1);
        Cell[] cells = [new(20, 20), new(21, 20), new(20, 25)];
        var places = cells.Select(PlaceOf).ToList();
        Input.Report(0, places[0], TouchPhase.Began);
        Input.Report(0, places[1], TouchPhase.Moved);
        Input.Report(0, places[1], TouchPhase.Ended);
        Input.Report(0, places[2], TouchPhase.Began);
        Input.Report(0, places[2], TouchPhase.Ended);
        grid.Host.Frames(12);
        Assert.All(cells, cell => Assert.True(Orl.Get<IPatternGrid>()!.IsPlaced(cell), $"{cell} is left open"));
    }

    /// <summary>Their events wait for the frames after a slow one.</summary>
    [Fact]
    public void Strokes_that_follow_each_other_at_once_all_count()
    {
        using var grid = Open();
        var columns = new[] { 0, 9 }.SelectMany(y => new[] { new Cell(0, y), new Cell(2, y) }).Chunk(2).ToList();
        Orl.Get<IColorSelection>()!.SelectColor(Orl.Get<IPatternGrid>()!.GetColor(columns[0][0]));
        foreach (var ends in columns)
        {
            var (from, to) = (PlaceOf(ends[0]), PlaceOf(ends[1]));
            Input.Report(0, from, TouchPhase.Began);
            Input.Report(0, Vector2.Lerp(from, to, 0.5f), TouchPhase.Moved);
            Input.Report(0, to, TouchPhase.Ended);
        }
        grid.Host.Frames(12);
        Assert.All(columns.SelectMany(ends => ends), cell => Assert.True(Orl.Get<IPatternGrid>()!.IsPlaced(cell), $"{cell} is left open"));
    }

    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    public void Zooming_out_as_far_as_it_goes_brings_the_moved_picture_back(float notches, bool isBack)
    {
        using var grid = Open();
        var camera = Orl.Get<ICameraManipulator>()!;
        var overview = camera.GetPosition();
        camera.Move(new BoardPosition(overview.Position + new Vector3(1, 0, 1)));
        Input.ReportPointer(Screen.Size / 2);
        Input.ReportWheel(new Vector2(0, notches));
        grid.Host.Seconds(2);
        Assert.Equal(isBack, BoardPosition.Distance(overview, camera.GetPosition()) < 0.01f);
    }

    [Theory]
    [InlineData(0.75f)]
    [InlineData(0.96f)] // over a button of the header
    public void Each_notch_of_the_wheel_is_the_same_step_and_the_last_one_out_shows_the_whole_picture(float height)
    {
        using var grid = Open(80);
        var camera = Orl.Get<ICameraManipulator>()!;
        var overview = camera.GetPosition();
        Input.ReportPointer(Screen.Size * new Vector2(0.9f, height));
        Assert.All(Enumerable.Range(0, 8), _ => Assert.InRange(Turn(1), 1.15f, 1.21f));
        for (var notch = 0; notch < 10; notch++) Turn(-1);
        Assert.InRange(BoardPosition.Distance(overview, camera.GetPosition()), 0, 0.01f);

        float Turn(float notches)
        {
            var before = camera.GetPosition().h;
            Input.ReportWheel(new Vector2(0, notches));
            grid.Host.Seconds(1);
            return before / camera.GetPosition().h;
        }
    }

    [Fact]
    public void Zooming_out_at_the_side_leads_to_the_middle_as_soon_as_the_whole_picture_is_seen()
    {
        using var grid = Open(80);
        var camera = Orl.Get<ICameraManipulator>()!;
        Input.ReportPointer(Screen.Size * new Vector2(0.97f, 0.3f));
        foreach (var notches in (int[])[3, -2])
        {
            for (var notch = 0; notch < Math.Abs(notches); notch++)
            {
                Input.ReportWheel(new Vector2(0, Math.Sign(notches)));
                grid.Host.Seconds(0.8);
            }
        }
        var eye = camera.GetPosition();
        Assert.InRange(BoardPosition.Distance(eye, Orl.Get<IGridPaintingPanningLimits>()!.GetPlaceAboveMiddle(eye.h)), 0, 0.01f);
    }

    /// <summary>One may come just when the last has ended.</summary>
    [Theory]
    [InlineData(13)]
    [InlineData(15)]
    [InlineData(17)]
    public void Notches_of_the_wheel_count_at_every_pace(int framesBetween)
    {
        using var grid = Open(80);
        var camera = Orl.Get<ICameraManipulator>()!;
        var overview = camera.GetPosition().h;
        Input.ReportPointer(Screen.Size / 2);
        for (var notch = 0; notch < 6; notch++)
        {
            Input.ReportWheel(Vector2.UnitY);
            grid.Host.Frames(framesBetween);
        }
        grid.Host.Seconds(1);
        Assert.Equal(6, MathF.Log(overview / camera.GetPosition().h, Fingers.ZoomOfNotch), 0.3f);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 3)]
    [InlineData(1, 12)]
    [InlineData(-1, 0)]
    [InlineData(-1, 6)]
    [InlineData(-3, 1)]
    public void Clicks_and_strokes_count_while_the_wheel_still_turns(int notches, int framesBetween)
    {
        using var grid = Open(80);
        Input.IsMouse = true;
        var (pattern, translator, board) = (Orl.Get<IPatternGrid>()!, Orl.Get<ICameraRigCoordinatesTranslator>()!, Orl.Get<IBoardPositionProvider>()!);
        foreach (var isStroke in (bool[])[false, true])
        {
            // At the picture's side, to the middle of which the camera comes back from further away.
            Orl.Get<ICameraManipulator>()!.Move(new BoardPosition(30, -30, 30));
            grid.Host.Seconds(1);
            var at = Screen.Size * new Vector2(0.7f, isStroke ? 0.4f : 0.6f);
            Input.ReportPointer(at);
            Input.ReportWheel(new Vector2(0, notches));
            grid.Host.Frames(framesBetween);
            var seen = board.GetPixelPosition(translator.ScreenToBoard(new ScreenPosition(at)))!.Value;
            if (isStroke) Orl.Get<IColorSelection>()!.SelectColor(pattern.GetColor(seen));
            Input.Report(0, at, TouchPhase.Began);
            if (isStroke) Input.Report(0, at + new Vector2(20, 0), TouchPhase.Moved);
            Input.Report(0, at + new Vector2(isStroke ? 20 : 0, 0), TouchPhase.Ended);
            grid.Host.Seconds(1);
            Assert.True(pattern.IsPlaced(seen), $"{seen} is left open");
            Assert.Equal(notches, MathF.Log(30 / Orl.Get<ICameraManipulator>()!.GetPosition().h, Fingers.ZoomOfNotch), 0.3f);
        }
    }

    [Fact]
    public void A_stroke_goes_on_while_the_wheel_zooms_but_not_from_too_far_away()
    {
        using var grid = Open(80, threads: 1);
        Input.IsMouse = true;
        grid.LookFrom(40);
        grid.Host.Seconds(1);
        var pattern = Orl.Get<IPatternGrid>()!;
        Cell[] row = [new(40, 40), new(41, 40), new(42, 40), new(43, 40)];
        grid.Touch(PlaceOf(row[0]), TouchPhase.Began);
        grid.Touch(PlaceOf(row[1]), TouchPhase.Moved);
        Turn(1, 40 / Fingers.ZoomOfNotch);
        grid.Touch(PlaceOf(row[3]), TouchPhase.Moved);
        Assert.All(row, cell => Assert.True(pattern.IsPlaced(cell), $"{cell} is left open"));

        Turn(-5, 40 * MathF.Pow(Fingers.ZoomOfNotch, 4));
        grid.Touch(PlaceOf(new Cell(50, 50)), TouchPhase.Moved);
        grid.Touch(PlaceOf(new Cell(50, 50)), TouchPhase.Ended);
        grid.Host.Frames(3);
        Assert.Equal(row.Length, pattern.GetOpaqueCells().Count(pattern.IsPlaced));

        void Turn(int notches, float expectedHeight)
        {
            Input.ReportWheel(new Vector2(0, notches));
            grid.Host.Seconds(1);
            Assert.Equal(expectedHeight, Orl.Get<ICameraManipulator>()!.GetPosition().h, 0.5f);
        }
    }

    [Fact]
    public void A_second_finger_makes_a_pinch_of_a_stroke_and_the_one_that_stays_paints_no_more()
    {
        using var grid = Open(80, threads: 1);
        grid.LookFrom(40);
        grid.Host.Seconds(1);
        var (pattern, first) = (Orl.Get<IPatternGrid>()!, Screen.Size / 2);
        grid.Touch(first, TouchPhase.Began);
        grid.Touch(first + Vector2.UnitX, TouchPhase.Moved);
        foreach (var (apart, phase) in new[] { (100, TouchPhase.Began), (200, TouchPhase.Moved), (200, TouchPhase.Ended) })
        {
            Input.Report(1, first + new Vector2(1 + apart, 0), phase);
            grid.Host.Frame();
        }
        grid.Touch(first - new Vector2(300, 0), TouchPhase.Moved);
        grid.Touch(first - new Vector2(300, 0), TouchPhase.Ended);
        grid.Host.Seconds(1);
        Assert.Equal(20, Orl.Get<ICameraManipulator>()!.GetPosition().h, 0.5f);
        Assert.Single(pattern.GetOpaqueCells(), pattern.IsPlaced);
    }

    /// <summary>The first finger may have trembled: on an open cell it began to paint then, elsewhere to move the board.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(1, false)]
    public void Two_fingers_that_lead_too_far_away_to_paint_lead_to_the_whole_picture(float tremble, bool isOnOpenCell)
    {
        using var grid = Open(80, threads: 1);
        var (camera, first) = (Orl.Get<ICameraManipulator>()!, Screen.Size / 2);
        var whole = camera.GetPosition().h;
        grid.LookFrom(60);
        grid.Host.Seconds(1);
        if (!isOnOpenCell) Orl.Get<IColorSelection>()!.SelectColor(Color.Clear);
        Pinch(grid, first, tremble, 400, 250);
        Assert.Equal(whole, camera.GetPosition().h, 0.5f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Two_fingers_lead_from_the_whole_picture_to_what_lies_between_them(float tremble)
    {
        using var grid = Open(80);
        var (translator, first) = (Orl.Get<ICameraRigCoordinatesTranslator>()!, Screen.Size / 2 - new Vector2(100, 0));
        var between = translator.ScreenToBoard(new ScreenPosition(first + new Vector2(125, 0)));
        Pinch(grid, first, tremble, 250, 300);
        Assert.InRange(translator.BoardToScreen(between).Position.X, 0, Screen.Size.X);
    }

    [Theory]
    [InlineData("3", 3)]
    [InlineData("12", 12)]
    [InlineData("1 2", 2)] // with a pause
    [InlineData("05", 5)] // as the legend writes it
    [InlineData("312", 12)]
    [InlineData("19", 9)] // there are 14
    [InlineData("40", 4)]
    [InlineData("12", 2, 12)]
    [InlineData("12", 12, 1)]
    public void Typing_a_number_of_the_legend_chooses_its_colour(string typed, int expected, int finished = 0)
    {
        using var grid = Open(42, threads: 14);
        if (finished > 0) Finish(Orl.Get<IDiamondPictureMetaData>()!.ColorPalette[finished - 1].CurrentColor);
        grid.LookFrom(5);
        grid.Host.Seconds(1);
        foreach (var letter in typed)
        {
            if (letter != ' ') Input.ReportKey(Key.Digit0 + (letter - '0'));
            grid.Host.Seconds(letter == ' ' ? 1 : 0.2);
        }

        Assert.Equal(Orl.Get<IDiamondPictureMetaData>()!.ColorPalette[expected - 1].CurrentColor, Orl.Get<IColorSelection>()!.SelectedColor);
    }

    [Fact]
    public void Stitches_have_no_legend_so_a_typed_number_counts_the_open_colours_of_the_palette()
    {
        using var grid = new OpenedGrid("CrossStitch", new Cell(12, 12), 3);
        grid.Open();
        grid.Host.Seconds(2.5);
        var palette = Orl.Get<IDiamondPictureMetaData>()!.ColorPalette;
        Finish(palette[0].CurrentColor);
        foreach (var (typed, expected) in new[] { (2, 2), (1, 1) })
        {
            Input.ReportKey(Key.Digit0 + typed);
            grid.Host.Seconds(1);
            Assert.Equal(palette[expected].CurrentColor, Orl.Get<IColorSelection>()!.SelectedColor);
        }
    }

    [Theory]
    [InlineData(1, false, true)]
    [InlineData(1, true, true)]
    [InlineData(0.83f, false, true)]
    [InlineData(0.83f, false, false, true)] // as tall as a wide window, and partly behind the palette
    [InlineData(0.83f, true, false, true)]
    [InlineData(0.5f, false, false)]
    public void A_picture_that_fits_on_the_screen_returns_to_its_middle_after_a_drag(float height, bool withRightButton, bool returns, bool isWide = false)
    {
        using var grid = Open();
        if (isWide) Screen.Fit(DeviceProfile.For(1800, 900));
        grid.Host.Seconds(1);
        var camera = Orl.Get<ICameraManipulator>()!;
        var start = camera.GetPosition();
        if (height < 1) camera.Move(start = Orl.Get<IGridPaintingPanningLimits>()!.GetPlaceAboveMiddle(camera.GetPosition().h * height));
        var desk = Screen.Size * new Vector2(0.5f, 0.8f);
        Input.ReportPointer(desk);
        Input.ReportOtherButton(withRightButton);
        if (!withRightButton) grid.Touch(desk, TouchPhase.Began);
        for (var step = 1; step < 10; step++)
        {
            Input.ReportPointer(desk + new Vector2(step * 20, 0));
            if (withRightButton) grid.Host.Frame();
            else grid.Touch(desk + new Vector2(step * 20, 0), TouchPhase.Moved);
        }
        var moved = BoardPosition.Distance(start, camera.GetPosition());
        Input.ReportOtherButton(false);
        if (!withRightButton) grid.Touch(desk + new Vector2(180, 0), TouchPhase.Ended);
        grid.Host.Seconds(1);
        Assert.True(moved > 0.5f, $"The drag moved it by {moved}");
        Assert.Equal(returns, BoardPosition.Distance(start, camera.GetPosition()) < 0.01f);
    }

    [Fact]
    public void A_stroke_only_holds_up_the_picture_that_returns_to_its_middle()
    {
        using var grid = Open();
        var camera = Orl.Get<ICameraManipulator>()!;
        var (start, desk) = (camera.GetPosition(), Screen.Size * new Vector2(0.5f, 0.8f));
        grid.Touch(desk, TouchPhase.Began);
        for (var step = 1; step < 10; step++) grid.Touch(desk + new Vector2(step * 20, 0), TouchPhase.Moved);
        grid.Touch(desk + new Vector2(180, 0), TouchPhase.Ended);
        grid.Host.Seconds(0.1);

        var (from, to) = (PlaceOf(new Cell(0, 1)), PlaceOf(new Cell(2, 1)));
        grid.Touch(from, TouchPhase.Began);
        grid.Touch(Vector2.Lerp(from, to, 0.5f), TouchPhase.Moved);
        grid.Host.Seconds(1);
        Assert.True(BoardPosition.Distance(start, camera.GetPosition()) > 0.1f, "The picture moves under the stroke");
        grid.Touch(to, TouchPhase.Moved);
        grid.Touch(to, TouchPhase.Ended);
        grid.Host.Seconds(1);
        Assert.InRange(BoardPosition.Distance(start, camera.GetPosition()), 0, 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_drag_beside_an_open_cell_paints_under_a_finger_and_moves_the_board_under_a_mouse(bool isMouse)
    {
        using var grid = Open();
        Input.IsMouse = isMouse;
        var pattern = Orl.Get<IPatternGrid>()!;
        Orl.Get<IColorSelection>()!.SelectColor(pattern.GetColor(new Cell(2, 1)));
        var beside = PlaceOf(new Cell(3, 1));
        grid.Touch(beside, TouchPhase.Began);
        for (var step = 1; step < 10; step++) grid.Touch(beside + new Vector2(step * 5, 0), TouchPhase.Moved);
        Assert.Equal(!isMouse, pattern.GetOpaqueCells().Any(pattern.IsPlaced));
    }

    [Fact]
    public void A_stroke_of_the_mouse_goes_on_from_the_cell_that_was_placed_last()
    {
        using var grid = Open();
        Input.IsMouse = true;
        var pattern = Orl.Get<IPatternGrid>()!;
        var (last, next) = (new Cell(0, 1), new Cell(2, 1));
        Orl.Get<IColorSelection>()!.SelectColor(pattern.GetColor(last));
        Orl.Get<IFinishPiece>()!.FinishPiece(last);
        grid.Touch(PlaceOf(last), TouchPhase.Began);
        for (var share = 0.1f; share < 1.05f; share += 0.1f) grid.Touch(Vector2.Lerp(PlaceOf(last), PlaceOf(next), share), TouchPhase.Moved);
        grid.Touch(PlaceOf(next), TouchPhase.Ended);
        grid.Host.Frames(3);
        Assert.True(pattern.IsPlaced(next));
    }

    [Fact]
    public void A_colour_that_the_edge_of_the_palette_cuts_off_comes_into_sight_when_it_is_chosen()
    {
        using var grid = Open(threads: 14);
        var colours = Node.FindByName("Colours")!;
        var cut = colours.Children.First(colour => colour.Rectangle!.WorldBounds.Max.X > Screen.Width);
        Assert.InRange(cut.Rectangle!.WorldBounds.Min.X, 0, Screen.Width - 20);
        var seen = new Vector2(Screen.Width - 10, cut.Rectangle.WorldBounds.Center.Y);
        grid.Touch(seen, TouchPhase.Began);
        grid.Touch(seen, TouchPhase.Ended);
        grid.Host.Seconds(1);
        Assert.InRange(cut.Rectangle.WorldBounds.Max.X, Screen.Width / 2, Screen.Width);
    }

    [Fact]
    public void A_colour_stays_in_sight_that_is_chosen_while_the_palette_moves_to_another()
    {
        using var grid = Open(threads: 14);
        Orl.Get<IColorSelection>()!.SelectColor(Orl.Get<IDiamondPictureMetaData>()!.ColorPalette[^1].CurrentColor);
        grid.Host.Frames(5);
        var leftmost = Node.FindByName("Colours")!.Children.First(colour => colour.Rectangle!.WorldBounds.Min.X > 40).Rectangle!;
        grid.Touch(leftmost.WorldBounds.Center, TouchPhase.Began);
        grid.Touch(leftmost.WorldBounds.Center, TouchPhase.Ended);
        grid.Host.Seconds(1);
        Assert.InRange(leftmost.WorldBounds.Min.X, 0, Screen.Width / 2);
    }

    [Fact]
    public void A_clue_comes_near_the_open_cell()
    {
        using var grid = Open(40);
        Orl.Get<IClueUsage>()!.UseClue();
        grid.Host.Seconds(1);
        var cell = PlaceOf(new Cell(1, 0)) - PlaceOf(new Cell(0, 0));
        Assert.InRange(cell.X, 50, 150);
    }

    [Fact]
    public void The_first_lesson_ends_with_a_stroke_as_well()
    {
        using var grid = Open();
        using var lesson = Orl.Get<IUseCaseProvider>()!.CreateInstance<IGridPaintingTapTutorialUseCase>();
        var ended = lesson.Run();
        Assert.Equal((true, false), (IsHandShown(), ended.IsCompleted));
        var colour = Orl.Get<IColorSelection>()!.SelectedColor;
        Assert.Equal(colour, ColourAtHand());
        var camera = Orl.Get<ICameraManipulator>()!;
        var start = camera.GetPosition();
        foreach (var (x, height) in ((float, float)[])[(0, 6), (2, 6), (-3, 8)])
        {
            camera.Move(new BoardPosition(x, 0, height));
            grid.Host.Frames(2);
            Assert.Equal(colour, ColourAtHand());
        }
        camera.Move(start);
        grid.Host.Frames(2);
        grid.Touch(PlaceOf(new Cell(0, 1)), TouchPhase.Began);
        grid.Host.Seconds(0.1);
        grid.Touch(PlaceOf(new Cell(2, 1)), TouchPhase.Moved);
        grid.Touch(PlaceOf(new Cell(2, 1)), TouchPhase.Ended);
        grid.Host.Frames(3);
        Assert.Equal((false, true), (IsHandShown(), ended.IsCompletedSuccessfully));

        static Color ColourAtHand()
        {
            var tip = Node.FindByName("HandPointerPopup")!.Find("Holder/Hand")!.Position;
            Assert.True(new Rect(Vector2.Zero, Screen.Size).Contains(tip.AsVector2()));
            var board = Orl.Get<ICameraRigCoordinatesTranslator>()!.ScreenToBoard(new ScreenPosition(tip.AsVector2()));
            return Orl.Get<IPatternGrid>()!.GetColor(Orl.Get<IBoardPositionProvider>()!.GetPixelPosition(board)!.Value);
        }
    }

    /// <summary>The mouse moves a little with each, and every other one slips into the next cell.</summary>
    [Fact]
    public void Whoever_lays_one_cell_after_the_other_is_told_of_strokes_even_if_no_click_is_still()
    {
        using var grid = Open(threads: 1);
        for (var y = 1; y < 11; y++)
        {
            Assert.Null(Node.FindByName("SwipeTutorialGridPaintingPopup"));
            var (from, to) = (PlaceOf(new Cell(3, y)), PlaceOf(new Cell(3 + y % 2, y)) + Vector2.UnitX);
            grid.Touch(from, TouchPhase.Began);
            grid.Touch(to, TouchPhase.Moved);
            grid.Touch(to, TouchPhase.Ended);
            grid.Host.Frames(20);
        }

        // The next one was meant for a cell.
        foreach (var isOpen in (bool[])[true, false])
        {
            var button = Node.FindByName("SwipeTutorialGridPaintingPopup")!.GetInChildren<Button>()!.Node.Rectangle!.WorldBounds.Center;
            grid.Touch(button, TouchPhase.Began);
            grid.Touch(button, TouchPhase.Ended);
            grid.Host.Seconds(1);
            Assert.Equal(isOpen, Node.FindByName("SwipeTutorialGridPaintingPopup") != null);
        }
    }

    [Fact]
    public void A_hand_shows_the_way_nearer_once()
    {
        using var grid = Open(80);
        Assert.True(IsHandShown());
        grid.Close();
        grid.Host.Seconds(1);
        Assert.False(IsHandShown());

        grid.Open();
        grid.Host.Seconds(2.5);
        Assert.True(IsHandShown());
        var middle = Screen.Size / 2;
        grid.Touch(middle, TouchPhase.Began);
        grid.Touch(middle, TouchPhase.Ended);
        grid.Host.Seconds(2);
        Assert.Equal((true, false), (Orl.Get<ICameraLimits>()!.IsColoringAllowed(), IsHandShown()));

        grid.Close();
        grid.Open();
        grid.Host.Seconds(2.5);
        Assert.Equal((false, false), (Orl.Get<ICameraLimits>()!.IsColoringAllowed(), IsHandShown()));
    }

    [Fact]
    public void Neighbours_of_a_cell_are_placed_in_its_colour_or_for_developers_in_its_row()
    {
        using var grid = Open();
        using var neighbours = Orl.Get<IUseCaseProvider>()!.CreateInstance<IHorizontalColoringUseCase>();
        var (pattern, middle) = (Orl.Get<IPatternGrid>()!, new Cell(4, 4));
        Orl.Get<IColorSelection>()!.SelectColor(pattern.GetColor(middle));
        neighbours.TryColoringNeighborPixels(middle, debugMode: false);
        Assert.Equal(9, Placed().Count);
        Assert.All(Placed(), cell => Assert.Equal(pattern.GetColor(middle), pattern.GetColor(cell)));

        neighbours.TryColoringNeighborPixels(new Cell(0, 9), debugMode: true);
        Assert.Equal([0, 1, 2], Placed().Where(cell => cell.Y == 9).Select(cell => cell.X).Order());

        List<Cell> Placed() => pattern.GetOpaqueCells().Where(pattern.IsPlaced).ToList();
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void A_finished_colour_is_followed_by_the_next_and_the_last_by_the_one_before(int finished, int next)
    {
        using var grid = Open();
        using var neighbours = Orl.Get<IUseCaseProvider>()!.CreateInstance<IHorizontalColoringUseCase>();
        var (pattern, selection) = (Orl.Get<IPatternGrid>()!, Orl.Get<IColorSelection>()!);
        var palette = ColorsProvider.GetColorsWithIndexes(Orl.Get<IDiamondPictureMetaData>()!.ColorPalette).ConvertAll(thread => thread.Color);
        selection.SelectColor(palette[finished]);
        foreach (var cell in pattern.GetOpaqueCells().Where(cell => pattern.GetColor(cell) == palette[finished]).ToList())
            neighbours.TryColoringNeighborPixels(cell, debugMode: false);

        Assert.Equal(palette[next], selection.SelectedColor);
    }

    private static void Pinch(OpenedGrid grid, Vector2 first, float tremble, float apart, float apartAtEnd)
    {
        grid.Touch(first, TouchPhase.Began);
        if (tremble > 0) grid.Touch(first + new Vector2(tremble, 0), TouchPhase.Moved);
        foreach (var (distance, phase) in new[] { (apart, TouchPhase.Began), (apartAtEnd, TouchPhase.Moved), (apartAtEnd, TouchPhase.Ended) })
        {
            Input.Report(1, first + new Vector2(distance, 0), phase);
            grid.Host.Frame();
        }
        grid.Touch(first, TouchPhase.Ended);
        grid.Host.Seconds(1);
    }

    private static OpenedGrid Open(int side = 12, int threads = 3)
    {
        var grid = new OpenedGrid("DiamondPainting", new Cell(side, side), threads);
        grid.Open();
        grid.Host.Seconds(2.5);
        return grid;
    }

    private static void Finish(Color colour)
    {
        foreach (var cell in Orl.Get<IPatternGrid>()!.GetDiamondPositionsForColor(colour)) Orl.Get<IFinishPiece>()!.FinishPiece(cell);
    }

    private static bool IsHandShown() => Node.FindByName("HandPointerPopup")?.Find("Holder/Hand")!.IsActive ?? false;

    private static Vector2 PlaceOf(Cell cell) =>
        Orl.Get<ICameraRigCoordinatesTranslator>()!.BoardToScreen(Orl.Get<IBoardPositionProvider>()!.GetPixelPosition(cell)).Position;
}
