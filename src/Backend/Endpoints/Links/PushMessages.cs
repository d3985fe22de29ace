using System.Text.Json.Nodes;
using Orvane.ContentMaker.Library;

namespace Orvane.Backend;

/// <summary>Keeps the push tokens of the players' games, and the messages that wait for them.</summary>
public sealed class PushMessages : IEndpoint
{
    private const int MostWaiting = 20;
    private const int LongestToken = 512;

    /// <summary>To all games of a player. The title and the text may be terms, whose {[NAME]} are filled from the data.</summary>
    /// <param name="title">Empty for a message that shows no notice.</param>
    public static void Send(Transaction transaction, string playerId, string title, string text, Dictionary<string, string> data)
    {
        foreach (var token in transaction.Rows("SELECT token FROM push_tokens WHERE player_id = $1", row => row.GetString(0), playerId))
        {
            transaction.Execute(
                "INSERT INTO push_messages (token, title, text, data) VALUES ($1, $2, $3, $4)", token, title, text, data.ToJson(entry => entry.Key, entry => entry.Value).ToJsonString());
            transaction.Execute(
                "DELETE FROM push_messages WHERE id IN (SELECT id FROM push_messages WHERE token = $1 ORDER BY id DESC LIMIT -1 OFFSET $2)",
                token, MostWaiting);
        }
    }

    /// <summary>Takes back what waits for the player's games about a friend's message, for one of them has seen to it.</summary>
    /// <param name="messageNumber">That of the message in the player's inbox.</param>
    /// <param name="keptGameId">The game that has it, and may still tell of it.</param>
    public static void Withdraw(Transaction transaction, string playerId, int messageNumber, string keptGameId = "") => transaction.Execute(
        """
        DELETE FROM push_messages WHERE json_extract(data, '$.message_id') = $2
            AND token IN (SELECT token FROM push_tokens WHERE player_id = $1 AND game_id != $3)
        """,
        playerId, $"{messageNumber}", keptGameId);

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        options.Database.Declare("""
            CREATE TABLE IF NOT EXISTS push_tokens (token TEXT PRIMARY KEY, player_id TEXT, game_id TEXT);
            CREATE TABLE IF NOT EXISTS push_messages (id INTEGER PRIMARY KEY AUTOINCREMENT, token TEXT, title TEXT, text TEXT, data TEXT);
            """);

        app.MapPost("/api/v1/notification/register_token", (HttpRequest request, Dictionary<string, string?> body) =>
        {
            var (playerId, gameId) = (request.Headers["player-id"].ToString(), request.Headers["game-id"].ToString());
            if (!request.Bears(options.Keys["PUSH_MESSAGES_API_KEY"]) || !options.IsPlayer(playerId, request.Headers["player-credential"]))
                return Results.Unauthorized();
            if (body.GetValueOrDefault("messaging_token") is not { Length: > 0 and <= LongestToken } token || gameId.Length == 0)
                return Results.BadRequest("The token or the game is missing.");

            options.Database.Transact(transaction => transaction.Execute("INSERT OR REPLACE INTO push_tokens VALUES ($1, $2, $3)", token, playerId, gameId));
            return Results.Ok();
        });

        // The token is the secret here: only the installation that made it knows it.
        app.MapPost("/api/v1/notification/take_messages", (HttpRequest request) => Results.Json(options.Database.Transact(transaction =>
            transaction.Rows(
                    "DELETE FROM push_messages WHERE token = $1 RETURNING id, title, text, data",
                    row => new JsonObject { ["id"] = row.GetInt64(0), ["title"] = row.GetString(1), ["text"] = row.GetString(2), ["data"] = JsonNode.Parse(row.GetString(3)) },
                    request.Headers["messaging-token"].ToString())
                .OrderBy(message => (long)message["id"]!).ToJson())));

        // For trying: the makers' message to everybody.
        app.MapPost("/api/v1/notification/send", (HttpRequest request, Announcement news) =>
        {
            if (!request.Bears(options.Keys["PUSH_MESSAGES_API_KEY"])) return Results.Unauthorized();

            options.Database.Transact(transaction =>
            {
                foreach (var playerId in transaction.Rows("SELECT DISTINCT player_id FROM push_tokens", row => row.GetString(0)))
                    Send(transaction, playerId, news.Title ?? "", news.Text ?? "", news.Data ?? []);
            });
            return Results.Ok();
        });
    }

    internal sealed record Announcement(string? Title, string? Text, Dictionary<string, string>? Data);
}
