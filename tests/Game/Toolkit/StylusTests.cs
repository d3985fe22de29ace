using System.Numerics;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Toolkit;

public class StylusTests
{
    [Fact]
    public void Pages_follow_the_finger_and_glide_to_their_place()
    {
        using var world = new InterfaceWorld();
        world.Popups.SpawnOnDemand<UIPopup>(PopupType.ApplePencilSettingsPopup_SKU_Coloring, null);
        world.Host.Seconds(1);
        var pages = Node.FindByName("Scroll")!.Get<SceneNodesScroll>()!;
        Assert.Equal((2, -1776f), Place());

        // A short way is taken back, a long one turns the page; there is none after the last.
        Swipe(150);
        Assert.Equal((2, -1776f), Place());
        Swipe(600);
        Assert.Equal((1, -888f), Place());
        Swipe(-600);
        Swipe(-600);
        Assert.Equal((2, -1776f), Place());

        (int, float) Place() => (pages.CurrentObjectIndex, MathF.Round(pages.Node.LocalPosition.X));

        void Swipe(float way)
        {
            var start = Screen.Size / 2 - new Vector2(way / 2, 0);
            Input.Report(0, start, TouchPhase.Began);
            world.Host.Frame();
            for (var i = 1; i <= 20; i++)
            {
                Input.Report(0, start + new Vector2(way * i / 20, 0), TouchPhase.Moved);
                world.Host.Frame();
            }

            world.Host.Frames(4);
            Input.Report(0, start + new Vector2(way, 0), TouchPhase.Ended);
            world.Host.Seconds(1);
        }
    }

    [Fact]
    public void The_double_tap_does_what_the_player_has_chosen()
    {
        using var world = new InterfaceWorld();
        using var stylus = new OrvaneApplePencil2InputProvider(wasApplePencilEverConnected: true);
        using var controller = new ApplePencil2Controller(stylus, DoubleTapCustomAction.Off);
        using var actions = new ApplePencil2EventsSubject(controller);
        var zooms = 0;
        actions.Add(() => zooms++, DoubleTapCustomAction.ZoomOut);
        stylus.OnDoubleTap.Invoke(DoubleTapSystemAction.Eraser);
        controller.SetCustomAction(DoubleTapCustomAction.ZoomOut);
        stylus.OnDoubleTap.Invoke(DoubleTapSystemAction.Eraser);
        Assert.Equal(1, zooms);

        var settings = Orl.Get<IChangeApplePencilSettings>()!;
        settings.SetCustomAction(DoubleTapCustomAction.ZoomOut);
        Assert.Equal(DoubleTapCustomAction.ZoomOut, settings.GetCustomAction());

        // A number from another version stands for nothing.
        Preferences.SetInt("CURRENT_APPLE_PENCIL_CUSTOM_ACTION_KEY", 9);
        Assert.Equal(DoubleTapCustomAction.Off, settings.GetCustomAction());
        Assert.Equal(0, Preferences.GetInt("CURRENT_APPLE_PENCIL_CUSTOM_ACTION_KEY"));
    }

    [Theory]
    [InlineData("10.5,20|30,40", true)]
    [InlineData("10.5,20", false)]
    [InlineData("10.5,20|30", false)]
    [InlineData("10.5,20|30,forty", false)]
    [InlineData("", false)]
    public void Two_fingers_are_read_from_text_or_none(string text, bool isRead)
    {
        using var game = new TestGame();
        Assert.Equal(isRead, NativeTwoFingerInputProvider.ParseTwoFingerPositions(text).TryGetValue(out var positions));
        if (isRead) Assert.Equal([new Vector2(10.5f, Screen.Height - 20), new Vector2(30, Screen.Height - 40)], positions);
    }
}
