using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Orvane.ContentMaker.Library;

namespace Orvane.Backend;

/// <summary>
/// The gifts that support has made for single players. Their content is enciphered with a key that only the game and support's
/// tool use. A gift that was claimed or made void stays in the table, so that its id cannot be given a second time.
/// </summary>
internal sealed class GiftsEndpoint : IEndpoint
{
    private const int LongestName = 128;
    private const int LargestGift = 16 << 10;
    private const string OfPlayer = "user_id = $1 AND platform = $2 AND game_id = $3";

    internal sealed record Question(
        [property: JsonPropertyName("user_id")] string? User,
        string? Platform,
        [property: JsonPropertyName("game_id")] string? Game,
        [property: JsonPropertyName("gift_id")] string? Gift,
        string? Data,
        [property: JsonPropertyName("gift_version")] int Version)
    {
        public bool NamesPlayer => IsName(User) && Platform is "android" or "ios" && IsName(Game);
        public bool NamesGift => NamesPlayer && IsName(Gift);

        private static bool IsName(string? name) => name is { Length: > 0 and <= LongestName };
    }

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        var database = options.Database;
        database.Declare("""
            CREATE TABLE IF NOT EXISTS gifts (
                user_id TEXT, platform TEXT, game_id TEXT, gift_id TEXT, data TEXT, version INTEGER, state TEXT,
                PRIMARY KEY (user_id, platform, game_id, gift_id))
            """);

        // Support copies these two from the file of the keys, so they stand there from the first start on.
        var (addKey, invalidateKey) = (options.Keys["GIFT_ADD_KEY"], options.Keys["GIFT_INVALIDATE_KEY"]);

        var gifts = app.MapGroup("/api/v1/gifts");
        gifts.MapPost("/create", (HttpRequest request, Question asked) =>
        {
            if (!request.Bears(addKey)) return Results.Unauthorized();
            if (!asked.NamesGift || asked.Data is not { Length: > 0 and <= LargestGift }) return Results.BadRequest("A gift needs a player, an id and data.");

            var added = database.Transact(transaction => transaction.Execute(
                "INSERT OR IGNORE INTO gifts VALUES ($1, $2, $3, $4, $5, $6, 'open')",
                asked.User, asked.Platform, asked.Game, asked.Gift, asked.Data, asked.Version));
            return added > 0 ? Results.Created() : Results.Conflict("The player has had a gift of this id.");
        });

        gifts.MapPost("/list", (Question asked) =>
        {
            if (!asked.NamesPlayer) return Results.BadRequest("No player is named.");

            var open = database.Transact(transaction => transaction.Rows(
                $"SELECT gift_id, data FROM gifts WHERE {OfPlayer} AND state = 'open' AND version <= $4 ORDER BY rowid",
                row => (Id: row.GetString(0), Data: row.GetString(1)), asked.User, asked.Platform, asked.Game, asked.Version));
            return Results.Json(new JsonObject { ["data"] = open.ToJson(gift => gift.Id, gift => gift.Data) });
        });

        gifts.MapPost("/claim", (HttpRequest request, Question asked) => Close(request, asked, options.Keys["GIFT_API_KEY"], "claimed"));
        gifts.MapPost("/invalidate", (HttpRequest request, Question asked) => Close(request, asked, invalidateKey, "void"));

        // Whoever missed the answer may ask again; the first state stays.
        IResult Close(HttpRequest request, Question asked, string key, string state)
        {
            if (!request.Bears(key)) return Results.Unauthorized();
            if (!asked.NamesGift) return Results.BadRequest("No gift is named.");

            var found = database.Transact(transaction => transaction.Execute(
                $"UPDATE gifts SET state = IIF(state = 'open', $5, state) WHERE {OfPlayer} AND gift_id = $4",
                asked.User, asked.Platform, asked.Game, asked.Gift, state));
            return found > 0 ? Results.Ok() : Results.NotFound();
        }
    }
}
