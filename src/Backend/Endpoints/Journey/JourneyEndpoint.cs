using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Orvane.ContentMaker.Library;

namespace Orvane.Backend;

/// <summary>The journey that the five games share: each player's level and events, the ranking, and the badges.</summary>
internal sealed class JourneyEndpoint : IEndpoint
{
    private const string Api = "/api/v1/multi_meta_game/";
    private const string Badges = "/journey/badges/";
    private const string GamesKey = "META_GAME_API_KEY";
    private const string DevelopersKey = "DEVELOPER_API_KEY";
    private const string TimeFormat = "yyyy-MM-dd'T'HH:mm:ss";
    private const int LongestText = 256;

    private WebApplication app = null!;
    private LocalBackendOptions options = null!;

    private JourneyRules Rules => JourneyRules.Read(options);

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        (this.app, this.options) = (app, options);
        options.Database.Declare(Traveller.Tables);
        MapEvents();
        MapFacts();
        MapAwards();
        MapOverrides();
    }

    private void MapEvents()
    {
        ForPlayer("POST", "meta_game/get_status", static (player, _) => new JsonObject { ["current_level"] = player.Level, ["current_event_id"] = player.CurrentEvent?.Id });
        ForPlayer("POST", "events/get_status", static (player, body) => player.FindEvent(Number(body, "event_id")) is not { } found
            ? Message("Event not found")
            : new JsonObject
            {
                ["message"] = "OK",
                ["status"] = new JsonObject
                {
                    ["status"] = found.StatusAt(player.Now), ["start_time"] = Time(found.Start), ["end_time"] = Time(found.End),
                    ["required_points"] = found.Required, ["points_collected"] = found.Collected,
                },
            });
        ForPlayer("POST", "transactions/start_new_event", (player, body) => Message(player.StartEvent(Text(body, "transaction_id"), Rules)));
        ForPlayer("POST", "transactions/submit_points", static (player, body) =>
            Message(player.SubmitPoints(Text(body, "transaction_id"), Number(body, "event_id"), Number(body, "points"))));
    }

    private void MapFacts()
    {
        ForAnybody("meta_game/get_player_level_resource_path", static (request, _) =>
            new JsonObject { ["level_resource_path"] = $"http://{request.Host}{Badges}", ["level_count"] = JourneyRules.TopLevel });
        ForAnybody("meta_game/get_player_level_percentages", (_, _) => new JsonObject { ["player_level_percentages"] = options.Database.Transact(Rank) });
        ForAnybody("meta_game/get_points_for_failed_events", (_, _) =>
            new JsonObject { ["points"] = Enumerable.Range(1, JourneyRules.TopLevel).Select(Rules.PointsAfterFailure.At).ToJson() });
        ForAnybody("meta_game/get_installation_reward", (_, body) =>
            new JsonObject { ["points"] = Rules.PointsForInstallation.At(Number(body, "level", most: JourneyRules.TopLevel)) });
        app.MapGet(Badges + "level_{level:int}.zip", async (int level) =>
            await options.Library.GetBadgePack(level) is { } pack ? Results.Bytes(pack) : Results.NotFound());
    }

    private void MapAwards()
    {
        ForPlayer("POST", "awards/claim", static (player, body) =>
        {
            if (!DateTime.TryParseExact(Text(body, "claimed_at"), TimeFormat + "'Z'", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time))
                throw Invalid("'claimed_at' is no time like 2024-03-05T08:07:09Z.");

            player.LastClaim = time.ToString(TimeFormat, CultureInfo.InvariantCulture);
            return Message("OK");
        });
        ForPlayer("GET", "awards/get_last_claimed", static (player, _) => new JsonObject { ["claimed_at"] = player.LastClaim });
    }

    private void MapOverrides()
    {
        Override("GET", "get_player_overrides", static (_, _) => { });
        Override("POST", "set_player_overrides", static (player, body) => player.Overrides = (Number(body, "event_duration"), Number(body, "event_points")));
        Override("POST", "remove_player_overrides", static (player, _) => player.Overrides = null);
        Override("POST", "set_level", (player, body) => player.BeginAgainAt(Number(body, "new_level", most: JourneyRules.TopLevel), Rules));
        Override("POST", "invalidate_all_players", (player, _) =>
        {
            player.Overrides = null;
            player.ForgetClaims();
            player.BeginAgainAt(level: 1, Rules);
        });

        void Override(string method, string route, Action<Traveller, JsonElement> change) => ForPlayer(method, "player_overrides/" + route, (player, body) =>
        {
            change(player, body);
            return new JsonObject { ["level"] = player.Level, ["event_duration"] = player.Overrides?.Seconds, ["event_points"] = player.Overrides?.Points };
        }, DevelopersKey);
    }

    /// <summary>For each level, how many stand on it and what share has come at least so far. Who never had an event does not count.</summary>
    private static JsonObject Rank(Transaction transaction)
    {
        var standing = transaction.Rows(
            "SELECT level, COUNT(*) FROM journey_players WHERE event IS NOT NULL GROUP BY level", static row => (Level: row.GetInt32(0), Players: row.GetInt32(1)));
        var all = Math.Max(1, standing.Sum(static step => step.Players));
        return Enumerable.Range(1, JourneyRules.TopLevel).ToJson(
            static level => level.ToString(CultureInfo.InvariantCulture),
            level => new JsonArray(
                standing.Find(step => step.Level == level).Players,
                Math.Round(100d * standing.Where(step => step.Level >= level).Sum(static step => step.Players) / all, 3)));
    }

    private void ForAnybody(string route, Func<HttpRequest, JsonElement, JsonObject> answer) =>
        Route("GET", route, GamesKey, (request, body) => Results.Json(answer(request, body)));

    private void ForPlayer(string method, string route, Func<Traveller, JsonElement, JsonObject> answer, string keyName = GamesKey) =>
        Route(method, route, keyName, (_, body) =>
        {
            var who = Member(body, "player_data");
            var (player, game) = (Text(who, "player_id"), Text(who, "game_id"));
            if (!options.IsPlayer(player, Text(who, "player_credential"))) return Results.Unauthorized();

            return Results.Json(options.Database.Transact(transaction => answer(new Traveller(transaction, player, game, options.Clock()), body)));
        });

    private void Route(string method, string route, string keyName, Func<HttpRequest, JsonElement, IResult> answer) =>
        app.MapMethods(Api + route, [method], async context =>
        {
            var request = context.Request;
            await (request.Bears(options.Keys[keyName]) ? answer(request, await ReadBody(request)) : Results.Unauthorized()).ExecuteAsync(context);
        });

    /// <summary>A body that is missing or no JSON has no members.</summary>
    private static async Task<JsonElement> ReadBody(HttpRequest request)
    {
        try
        {
            using var document = await JsonDocument.ParseAsync(request.Body);
            return document.RootElement.Clone();
        }
        catch (JsonException)
        {
            return default;
        }
    }

    private static JsonElement Member(JsonElement body, string name) =>
        body.ValueKind == JsonValueKind.Object && body.TryGetProperty(name, out var member) ? member : throw Invalid($"'{name}' is missing.");

    private static string Text(JsonElement body, string name)
    {
        try
        {
            if (Member(body, name) is { ValueKind: JsonValueKind.String } member && member.GetString() is { Length: > 0 and <= LongestText } text) return text;
        }
        catch (InvalidOperationException)
        {
            // It holds half a letter.
        }

        throw Invalid($"'{name}' must be a text of 1 to {LongestText} letters.");
    }

    private static int Number(JsonElement body, string name, int most = int.MaxValue) =>
        Member(body, name) is { ValueKind: JsonValueKind.Number } member && member.TryGetInt32(out var number) && number >= 1 && number <= most
            ? number
            : throw Invalid($"'{name}' must be a whole number from 1 to {most}.");

    private static BadHttpRequestException Invalid(string reason) => new(reason, StatusCodes.Status422UnprocessableEntity);

    private static JsonObject Message(string message) => new JsonObject { ["message"] = message };

    private static string Time(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds).ToString(TimeFormat + "'Z'", CultureInfo.InvariantCulture);
}
