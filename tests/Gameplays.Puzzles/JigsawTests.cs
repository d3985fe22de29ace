using Orvane.Content;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Gameplays.Jigsaw;

namespace Orvane.Gameplays.Puzzles.Tests;

public sealed class JigsawTests : IDisposable
{
    private readonly OpenedJigsaw jigsaw = new(pieces: 20);

    public void Dispose() => jigsaw.Dispose();

    [Fact]
    public void A_stored_piece_that_the_package_lacks_stays_in_the_file_and_out_of_the_game()
    {
        ProgressFile.Save(OpenedJigsaw.Id, """["999","3"]""");
        jigsaw.Open();
        Assert.Equal(1, jigsaw.Parts.PuzzleStateReader.GetTotalCount());

        jigsaw.Gameplay.ProgressSimulator.Simulate(100);
        Assert.True(jigsaw.Gameplay.ProgressInfoProvider.IsFinished());
        jigsaw.Close();
        Assert.StartsWith("""["999","3","1",""", ProgressFile.Load(OpenedJigsaw.Id));
    }

    [Fact]
    public void The_preview_shows_the_pieces_that_lie()
    {
        jigsaw.Open();
        jigsaw.Gameplay.ProgressSimulator.Simulate(25);
        jigsaw.Close();
        var map = ImageFile.Decode(File.ReadAllBytes(RemoteDataPaths.GetPersistentArtPreviewPath(OpenedJigsaw.Id)))!;
        // Green stands for the picture.
        Assert.InRange(map.Pixels.Chunk(4).Count(static pixel => pixel is [0, 255, 0, 255]), 0.2 * map.Width * map.Height, 0.4 * map.Width * map.Height);
    }

    [Fact]
    public void A_finished_art_leaves_alone_what_somebody_else_has_begun_there()
    {
        ProgressFile.Save(OpenedJigsaw.Id, """["3"]""");
        jigsaw.Open(wasFinished: true);
        Assert.True(jigsaw.Gameplay.ProgressInfoProvider.IsFinished());
        jigsaw.Close();
        Assert.Equal("""["3"]""", ProgressFile.Load(OpenedJigsaw.Id));
    }

    [Fact]
    public void A_finished_art_opens_whole_and_its_timelapse_gives_way_to_a_zoom()
    {
        jigsaw.Open(wasFinished: true);
        var ends = 0;
        using var listener = new Listener();
        jigsaw.Gameplay.GameplayFinishAnimation!.OnAnimationFinished += listener.CreateHandler(() => ends++);
        jigsaw.Host.Seconds(0.5);
        var all = jigsaw.Parts.AllPieceIDsProvider.GetCount();
        Assert.InRange(Node.FindComponents<Piece3D>().Count, 1, all - 1);

        Input.ReportPointer(Screen.Size / 2);
        Input.ReportWheel(Vector2.UnitY);
        jigsaw.Host.Frames(4);
        Assert.Equal((all, 1), (Node.FindComponents<Piece3D>().Count, ends));
    }

    /// <summary>Whoever turns the wheel back right after the last piece has begun it.</summary>
    [Fact]
    public void A_timelapse_that_runs_is_not_begun_again_at_the_end_of_the_art()
    {
        jigsaw.Open(wasFinished: true);
        jigsaw.Host.Seconds(1);
        var laid = Node.FindComponents<Piece3D>().Count;
        _ = jigsaw.Gameplay.FinishedArtActionsProvider.GetActions()[0].Action();
        jigsaw.Host.Seconds(0.2);
        Assert.True(Node.FindComponents<Piece3D>().Count > laid);
    }

    [Theory]
    [InlineData(150, 400)]
    [InlineData(150, 200)]   // still over the tray
    [InlineData(20, 400)]    // from just below the piece
    public void A_piece_that_is_flicked_out_and_let_go_at_once_comes_back(float from, float height)
    {
        jigsaw.Open();
        jigsaw.Parts.Scroll.FitToSafeArea(new Rect(0, 80, Screen.Width, Screen.Height - 80));
        jigsaw.ZoomIn();
        var item = Node.FindComponents<ScrollItem>().MinBy(item => Math.Abs(item.Position.X - 540))!;

        jigsaw.Touch(new Vector2(item.Position.X, from), TouchPhase.Began);
        jigsaw.Touch(new Vector2(item.Position.X, height), TouchPhase.Moved);
        Assert.Single(Node.FindComponents<Piece3DWithEffects>());
        jigsaw.Touch(new Vector2(item.Position.X, height), TouchPhase.Ended);
        jigsaw.Host.Seconds(1);

        Assert.Empty(Node.FindComponents<Piece3DWithEffects>());
        Assert.Equal(item.DefaultSize.X, item.CurrentSize.X);
    }

