using System.Numerics;

namespace Orvane.Engine.Tests.Assets;

using Assets = Engine.Assets;

public class TemplateTests
{
    private const string Tile = """
        <Node name="Tile" anchor="stretch top" size="0,200" inset="24,0,24,0" layer="UI">
          <TestTile title="One" count="3" mood="happy" next="#other" label="#label" widths="1; 2.5" pressed="#other.OnArtTileButton">
            <price coins="40" tile="#other" />
            <parts><Part>#label</Part></parts>
          </TestTile>
          <Node id="label" />
          <Node id="other" active="false"><TestTile title="Two" /></Node>
        </Node>
        """;

    [Fact]
    public void A_copy_has_its_fields_and_refers_to_its_own_parts()
    {
        using var folder = new AssetFolder();
        folder.Write("Resources/Prefabs/Tile.xml", Tile);
        var template = Assets.Need<Template>("Prefabs/Tile");

        var first = template.Instantiate<TestTile>();
        var second = Assets.Need<TestTile>("Prefabs/Tile").Copy(name: "Second");

        Assert.Equal(("One", 3, Mood.Happy, 40), (second.Title, second.Count, second.Mood, second.Price!.Coins));
        Assert.Equal([1, 2.5f], second.Widths);
        Assert.Same(second.Node.Find("other")!.Get<TestTile>(), second.Next);
        Assert.Same(second.Next, second.Price.Tile);
        Assert.Same(second.Node.Find("label"), Assert.Single(second.Parts));
        Assert.NotSame(first.Next, second.Next);
        Assert.Equal(5, second.Label!.Layer);

        second.Pressed.Invoke();
        Assert.Equal(["press"], second.Next!.Calls);
        Assert.Equal(["wake One", "enable"], second.Calls);
        Assert.Empty(template.Get<TestTile>()!.Calls);
    }

    [Fact]
    public void A_template_can_use_another_and_change_parts_of_it()
    {
        using var folder = new AssetFolder();
        folder.Write("Resources/Tile.xml", Tile);
        folder.Write("Resources/Row.xml", """
            <Node name="Row" anchor="stretch">
              <Use template="Tile" name="Left" at="0,-50"><TestTile title="Left one" /><Set path="other" active="true"><TestTile title="Inner" /></Set></Use>
              <Use template="Tile" name="Right" />
            </Node>
            """);

        var row = Assets.Need<Template>("Row").Instantiate();

        var (left, right) = (row.Find("Left")!.Get<TestTile>()!, row.Find("Right")!.Get<TestTile>()!);
        Assert.Equal(("Left one", 3, "Inner"), (left.Title, left.Count, left.Next!.Title));
        Assert.Equal(["wake Inner", "enable"], left.Next.Calls);
        Assert.Equal(("One", "Two"), (right.Title, right.Next!.Title));
        Assert.Equal(new Vector2(0, -50), left.Rectangle.AnchoredPosition);
    }

    [Theory]
    [InlineData("<Node>\n<Imagge/></Node>", "(2): no component is called 'Imagge'")]
    [InlineData("<Node><TestTyle/></Node>", "did you mean 'TestTile'?")]
    [InlineData("<Node><TestTile cuont='1'/></Node>", "TestTile has no field 'cuont'; did you mean 'count'?")]
    [InlineData("<Node><TestTile count='many'/></Node>", "expected a whole number, found 'many'")]
    [InlineData("<Node><TestTile mood='sad'/></Node>", "one of Calm, Happy")]
    [InlineData("<Node><TestTile mood='1'/></Node>", "one of Calm, Happy")]
    [InlineData("<Node><TestTile mood='Hapy'/></Node>", "found 'Hapy'; did you mean 'Happy'?")]
    [InlineData("<Node><Node id='label'/><TestTile next='#lable'/></Node>", "no node of this file has the id 'lable'; did you mean 'label'?")]
    [InlineData("<Node><Node id='label'/><TestTile next='#label'/></Node>", "has no TestTile")]
    [InlineData("<Node id='a'><TestTile pressed='#a.Missing'/></Node>", "has a method 'Missing'")]
    [InlineData("<Node id='a'><TestTile pressed='#a.Leave'/></Node>", "has a method 'Leave'")]
    [InlineData("<Node><Use template='Tille'/></Node>", "there is no template 'Tille'; did you mean 'Tile'?")]
    [InlineData("<Node anchor='upper'/>", "not 'upper'")]
    [InlineData("<Node><TestTile></Node>", "(1): ")]
    public void A_mistake_names_its_place_and_what_was_meant(string text, string expected)
    {
        using var folder = new AssetFolder();
        folder.Write("Resources/Tile.xml", Tile);
        folder.Write("Resources/Broken.xml", text);

        var message = Assert.Throws<AssetException>(() => Assets.Load<Template>("Broken")).Message;

        Assert.StartsWith("Resources/Broken.xml(", message);
        Assert.Contains(expected, message);
    }

