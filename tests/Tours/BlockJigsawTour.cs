using System.IO.Compression;
using System.Numerics;
using System.Text;
using Orvane.ArtScene;
using Orvane.ContentMaker.Jigsaw;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Gameplays.BlockJigsaw;
using Orvane.Gameplays.Puzzles;

namespace Orvane.Tours.Tests;

public class BlockJigsawTour
{
    private static IPuzzlePieces Pieces => Orl.Get<IPuzzlePieces>()!;

    private static IPuzzlePieceController Waiting =>
        Pieces.OfferedPieces.Select(Orl.Get<IPuzzlePiecesFactory>()!.Get).OfType<IPuzzlePieceComponent>().First().Controller;

    [Fact]
    public void A_new_player_lays_blocks_to_the_end()
    {
        using var tour = new Tour("--game blockjigsaw");
        tour.See("How do you like to play?");
        tour.Until(() => Tour.IsUncovered);
        tour.Seconds(1);
        tour.Picture("one hand or two");
        tour.Tap("TwoHands");
        tour.Seconds(1.3);
        tour.Picture("the lesson");

        var (block, home) = (Waiting, Waiting.Position);
        tour.Drag(OnScreen(home), OnScreen(home) + new Vector2(200, -50));
        tour.Seconds(1);
        Assert.Equal(home, block.Position);
        Assert.Single(Pieces.PlacedPieces);
        tour.See("HandPointerPopup/Holder/Hand");

        // The back key takes the block out of the hand, even over its place, and does nothing else.
        tour.Touch(OnScreen(home), TouchPhase.Began);
        foreach (var nearness in (float[])[0.5f, 1])
            tour.Touch(Vector2.Lerp(OnScreen(home), FingerFor(OnScreen(block.FinalBoardPosition)), nearness), TouchPhase.Moved);
        Assert.NotEqual(home, block.Position);
        tour.Press(Key.Escape);
        tour.Seconds(1);
        tour.Touch(OnScreen(block.FinalBoardPosition), TouchPhase.Ended);
        Assert.Equal(home, block.Position);
        Assert.Single(Pieces.PlacedPieces);

        for (var i = 0; i < 9; i++) Lay(tour);
        tour.Picture("half-way, with the wave");
        var laid = Pieces.PlacedPieces.Select(piece => piece.Id).ToList();
        tour.Press(Key.Escape);
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        tour.Seconds(1);
        tour.Picture("the menu");

        // Closing the choice of hands keeps them as they were.
        tour.Tap("Header/SettingsButton");
        tour.Tap("Input Settings");
        tour.Seconds(1);
        tour.Picture("the choice in the settings");
        tour.Tap("ChooseInputSchemePopup/Close");
        tour.Tap("Input Settings");
        tour.Tap("TwoHands");
        tour.WaitUntilGone("ChooseInputSchemePopup");
        tour.Tap("CloseSettings");

        JigsawTour.OpenFromStudio(tour);
        tour.Until(() => Tour.IsUncovered && Node.FindComponents<PuzzlePieceView>().Count > 0);
        tour.Seconds(1);
        Assert.Equal(laid, Pieces.PlacedPieces.Select(piece => piece.Id));
        while (Pieces.AvailablePieces.Count > 0) Lay(tour);
        tour.Until(Orl.Get<IProgressInfoProvider>()!.IsFinished);
        tour.Seconds(3);
        tour.Picture("finished");
    }

    [Fact]
    public void Simulated_blocks_reach_the_finish()
    {
        using var tour = new Tour("--game blockjigsaw --dark --profile tablet --art balloons_over_hills");
        tour.Until(() => Tour.IsUncovered && Node.FindComponents<PuzzlePieceView>().Count > 0);
        tour.Seconds(1);
        Orl.Get<IProgressSimulator>()!.Simulate(50);
        tour.Seconds(8);
        Assert.Equal(0.5, Orl.Get<IProgressInfoProvider>()!.GetProgress(), 0.04);
        tour.Picture("a tablet in the dark");

        // On a slow machine the next blocks are still on their way to the feeder.
        GameTime.Scale = 15;
        Orl.Get<IProgressSimulator>()!.Simulate(90);
        tour.Seconds(2);
        GameTime.Scale = 1;
        Assert.True(Orl.Get<IProgressInfoProvider>()!.GetProgress() > 0.85);
        Assert.All(Pieces.PlacedPieces.Select(piece => Orl.Get<IPuzzlePiecesFactory>()!.Get(piece)!.Controller),
            piece => Assert.Equal(piece.FinalBoardPosition, piece.Position));

        Orl.Get<IProgressSimulator>()!.Simulate(100);
        tour.Until(Orl.Get<IProgressInfoProvider>()!.IsFinished);
    }

