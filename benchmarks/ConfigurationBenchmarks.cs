using System.Text.Json;
using System.Text.Json.Nodes;
using BenchmarkDotNet.Attributes;
using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Benchmarks;

/// <summary>All configuration records at once, as at each start, with the remote values of the sample.</summary>
public class ConfigurationBenchmarks
{
    private TestSources sources = null!;

    [GlobalSetup]
    public void SetUp()
    {
        _ = new TestGame();
        var commented = new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip };
        var values = File.ReadAllText(Path.Combine(PersistentData.AppData, "Backend", "remote-values.json"));
        sources = new TestSources(GameplayType.Coloring, JsonNode.Parse(values, documentOptions: commented)!.ToJsonString());
    }

    [Benchmark, Bound("50 ms")]
    public Configurator ResolveAllRecords() => sources.Build();
}