    [Fact]
    public void The_tray_stays_below_a_small_puzzle_until_the_wheel_leaves_it_far_behind()
    {
        jigsaw.Open();
        var table = jigsaw.Parts.Camera.GetViewport();
        jigsaw.Touch(new Vector2(540, 200), TouchPhase.Began);
        jigsaw.Touch(new Vector2(540, 700), TouchPhase.Moved);
        Assert.Equal(table, jigsaw.Parts.Camera.GetViewport());
        jigsaw.Touch(new Vector2(540, 700), TouchPhase.Ended);
        jigsaw.Host.Seconds(1.5);
        AssertWhole();

        Turn(2);
        Turn(-1);
        Turn(-1);
        Turn(-1);
        AssertWhole();
        Turn(-3);
        Assert.True(jigsaw.Parts.Scroll.IsHidden);
        Turn(1);
        AssertWhole();
        Screen.Fit(DeviceProfile.For(1920, 1080));
        jigsaw.Host.Seconds(1);
        AssertWhole();
        // Where it hardly comes nearer.
        Turn(3);
        Turn(-3);
        AssertWhole();

        void AssertWhole()
        {
            Assert.False(jigsaw.Parts.Scroll.IsHidden);
            var board = jigsaw.Parts.GameAreaInput.GetInteractableArea();
            var half = jigsaw.Parts.ContentStatsProvider.GetPuzzleBounds().Size / 2;
            var top = Pjd.MeshesParser.PieceHeight;
            Assert.All([half with { Y = top }, -half with { Y = top }, -half],
                corner => Assert.True(board.Contains(jigsaw.Parts.Camera.TranslateWorldPositionToPixels(corner))));
        }

        void Turn(int notches)
        {
            Input.ReportPointer(Screen.Size / 2);
            Input.ReportWheel(new Vector2(0, notches));
            jigsaw.Host.Seconds(2);
        }
    }

    [Theory]
    [InlineData(540)]
    [InlineData(600)]
    [InlineData(780)]
    [InlineData(1600)]
    public void An_offer_in_the_corner_above_the_tray_covers_no_slot_of_a_small_puzzle(int width)
    {
        Screen.Fit(DeviceProfile.For(width, 1000));
        jigsaw.Open();
        jigsaw.ZoomIn();
        var half = jigsaw.Parts.ContentStatsProvider.GetPuzzleBounds().Size / 2;
        var corner = jigsaw.Parts.Camera.TranslateWorldPositionToPixels(-half with { Y = 0 });
        var offer = new Vector2(180, jigsaw.Parts.GameAreaInput.GetInteractableArea().YMin + 180);
        Assert.True(corner.X > offer.X || corner.Y > offer.Y, $"{corner}");
    }

    [Fact]
    public void The_wheel_brings_the_board_nearer_below_the_piece_in_the_hand_and_never_leads_away_from_the_tray()
    {
        jigsaw.Open();
        jigsaw.ZoomIn();
        var item = Node.FindComponents<ScrollItem>().MinBy(item => Math.Abs(item.Position.X - 540))!;
        var hand = new Vector2(540, 900);
        jigsaw.Touch(new Vector2(item.Position.X, 150), TouchPhase.Began);
        jigsaw.Touch(hand, TouchPhase.Moved);
        jigsaw.Host.Seconds(0.5);
        var (width, place) = (Width(), PlaceOfPiece());
        Input.ReportPointer(hand);

        Turn(1);
        Assert.InRange(width / Width(), 1.19f, 1.21f);
        Assert.Equal(place, PlaceOfPiece(), (a, b) => Vector2.Distance(a, b) < 1);
        Turn(-12);
        Assert.False(jigsaw.Parts.Scroll.IsHidden);
        Assert.Equal(place, PlaceOfPiece(), (a, b) => Vector2.Distance(a, b) < 1);

        Input.ReportWheel(Vector2.UnitY);
        jigsaw.Host.Frames(2);
        jigsaw.Touch(hand, TouchPhase.Ended);
        jigsaw.Host.Frames(2);
        Assert.False(jigsaw.Parts.InteractablePieceOnBoard.IsHolding);

        // So it does while the button only holds the board.
        jigsaw.Host.Seconds(2);
        jigsaw.Touch(hand, TouchPhase.Began);
        jigsaw.Touch(hand + new Vector2(20, 0), TouchPhase.Moved);
        width = Width();
        Turn(1);
        Assert.InRange(width / Width(), 1.19f, 1.21f);

        float Width() => jigsaw.Parts.Camera.GetViewport() is var (left, right) ? right.X - left.X : 0;

        Vector2 PlaceOfPiece() => jigsaw.Parts.Camera.TranslateWorldPositionToPixels(Node.FindComponents<Piece3DWithEffects>().Single().Position with { Y = 0 });

        void Turn(int notches)
        {
            Input.ReportWheel(new Vector2(0, notches));
            jigsaw.Host.Seconds(2);
        }
    }

