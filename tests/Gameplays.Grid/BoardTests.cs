using System.Numerics;
using Orvane.Content;
using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Gameplays.CrossStitch;
using Orvane.Gameplays.DiamondPainting;
using Orvane.Gameplays.GridPainting;
using Orvane.Toolkit;

namespace Orvane.Gameplays.Grid.Tests;

public class BoardTests
{
    private static List<Instance> Instances =>
        [.. Node.FindComponents<InstanceRenderer>(includeInactive: true).SelectMany(drawn => Enumerable.Range(0, drawn.Count).Select(i => drawn[i]))];

    [Theory]
    [InlineData("DiamondPainting", -0.5f, "_Picture")]
    [InlineData("CrossStitch", 0, "_Picture_Base")]
    public void The_canvas_covers_its_cells_and_the_flat_map_takes_over_from_afar(string game, float middle, string picture)
    {
        using var grid = Open(game, new Cell(120, 80), progress: 0.5f);
        var bounds = Orl.Get<IBoardPositionProvider>()!.GetBounds();
        Assert.Equal(0, Vector3.Distance(new Vector3(120, 0, 80), bounds.Size) + Vector3.Distance(new Vector3(middle, 0, middle), bounds.Center), 0.001f);
        Assert.Equal(4800, Instances.Count);

        var map = Node.FindComponents<MeshRenderer>(includeInactive: true).Single(drawn => drawn.SharedMaterial!.HasProperty("_normalmix"));
        var afar = ((Texture)map.SharedMaterial!.GetTexture(picture)!).GetPixels().Distinct().Select(static color => color.ToLinear().ToVector()).ToList();
        Assert.All(
            Instances.Select(static cell => (cell.Color with { A = 1 }).ToVector()).Distinct(),
            near => Assert.Contains(afar, color => Vector4.Distance(color, near) < 0.01f));
        foreach (var (height, isFlat) in new[] { (69f, false), (80f, true), (20f, false) })
        {
            grid.LookFrom(height);
            grid.Host.Seconds(2);
            var single = Node.FindComponents<InstanceRenderer>(includeInactive: true)[0];
            Assert.Equal((isFlat, !isFlat), (map.IsActiveAndEnabled, single.Enabled && (Camera.Main!.Mask & 1 << single.Node.Layer) != 0));
        }
    }

    [Fact]
    public void A_slow_device_draws_fewer_pixels_only_while_the_symbols_are_large()
    {
        using var grid = Open("CrossStitch", new Cell(80, 80), progress: 0);
        foreach (var (height, isReduced) in new[] { (20f, true), (65f, false), (20f, true) })
        {
            grid.LookFrom(height);
            for (var frame = 0; frame < 50 * 20; frame++) grid.Host.Frame(1 / 20d);
            Assert.Equal(isReduced, Quality.RenderScale < 1);
        }
    }

    [Fact]
    public void Restored_gems_know_their_neighbours_and_a_new_one_falls_among_them()
    {
        using var grid = Open("DiamondPainting", new Cell(10, 10), progress: 0.3f);
        Assert.Equal(new Vector4(1, 1, 1, 1), At(4, 1).Values);
        Assert.Equal(new Vector4(0, 1, 0, 1), At(0, 2).Values);

        Orl.Get<IFinishPiece>()!.FinishPiece(new Cell(0, 3));
        grid.Host.Frame();
        Assert.True(At(0, 3) is { Position.Y: > 1, Color.A: < 0.5f });
        grid.Host.Seconds(0.2);
        Assert.True(At(0, 3) is { Position.Y: < 0.3f, Color.A: 1 });
        Assert.Equal(new Vector4(1, 1, 0, 1), At(0, 2).Values);

        var gems = Node.FindComponents<DiamondViewManager>()[0];
        gems.ClearAllDiamonds();
        Assert.Equal((0, 0), (gems.GetPoolStats().ActiveEntities, Instances.Count(gem => gem.Color.A > 0)));

        static Instance At(int x, int y) => Instances.Single(gem => MathF.Round(gem.Position.X) == x - 5 && MathF.Round(gem.Position.Z) == y - 5);
    }

