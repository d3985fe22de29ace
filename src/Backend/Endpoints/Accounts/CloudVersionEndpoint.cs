using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Orvane.Backend;

/// <summary>Remembers the newest format in which a user's record was saved, so that an older game keeps its hands off it.</summary>
internal sealed class CloudVersionEndpoint : IEndpoint
{
    private const string Route = "/cloud/version/api/v1/cloud_version/";

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        options.Database.Declare(
            "CREATE TABLE IF NOT EXISTS cloud_formats (user TEXT NOT NULL, game TEXT NOT NULL, version INTEGER NOT NULL, PRIMARY KEY (user, game))");

        // The games ask this without a key; it tells no more than a number.
        app.MapPost(Route + "get", (Body body) =>
        {
            if (!body.IsSound) return Results.BadRequest("A user id and a game id are needed.");

            var version = options.Database.Transact(transaction =>
                transaction.Value<int>("SELECT version FROM cloud_formats WHERE user = $1 AND game = $2", User(body), body.GameId));
            return version > 0 ? Results.Json(new JsonObject { ["version"] = version }) : Results.NotFound(new JsonObject { ["message"] = "Version info not found" });
        });

        app.MapPost(Route + "create", (HttpRequest request, Body body) =>
        {
            if (!request.Bears(options.Keys["CLOUD_API_KEY"])) return Results.Unauthorized();
            if (!body.IsSound || body.Version <= 0) return Results.BadRequest("A user id, a game id and a version above 0 are needed.");

            options.Database.Transact(transaction =>
                transaction.Execute("INSERT OR REPLACE INTO cloud_formats VALUES ($1, $2, $3)", User(body), body.GameId, body.Version));
            return Results.Json(new JsonObject { ["status_code"] = 201, ["message"] = "Created successfully" });
        });

        // The user id is one of the player's credentials.
        string User(Body body) => options.Seal("PLAYER_BINDINGS", body.UserId);
    }

    internal sealed record Body([property: JsonPropertyName("user_id")] string UserId, [property: JsonPropertyName("game_id")] string GameId, int Version)
    {
        public bool IsSound => UserId is { Length: > 0 and <= 256 } && GameId is { Length: > 0 and <= 256 };
    }
}
