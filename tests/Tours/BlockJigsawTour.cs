using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Framework.Library;
using Orvane.Gameplays;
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
        tour.Until(() => Node.FindComponents<PuzzlePieceView>().Count > 0);
        tour.Seconds(1);
        Orl.Get<IProgressSimulator>()!.Simulate(50);
        tour.Seconds(8);
        Assert.Equal(0.5, Orl.Get<IProgressInfoProvider>()!.GetProgress(), 0.04);
        tour.Picture("a tablet in the dark");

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

    private static void Lay(Tour tour)
    {
        tour.Seconds(0.4);
        var count = Pieces.PlacedPieces.Count;
        var offset = PieceOffsetCalculator.GetFingerOffset(default, GameplayInputScheme.TwoHanded).Vector;
        tour.Drag(OnScreen(Waiting.Position), OnScreen(Waiting.FinalBoardPosition) - offset, seconds: 0.1);
        tour.Seconds(0.15);
        Assert.Equal(count + 1, Pieces.PlacedPieces.Count);
    }

    private static Vector2 OnScreen(BoardPosition place) => Camera.Main!.WorldToScreen(place).AsVector2();
}
