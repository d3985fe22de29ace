using System.Numerics;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Drawing;

public class RendererTests
{
    [Fact]
    public void Every_shader_compiles()
    {
        using var studio = new Studio();
        var target = new RenderTarget(4, 4);

        foreach (var name in typeof(Shader).Assembly.GetManifestResourceNames().Where(name => name.EndsWith(".glsl", StringComparison.Ordinal)))
            Passes.Copy(Texture.White, target, new Material(name["Shaders/".Length..^".glsl".Length]));
        foreach (var name in Engine.Assets.NamesOf<Shader>())
            Passes.Copy(Texture.White, target, new Material(name["Shaders/".Length..]));
    }

    [Fact]
    public void One_colour_looks_the_same_in_picture_interface_and_file()
    {
        using var studio = new Studio();
        var color = Color.Parse("#DD7F8C");
        studio.MakeCamera();
        studio.MakeSquare("ArtColoredShapesMaterial", color, new Vector3(0, 480, 0), 200);
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        var node = new Node("Image");
        node.SetParent(canvas, keepWorldPlacement: false);
        node.Add<Rectangle>();
        node.Add<Image>().Color = color;

        var picture = studio.Draw();
        var file = Texture.Decode(picture.EncodePng())!;

        Assert.Equal("DD7F8CFF", Studio.At(picture, 540, 960));
        Assert.Equal("DD7F8CFF", Studio.At(picture, 540, 1440));
        Assert.Equal("DD7F8CFF", Studio.At(file, 540, 1440));
        Assert.Equal("000000FF", Studio.At(file, 540, 300));
    }

    [Fact]
    public void The_world_is_seen_left_handed_and_nearer_things_cover_farther_ones()
    {
        using var studio = new Studio();
        var camera = studio.MakeCamera();
        studio.MakeSquare("ArtBGCanvas", Color.White, new Vector3(0, 0, 50), 400).Material!.Color = Color.Parse("#FF0000");
        studio.MakeSquare("ArtBGCanvas", Color.White, new Vector3(100, 100, -50), 200).Material!.Color = Color.Parse("#0000FF");
        var hidden = studio.MakeSquare("ArtBGCanvas", Color.White, new Vector3(0, 0, -60), 400);
        hidden.Node.Layer = 9;
        camera.Mask = ~(1 << 9);

        var picture = studio.Draw();
        Assert.Equal(["0000FFFF", "FF0000FF"], [Studio.At(picture, 540 + 100, 960 + 100), Studio.At(picture, 540 - 100, 960 - 100)]);

        // From above, +z is up on the screen.
        (camera.Node.LocalPosition, camera.Node.LocalAngles) = (new Vector3(0, 100, 0), new Vector3(90, 0, 0));
        var seen = camera.WorldToScreen(new Vector3(10, 0, 20));
        Assert.Equal((550, 980, 100), (MathF.Round(seen.X), MathF.Round(seen.Y), MathF.Round(seen.Z)));
    }

    [Fact]
    public void The_chosen_colour_is_hatched_in_two_tones_also_where_its_stripes_are_about_to_double()
    {
        using var studio = new Studio();
        studio.MakeCamera();
        var hatched = studio.MakeSquare("ArtSelectShapesMaterial", Color.Black, default, 800).Material!;
        hatched.SetTexture("_Pattern", Engine.Assets.Need<Texture>("Sprites/frames/pattern_hatch"));
        hatched.SetFloat("_PatternPixel", 1.85f);
        var picture = studio.Draw();

        var tones = Enumerable.Range(120, 300).Select(x => picture.GetPixel(x, 480).R).ToList();
        var (dark, light) = (tones.Min(), tones.Max());
        // All but the soft edges.
        Assert.InRange(tones.Count(tone => tone < dark + 0.05f || tone > light - 0.05f), 250, 299);
    }

