using System.Numerics;
using Orvane.Engine;
using Orvane.Framework.Library;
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

    [Fact]
    public void A_click_with_an_unsteady_hand_takes_another_colour()
    {
        using var grid = Open();
        var other = new Cell(4, 4);
        var at = PlaceOf(other);
        grid.Touch(at, TouchPhase.Began);
        for (var frame = 1; frame < 8; frame++) grid.Touch(at + new Vector2(frame % 3, frame / 4), TouchPhase.Moved);
        grid.Touch(at, TouchPhase.Ended);
        grid.Host.Frames(3);
        Assert.True(Orl.Get<IPatternGrid>()!.IsPlaced(other));
    }

    [Fact]
    public void A_hand_shows_the_way_nearer_once()
    {
        using var grid = Open(80);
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

        static bool IsHandShown() => Node.FindByName("HandPointerPopup")?.Find("Holder/Hand")!.IsActive ?? false;
    }

    private static OpenedGrid Open(int side = 12)
    {
        var grid = new OpenedGrid("DiamondPainting", new Cell(side, side), threads: 3);
        grid.Open();
        grid.Host.Seconds(2.5);
        return grid;
    }

    private static Vector2 PlaceOf(Cell cell) =>
        Orl.Get<ICameraRigCoordinatesTranslator>()!.BoardToScreen(Orl.Get<IBoardPositionProvider>()!.GetPixelPosition(cell)).Position;
}
