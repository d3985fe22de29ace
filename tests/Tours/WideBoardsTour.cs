using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Gameplays.BlockJigsaw;
using Orvane.Gameplays.Coloring;
using Orvane.Gameplays.GridPainting;
using Orvane.Gameplays.Jigsaw;

namespace Orvane.Tours.Tests;

/// <summary>A picture of each game in a window that changes its shape: whole, from near, with something in the hand, and at the finish.</summary>
public class WideBoardsTour
{
    private const string Phone = "540x960", Usual = "1920x1080";

    private static readonly string[] Windows = [Phone, Usual, "1200x1000", "2560x1000", "1000x1000", "450x1050"];

    [Theory]
    [InlineData("coloring", "balloons_over_hills", "--dark")]
    [InlineData("diamond", "hummingbird_at_blossom", "--light")]
    [InlineData("crossstitch", "cat_on_window_sill", "--dark")]
    [InlineData("jigsaw", "fox_in_snow", "--light")]
    [InlineData("blockjigsaw", "koi_and_lily_pads", "--light")]
    public void A_picture_stays_at_hand_in_every_window(string game, string art, string theme)
    {
        using var tour = new Tour($"--game {game} --art {art} {theme}");
        tour.Until(() => Tour.IsUncovered && Node.FindComponents<ArtScene.ProgressSimulator>().Count > 0);
        tour.Seconds(2);
        if (Sight.Shows("ChooseInputSchemePopup")) tour.Tap("TwoHands");
        tour.Seconds(1);
        Player.Do(45);
        tour.Seconds(4);
        SeeAllOfIt(tour, game, "whole");

        // Colouring lets nothing stop its way out.
        if (game != "coloring") LeaveWhileTheWheelTurns(tour, game);

        ComeNear(tour, game);
        var laid = Percentage;
        tour.Resize(Usual);
        tour.Seconds(1);
        var before = PlaceOfPicture(game);
        foreach (var window in Windows)
        {
            tour.Resize(window);
            tour.Seconds(1);
            tour.Picture($"near, {window}");
        }

        tour.Resize(Usual);
        tour.Seconds(1);
        var after = PlaceOfPicture(game);
        Assert.Equal(laid, Percentage);
        Assert.True(Vector2.Distance(before.Min, after.Min) + Vector2.Distance(before.Max, after.Max) < 8, $"{before} has become {after}");

        // A piece stays in the hand. All else is let go, and can be taken again.
        var hand = SomethingToTake(game);
        tour.Touch(hand, TouchPhase.Began);
        for (var step = 1; step < 20; step++) tour.Touch(hand + new Vector2(0, 12 * step), TouchPhase.Moved);
        tour.Picture("in the hand");
        tour.Resize(Phone);
        for (var step = 1; step < 5; step++) tour.Touch(Tour.Middle + new Vector2(0, 12 * step), TouchPhase.Moved);
        tour.Touch(Tour.Middle, TouchPhase.Ended);
        tour.Seconds(1.5);
        tour.Picture("let go");

        tour.Resize(Usual);
        Player.Do(100);
        tour.Seconds(1);
        tour.Resize(Phone);
        tour.Seconds(1.5);
        tour.Resize(Usual);
        tour.See("NavigationOptionBar/Share");
        tour.Seconds(3);
        SeeAllOfIt(tour, game, "finished");
    }

    private static string Percentage => Sight.Find("ProgressArt/Percentage").First().Get<Text>()!.Content;

    private static ComponentsImplementers Jigsaw => Node.FindComponents<Builder>()[0].Components!;

    private static void SeeAllOfIt(Tour tour, string game, string caption)
    {
        foreach (var window in Windows)
        {
            tour.Resize(window);
            tour.Seconds(1.5);
            tour.Picture($"{caption}, {window}");
            var place = PlaceOfPicture(game);
            Assert.True(place.XMin >= 0 && place.YMin >= 0 && place.XMax <= Screen.Width && place.YMax <= Screen.Height, $"Cut at {window}: {place}");
            if (Screen.IsWide) Assert.InRange(place.Height / Screen.Height, 0.5f, 0.9f);
        }
    }

    private static void LeaveWhileTheWheelTurns(Tour tour, string game)
    {
        var whole = PlaceOfPicture(game).Width;
        tour.Wheel(Tour.Middle, 3);
        Assert.True(PlaceOfPicture(game).Width > 1.1f * whole);
        Input.IsMouse = true;
        tour.Press(Key.Escape);
        Input.IsMouse = false;
        tour.Seconds(1.5);
        Assert.InRange(PlaceOfPicture(game).Width / whole, 0.99f, 1.01f);
    }

    private static void ComeNear(Tour tour, string game)
    {
        tour.Resize(Usual);
        tour.Seconds(0.5);
        if (game == "blockjigsaw") tour.Wheel(Tour.Middle - new Vector2(400, 0), 4);
        else tour.Tap(Tour.Middle + new Vector2(0, 100));
        tour.Seconds(2);
        if (game != "coloring") return;

        // The lesson on strokes goes on through any change.
        tour.Resize(Phone);
        tour.Seconds(0.5);
        tour.Resize(Usual);
        var sheet = Sight.MiddleOf(tour.See("SwipeTutorialPopup_SKU_Coloring/Window"));
        tour.Seconds(1);
        tour.Drag(sheet - new Vector2(200, 0), sheet + new Vector2(200, 50));
        tour.Picture("the lesson");
        tour.Tap("SwipeTutorialPopup_SKU_Coloring/Holder/Button");
        tour.WaitUntilGone("SwipeTutorialPopup_SKU_Coloring");
    }

    private static Vector2 SomethingToTake(string game) => game switch
    {
        "jigsaw" => new(Node.FindComponents<ScrollItem>().MinBy(static item => Math.Abs(item.Position.X - Tour.Middle.X))!.Position.X, 230),
        "blockjigsaw" => Camera.Main!.WorldToScreen(Orl.Get<IPuzzlePieces>()!.OfferedPieces.Select(Orl.Get<IPuzzlePiecesFactory>()!.Get)
            .OfType<IPuzzlePieceComponent>().First().Controller.Position).AsVector2(),
        _ => Tour.Middle,
    };

    /// <summary>On the screen.</summary>
    private static Rect PlaceOfPicture(string game)
    {
        var ground = game switch
        {
            "coloring" => Node.FindComponents<ArtTransform>()[0].Bounds,
            "jigsaw" => Jigsaw.ContentStatsProvider.GetPuzzleBounds(),
            "blockjigsaw" => Orl.Get<IPuzzleContentStatsProvider>()!.GetPuzzleBounds(),
            _ => Orl.Get<IBoardPositionProvider>()!.GetBounds(),
        };
        var corners = (from x in (float[])[ground.Min.X, ground.Max.X] from y in (float[])[ground.Min.Y, ground.Max.Y] from z in (float[])[ground.Min.Z, ground.Max.Z]
            select Camera.Main!.WorldToScreen(new Vector3(x, y, z)).AsVector2()).ToList();
        return Rect.FromCorners(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
    }
}
