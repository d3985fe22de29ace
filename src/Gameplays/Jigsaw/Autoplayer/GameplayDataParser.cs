using Orvane.Engine.Json;

namespace Orvane.Gameplays.Jigsaw;

public static class AnalyticsCommandListProviderFactory
{
    public static ICommandListProvider Create(ComponentsImplementers components, ExternalContractsImplementers contracts, UseCaseFactory useCases) =>
        GetPathToAnalytics(contracts.JigsawBehavioursProvider) is { } folder && folder.HasValue()
            ? new GameplayDataParser(CommandProviders.ByRecord(components, useCases.CreatePieceExtractedFromScrollToBoard()), folder)
            : new DisabledCommandListProvider();

    public static string? GetPathToAnalytics(IJigsawBehavioursProvider behaviours) =>
        behaviours.TryGet<string>(JigsawBehavioursProvider.AnalyticsAutoplayer, out var folder) ? folder : null;
}

/// <summary>Order and times are those of the record; the ways of the finger are not.</summary>
public sealed class GameplayDataParser(CommandProviders providers, string pathToFolder) : ICommandListProvider
{
    public Timeline GetActionsTimeline()
    {
        var timeline = new Timeline();
        foreach (var (time, element) in JsonMerger.ParseFilesInFolder(pathToFolder))
        {
            timeline.Add(time, element["action"].Value switch
            {
                "extracted" => providers.Extraction.GetCommand(new PieceID(element["id"].AsInt)),
                "correctly_placed" => providers.CorrectDrop.GetCommand(new PieceID(element["id"].AsInt)),
                "incorrectly_placed" => providers.IncorrectDrop.GetCommand(new PieceID(element["id"].AsInt)),
                "camera_viewports" =>
                    providers.Camera.GetCommand(new CameraMoveCommand.Viewport(Point(element["bottom_left_point"]), Point(element["top_right_point"]))),
                "scroll_viewports" => providers.Scroll.GetCommand(element["position"].AsFloat),
                _ => throw new ArgumentException($"Wrong action type in [{time}, {element}]"),
            });
        }

        return timeline;

        static Vector2 Point(JsonNode point) => new(point["x"].AsFloat, point["y"].AsFloat);
    }
}

/// <summary>Makes one list, ordered by time, of the records in a folder.</summary>
public static class JsonMerger
{
    private const string TIMESTAMP_KEY = "timestamp";

    /// <summary>A record whose times begin again goes behind all that came before; one that goes on keeps its times.</summary>
    public static SortedList<float, JsonNode> ParseFilesInFolder(string folder)
    {
        SortedList<float, JsonNode> merged = [];
        foreach (var record in GetJsonsInDirectory(folder).Select(AddNodesToList))
        {
            var offset = record.Count > 0 && merged.Count > 0 && record.Keys[0] < merged.Keys[^1] ? merged.Keys[^1] : 0;
            foreach (var (time, element) in record) AddWithTimestampCheck(merged, offset + time, element);
        }

        return merged;
    }

    public static List<string> GetJsonsInDirectory(string folder) =>
        [.. Directory.GetFiles(folder, "*.zip").Order(StringComparer.Ordinal).Select(ReadRecord).Distinct()];

    public static SortedList<float, JsonNode> AddNodesToList(string json)
    {
        SortedList<float, JsonNode> actions = [];
        var root = JsonNode.Parse(json);
        foreach (var name in root.Keys.Where(name => name != "screen_resolution"))
        {
            if (!root[name].IsArray || !root[name].Children.All(element => element.IsObject))
                throw new ArgumentException($"Unknown key {name} in JsonMerger");

            foreach (var element in root[name].Children)
            {
                element["action"] = name;
                AddWithTimestampCheck(actions, element[TIMESTAMP_KEY].AsFloat, element);
            }
        }

        return actions;
    }

    /// <summary>The same action at the same time is left out; another one comes just after.</summary>
    public static void AddWithTimestampCheck(SortedList<float, JsonNode> actions, float time, JsonNode element)
    {
        if (!(Math.Abs(time) < 1e9f)) throw new ArgumentException($"{time} is no time of a play.");
        if (actions.TryGetValue(time, out var there) && there.ToString() == element.ToString()) return;

        // From 2048 s on a ten-thousandth is less than a float can tell.
        while (actions.ContainsKey(time)) time = Math.Max(time + 0.0001f, MathF.BitIncrement(time));
        actions.Add(time, element);
    }

    private static string ReadRecord(string file)
    {
        const string name = DataZipper.RECORD_NAME;
        using var archive = File.OpenRead(file);
        using var reader = new StreamReader(MultiEntriesZipper.Unzip(archive, [name])[name]!);
        return reader.ReadToEnd();
    }
}
