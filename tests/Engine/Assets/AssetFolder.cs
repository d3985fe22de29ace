namespace Orvane.Engine.Tests.Assets;

/// <summary>A host with a folder of assets that the test writes.</summary>
internal sealed class AssetFolder : IDisposable
{
    private readonly string folder = Path.Combine(Path.GetTempPath(), $"orvane-assets-{Guid.NewGuid():N}");

    public AssetFolder() => Host = new HeadlessHost(assets: folder);

    public HeadlessHost Host { get; }

    public string Write(string path, string text)
    {
        var full = Path.Combine(folder, path);
        Files.Write(full, text);
        return full;
    }

    public void Dispose()
    {
        Host.Dispose();
        Files.DeleteFolder(folder);
    }
}

public enum Mood { Calm, Happy = 5 }

public sealed class TestTile : Behaviour
{
    [Field] private string title = "";
    [Field("_oldCount")] private int count = 1;

    public string Title => title;
    public int Count => count;
    [Field] public Mood Mood { get; set; }
    [Field] public TestTile? Next { get; set; }
    [Field] public Node? Label { get; set; }
    [Field] public List<Node> Parts { get; set; } = [];
    [Field] public float[] Widths { get; set; } = [];
    [Field] public TestPrice? Price { get; set; }
    [Field] public Engine.Interface.Signal Pressed { get; } = new();

    public List<string> Calls { get; } = [];

    protected override void OnWake() => Calls.Add($"wake {title}");
    protected override void OnEnabled() => Calls.Add("enable");
    protected override void OnStart() => Calls.Add("start");
    protected override void OnDestroyed() => Calls.Add("destroy");
    private void OnArtTileButton() => Calls.Add("press");
}

public sealed class TestPrice
{
    [Field] public int Coins { get; set; }
    [Field] public TestTile? Tile { get; set; }
}

public sealed class TestTable : DataAsset
{
    [Field] public Dictionary<string, int> Levels { get; set; } = [];
    [Field] public TestPrice[] Prices { get; set; } = [];
    [Field] public TimeSpan Wait { get; set; }
}
