using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvane.Backend;

/// <summary>How long events last and what they ask, from "journey.json". It is read for each request, so a change counts at once.</summary>
internal sealed record JourneyRules(double EventMinutes, GrowingPoints RequiredPoints, GrowingPoints PointsAfterFailure, GrowingPoints PointsForInstallation)
{
    /// <summary>There are no badges and rewards beyond it: who succeeds here stays here.</summary>
    public const int TopLevel = 30;

    private static readonly JsonDocumentOptions Commented = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static JourneyRules Read(LocalBackendOptions options)
    {
        var usual = Parse(options, "journey.json");
        var over = options.HasEverythingOn ? Parse(options, "journey.everything.json") : null;
        return new((double)Find("eventMinutes"), Points("requiredPoints"), Points("pointsAfterFailure"), Points("pointsForInstallation"));

        JsonNode Find(string name) => over?[name] ?? usual[name] ?? throw new InvalidDataException($"journey.json lacks '{name}'.");

        GrowingPoints Points(string name) => new((int)Find(name)["first"]!, (int)Find(name)["perLevel"]!);
    }

    /// <summary>The "coins" or the "experience" that each game gives at a level. The games have them from the remote values.</summary>
    public static int ReadGift(LocalBackendOptions options, int level, string kind)
    {
        var gifts = Parse(options, "remote-values.json")["MultiMetaGameConfig"]!["rewards_per_level"]!.AsArray();
        return (int)gifts[Math.Clamp(level, 1, gifts.Count) - 1]![kind]!;
    }

    private static JsonNode Parse(LocalBackendOptions options, string file) =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(options.SampleFolder, file)), documentOptions: Commented)!;
}

internal readonly record struct GrowingPoints(int First, int PerLevel)
{
    public int At(int level) => First + PerLevel * (level - 1);
}