    [Fact]
    public void A_missing_asset_gives_none_or_names_the_one_that_was_meant()
    {
        using var folder = new AssetFolder();
        folder.Write("Resources/Tile.xml", Tile);
        Assert.Equal("There is no Template 'Tille'; did you mean 'Tile'?", Assert.Throws<AssetException>(() => Assets.Need<Template>("Tille")).Message);
        Assert.Null(Assets.Load<Template>("Nothing"));
        Assert.Null(Assets.Load<TestTable>("DBs/Nothing"));
        Assert.Empty(Assets.LoadAll<string>("Nowhere"));
    }

    [Fact]
    public void A_data_asset_is_one_object_and_follows_its_file()
    {
        using var folder = new AssetFolder();
        var file = folder.Write("Resources/DBs/Table.json", """{"type": "TestTable", "levels": {"a": 1}, "prices": [{"coins": 5}], "wait": "00:01:30"}""");
        var table = Assets.Need<TestTable>("DBs/Table");
        Assert.Equal((1, 5, 90), (table.Levels["a"], table.Prices[0].Coins, table.Wait.TotalSeconds));

        File.WriteAllText(file, """{"type": "TestTable", "levels": {"a": 2}}""");
        Assets.Renew(file);

        Assert.Same(table, Assets.Load<TestTable>("DBs/Table"));
        Assert.Equal(2, table.Levels["a"]);
    }

    [Fact]
    public void A_changed_template_reaches_living_copies_but_leaves_what_the_program_changed()
    {
        using var folder = new AssetFolder();
        var file = folder.Write("Resources/Tile.xml", Tile);
        folder.Write("Resources/Row.xml", """<Node name="Row" anchor="stretch"><Use template="Tile" /></Node>""");
        var tile = Assets.Need<Template>("Tile").Instantiate<TestTile>();
        var inRow = Assets.Need<Template>("Row").Instantiate().Children[0].Get<TestTile>()!;
        tile.Mood = Mood.Calm;

        File.WriteAllText(file, Tile.Replace("count=\"3\"", "count=\"7\"").Replace("<Node id=\"label\" />", "<Node id=\"label\"><TestTile title=\"New\" /></Node><Node id=\"more\" />"));
        Assets.Renew(file);

        Assert.Equal((7, Mood.Calm), (tile.Count, tile.Mood));
        Assert.Equal("New", tile.Label!.Get<TestTile>()!.Title);
        Assert.Equal(["label", "more", "other"], tile.Node.Children.Select(child => child.Name));
        Assert.Equal(7, inRow.Count);
    }

    [Fact]
    public void A_saved_file_shows_in_the_running_program()
    {
        using var folder = new AssetFolder();
        folder.Write("Resources/Tile.xml", Tile);
        var scene = folder.Write("Scenes/Main.xml", """<Scene><Node name="Main"><TestTile count="1" /></Node></Scene>""");
        using var watcher = new AssetWatcher(PersistentData.AppData);
        folder.Host.Until(() => watcher.Beginning.IsCompleted, "The watch");
        folder.Host.Loop.Polling += watcher.Step;
        Scenes.Load("Main");
        var tile = Assets.Need<Template>("Tile").Instantiate<TestTile>();
        folder.Host.Frame();
        var inScene = Node.FindByName("Main")!.Get<TestTile>()!;

        folder.Write("Resources/Tile.xml", Tile.Replace("count=\"3\"", "count=\"4\""));
        File.WriteAllText(scene, """<Scene><Node name="Main"><TestTile count="2" /></Node></Scene>""");
        folder.Host.Until(() => tile.Count == 4 && inScene.Count == 2, "The new count");

        // A mistake is told, and all stays as it was.
        folder.Host.ExpectError("(1): TestTile has no field 'cuont'");
        File.WriteAllText(scene, """<Scene><Node name="Main"><TestTile cuont="3" /></Node></Scene>""");
        var told = false;
        void Hear(LogLevel level, string text, Exception? exception) => told = true;
        Log.Written += Hear;
        folder.Host.Until(() => told, "The error");
        Log.Written -= Hear;
        Assert.Equal(2, inScene.Count);
    }
}
