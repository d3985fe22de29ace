using System.Numerics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Gameplays.CrossStitch;
using Orvane.Gameplays.DiamondPainting;
using Orvane.Gameplays.GridPainting;
using static Orvane.Gameplays.CrossStitch.StitchAnimationDirection;

namespace Orvane.Gameplays.Grid.Tests;

public class BoardMathsTests
{
    [Theory]
    [InlineData(1, 0, UpRight, DownRight)]
    [InlineData(1, 2, UpRight, UpLeft)]
    [InlineData(0, 1, UpLeft, UpRight)]
    [InlineData(-3, -1, DownLeft, UpLeft)]
    [InlineData(-1, -1, DownLeft, DownRight)]
    [InlineData(3, -1, DownRight, UpRight)]
    public void Threads_follow_the_finger_for_a_second(int x, int y, StitchAnimationDirection first, StitchAnimationDirection second)
    {
        using var game = new TestGame();
        using var selector = new FingerDirectionStitchVariantSelector();
        selector.Select(default);
        Assert.Equal(new StitchVariant(first, second), selector.Select(new PlacedStitch { GridCell = new Cell(x, y) }));
        game.Host.Seconds(1.1);
        Assert.Equal(StitchVariant.Default, selector.Select(new PlacedStitch { GridCell = new Cell(-5, 9) }));
    }

    [Theory]
    [InlineData("abcdefghij", "a", "bcde")]
    [InlineData("abcdefghij", "f", "degh")]
    [InlineData("abcdefghij", "j", "fghi")]
    [InlineData("abc", "b", "ac")]
    [InlineData("a", "a", "")]
    [InlineData("abc", "z", "")]
    public void The_wall_shows_the_nearest_arts_of_the_collection(string collection, string current, string neighbours)
    {
        using var game = new TestGame();
        using var selector = new NeighborArtSelector();
        Assert.Equal(neighbours, string.Concat(selector.SelectNeighbors([.. collection.Select(char.ToString)], current)));
    }

    [Fact]
    public void No_picture_of_a_coming_day_hangs_on_the_wall()
    {
        using var world = new LibraryWorld();
        world.Catalogue.Add("daily", "dly_pic_01_03_2026 dly_pic_02_03_2026 dly_pic_03_03_2026", CollectionType.Daily, new DateTime(2026, 3, 1));
        world.BeginAtNoonOf(new DateTime(2026, 3, 2));
        var scene = new GameplaySceneDependencies();
        scene.Initialize("", "dly_pic_02_03_2026", false, null!, null!);
        Orl.AddInterface<IGameplaySceneDependencies>(scene);
        using var collection = new CollectionArtsProvider();
        Assert.Equal(["dly_pic_01_03_2026", "dly_pic_02_03_2026"], collection.GetCurrentCollectionArtIds());
    }

    [Fact]
    public void Each_colour_has_a_companion_that_can_be_seen_on_it()
    {
        var (red, pale) = (new Color(1, 0, 0), new Color(1, 1, 0.6f));
        Near(new Color(1, 0.4725f, 0.4725f), DiamondScrollElementController.ComputeDarkComplement(red));
        Near(new Color(0.8f, 0.8f, 0.3456f), DiamondScrollElementController.ComputeBrightComplementHSV(pale));
        Near(new Color(1, 0.65f, 0.65f), CrossStitchSwatchColorMath.ComputeLightVariant(red));
        Near(new Color(0.52f, 0.52f, 0.52f), CrossStitchSwatchColorMath.ComputeLightVariant(new Color(0.1f, 0.1f, 0.1f)));
        Near(new Color(0.88f, 0.88f, 0.46f), CrossStitchSwatchColorMath.ComputeDarkVariant(pale));

        static void Near(Color expected, Color found) => Assert.True(Vector4.Distance(expected.ToVector(), found.ToVector()) < 0.015f, $"{found}");
    }

    [Theory]
    [InlineData(46, 40, 43, 40, null)]
    [InlineData(46, 40, 41, 26, false)]
    [InlineData(30, 20, 30, 27, null)]
    [InlineData(30, 20, 43, 30, false)]
    [InlineData(46, 20, 41, 27, null)]
    [InlineData(30, 60, 30, 60, null)]
    [InlineData(30, 60, 30, 24, true)]
    public void Strain_is_over_when_its_own_cause_is(float degrees, float fps, float laterDegrees, float laterFps, bool? isStrained)
    {
        using var game = new TestGame();
        var watch = new StrainWatch(patience: 0, tooHot: 44, cooledDown: 42, cooldown: 30000);
        watch.IsStrained(degrees, fps);
        Assert.Equal(isStrained, watch.IsStrained(laterDegrees, laterFps));
    }

    [Theory]
    [InlineData(11, null)]
    [InlineData(13, true)]
    public void A_hiccup_is_no_strain(float seconds, bool? isStrained)
    {
        using var game = new TestGame();
        var watch = new StrainWatch(patience: 12, tooHot: 44, cooledDown: 42, cooldown: 30000);
        watch.IsStrained(30, 10);
        watch.IsStrained(30, 60);
        game.Host.Seconds(60);
        Assert.Null(watch.IsStrained(30, 10));
        game.Host.Seconds(seconds);
        Assert.Equal(isStrained, watch.IsStrained(30, 10));
    }

    [Theory]
    [InlineData(1, 1.15f, 50)]
    [InlineData(0, -0.15f, -50)]
    public void An_edge_is_never_passed_by_much_and_takes_the_view_back(float soft, float hard, float pulled)
    {
        var shown = float.NaN;
        var edge = new Bounce(new BounceParametersSO { SoftLimit = soft, HardLimit = hard }, value => shown = value);
        Assert.Equal(0.5f, edge.RubberBand(0.5f));
        Assert.InRange((edge.RubberBand(pulled) - soft) / (hard - soft), 0.9f, 1);

        edge.StartPull(edge.RubberBand(pulled));
        for (var frame = 0; frame < 20; frame++) edge.Update(1 / 60f);
        Assert.Equal(soft, shown);
    }

    [Theory]
    [InlineData("""{"a":{"X":"art_1"},"b":{"Y":"art_1","":"art_2"},"c":3}""", "art_1=Y")]
    [InlineData("""[{"X":"art_1"}]""", "")]
    public void The_last_code_of_an_art_counts(string file, string codes) =>
        Assert.Equal(codes, string.Concat(PatternShareLinkProvider.ParseCodes(file).Select(code => $"{code.Key}={code.Value}")));
}