    [Fact]
    public void A_capture_shows_what_the_screen_became_when_it_was_drawn()
    {
        using var studio = new Studio();
        studio.MakeCamera();
        var square = studio.MakeSquare("ArtBGCanvas", Color.White, default, 400);
        var before = new RenderTarget(54, 96);
        Renderer.Drawn += Take;

        Assert.Equal("000000FF", Studio.At(studio.Draw(), 540, 960));
        Assert.Equal("FFFFFFFF", before.ToTexture().GetPixel(27, 48).ToHex());

        void Take()
        {
            Renderer.Drawn -= Take;
            Renderer.DrawInto(before);
            square.Node.SetActive(false);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Screen_points_and_rays_belong_together(bool isOrthographic)
    {
        using var host = new HeadlessHost();
        var camera = new Node { LocalPosition = new Vector3(3, 40, -20), LocalAngles = new Vector3(50, 20, 5) }.Add<Camera>();
        (camera.IsOrthographic, camera.Size) = (isOrthographic, 12);
        var point = new Vector2(250, 1400);

        var ray = camera.ScreenRay(point);
        var back = camera.WorldToScreen(ray.At(25));

        Assert.Equal(camera.Near, camera.WorldToScreen(ray.Origin).Z, 3);
        Assert.InRange(Vector2.Distance(point, new Vector2(back.X, back.Y)), 0, 0.1f);
        Assert.InRange(Vector3.Distance(ray.At(25), camera.ScreenToWorld(back)), 0, 0.01f);
    }

    [Fact]
    public void One_slot_of_one_renderer_can_have_values_of_its_own()
    {
        using var studio = new Studio();
        studio.MakeCamera();
        var square = studio.MakeSquare("ArtBGCanvas", Color.White, Vector3.Zero, 400);
        int[] triangles = [.. square.Mesh!.Indices];
        square.Mesh.SetTriangles(0, triangles.AsSpan(0, 3));
        square.Mesh.SetTriangles(1, triangles.AsSpan(3));
        square.SharedMaterials = [square.SharedMaterial, square.SharedMaterial];
        square.GetSlotOverrides(1).SetColor("_Color", Color.Parse("red"));

        var picture = studio.Draw();

        var corners = new[] { (440, 1060), (640, 860) }.Select(place => Studio.At(picture, place.Item1, place.Item2));
        Assert.Equal(["FF0000FF", "FFFFFFFF"], corners.Order());
    }

    [Fact]
    public void A_camera_draws_into_its_target_at_once_and_it_can_be_read()
    {
        using var studio = new Studio();
        var camera = studio.MakeCamera(size: 50);
        (camera.Target, camera.Background) = (new RenderTarget(20, 10, hasDepth: false), Color.Clear);
        studio.MakeSquare("Unlit", Color.Parse("#0F7B8780"), new Vector3(50, 25, 0), 50);

        camera.Render();
        var texture = new Texture(20, 10);
        texture.ReadTarget(new Rect(0, 0, 20, 10), from: camera.Target);

        Assert.Equal("00000000", texture.GetPixel(2, 2).ToHex());
        var painted = texture.GetPixel(15, 7);
        Assert.Equal(0x80 / 255f, painted.A, 2);
        Assert.Equal(0x7B / 255f, painted.G, 1);
    }

    [Fact]
    public void Round_masks_cut_and_turned_ones_too()
    {
        using var studio = new Studio();
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        var window = new Node("Window");
        window.SetParent(canvas, keepWorldPlacement: false);
        window.Add<Rectangle>().SizeDelta = new Vector2(400);
        window.Add<RectangleMask>().Corners = 100;
        var image = new Node("Image");
        image.SetParent(window, keepWorldPlacement: false);
        image.Add<Rectangle>().SizeDelta = new Vector2(1000);
        image.Add<Image>();

        var picture = studio.Draw();
        Assert.Equal(["FFFFFFFF", "000000FF", "000000FF"], [Studio.At(picture, 540, 960), Studio.At(picture, 540 - 190, 960 - 190), Studio.At(picture, 540, 1170)]);

        window.LocalAngles = new Vector3(0, 0, 45);
        picture = studio.Draw();
        Assert.Equal(["FFFFFFFF", "000000FF"], [Studio.At(picture, 540, 960 + 230), Studio.At(picture, 540 + 190, 960 + 190)]);
    }

    /// <summary>Whoever leaves a picture frees all that it was made of, and opens the next one.</summary>
    [Fact]
    public void What_is_freed_takes_nothing_else_from_the_screen()
    {
        using var studio = new Studio();
        studio.MakeCamera();
        var squares = Enumerable.Range(0, 9).Select(i => studio.MakeSquare("ArtColoredShapesMaterial", new Color(1, i / 8f, 0), new Vector3(i * 100 - 400, 0, 0), 80)).ToList();
        var before = Colors();

        EngineObject.DestroyNow(squares[0].Mesh);
        EngineObject.DestroyNow(squares[0].Node);
        Assert.Equal(["000000FF", .. before[1..]], Colors());

        string[] Colors()
        {
            var picture = studio.Draw();
            return [.. Enumerable.Range(0, 9).Select(i => Studio.At(picture, i * 100 + 140, 960))];
        }
    }

    [Fact]
    public void A_still_picture_is_drawn_once()
    {
        using var host = new HeadlessHost();
        var driver = new CountingDriver();
        Renderer.Start(driver);
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        var node = new Node("Text");
        node.SetParent(canvas, keepWorldPlacement: false);
        node.Add<Rectangle>().SizeDelta = new Vector2(400);
        var text = node.Add<Text>();
        text.Content = "12:30";

        List<bool> isNew = [];
        Step();
        Step();
        text.Content = "12:31";
        Step();
        Step();
        node.LocalPosition += Vector3.UnitX;
        Step();
        EngineObject.Destroy(node);
        Step();

        Assert.Equal([true, false, true, false, true, true], isNew);
        Renderer.Stop();

        void Step()
        {
            host.Frame();
            isNew.Add(Renderer.DrawFrame(540, 960));
        }
    }

    [Fact]
    public void What_a_page_hides_is_drawn_only_when_something_of_it_is_seen()
    {
        using var host = new HeadlessHost();
        var driver = new CountingDriver();
        Renderer.Start(driver);
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        Add<Text>().Content = "12:30";
        var page = Add<Image>();

        Assert.Equal(1, Draw());
        page.Color = Color.White with { A = 0.99f };
        Assert.Equal(2, Draw());
        page.Color = Color.White;
        Assert.Equal(1, Draw());
        page.Node.LocalPosition += Vector3.UnitX;
        Assert.Equal(2, Draw());
        Renderer.Stop();

        int Draw()
        {
            host.Frame();
            var before = driver.DrawCalls;
            Assert.True(Renderer.DrawFrame(540, 960));
            return driver.DrawCalls - before;
        }

        T Add<T>() where T : Component, new()
        {
            var node = new Node("Part");
            node.SetParent(canvas, keepWorldPlacement: false);
            node.Add<Rectangle>().SizeDelta = Screen.Size;
            return node.Add<T>();
        }
    }

    [Fact]
    public void Where_the_processor_draws_only_the_place_of_a_change_is_drawn_anew()
    {
        using var host = new HeadlessHost();
        var driver = new CountingDriver();
        Renderer.Start(driver, onlyChanges: true);
        var camera = new Node("Camera") { LocalPosition = new Vector3(0, 0, -100) }.Add<Camera>();
        (camera.IsOrthographic, camera.Size) = (true, 960);
        var square = new Node("Square") { LocalPosition = new Vector3(-340, 0, 0), LocalScale = new Vector3(99, 99, 1) }.Add<MeshRenderer>();
        (square.Mesh, square.SharedMaterial) = (MeshShapes.Quad.Copy(), new Material("ArtBGCanvas"));
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        Image[] images = [.. Enumerable.Range(0, 3).Select(place => MakeImage(new Vector2(place * 300 - 300, 500)))];

        for (var picture = 0; picture < KeptPicture.UncopiedAtStart; picture++)
        {
            Renderer.Refresh();
            Assert.Null(Draw());
        }

        images[1].Color = Color.Black;
        Assert.Equal((0, 0, 540, 960), Draw());
        images[1].Color = Color.White;
        Assert.Equal((243, 703, 54, 54), Draw());
        // Both the old place and the new one.
        images[2].Node.LocalPosition += new Vector3(0, 100, 0);
        Assert.Equal((393, 703, 54, 104), Draw());
        square.Mesh.EditColors()[0] = new Rgba(0, 0, 0);
        Assert.Equal((73, 453, 54, 54), Draw());
        camera.Node.LocalPosition += Vector3.UnitX;
        Assert.Equal((0, 0, 540, 960), Draw());
        Renderer.Stop();

        (int, int, int, int)? Draw()
        {
            host.Frame();
            Assert.True(Renderer.DrawFrame(540, 960));
            return driver.LastPart;
        }

        Image MakeImage(Vector2 place)
        {
            var node = new Node("Image");
            node.SetParent(canvas, keepWorldPlacement: false);
            (node.Add<Rectangle>().AnchoredPosition, node.Rectangle!.SizeDelta) = (place, new Vector2(100));
            return node.Add<Image>();
        }
    }

    [Fact]
    public void Surfaces_a_hundredth_apart_are_told_apart_from_far_above()
    {
        using var studio = new Studio();
        var camera = studio.MakeCamera();
        (camera.IsOrthographic, camera.Node.LocalPosition) = (false, new Vector3(0, 0, -390));
        // The nearer one is drawn first, so only depth can keep it visible.
        studio.MakeSquare("ArtBGCanvas", Color.White, new Vector3(0, 0, 0), 100).Material!.Color = Color.Parse("#0000FF");
        var farther = studio.MakeSquare("ArtBGCanvas", Color.White, new Vector3(0, 0, 0.01f), 100);
        (farther.Material!.Color, farther.Order) = (Color.Parse("#FF0000"), 1);

        Assert.Equal("0000FFFF", Studio.At(studio.Draw(), 540, 960));
    }

    [Fact]
    public void Stacked_cameras_draw_above_and_keep_the_colours()
    {
        using var studio = new Studio();
        var board = studio.MakeCamera();
        var tray = studio.MakeCamera();
        board.Mask = 1 << 0;
        tray.Mask = 1 << 5;
        tray.Order = -5;
        tray.Background = Color.White;
        board.Stack.Add(tray);
        studio.MakeSquare("ArtBGCanvas", Color.White, new Vector3(0, 0, -20), 400).Material!.Color = Color.Parse("#0000FF");
        var item = studio.MakeSquare("ArtBGCanvas", Color.White, new Vector3(0, 0, 30), 100);
        (item.Material!.Color, item.Node.Layer) = (Color.Parse("#FF0000"), 5);

        var picture = studio.Draw();

        Assert.Equal(["FF0000FF", "0000FFFF", "000000FF"], [Studio.At(picture, 540, 960), Studio.At(picture, 700, 960), Studio.At(picture, 900, 960)]);
    }

    [Fact]
    public void A_blend_shape_is_seen_where_it_has_moved_to_and_changes_without_allocating()
    {
        using var studio = new Studio();
        studio.MakeCamera();
        var square = studio.MakeSquare("ArtColoredShapesMaterial", Color.White, new Vector3(-2000, 0, 0), 200);
        square.Mesh = Engine.Assets.Load<Mesh>("Shapes/Wandering");
        square.SetBlendWeight(0, 100);
        Assert.Equal("FFFFFFFF", Studio.At(studio.Draw(), 540, 960));

        var before = GC.GetAllocatedBytesForCurrentThread();
        square.SetBlendWeight(0, 50);
        var middle = square.WorldBounds.Center;

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(-1000, middle.X);
    }

    private sealed class WanderingMesh : IMeshMaker
    {
        public Mesh Make()
        {
            var mesh = MeshShapes.Quad.Copy();
            mesh.AddBlendShape(new BlendShape("Right", [.. Enumerable.Repeat(new Vector3(10, 0, 0), 4)]));
            return mesh;
        }
    }

    [Theory]
    [InlineData(0.8f, false)]
    [InlineData(8, true)]
    public void Only_a_line_brighter_than_white_glows(float brightness, bool glows)
    {
        using var studio = new Studio();
        var camera = studio.MakeCamera();
        camera.IsHighRange = true;
        new Node("Volume").Add<Bloom>().Threshold = 2;
        var line = new Node("Line").Add<Line>();
        (line.WidthFactor, line.Brightness) = (20, brightness);
        line.SetPoints([new Vector3(-300, 0, 0), new Vector3(300, 0, 0)]);

        Assert.Equal(glows, Studio.At(studio.Draw(), 540, 990) != "000000FF");
    }

    [Fact]
    public void Shadows_fall_away_from_the_light()
    {
        using var studio = new Studio();
        var camera = studio.MakeCamera(size: 5);
        (camera.Node.LocalPosition, camera.Node.LocalAngles) = (new Vector3(0, 20, 0), new Vector3(90, 0, 0));
        var ground = new Node("Ground").Add<MeshRenderer>();
        (ground.Mesh, ground.SharedMaterial) = (MeshShapes.Plane, new Material("Lit"));
        var box = new Node("Box") { LocalPosition = new Vector3(0, 1, 0) }.Add<MeshRenderer>();
        (box.Mesh, box.SharedMaterial) = (MeshShapes.Find("Shapes/Box"), new Material("Lit"));
        // From the upper left behind the viewer's head: the shadow lies to the right.
        new Node("Sun") { LocalAngles = new Vector3(45, 90, 0) }.Add<Light>().CastsShadows = true;

        var picture = studio.Draw();
        var (lit, shaded) = (picture.GetPixel(270 - 96, 480), picture.GetPixel(270 + 96, 480));

        Assert.True(lit.R > shaded.R + 0.15f, $"{lit.ToHex()} should be brighter than {shaded.ToHex()}.");
    }
}
