/*
 * Stores and returns a player's packed record for one game, guarded by a version that changes with
 * each write. Both routes go through Answer, which checks the key and the player, reads the stored
 * row and hands it to the route's own function inside the same transaction. Outcomes that these
 * functions choose travel in the JSON body as "status" and "status_code", while the HTTP status
 * stays 200.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Mvc;

namespace Orvane.Backend;

/// <summary>Keeps one packed record for each player and game. A write names the version that it builds on, and loses when that is past.</summary>
internal sealed class CloudEndpoint : IEndpoint
{
    /// <summary>
    /// 2 &lt;&lt; 20 is 2,097,152 bytes. It limits the whole request body, so the JSON around the
    /// record counts too.
    /// </summary>
    private const int LargestRecord = 2 << 20;

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        options.Database.Declare("""
            CREATE TABLE IF NOT EXISTS cloud_values (
                player TEXT NOT NULL, game TEXT NOT NULL, version TEXT NOT NULL, value TEXT NOT NULL, PRIMARY KEY (player, game))
            """);

        app.MapGet("/cloud/v6/get_value", (HttpRequest request) => Answer(request, (_, _, stored, lastVersion) =>
            stored is null ? new JsonObject { ["status"] = "key_not_exists", ["status_code"] = 404 }
            : stored.Version == lastVersion ? new JsonObject { ["status"] = "up_to_date", ["status_code"] = 304, ["version"] = stored.Version }
            : new JsonObject { ["status"] = "ok", ["status_code"] = 200, ["version"] = stored.Version, ["value"] = stored.Value }));

        app.MapPost("/cloud/v6/put_value", (HttpRequest request, Body body) => Answer(request, (transaction, slot, stored, lastVersion) =>
        {
            if (string.IsNullOrEmpty(body.Value)) return BadRequest;
            // With version A stored, a write that names A replaces it, and a second write that
            // still names A gets the newer record back to merge with. When nothing is stored,
            // last_version is not looked at.
            if (stored is not null && stored.Version != lastVersion)
                return new JsonObject { ["status"] = "conflict", ["status_code"] = 409, ["last_value"] = stored.Value, ["last_version"] = stored.Version };

            // No counter: after the database was lost, one would come by a version again that some game still remembers.
            var version = Guid.NewGuid().ToString("N", CultureInfo.InvariantCulture);
            // The primary key is player and game, so the old row is replaced and a slot holds at
            // most one record.
            transaction.Execute("INSERT OR REPLACE INTO cloud_values VALUES ($1, $2, $3, $4)", slot.Player, slot.Game, version, body.Value);
            return new JsonObject { ["status"] = "ok", ["status_code"] = 200, ["version"] = version };
        })).WithMetadata(new RequestSizeLimitAttribute(LargestRecord));

        IResult Answer(HttpRequest request, Func<Transaction, Slot, Stored?, string?, JsonObject> answer)
        {
            string? player = request.Headers["player-id"];
            if (!request.Bears(options.Keys["CLOUD_API_KEY"], "authorization") || !options.IsPlayer(player, request.Headers["player-credentials"]))
                return Results.Json(new JsonObject { ["status"] = "authorization_failed", ["status_code"] = 401 });
            // A missing app_id gives null, which fails the pattern just as an empty or overlong
            // one does.
            if ((string?)request.Query["app_id"] is not { Length: > 0 and <= 256 } game) return Results.Json(BadRequest);

            // Reading, comparing and writing share one transaction, so no other write can slip in
            // between the version check and the insert.
            return Results.Json(options.Database.Transact(transaction =>
            {
                var stored = transaction.Rows(
                    "SELECT version, value FROM cloud_values WHERE player = $1 AND game = $2",
                    row => new Stored(row.GetString(0), row.GetString(1)), player, game);
                return answer(transaction, new Slot(player, game), stored.FirstOrDefault(), request.Query["last_version"]);
            }));
        }
    }

    private static JsonObject BadRequest => new JsonObject { ["status"] = "bad_request", ["status_code"] = 400 };

    private sealed record Slot(string Player, string Game);

    private sealed record Stored(string Version, string Value);

    internal sealed record Body(string? Value);
}
