using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Tests.Drawing;

public class GlowAndInstanceTests
{
    [Theory]
    [InlineData(true, 0.5f, true)]
    [InlineData(true, 2, false)]
    [InlineData(false, 0.5f, false)]
    public void Only_what_is_brighter_than_the_threshold_glows_and_only_for_a_camera_of_high_range(bool isHighRange, float threshold, bool glows)
    {
        using var studio = new Studio();
        var camera = studio.MakeCamera();
        (camera.IsHighRange, camera.Background) = (isHighRange, Color.Black);
        studio.MakeSquare("Unlit", Color.White, Vector3.Zero, 200);
        new Node("Glow").Add<Bloom>().Threshold = threshold;

        var picture = studio.Draw();
        Assert.Equal(glows, Studio.At(picture, Screen.Width / 2f + 115, Screen.Height / 2f) != "000000FF");
        Assert.Equal("000000FF", Studio.At(picture, 10, 10));
    }

    [Theory]
    [InlineData("#FFFCF6")]
    [InlineData("#00000066")]
    public void A_camera_of_high_range_shows_the_same_colours(string paint)
    {
        using var studio = new Studio();
        var camera = studio.MakeCamera();
        camera.Background = Color.White;
        studio.MakeSquare("Unlit", Color.Parse(paint), Vector3.Zero, 200);
        var usual = studio.Draw().GetPixel(270, 480);

        camera.IsHighRange = true;
        new Node("Glow").Add<Bloom>().Threshold = 2;
        Assert.Equal(usual.ToHex(), studio.Draw().GetPixel(270, 480).ToHex());
    }

    [Theory]
    [InlineData(null, 1)]
    [InlineData(0.2f, 2)]
    public void Instances_out_of_sight_are_not_drawn_in_whatever_order_they_came(float? scatter, int calls)
    {
        using var host = new HeadlessHost();
        var driver = new CountingDriver();
        Renderer.Start(driver);
        var camera = new Node("Camera") { LocalPosition = new Vector3(0, 0, -100) }.Add<Camera>();
        (camera.IsOrthographic, camera.Size) = (true, 20);
        var things = new Node("Things").Add<InstanceRenderer>();
        (things.SharedMaterial, things.LevelScatter) = (new Material("Unlit"), scatter);
        things.Levels = [new DetailLevel(MeshShapes.Quad, 110), new DetailLevel(MeshShapes.Quad, float.PositiveInfinity)];
        var without = CountCalls();

        for (var i = 0; i < 1000; i++) things.Add(new Instance(new Vector3(i % 10 * 100, 0, 0), Color.White));
        Assert.Equal(calls, CountCalls() - without);

        int CountCalls()
        {
            var before = driver.DrawCalls;
            host.Frame();
            Renderer.Refresh();
            Renderer.DrawFrame(Screen.Width, Screen.Height);
            return driver.DrawCalls - before;
        }
    }
}
