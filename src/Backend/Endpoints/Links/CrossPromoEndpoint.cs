using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvane.Backend;

/// <summary>Hands out the offers of the sister games, and notes what the players have done in each.</summary>
internal sealed class CrossPromoEndpoint : IEndpoint
{
    private const string Route = "/api/v1/cross_promo/";
    private const int LargestDetails = 2000;

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        options.Database.Declare("""
            CREATE TABLE IF NOT EXISTS cross_promo_activities (
                player_id TEXT, game_id TEXT, type TEXT, time TEXT, details TEXT, PRIMARY KEY (player_id, game_id, type))
            """);

        MapQuestion(app, options, "get_offer", (player, question) =>
        {
            var activities = options.Database.Transact(transaction => transaction.Rows(
                "SELECT game_id, type, time, details FROM cross_promo_activities WHERE player_id = $1",
                row => new PlayerActivity(row.GetString(0), row.GetString(1), ReadTime(row.GetString(2)), JsonNode.Parse(row.GetString(3))!),
                player.Id));
            var level = options.Database.Transact(transaction => JourneyLevel(transaction, player.Id));
            var choice = new OfferChoice(
                player.GameId, question, activities, level, options.Clock(), () => JourneyRules.Read(options).PointsForInstallation.First,
                kind => JourneyRules.ReadGift(options, level, kind));
            return Results.Text(choice.Answer().ToJsonString(), "application/json");
        });

        MapQuestion(app, options, "is_install_offer_claimed", (player, _) => Results.Json(new JsonObject
        {
            ["is_claimed"] = options.Database.Transact(transaction => transaction.Value<long>(
                "SELECT COUNT(*) FROM cross_promo_activities WHERE player_id = $1 AND game_id = $2 AND type = 'install_bonus_offer_claimed'",
                player.Id, player.GameId)) > 0,
        }));

        MapQuestion(app, options, "register_activity", (player, report) =>
        {
            var details = report["activity_details"] as JsonObject ?? [];
            if ((string?)report["activity_type"] is not { Length: > 0 and < 64 } type || details.ToJsonString().Length > LargestDetails)
                return Results.BadRequest();

            if (player.Id.Length > 0)
                options.Database.Transact(transaction =>
                {
                    // At each start a game tells again of its last claim, which is still that of the earlier level.
                    var kept = JsonNode.Parse(transaction.Value<string>(
                        "SELECT details FROM cross_promo_activities WHERE player_id = $1 AND game_id = $2 AND type = $3", player.Id, player.GameId, type) ?? "{}")!;
                    var isSame = kept["next_reward_date"] is { } date && JsonNode.DeepEquals(date, details["next_reward_date"]);
                    details[OfferChoice.JourneyLevel] = isSame ? kept[OfferChoice.JourneyLevel]?.DeepClone() : JourneyLevel(transaction, player.Id);
                    transaction.Execute(
                        "INSERT OR REPLACE INTO cross_promo_activities VALUES ($1, $2, $3, $4, $5)",
                        player.Id, player.GameId, type, options.Clock().ToString("O"), details.ToJsonString());
                });
            return Results.Ok();
        });
    }

    private static int JourneyLevel(Transaction transaction, string player) =>
        transaction.Value<int>("SELECT level FROM journey_players WHERE player = $1", player);

    private static DateTime ReadTime(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);

    /// <summary>A game at its first start has no player yet: it may ask, and nothing is kept of it.</summary>
    private static void MapQuestion(WebApplication app, LocalBackendOptions options, string name, Func<(string Id, string GameId), JsonNode, IResult> answer) =>
        app.MapPost(Route + name, async (HttpRequest request) =>
        {
            if (!request.Bears(options.Keys["CROSS_PROMO_API_KEY"])) return Results.Unauthorized();

            try
            {
                var question = await JsonNode.ParseAsync(request.Body);
                if (question?["player_data"] is not { } player || (string?)player["game_id"] is not { Length: > 0 and < 128 } gameId)
                    return Results.BadRequest();

                var id = (string?)player["player_id"] ?? "";
                return id.Length == 0 || options.IsPlayer(id, (string?)player["player_credential"]) ? answer((id, gameId), question) : Results.Unauthorized();
            }
            catch (Exception malformed) when (malformed is JsonException or InvalidOperationException or ArgumentException)
            {
                return Results.BadRequest();
            }
        });
}
