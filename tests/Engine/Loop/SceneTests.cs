/*
 * Checks loading, holding back, unloading and keeping of scenes. Scenes.Load and Scenes.Unload
 * return an operation at once, and the change itself happens in a frame of the host that
 * AssetFolder brings along. The tests write a scene into the folder, run frames and look at the
 * nodes and at the calls noted by TestTile.
 */
using Orvane.Engine.Tests.Assets;

namespace Orvane.Engine.Tests.Loop;

public class SceneTests
{
    /// <summary>
    /// The first tile points to a node that comes later in the text, so references can be resolved
    /// only once both nodes exist.
    /// </summary>
    private const string Main = """
        <Scene>
          <Node name="First"><TestTile title="First" next="#second" /></Node>
          <Node name="Second" id="second"><TestTile title="Second" /></Node>
        </Scene>
        """;

    [Fact]
    public void A_scene_wakes_whole_before_anything_starts_and_goes_within_a_frame()
    {
        using var folder = new AssetFolder();
        folder.Write("Scenes/Main.xml", Main);

        var loading = Scenes.Load("Main");
        // Loading has merely been asked for; the frame carries it out.
        Assert.False(Scenes.IsLoaded("Main"));
        folder.Host.Frame();

        var first = Node.FindByName("First")!.Get<TestTile>()!;
        Assert.True(loading.IsDone);
        Assert.Equal(["wake First", "enable", "start"], first.Calls);
        Assert.Same(Node.FindByName("Second")!.Get<TestTile>(), first.Next);

        List<string> told = [];
        var unloading = Scenes.Unload("Main");
        // The handlers run in the order they were added, after the nodes are gone, so the first
        // one already finds its tile missing.
        unloading.Completed += _ => told.Add($"one {first == null}");
        unloading.Completed += _ => told.Add("two");
        Assert.True(first.Node.IsActive);
        folder.Host.Frame();

        Assert.Equal(["one True", "two"], told);
        Assert.Equal("destroy", first.Calls[^1]);
        Assert.False(Scenes.IsLoaded("Main"));
    }

    [Fact]
    public void A_scene_waits_until_it_may_begin()
    {
        using var folder = new AssetFolder();
        folder.Write("Scenes/Main.xml", Main);
        var loading = Scenes.Load("Main", activate: false);
        folder.Host.Frames(5);
        // A scene that is read but not yet allowed to begin rests at 0.9, however many frames
        // pass.
        Assert.Equal((0.9f, false), (loading.Progress, loading.IsDone));

        loading.AllowsActivation = true;
        folder.Host.Frame();
        Assert.Same(Scenes.Find("Main"), loading.Scene);
    }

    [Fact]
    public void A_kept_node_outlives_its_scene()
    {
        using var folder = new AssetFolder();
        folder.Write("Scenes/Main.xml", Main);
        Scenes.Load("Main");
        folder.Host.Frame();
        var kept = Node.FindByName("First")!;

        // Must come before the unloading is carried out, as the node would otherwise go with its
        // scene.
        Scenes.Keep(kept);
        Scenes.Unload("Main");
        folder.Host.Frame();

        Assert.False(kept.IsDestroyed);
        Assert.Null(Node.FindByName("Second"));
    }

    [Fact]
    public void A_misspelt_scene_is_refused_at_once()
    {
        using var folder = new AssetFolder();
        folder.Write("Scenes/Main.xml", Main);
        // The call itself throws, without a frame, and the message suggests the nearest name.
        Assert.Contains("did you mean 'Main'?", Assert.Throws<AssetException>(() => Scenes.Load("Mainn")).Message);
    }
}