    [Theory]
    [InlineData(96, 57)]
    [InlineData(81, 81)]
    public void A_sewn_cover_shows_the_whole_picture(int width, int height)
    {
        using var grid = Open("CrossStitch", new Cell(10, 10), progress: 0);
        var cover = new Node("Cover");
        cover.Add<Rectangle>();
        var image = cover.Add<RawImage>();
        var setup = new CrossStitchArtPreviewSetupBuilder().CreateFinished(new Texture(width, height), new HSBCData(), 0, TextureSize.Normal);
        setup.Apply(image, skipTheme: true);
        Assert.Equal((width, height), (image.Texture!.Width, image.Texture.Height));
        setup.Clear();
    }

    [Fact]
    public void A_sewn_cover_that_is_never_shown_leaves_nothing_behind_in_its_scene()
    {
        using var grid = Open("CrossStitch", new Cell(10, 10), progress: 0);
        var tile = new Node("Tile");
        tile.SetActive(false);
        tile.Add<Rectangle>();
        var setup = new CrossStitchArtPreviewSetupBuilder().CreateFinished(new Texture(64, 64), new HSBCData(), 0, TextureSize.Normal);
        setup.Apply(tile.Add<RawImage>(), skipTheme: true);
        setup.Clear();
        EngineObject.Destroy(tile);
        // Which fails with anything that is left.
        grid.Close();
    }

    [Fact]
    public void A_cover_that_comes_while_its_card_is_folded_is_sewn_when_it_unfolds()
    {
        using var grid = Open("CrossStitch", new Cell(10, 10), progress: 0);
        var (card, place) = (new Node("Card"), new Node("Cover"));
        place.SetParent(card);
        place.Add<Rectangle>();
        place.Add<RawImage>();
        var cover = place.Add<UIShowItemImage>();
        cover.ShowImage(new Texture(64, 64));

        card.SetActive(false);
        var next = new Texture(64, 64);
        cover.ShowImage(next);
        card.SetActive(true);
        Assert.Same(next, cover.Image.SharedMaterial!.GetTexture("_Picture"));
    }

    [Fact]
    public void Every_stitch_of_a_wild_stroke_is_sewn_once_and_few_rigs_stay()
    {
        using var grid = Open("CrossStitch", new Cell(10, 10), progress: 0);
        foreach (var cell in Orl.Get<IPatternGrid>()!.GetOpaqueCells().Take(60)) Orl.Get<IFinishPiece>()!.FinishPiece(cell);
        Assert.InRange(Node.FindComponents<StitchAnimationRig>().Count, 8, 24);

        grid.Host.Seconds(2);
        Assert.Equal((60, 60), (Instances.Count, Instances.Select(stitch => Vector3.Round(stitch.Position + new Vector3(0.5f, 0, 0.5f))).Distinct().Count()));
        Assert.Equal((0, 8), (Node.FindComponents<StitchAnimationRig>().Count, Node.FindComponents<StitchAnimationRig>(includeInactive: true).Count));
    }

    [Theory]
    [InlineData(22, 1134, 3.191f)]
    [InlineData(10, 546, 1.450f)]
    public void The_legend_grows_with_the_threads(int threads, int height, float depth)
    {
        using var grid = Open("DiamondPainting", new Cell(90, 20), progress: 0, threads);
        var legend = Node.FindComponents<LegendRenderer>()[0];
        Assert.Equal(height, legend.Material.GetTexture("_Legend_Fill")!.Height);
        Assert.Equal(depth, legend._meshRenderer.Mesh!.Bounds.Size.Z, 0.001f);
    }