    [Fact]
    public void Further_turns_of_the_wheel_at_the_nearest_leave_the_board_where_it_is()
    {
        jigsaw.Open();
        jigsaw.ZoomIn();
        var slot = jigsaw.Parts.ContentStatsProvider.GetPuzzleBounds().Size with { Y = 0 } * 0.3f;
        var place = jigsaw.Parts.Camera.TranslateWorldPositionToPixels(slot);
        Input.ReportPointer(place);
        for (var i = 0; i < 8; i++)
        {
            Input.ReportWheel(new Vector2(0, 2));
            jigsaw.Host.Seconds(1);
        }

        Assert.Equal(place, jigsaw.Parts.Camera.TranslateWorldPositionToPixels(slot), (a, b) => Vector2.Distance(a, b) < 2);
    }

    [Theory]
    [InlineData(0, -300)]
    [InlineData(-200, 0)]
    [InlineData(-200, -300)]
    public void The_other_button_draws_the_near_board_along_and_neither_zooms_nor_lets_it_spring_back(float right, float up)
    {
        Screen.Fit(DeviceProfile.For(1920, 1080));
        jigsaw.Open();
        jigsaw.ZoomIn();
        var (slot, middle, way) = (Vector3.Zero, Screen.Size / 2, new Vector2(right, up));
        Input.ReportPointer(middle);
        Input.ReportWheel(new Vector2(0, 1));
        jigsaw.Host.Seconds(1);
        var (place, width) = (jigsaw.Parts.Camera.TranslateWorldPositionToPixels(slot), Width());

        Input.ReportPointer(place);
        Input.ReportOtherButton(isHeld: true);
        for (var i = 0; i <= 10; i++)
        {
            Input.ReportPointer(place + way * i / 10);
            jigsaw.Host.Frames(1);
        }

        Input.ReportOtherButton(isHeld: false);
        jigsaw.Host.Seconds(1);
        Assert.Equal(place + way, jigsaw.Parts.Camera.TranslateWorldPositionToPixels(slot), (a, b) => Vector2.Distance(a, b) < 2);
        Assert.Equal(width, Width(), 0.001f);

        float Width() => jigsaw.Parts.Camera.GetViewport() is var (left, corner) ? corner.X - left.X : 0;
    }

    [Fact]
    public void A_piece_comes_out_as_soon_as_the_finger_climbs_and_the_back_button_puts_it_back()
    {
        jigsaw.Open();
        using var listener = new Listener();
        Stack<Action> backButton = new();
        jigsaw.Gameplay.BackButtonRegistrationRequestsProvider.OnRegistrationRequested += listener.CreateHandler<Action>(backButton.Push);
        jigsaw.ZoomIn();
        var item = Node.FindComponents<ScrollItem>().MinBy(item => Math.Abs(item.Position.X - 540))!;
        var at = new Vector2(item.Position.X, 100);
        jigsaw.Touch(at, TouchPhase.Began);
        jigsaw.Touch(at + new Vector2(10, 60), TouchPhase.Moved);
        jigsaw.Touch(at + new Vector2(20, 70), TouchPhase.Moved);
        Assert.True(jigsaw.Parts.InteractablePieceOnBoard.IsHolding);

        backButton.Pop()();
        jigsaw.Touch(at + new Vector2(20, 600), TouchPhase.Moved);
        jigsaw.Touch(at + new Vector2(20, 600), TouchPhase.Ended);
        jigsaw.Host.Seconds(1);
        Assert.False(jigsaw.Parts.InteractablePieceOnBoard.IsHolding || jigsaw.Parts.Scroll.IsHidden);
        Assert.Equal(item.DefaultSize.X, item.CurrentSize.X);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(608, 1080)]
    public void Who_comes_near_sees_the_outermost_pieces_whole_or_not_at_all(int width, int height)
    {
        jigsaw.Open();
        Screen.Fit(DeviceProfile.For(width, height));
        jigsaw.Host.Seconds(0.5);
        var (half, camera) = (jigsaw.Parts.ContentStatsProvider.GetPuzzleBounds().Size.Z / 2, jigsaw.Parts.Camera);
        // Nearer to the lower edge that one has the better right.
        for (var below = 0.05f; below < 0.28f; below += 0.03f)
        {
            camera.MoveToPosition(new Vector3(0, 0, half - below), zoom: 0.1f);
            jigsaw.Host.Seconds(1.1);
            var edge = camera.TranslateWorldPositionToPixels(new Vector3(0, Pjd.MeshesParser.PieceHeight, half)).Y;
            var rowBelow = camera.TranslateWorldPositionToPixels(new Vector3(0, Pjd.MeshesParser.PieceHeight, half - 0.09f)).Y;
            Assert.True(edge < Screen.Height || rowBelow > Screen.Height, $"Cut at {below}");
        }
    }

