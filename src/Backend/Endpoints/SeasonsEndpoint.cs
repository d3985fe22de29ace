using System.Globalization;
using System.Text.Json.Nodes;

namespace Orvane.Backend;

/// <summary>The seasonal events: the bucket with their archives, which is the same for all games and stages, and their dates.</summary>
public sealed class SeasonsEndpoint : IEndpoint
{
    private const string Format = "dd/MM/yyyy HH:mm";

    public void Map(WebApplication app, LocalBackendOptions options) =>
        app.MapGet("/events/{bucket}/{application}/Gameplay/V1/{name}.zip",
            async (string name) => await options.Library.GetEventArchive(name) is { } zip ? Results.Bytes(zip, "application/zip") : Results.NotFound());

    /// <summary>Gives each event whose dates have no year, as in "08/12 00:00", those of its present or next run.</summary>
    public static void Date(JsonNode? definition, DateTime localTime)
    {
        foreach (var gameEvent in (definition?["gameEvents"] as JsonArray ?? []).OfType<JsonObject>())
        {
            if (Read(gameEvent["start_date"], localTime.Year) is not { } start || Read(gameEvent["end_date"], localTime.Year) is not { } end) continue;

            if (end <= start) start = start.AddYears(-1);
            var years = end <= localTime ? 1 : 0;
            gameEvent["start_date"] = start.AddYears(years).ToString(Format, CultureInfo.InvariantCulture);
            gameEvent["end_date"] = end.AddYears(years).ToString(Format, CultureInfo.InvariantCulture);
        }
    }

    private static DateTime? Read(JsonNode? text, int year) =>
        DateTime.TryParseExact($"{year} {text}", "yyyy dd/MM HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;
}
