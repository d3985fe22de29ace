using System.Numerics;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Toolkit;

public class ViewportTests
{
    [Fact]
    public void Items_hear_how_visible_they_are_from_the_top_down()
    {
        using var game = new TestGame();
        using var notifier = new ViewportVisibilityNotifier();
        Orl.AddInterface<IViewportVisibilityNotifier>(notifier);
        List<string> heard = [];
        var low = MakeItem("low", Screen.Height - 900);
        var high = MakeItem("high", Screen.Height - 300);
        var above = MakeItem("above", Screen.Height + 300);
        var far = MakeItem("far", -Screen.Height);

        game.Host.Frame();
        notifier.Update();
        Assert.Equal(
            ["above semi", "above VisibleInOuterView", "above first", "high semi", "high VisibleInInnerView", "high first",
                "low semi", "low VisibleInInnerView", "low first", "far gone"], heard);

        // What rushes past is not worth loading; it is when it comes to rest.
        heard.Clear();
        far.Node.LocalPosition = new Vector3(0, 500, 0);
        notifier.Update();
        game.Host.Frame();
        notifier.Update();
        notifier.Update();
        Assert.Equal(["far semi", "far VisibleInInnerView", "far first"], heard);

        ViewportVisibilityNotificationReceiver MakeItem(string name, float y)
        {
            var node = TestGame.Spawn($"""<Node name="{name}" id="item" position="0,{y},0" size="200,100"><ViewportVisibilityNotificationReceiver visibilityRect="#item" /></Node>""");
            var item = node.Get<ViewportVisibilityNotificationReceiver>()!;
            item.OnFirstVisibleAfterNotVisible.Add(_ => heard.Add($"{name} first"));
            item.OnVisible.Add(visibility => heard.Add($"{name} {visibility}"));
            item.OnSemiVisible.Add(() => heard.Add($"{name} semi"));
            item.OnInvisible.Add(() => heard.Add($"{name} gone"));
            return item;
        }
    }

    [Theory]
    [InlineData(1080, 1920, RatioType.Panoramic, 0)]
    [InlineData(1080, 2160, RatioType.Panoramic, 1)]
    [InlineData(1080, 2640, RatioType.Panoramic, 1)]
    [InlineData(1536, 2048, RatioType.Squared, 1)]
    [InlineData(2048, 1536, RatioType.Squared, 1)]
    [InlineData(2160, 1080, RatioType.Panoramic, 1)]
    public void Screens_differ_from_the_design_by_degrees(int width, int height, RatioType type, float factor)
    {
        var info = RatioInfo.GetRatioInfo(width, height);
        Assert.Equal((type, factor), (info.RatioType, MathF.Round(info.Factor, 3)));
    }
}