    [Fact]
    public void A_drag_from_the_empty_tray_leaves_the_board_and_a_click_on_a_number_turns_the_tray_to_its_piece()
    {
        jigsaw.Open();
        jigsaw.ZoomIn();
        jigsaw.Parts.Scroll.MoveBy(new PieceID(1));
        jigsaw.Parts.Scroll.SetDistanceFromLeftEdge(0.6f);
        var view = jigsaw.Parts.Camera.GetViewport();
        jigsaw.Touch(new Vector2(100, 150), TouchPhase.Began);
        for (var step = 1; step <= 10; step++) jigsaw.Touch(new Vector2(100, 150 + 80 * step), TouchPhase.Moved);
        jigsaw.Touch(new Vector2(100, 950), TouchPhase.Ended);
        jigsaw.Host.Seconds(1);
        Assert.Equal(view, jigsaw.Parts.Camera.GetViewport());

        var middle = jigsaw.Parts.AllPieceIDsProvider.GetPieceIDs()[10];
        var number = jigsaw.Parts.LabelPositionProvider.GetPosition(middle);
        jigsaw.Parts.Camera.MoveToPosition(number, zoom: 0.1f);
        jigsaw.Host.Seconds(1.5);
        var at = jigsaw.Parts.Camera.TranslateWorldPositionToPixels(number);
        jigsaw.Touch(at, TouchPhase.Began);
        jigsaw.Touch(at, TouchPhase.Ended);
        jigsaw.Host.Seconds(1);
        Assert.InRange(Node.FindComponents<ScrollItem>().Single(item => item.PieceID == middle).Position.X, 0.3f * Screen.Width, 0.7f * Screen.Width);
    }

    [Fact]
    public void The_near_board_can_be_pulled_where_it_shows_beside_the_buttons_of_the_header()
    {
        const int Header = 168;
        jigsaw.Open();
        jigsaw.Parts.FitToSafeAreaController.FitToSafeArea(new Rect(0, 0, Screen.Width, Screen.Height - Header));
        jigsaw.ZoomIn();
        var (from, view) = (new Vector2(540, Screen.Height - Header / 2), jigsaw.Parts.Camera.GetViewport());

        jigsaw.Touch(from, TouchPhase.Began);
        for (var step = 1; step <= 3; step++) jigsaw.Touch(from + new Vector2(20 * step, 0), TouchPhase.Moved);
        Assert.NotEqual(view, jigsaw.Parts.Camera.GetViewport());
    }

