using System.Numerics;
using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Gameplays.BlockJigsaw;
using Orvane.Gameplays.GridPainting;

namespace Orvane.Tours.Tests;

/// <summary>What somebody with a mouse does in the first minutes.</summary>
public class MouseTour
{
    private static IPatternGrid Grid => Orl.Get<IPatternGrid>()!;
    private static ICameraManipulator Eye => Orl.Get<ICameraManipulator>()!;

    [Fact]
    public void Gems_take_each_notch_each_stroke_and_each_click()
    {
        using var tour = new Tour("--game diamond --art koi_and_lily_pads");
        tour.Until(() => Tour.IsUncovered && Node.FindByName("GridPaintingScroll") != null);
        tour.Seconds(1.5);
        var overview = Eye.GetPosition();
        var corner = Screen.Size * new Vector2(0.9f, 0.75f);
        Assert.All(Enumerable.Range(0, 8), _ => Assert.InRange(Turn(1), 1.15f, 1.21f));
        tour.Picture("eight notches nearer");

        Input.IsMouse = true;
        var chosen = Orl.Get<IColorSelection>()!.SelectedColor;
        Orl.Get<IFocusCamera>()!.FocusOnClosestUnfinishedSpot(chosen, comeNear: true);
        tour.Seconds(1);
        // The first one ends a lesson, and those that follow at once count as well.
        tour.Tap(PlaceOf(Open().First()));
        tour.Seconds(0.1);
        var near = Open().Take(3).ToList();
        foreach (var at in near.Select(PlaceOf).ToList())
        {
            Input.Report(0, at, TouchPhase.Began);
            Input.Report(0, at + new Vector2(0, 60), TouchPhase.Moved);
            Input.Report(0, at + new Vector2(0, 60), TouchPhase.Ended);
        }

        tour.Seconds(0.5);
        Assert.All(near, cell => Assert.True(Grid.IsPlaced(cell), $"{cell} is left open"));

        Node.FindComponents<ArtScene.Coins.Invoker>()[0].Grant(Tour.Middle);
        for (var frame = 0; frame < 20; frame++)
        {
            Assert.False(Input.IsOverInterface(Tour.Middle), "An offer that is still too small to see lies over the picture");
            tour.Frames();
        }

        for (var notch = 0; notch < 12; notch++) Turn(-1);
        tour.Picture("whole and in the middle");
        Assert.InRange(BoardPosition.Distance(overview, Eye.GetPosition()), 0, 0.01f);

        IEnumerable<Cell> Open() => Grid.GetUnfinishedDiamondPositionsForColor(chosen).OrderBy(cell => Vector2.Distance(PlaceOf(cell), Tour.Middle));

        float Turn(int notches)
        {
            var before = Eye.GetPosition().h;
            tour.Wheel(corner, notches);
            tour.Seconds(0.7);
            return before / Eye.GetPosition().h;
        }
    }

    [Fact]
    public void Escape_asks_in_the_menu_whether_to_end_also_the_colouring_game()
    {
        using var tour = MenuTour.OpenMenu("");
        Input.IsMouse = true;
        tour.Press(Key.Escape);
        tour.See("ExitPopup");
    }

    [Fact]
    public void Nobody_is_asked_how_they_hold_a_mouse_and_a_block_stays_under_it()
    {
        using var tour = new Tour("--game blockjigsaw");
        Input.IsMouse = true;
        tour.Until(() => Tour.IsUncovered && Orl.Get<IPuzzlePieces>() is { OfferedPieces.Count: > 0 });
        tour.Seconds(2);
        Assert.False(Sight.Shows("ChooseInputSchemePopup"));

        var pieces = Orl.Get<IPuzzlePieces>()!;
        var block = Orl.Get<IPuzzlePiecesFactory>()!.Get(pieces.OfferedPieces[0])!.Controller;
        var (from, to) = (OnScreen(block.Position), OnScreen(block.FinalBoardPosition));
        tour.Touch(from, TouchPhase.Began);
        for (var step = 1; step <= 10; step++) tour.Touch(Vector2.Lerp(from, to - new Vector2(0, 250), step / 10f), TouchPhase.Moved);
        tour.Picture("in the hand");
        Assert.InRange(Vector2.Distance(OnScreen(block.Position), to - new Vector2(0, 250)), 0, 60);
        tour.Touch(to, TouchPhase.Moved);
        tour.Touch(to, TouchPhase.Ended);
        tour.Seconds(0.5);
        Assert.Equal(2, pieces.PlacedPieces.Count);

        tour.Restart("--game blockjigsaw --art koi_and_lily_pads");
        Input.IsMouse = true;
        tour.Until(() => Tour.IsUncovered && Orl.Get<IPuzzlePieces>() is { OfferedPieces.Count: > 0 });
        tour.Seconds(2);
        tour.Picture("many blocks");
        tour.Wheel(Tour.Middle + new Vector2(100, 200), 4);
        tour.Seconds(1);
        tour.Picture("nearer");
        var height = Eye.GetPosition().h;
        tour.Press(Key.Escape);
        tour.Seconds(1);
        Assert.True(Eye.GetPosition().h > height);
        Assert.True(Scenes.IsLoaded("ArtSceneBlockJigsaw"));

        // Below a block in the hand, too, and the back key is for the block first.
        (height, pieces) = (Eye.GetPosition().h, Orl.Get<IPuzzlePieces>()!);
        block = Orl.Get<IPuzzlePiecesFactory>()!.Get(pieces.OfferedPieces[0])!.Controller;
        from = OnScreen(block.Position);
        // Its place would draw it there.
        var hand = Tour.Middle + new Vector2(OnScreen(block.FinalBoardPosition).X < Tour.Middle.X ? 300 : -300, 0);
        tour.Touch(from, TouchPhase.Began);
        for (var step = 1; step <= 5; step++) tour.Touch(Vector2.Lerp(from, hand, step / 5f), TouchPhase.Moved);
        tour.Wheel(hand, 3);
        tour.Seconds(1);
        tour.Picture("nearer, with a block in the hand");
        var near = Eye.GetPosition().h;
        Assert.InRange(near / height, 0.5, 0.65);
        Assert.InRange(Vector2.Distance(OnScreen(block.Position), hand), 0, 60);
        tour.Press(Key.Escape);
        tour.Seconds(1);
        Assert.Equal(near, Eye.GetPosition().h);
        Assert.Equal(from.X, OnScreen(block.Position).X, 2f);
        tour.Touch(hand, TouchPhase.Ended);
        tour.Press(Key.Escape);
        tour.Seconds(1);
        Assert.Equal(height, Eye.GetPosition().h, 0.01);

        // Whoever is in a hurry presses twice.
        tour.Wheel(Tour.Middle + new Vector2(100, 200), 4);
        tour.Seconds(1);
        tour.Press(Key.Escape);
        tour.Seconds(0.1);
        tour.Press(Key.Escape);
        tour.See("LoadingScreenManager/Screen/Regular/Title");
    }

    private static Vector2 PlaceOf(Cell cell) =>
        Orl.Get<ICameraRigCoordinatesTranslator>()!.BoardToScreen(Orl.Get<IBoardPositionProvider>()!.GetPixelPosition(cell)).Position;

    private static Vector2 OnScreen(BoardPosition place) => Orl.Get<ICameraRigCoordinatesTranslator>()!.BoardToScreen(place).Position;
}
