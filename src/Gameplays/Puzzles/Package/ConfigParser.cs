using Orvane.Engine.Json;

namespace Orvane.Gameplays.Puzzles.Pjd;

/// <summary>"config.json". All lists but the clusters name pieces by their position in the outline file.</summary>
/// <param name="Clusters">The id of the piece at each position.</param>
public sealed record Config(Color ExtrudeColor, List<int> Clusters, List<OutlineData> Outlines, List<int[]> PremiumShapes, List<int[]> Neighbours)
{
    public List<int> Clusters { get; } = Clusters.Count > 0 ? Clusters : throw new ArgumentException("Clusters is null or empty");
}

/// <summary>The way round a special shape.</summary>
public readonly record struct OutlineData(IReadOnlyList<OutlineRange> Ranges);

/// <summary>A stretch of one piece's outline, both ends included.</summary>
public readonly record struct OutlineRange(int PositionOnList, int Start, int End);

public static class ConfigParser
{
    public static Config Parse(Stream? stream)
    {
        using var reader = new StreamReader(stream ?? Stream.Null);
        var text = reader.ReadToEnd();
        return ParseFromJson(string.IsNullOrWhiteSpace(text) ? null : JsonNode.Parse(text));
    }

    public static Config ParseFromJson(JsonNode? json)
    {
        if (json is null || json.IsNull || json.IsMissing) throw new ArgumentNullException(nameof(json), "JSON can't be null!");

        return new Config(ConfigDataParser.ParseExtrudes(json), ConfigDataParser.ParseClusters(json), ConfigDataParser.ParseOutlines(json),
            ConfigDataParser.ParsePremiumShapes(json), ConfigDataParser.ParseNeighbours(json));
    }
}

/// <summary>An optional list with any flaw counts as empty.</summary>
public static class ConfigDataParser
{
    public static Color ParseExtrudes(JsonNode json)
    {
        var extrudes = Require(json, "extrudes", "Json doesn't contains info about extrudes");
        return Require(extrudes, "color", "Extrude json doesn't contains info about color").ToColor();
    }

    public static List<int> ParseClusters(JsonNode json)
    {
        var clusters = Require(json, "clusters", "Json doesn't contains info about clusters");
        return [.. Require(clusters, "default", "Clusters json doesn't contains info about default").Children.Select(id => id.AsInt)];
    }

    public static List<OutlineData> ParseOutlines(JsonNode json)
    {
        var outlines = json["premium_shape_outlines"];
        var isWhole = outlines.IsArray
            && outlines.Children.SelectMany(outline => outline.Children).All(range =>
                range.Has("positionInList") && range.Has("start") && range.Has("end"));
        return !isWhole ? [] : [.. outlines.Children.Select(outline =>
            new OutlineData([.. outline.Children.Select(range =>
                new OutlineRange(range["positionInList"].AsInt, range["start"].AsInt, range["end"].AsInt))]))];
    }

    public static List<int[]> ParsePremiumShapes(JsonNode json) => ParseLists(json["premium_shapes"]);

    public static List<int[]> ParseNeighbours(JsonNode json) => ParseLists(json["neighbours"]);

    private static List<int[]> ParseLists(JsonNode lists) => lists.IsArray && lists.Children.All(list => list.IsArray)
        ? [.. lists.Children.Select(list => list.Children.Select(number => number.AsInt).ToArray())]
        : [];

    private static JsonNode Require(JsonNode json, string key, string complaint) => json.Has(key) ? json[key] : throw new ArgumentException(complaint);
}