    [Theory]
    [InlineData(-300)]   // a piece that is laid
    [InlineData(300)]    // the board that is pulled
    public void A_short_quick_drag_is_no_click_on_the_number_where_it_ends(float from)
    {
        jigsaw.Open();
        jigsaw.ZoomIn();
        jigsaw.Parts.Scroll.MoveBy(new PieceID(1));
        var number = jigsaw.Parts.Camera.TranslateWorldPositionToPixels(jigsaw.Parts.LabelPositionProvider.GetPosition(new PieceID(17)));
        var (start, place) = (number + new Vector2(0, from), jigsaw.Parts.Scroll.GetPosition());
        for (var step = 0; step <= 10; step++) jigsaw.Touch(Vector2.Lerp(start, number, step / 10f), step == 0 ? TouchPhase.Began : TouchPhase.Moved);
        jigsaw.Touch(number, TouchPhase.Ended);
        jigsaw.Host.Seconds(1);
        Assert.Equal(place, jigsaw.Parts.Scroll.GetPosition(), 0.2);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(19, 18)]
    public void At_an_end_of_the_tray_the_next_piece_takes_the_place_of_the_one_that_is_laid(int piece, int next)
    {
        jigsaw.Open();
        jigsaw.ZoomIn();
        var slot = jigsaw.Parts.SlotPositionProvider.GetSlotPosition(new PieceID(piece));
        jigsaw.Parts.Scroll.MoveBy(new PieceID(piece));
        jigsaw.Parts.Camera.MoveToPosition(slot, zoom: 0.1f);
        jigsaw.Host.Seconds(1.5);
        var place = PlaceOf(piece);

        Drag(new Vector2(540, 500));
        Assert.Equal(place, PlaceOf(piece), 1f);
        Drag(jigsaw.Parts.Camera.TranslateWorldPositionToPixels(slot));
        Assert.Equal(place, PlaceOf(next), 1f);

        static float PlaceOf(int id) => Node.FindComponents<ScrollItem>().Single(item => item.PieceID.Value == id).Position.X;

        void Drag(Vector2 to)
        {
            var from = new Vector2(place, 150);
            jigsaw.Touch(from, TouchPhase.Began);
            for (var step = 1; step <= 8; step++)
                jigsaw.Touch(Vector2.Lerp(from, to - PieceOffsetCalculator.GetPieceOffset(), step / 8f), TouchPhase.Moved);
            jigsaw.Touch(to, TouchPhase.Ended);
            jigsaw.Host.Seconds(1.5);
        }
    }

    [Theory]
    [InlineData(608)]
    [InlineData(1080)]
    public void The_first_piece_stays_in_the_hand_while_the_window_is_made_narrower_and_returns_whole(int width)
    {
        ProgressFile.Save(OpenedJigsaw.Id, ProgressFile.ToText(Enumerable.Range(1, 10)));
        jigsaw.Open();
        Screen.Fit(DeviceProfile.For(1920, 1080));
        jigsaw.ZoomIn();
        var item = Node.FindComponents<ScrollItem>().MinBy(static item => item.Position.X)!;
        jigsaw.Touch(new Vector2(item.Position.X, 150), TouchPhase.Began);
        jigsaw.Touch(new Vector2(item.Position.X, 600), TouchPhase.Moved);
        jigsaw.Host.Seconds(1);

        Screen.Fit(DeviceProfile.For(width, 1080));
        jigsaw.Host.Seconds(1);
        Assert.True(jigsaw.Parts.InteractablePieceOnBoard.IsHolding);
        jigsaw.Touch(new Vector2(500, 600), TouchPhase.Ended);
        jigsaw.Host.Seconds(1);

        Assert.Equal(item.DefaultSize.X / 2, item.Position.X, 1f);
    }

    [Fact]
    public void Keys_turn_the_tray_unless_something_covers_it()
    {
        jigsaw.Open();
        jigsaw.ZoomIn();
        Press(Key.Home);
        var start = jigsaw.Parts.Scroll.GetPosition();
        Press(Key.Right);
        Assert.InRange(start - jigsaw.Parts.Scroll.GetPosition(), 0.1f, 0.5f);
        Press(Key.End);
        var end = jigsaw.Parts.Scroll.GetPosition();
        Assert.True(start - end > 1);
        Press(Key.PageDown);
        Assert.Equal(end, jigsaw.Parts.Scroll.GetPosition(), 0.01);
        Input.IsOverInterface = static _ => true;
        Press(Key.Home);
        Assert.Equal(end, jigsaw.Parts.Scroll.GetPosition(), 0.01);

        void Press(Key key)
        {
            Input.ReportKey(key);
            jigsaw.Host.Seconds(1);
        }
    }