    [Theory]
    [InlineData(21, 21, true)]
    [InlineData(75, 97, false)]
    public void The_legend_is_seen_at_once_in_the_colours_of_the_theme(int width, int height, bool isDark)
    {
        using var grid = new OpenedGrid("DiamondPainting", new Cell(width, height), threads: 7);
        Orl.Get<IThemesManager>()!.ForceMode(isDark ? ColorMode.Dark : ColorMode.Light);
        grid.Open();
        grid.Host.Seconds(2);
        var legend = Node.FindComponents<LegendRenderer>()[0];
        Assert.Equal(isDark ? 1 : 0, legend.Material.GetFloat("_Dark_Mode"));
        Assert.InRange(Camera.Main!.WorldToScreen(legend._meshRenderer.WorldBounds.Min).X, 1, Screen.Width / 4);
    }

    [Fact]
    public void The_legend_stays_clear_of_the_header_while_the_player_is_near()
    {
        using var grid = Open("DiamondPainting", new Cell(60, 80), progress: 0, threads: 7);
        var legend = Node.FindComponents<LegendRenderer>()[0]._meshRenderer;
        var header = Orl.Get<IInteractableAreaAdjust>()!.GetSafeArea()!.Value.YMax;
        foreach (var y in (float[])[20, 10, 0])
        {
            Orl.Get<ICameraManipulator>()!.Move(new BoardPosition(-25, y, 30));
            grid.Host.Frames(2);
            Assert.InRange(Camera.Main!.WorldToScreen(legend.WorldBounds.Max).Y, header - 100, header);
        }
    }

    [Fact]
    public void The_cloth_is_baked_with_the_ink_that_can_be_read_on_each_thread()
    {
        using var world = new GridWorld();
        List<FabricDMCColor> threads = [new(0, "", new Rgba(0, 0, 128)), new(1, "", new Rgba(255, 255, 153))];
        var sheet = new Texture(512, 512);
        sheet.Fill(Color.White);
        using var generator = new CanvasTextureGenerator();
        var values = new BakeParams
        {
            InactiveBrightnessMin = 0.5f, InactiveBrightnessMax = 0.5f, InactiveBlackAlpha = 0.5f, InactiveWhiteAlpha = 0.5f,
            ActiveSaturation = 1, ActiveBrightnessMax = 1, ActiveLightThreshold = 1, ActiveBlackAlpha = 1, ActiveWhiteAlpha = 1,
        };

        var (inactive, active) = CanvasTextureGenerator.BakeAtlases(threads, generator.BuildSymbolMap(threads, sheet), null, values);
        Assert.Equal(["BFBFBFFF", "404040FF", "FFFFFFFF", "000000FF"],
            new[] { inactive, active }.SelectMany(atlas => new[] { atlas.GetPixel(30, 30).ToHex(), atlas.GetPixel(94, 30).ToHex() }));
    }

    [Fact]
    public void Back_leads_out_to_the_whole_picture_and_only_then_away()
    {
        using var grid = Open("CrossStitch", new Cell(120, 80), progress: 0.5f);
        List<Action> steps = [];
        var back = grid.Gameplay.BackButtonRegistrationRequestsProvider;
        using var listener = new Listener();
        back.OnRegistrationRequested += listener.CreateHandler<Action>(steps.Add);
        back.OnUnregistrationRequested += listener.CreateHandler<Action>(step => steps.Remove(step));
        var whole = Orl.Get<ICameraManipulator>()!.GetPosition().h;
        grid.Host.Frame();
        Assert.Empty(steps);

        grid.ZoomIn();
        var near = Orl.Get<ICameraManipulator>()!.GetPosition().h;
        var step = Assert.Single(steps);
        steps.Clear();
        step();
        grid.Host.Seconds(1);
        Assert.Equal(whole, Orl.Get<ICameraManipulator>()!.GetPosition().h, 0.01f);
        Assert.Empty(steps);

        grid.ZoomIn();
        Assert.Equal(near, Orl.Get<ICameraManipulator>()!.GetPosition().h, 0.01f);
    }

    private static OpenedGrid Open(string game, Cell size, float progress, int threads = 3)
    {
        var grid = new OpenedGrid(game, size, threads);
        grid.SaveProgress(progress);
        grid.Open();
        grid.Host.Seconds(1.5);
        return grid;
    }

    private sealed class Listener : OrvaneObject;
}
