/*
 * Builds a scene for each case and leaves in a delegate what changes in it before each frame. All
 * setups go through Start, which ends the last host and renderer before it makes new ones. Frame
 * then counts up, calls the delegate, runs the host and draws, in this order, so that a change is
 * drawn in the frame it belongs to. Places and texts are derived from the frame number, and so
 * differ from frame to frame.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Benchmarks;

/// <summary>Whole frames of crowded screens. The graphics card is left out: a stand-in only counts what it is told.</summary>
public class DrawingBenchmarks
{
    private HeadlessHost? host;
    /// <summary>
    /// Set by each setup; the closures read the frame field itself, so they see its current value.
    /// </summary>
    private Action change = () => { };
    private int frame;

    [GlobalCleanup]
    public void CleanUp()
    {
        // The renderer stops while its host is still there. Start calls this before anything was
        // made too, hence the null check.
        Renderer.Stop();
        host?.Dispose();
        host = null;
    }

    [GlobalSetup(Target = nameof(ScrollListOf500Tiles))]
    public void MakeList()
    {
        var canvas = Start();
        var list = MakeNode("List", canvas, default, Screen.Size);
        list.Add<RectangleMask>();
        // Two tiles a row make 250 rows of 504, a height of 126,000.
        var content = MakeNode("Content", list, default, new Vector2(Screen.Width, 500 / 2 * 504));
        for (var i = 0; i < 500; i++)
        {
            // Tile 3 is the right one of the second row: x = 48 + 504 = 552 and y = 504. With a
            // size of 480, gaps of 24 remain.
            var tile = MakeNode("Tile", content, new Vector2(48 + i % 2 * 504, i / 2 * 504), new Vector2(480));
            var card = tile.Add<Image>();
            (card.Sprite, card.Kind) = (ShapeSprites.Find("Shapes/Round36"), ImageKind.Sliced);
            MakeNode("Picture", tile, new Vector2(12, 72), new Vector2(456, 396)).Add<Image>().Color = new Color(0.2f, 0.6f, 0.7f);
            MakeNode("Name", tile, new Vector2(24, 12), new Vector2(432, 60)).Add<Text>().Content = $"Picture {i}";
        }

        // Moves by one unit a frame from 0 to -99,999 and then starts over, which stays within the
        // height of 126,000.
        change = () => content.Rectangle!.AnchoredPosition = new Vector2(0, -frame % 100_000);
    }

    /// <summary>A scrolling list, 500 tiles alive, each with two images and a text.</summary>
    [Benchmark, Bound("1.0 ms, 0 B")]
    public void ScrollListOf500Tiles() => Frame();

    [GlobalSetup(Target = nameof(Change1000Of30000Instances))]
    public void MakeInstances()
    {
        Start();
        // The instances fill x and y from 0 to about 173, so 87 is the middle of them.
        var eye = new Node("Camera") { LocalPosition = new Vector3(87, 87, -250) }.Add<Camera>();
        eye.Far = 1000;
        var gems = new Node("Gems").Add<InstanceRenderer>();
        (gems.Mesh, gems.SharedMaterial) = (MeshShapes.Find("Shapes/Gem"), new Material("LitInstanced"));
        for (var i = 0; i < 30_000; i++) gems.Add(new Instance(new Vector3(i % 173, i / 173, 0), Color.White));
        change = () =>
        {
            // The step of 29 spreads the changes: 999 x 29 = 28,971 is below 30,000, so no
            // instance is hit twice in a frame. In frame 2, i = 3 gives instance 2,087.
            for (var i = 0; i < 1000; i++) gems.Edit((frame * 1000 + i * 29) % gems.Count).Position.Z = frame % 7;
        };
    }

    /// <summary>30,000 instances, of which 1,000 change each frame.</summary>
    [Benchmark, Bound("0.5 ms, 0 B")]
    public void Change1000Of30000Instances() => Frame();

    [GlobalSetup(Target = nameof(Tween2000Nodes))]
    public void MakeTweens()
    {
        var canvas = Start();
        for (var i = 0; i < 2000; i++)
        {
            var node = MakeNode("Moving", canvas, new Vector2(i % 40 * 27, i / 40 * 38), new Vector2(20));
            node.Add<Image>();
            // Durations go from 1.0 to 1.9 in ten steps, so the tweens do not all turn back in the
            // same frame.
            node.TweenLocalPosition(node.LocalPosition + new Vector3(10, 5, 0), 1 + i % 10 * 0.1f).Loop(-1, Repeat.Yoyo);
        }

        // The tweens move by themselves; an action left from another scene must not run here.
        change = () => { };
    }

    /// <summary>2,000 nodes with tweens running.</summary>
    [Benchmark, Bound("1.0 ms, 0 B")]
    public void Tween2000Nodes() => Frame();

    [GlobalSetup(Target = nameof(Change10Of1000Texts))]
    public void MakeTexts()
    {
        var canvas = Start();
        var texts = new Text[1000];
        for (var i = 0; i < texts.Length; i++)
        {
            texts[i] = MakeNode("Text", canvas, new Vector2(i % 10 * 108, i / 10 * 19), new Vector2(108, 19)).Add<Text>();
            (texts[i].FontSize, texts[i].Content) = (14, $"Label {i}");
        }

        change = () =>
        {
            // Frame 7 changes texts 70 to 79 to "Label 7"; after 100 frames each has had its turn.
            for (var i = 0; i < 10; i++) texts[(frame * 10 + i) % texts.Length].Content = $"Label {frame}";
        };
    }

    /// <summary>1,000 texts, of which 10 change each frame.</summary>
    [Benchmark, Bound("2.0 ms")]
    public void Change10Of1000Texts() => Frame();

    private Node Start()
    {
        // Measuring the memory sets all up once more, and nothing of the first time may go on beside it.
        CleanUp();
        host = new HeadlessHost();
        Renderer.Start(new CountingDriver());
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        return canvas;
    }

    private void Frame()
    {
        frame++;
        change();
        host!.Frame();
        Renderer.DrawFrame(540, 960);
    }

    private static Node MakeNode(string name, Node parent, Vector2 place, Vector2 size)
    {
        var node = new Node(name);
        // The parent comes first, since the place below is meant relative to it.
        node.SetParent(parent, keepWorldPlacement: false);
        // With anchors and pivot at zero, the place is the distance between the zero corners of
        // parent and node, and the size delta is the size itself.
        var rectangle = node.Add<Rectangle>();
        (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (rectangle.AnchoredPosition, rectangle.SizeDelta) = (place, size);
        return node;
    }
}