    [Theory]
    [InlineData(-120, 150)]   // within a slow frame
    [InlineData(-400, 60)]    // on a slanting way, along which the finger turns the row at first
    public void A_piece_that_is_pulled_out_leaves_the_row_where_it_is(float right, float up)
    {
        jigsaw.Open();
        jigsaw.ZoomIn();
        jigsaw.Parts.Scroll.MoveBy(new PieceID(8));
        jigsaw.Host.Seconds(1);
        var (place, piece) = (jigsaw.Parts.Scroll.GetPosition(), Node.FindComponents<ScrollItem>().Single(static item => item.PieceID.Value == 9));
        var from = new Vector2(piece.Position.X, 100);

        jigsaw.Touch(from, TouchPhase.Began);
        jigsaw.Touch(from + new Vector2(right, up) / 2, TouchPhase.Moved);
        jigsaw.Touch(from + new Vector2(right, up), TouchPhase.Moved);
        jigsaw.Touch(from + new Vector2(right, 600), TouchPhase.Moved);
        jigsaw.Touch(from + new Vector2(right, 600), TouchPhase.Ended);
        jigsaw.Host.Seconds(2);

        Assert.Equal(place, jigsaw.Parts.Scroll.GetPosition(), 0.01);
    }

    [Theory]
    [InlineData(900)]
    [InlineData(-900)]
    public void A_tray_that_is_flung_again_and_again_comes_to_rest_at_its_end(float way)
    {
        jigsaw.Open();
        jigsaw.ZoomIn();
        for (var flick = 0; flick < 4; flick++)
        {
            for (var step = 0; step <= 3; step++) jigsaw.Touch(new Vector2(540 + way * (step / 3f - 0.5f), 150), step == 0
                ? TouchPhase.Began : TouchPhase.Moved);
            jigsaw.Touch(new Vector2(540 + way / 2, 150), TouchPhase.Ended);
            jigsaw.Host.Frames(5);
        }

        jigsaw.Host.Seconds(3);
        var items = Node.FindComponents<ScrollItem>();
        var half = items[0].DefaultSize.X / 2;
        Assert.Equal(way > 0 ? half : Screen.Width - half, way > 0 ? items.Min(item => item.Position.X) : items.Max(item => item.Position.X), 1f);
    }

    [Fact]
    public void The_autoplayer_finishes_through_wrong_drops_and_can_be_stopped_and_started_again()
    {
        jigsaw.Open();
        Dictionary<string, int> run = new() { ["PlaceCorrectlyProbability"] = 80, ["PlaceIncorrectlyProbability"] = 20, ["PercentagePiecesToPlay"] = 100 };
        jigsaw.Parts.RandomAutoplayerMode.PlayRandom(run);
        jigsaw.Host.Until(() => Node.FindComponents<Piece3DWithEffects>().Count > 0, "A piece in the hand");
        jigsaw.Parts.InputBlocker.OnStopClicked.Invoke();
        jigsaw.Host.Seconds(1);
        Assert.False(jigsaw.Parts.InputBlocker.IsBlocked);
        Assert.Empty(Node.FindComponents<Piece3DWithEffects>());

        jigsaw.Parts.RandomAutoplayerMode.PlayRandom(run);
        jigsaw.Host.Seconds(120);
        Assert.True(jigsaw.Gameplay.ProgressInfoProvider.IsFinished());
        Assert.False(jigsaw.Parts.InputBlocker.IsBlocked);
    }

    [Fact]
    public void Developers_can_try_single_commands_and_lines_by_hand()
    {
        jigsaw.Open();
        jigsaw.ZoomIn();
        using var extraction = new PieceExtractedFromScrollToBoard(
            jigsaw.Parts.InteractablePieceOnBoard, jigsaw.Parts.GameAreaInput, jigsaw.Parts.PlayerGameplayRecorder);
        var commands = new Node().Add<CommandTester>();
        commands.Init(CommandProviders.ByRecord(jigsaw.Parts, extraction));
        foreach (var (drop, laid) in ((Action, int)[])[(commands.TestIncorrectDrop, 0), (commands.TestCorrectDrop, 1)])
        {
            commands.TestExtraction();
            jigsaw.Host.Seconds(0.5);
            drop();
            jigsaw.Host.Seconds(1);
            Assert.Equal(laid, jigsaw.Parts.PuzzleStateReader.GetTotalCount());
        }

        var lines = Node.FindComponents<Piece3D>()[0].Node.Add<PathDrawerTester>();
        lines.FillArrayWithRandom();
        foreach (var draw in (Action[])[lines.DebugBuildTrail, lines.RunOnMesh])
        {
            draw();
            jigsaw.Host.Seconds(1);
            Assert.NotNull(Node.FindByName("AnimatedPath"));
            jigsaw.Host.Seconds(1);
            Assert.Null(Node.FindByName("AnimatedPath"));
        }
    }

    private sealed class Listener : OrvaneObject;
}