    [Fact]
    public void A_game_whose_last_block_was_laid_before_the_program_ended_still_finishes()
    {
        using var tour = new Tour("--game blockjigsaw --profile tablet");
        tour.Until(() => Tour.IsUncovered && Node.FindComponents<PuzzlePieceView>().Count > 0);
        var (all, file) = (Orl.Get<IPieceIdsProvider>()!.GetPieceIds().ToList(), ProgressFile.PathOf("good_morning"));
        tour.Restart("--game blockjigsaw --profile tablet --art good_morning");
        Files.Write(file, ProgressFile.ToText([.. all, 999]));

        tour.Until(() => Node.FindComponents<PuzzlePieceView>().Count == all.Count);
        tour.Until(Orl.Get<IProgressInfoProvider>()!.IsFinished);
    }

    [Fact]
    public void One_thumb_lays_a_plain_package_that_names_no_neighbours()
    {
        var package = Path.Combine(Directory.CreateTempSubdirectory("orvane-package-").FullName, "lonely.zip");
        var art = PlannedCollection.PlanFor(new DateOnly(2026, 3, 2)).SelectMany(collection => collection.Arts).First(art => art.Id == "good_morning");
        File.WriteAllBytes(package, new BlockJigsawWriter().MakePackage(art));
        using (var archive = ZipFile.Open(package, ZipArchiveMode.Update))
        {
            using var config = archive.GetEntry("config.json")!.Open();
            var text = new StreamReader(config).ReadToEnd().Replace("\"neighbours\"", "\"unknown\"");
            config.SetLength(0);
            config.Write(Encoding.UTF8.GetBytes(text));
        }

        using var tour = new Tour($"--game blockjigsaw --language de --art {package}");
        tour.See("OneHand");
        Directory.Delete(Path.GetDirectoryName(package)!, recursive: true);
        tour.WaitUntilGone("LoadingScreenManager/Screen");
        tour.Seconds(1);
        tour.Picture("the choice in German");
        tour.Tap("OneHand");
        tour.Seconds(1.3);
        Assert.Empty(Pieces.PlacedPieces[0].Neighbours);

        for (var i = 0; i < 9; i++) Lay(tour);
        tour.Seconds(1);
        var (from, other) = (OnScreen(Waiting.Position), Orl.Get<IPuzzlePiecesFactory>()!.Get(Pieces.PlacedPieces[0])!.Controller);
        tour.Touch(from, TouchPhase.Began);
        foreach (var (point, caption) in (ReadOnlySpan<(Vector2, string)>)
            [(FingerFor(from + new Vector2(-250, 90)), "held over the feeder"), (FingerFor(OnScreen(other.Position)), "held over those that lie")])
        {
            tour.Touch(point - Vector2.One, TouchPhase.Moved);
            tour.Touch(point, TouchPhase.Moved);
            tour.Picture(caption);
        }

        tour.Touch(from, TouchPhase.Ended);
        tour.Seconds(0.5);
        while (Pieces.AvailablePieces.Count > 0) Lay(tour);
        tour.Until(Orl.Get<IProgressInfoProvider>()!.IsFinished);
    }

    [Fact]
    public void A_wider_window_shows_no_smaller_board()
    {
        using var tour = new Tour("--game blockjigsaw --art good_morning --size 600x1000");
        Input.IsMouse = true;
        tour.Until(() => Tour.IsUncovered && Node.FindComponents<PuzzlePieceView>().Count > 0);
        var last = 0f;
        for (var width = 600; width <= 1600; width += 50)
        {
            tour.Resize($"{width}x1000");
            tour.Seconds(0.2);
            var board = Orl.Get<IPuzzleContentStatsProvider>()!.GetPuzzleBounds();
            var share = Vector2.Distance(OnScreen(new BoardPosition(board.Min)), OnScreen(new BoardPosition(board.Max))) / Screen.Height;
            // The header takes a little more of a wide screen.
            Assert.True(share > 0.95f * last, $"At {width} it shrinks from {last} to {share}");
            last = share;
        }
    }

    /// <summary>Where the finger is when its block floats at that point.</summary>
    private static Vector2 FingerFor(Vector2 point)
    {
        var scheme = Orl.Get<IGameplayInputScheme>()!.InputScheme;
        var (low, high) = (OffsetAt(0), OffsetAt(1000));
        return point with { Y = (point.Y - low) / (1 + (high - low) / 1000) };

        float OffsetAt(float y) => PieceOffsetCalculator.GetFingerOffset(new ScreenPosition(0, y), scheme).Vector.Y;
    }

    private static void Lay(Tour tour)
    {
        tour.Seconds(0.4);
        var count = Pieces.PlacedPieces.Count;
        tour.Drag(OnScreen(Waiting.Position), FingerFor(OnScreen(Waiting.FinalBoardPosition)), seconds: 0.1);
        tour.Seconds(0.15);
        Assert.Equal(count + 1, Pieces.PlacedPieces.Count);
    }

    private static Vector2 OnScreen(BoardPosition place) => Camera.Main!.WorldToScreen(place).AsVector2();
}
