using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Bootstrap;

public class EffectTests
{
    private static T Spawn<T>() where T : OrvaneSceneObject => Assets.Need<Template>($"AppDependencies/{typeof(T).Name}").Instantiate<T>();

    [Fact]
    public void Particles_of_every_kind_fly_and_go_back_to_their_pool()
    {
        using var game = new TestGame();
        var engine = Spawn<UIParticlesEngine>();
        engine.Initialize();
        foreach (var preset in Enum.GetValues<ParticlePresetType>())
            foreach (var type in Enum.GetValues<ParticleType>()) Burst.FromSphereEdge(type, preset, new Vector3(540, 960, 0), 30, new RandomInt(3, 4));

        Assert.Equal(24, Node.FindComponents<UIParticle>().Count);
        var first = Node.FindComponents<UIParticle>()[0];
        var start = first.Position;
        game.Host.Frames(10);
        Assert.NotEqual(start, first.Position);
        game.Host.Seconds(2);
        Assert.Empty(Node.FindComponents<UIParticle>());
        engine.Reset();
    }

    [Fact]
    public void A_bumped_element_ends_as_it_was_also_when_it_is_interrupted()
    {
        using var game = new TestGame();
        var bump = Spawn<UIBump>();
        bump.Initialize();
        var counter = new Node("Counter").Add<Rectangle>();
        using var cancellation = new CancellationTokenSource();
        var running = bump.Bump(counter, Vector3.One, new Vector3(1.2f), cancellation.Token);
        game.Host.Frames(6);
        Assert.True(bump.IsAnimate(counter) && counter.Node.LocalScale.X > 1.05f);

        cancellation.Cancel();
        Assert.True(running.IsCanceled);
        Assert.False(bump.IsAnimate(counter));
        Assert.Equal(Vector3.One, counter.Node.LocalScale);
        game.Host.Run(bump.Bump(counter, Vector3.One, new Vector3(1.2f)));
        Assert.Equal(Vector3.One, counter.Node.LocalScale);
        bump.Reset();
    }

    [Fact]
    public void Light_runs_over_a_button_now_and_then_and_lets_the_screen_rest()
    {
        using var world = new InterfaceWorld();
        var button = TestGame.Spawn("""<Node id="button" size="300,100"><Image /><ShiningAnimation image="#button" /></Node>""");
        var image = button.Get<Image>()!;
        List<float> phases = [];
        for (var frame = 0; frame < 16 * 60; frame++)
        {
            world.Host.Frame();
            phases.Add(image.SharedMaterial!.GetFloat("_MovingFlashPhase"));
        }

        // Each frame in which it moves draws the whole window.
        Assert.InRange(phases.Zip(phases.Skip(1)).Count(pair => pair.First != pair.Second), 60, 140);
        button.SetActive(false);
        Assert.Null(image.SharedMaterial);
    }

    [Theory]
    [InlineData(200, 100, 200, 200)]
    [InlineData(100, 200, 200, 200)]
    public void An_image_covers_its_parent(float width, float height, float imageWidth, float imageHeight)
    {
        using var game = new TestGame();
        var parent = new Node("Cover").Add<Rectangle>();
        parent.SizeDelta = new Vector2(width, height);
        var image = new Node("Image") { Parent = parent.Node }.Add<Image>();
        image.Node.GetOrAdd<Rectangle>();
        image.Sprite = new Sprite(new Texture(8, 8));
        parent.Node.Add<UIImageCover>();
        game.Host.Frame();
        Assert.Equal(new Vector2(imageWidth, imageHeight), image.Rectangle.SizeDelta);
    }

    [Theory]
    [InlineData(0.016f, 0.016f)]
    [InlineData(0.010f, 0.015384615f)]
    [InlineData(0.005f, 0.015384615f)]
    public void Frames_that_are_too_short_are_repaired(float time, float repaired)
    {
        using var game = new TestGame();
        Orl.AddInterface<IPersistence>(new DevicePrefsPersistence());
        var fixer = new Node().Add<DeltaTimeFixer>();
        fixer.Initialize();
        game.Host.Frame(time);
        Assert.Equal(repaired, DeltaTimeFixer.DeltaTime, 6);
        Assert.Equal(time < 0.008f ? ["Using repaired delta time value! Broken delta time value: 5 ms"] : [], TestGame.Logged(LogSeverity.Warning));
        fixer.Reset();
    }
}
