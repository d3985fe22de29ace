using BenchmarkDotNet.Attributes;
using Orvane.Engine.Json;

namespace Orvane.Benchmarks;

/// <summary>The player's record of a busy year: it is read at each start and written at each save.</summary>
public class JsonBenchmarks
{
    private readonly string text = MakeRecord().ToString();
    private JsonNode record = JsonScalar.Null;

    [GlobalSetup]
    public void SetUp() => record = JsonNode.Parse(text);

    [Benchmark, Bound("5 ms")]
    public JsonNode ReadPlayerRecord() => JsonNode.Parse(text);

    [Benchmark, Bound("3 ms")]
    public string WritePlayerRecord() => record.ToString();

    private static JsonObject MakeRecord()
    {
        var arts = new JsonArray();
        for (var i = 0; i < 2000; i++)
            arts.Add(new JsonObject { ["id"] = $"art_{i}", ["progress"] = i / 2000f, ["isFinished"] = i % 2 == 0, ["lastOpened"] = "2026-03-01T10:00:00Z" });
        return new JsonObject { ["version"] = 17, ["arts"] = arts };
    }
}
