using System.Numerics;
using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Gameplays.GridPainting;

namespace Orvane.Gameplays.Grid.Tests;

public class CameraTests
{
    private static readonly DeviceProfile Upright = DeviceProfile.For(540, 960);
    private static readonly DeviceProfile Wide = DeviceProfile.For(1800, 900);

    private static ICameraManipulator Camera => Orl.Get<ICameraManipulator>()!;

    [Theory]
    [InlineData("DiamondPainting", true)]
    [InlineData("DiamondPainting", false)]
    [InlineData("CrossStitch", true)]
    [InlineData("CrossStitch", false)]
    public void Whoever_was_as_near_as_possible_can_go_away_in_a_window_of_another_shape(string game, bool isWideFirst)
    {
        using var grid = Open(game, isWideFirst ? Wide : Upright);
        for (var notch = 0; notch < 25; notch++) Turn(grid, 1);
        Screen.Fit(isWideFirst ? Upright : Wide);
        grid.Host.Seconds(1);

        var near = Camera.GetPosition();
        Turn(grid, -1);
        Assert.Equal(Fingers.ZoomOfNotch, Camera.GetPosition().h / near.h, 0.03f);
    }

    private static OpenedGrid Open(string game, DeviceProfile window)
    {
        var grid = new OpenedGrid(game, new Cell(80, 80), threads: 3);
        Screen.Fit(window);
        grid.Open();
        grid.Host.Seconds(2.5);
        return grid;
    }

    private static void Turn(OpenedGrid grid, float notches)
    {
        Input.ReportPointer(Screen.Size / 2);
        Input.ReportWheel(new Vector2(0, notches));
        grid.Host.Seconds(0.8);
    }
}
