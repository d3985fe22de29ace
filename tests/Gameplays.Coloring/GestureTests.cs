using Orvane.Gameplays.Coloring;
using System.Numerics;
using Orvane.Engine;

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
}
