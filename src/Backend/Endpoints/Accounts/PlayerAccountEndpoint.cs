using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Orvane.ContentMaker.Library;

namespace Orvane.Backend;

/// <summary>
/// Knows whose a device or a signed-in account is. Each game has bindings of its own, so that a choice in one cannot undo
/// that in another; where it has none yet it takes over those of its sisters, and so one person is one player in all five.
/// </summary>
internal sealed class PlayerAccountEndpoint : IEndpoint
{
    private const int MostCredentials = 16;
    private const int LongestText = 256;

    private static readonly string[] Types = ["device_id", "native_cloud_token", "apple_id", "google_id", "facebook_id", "app_set_id", "player_id"];

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        options.Database.Declare(
            "CREATE TABLE IF NOT EXISTS player_bindings (credential TEXT NOT NULL, game TEXT NOT NULL, player TEXT NOT NULL, UNIQUE (credential, game))");

        Route("get_player_id", "PLAYER_ACCOUNT_API_KEY", (body, transaction) => Results.Json(new JsonObject
        {
            ["player_ids"] = (
                from credential in body.Credentials
                let player = Find(transaction, Digest(credential), body.GameId)
                where player is not null
                select new JsonObject { ["credential_type"] = credential.Type, ["player_id"] = player, ["player_credential"] = options.CredentialOf(player) }).ToJson(),
        }));

        Route("create_player_id", "PLAYER_ACCOUNT_API_KEY", (body, transaction) =>
        {
            // A request is sent again when its answer got lost, and two games may start together: neither makes a second player.
            var player = body.Credentials.Select(credential => Find(transaction, Digest(credential), body.GameId)).FirstOrDefault(known => known is not null)
                ?? Guid.NewGuid().ToString();
            foreach (var credential in body.Credentials)
                if (Find(transaction, Digest(credential), body.GameId) is null) Bind(transaction, Digest(credential), body.GameId, player);
            return Results.Json(new JsonObject { ["player_id"] = player, ["player_credential"] = options.CredentialOf(player) });
        });

        Route("bind_player_id", "PLAYER_ACCOUNT_API_KEY", (body, transaction) =>
        {
            if (!options.IsPlayer(body.PlayerId, body.PlayerCredential)) return Results.Unauthorized();

            foreach (var credential in body.Credentials) Bind(transaction, Digest(credential), body.GameId, body.PlayerId);
            return Results.Json(new JsonObject { ["code"] = 200 });
        });

        Route("developer_access/unbind_player_id", "DEVELOPER_API_KEY", (body, transaction) =>
        {
            if (!options.IsPlayer(body.PlayerId, body.PlayerCredential)) return Results.Unauthorized();

            // In all games: what a sister still knew would come back with the next look-up.
            foreach (var credential in body.Credentials)
                transaction.Execute("DELETE FROM player_bindings WHERE credential = $1 AND player = $2", Digest(credential), body.PlayerId);
            return Results.Json(new JsonObject { ["status_code"] = 200 });
        });

        void Route(string name, string key, Func<Body, Transaction, IResult> answer) =>
            app.MapPost("/api/v1/player_account/" + name, (HttpRequest request, Body body) =>
                !request.Bears(options.Keys[key]) ? Results.Unauthorized()
                : !body.IsSound ? Results.BadRequest("A game id and at most 16 credentials of known types are needed.")
                : options.Database.Transact(transaction => answer(body, transaction)));

        // Whoever knows an identifier gets the player's credential for it, so the database must not tell it.
        string Digest(Credential credential) => options.Seal("PLAYER_BINDINGS", $"{credential.Type}:{credential.Id}");
    }

    private static string? Find(Transaction transaction, string credential, string game)
    {
        if (transaction.Value<string>("SELECT player FROM player_bindings WHERE credential = $1 AND game = $2", credential, game) is { } own) return own;

        var ofSister = transaction.Value<string>("SELECT player FROM player_bindings WHERE credential = $1 ORDER BY rowid DESC", credential);
        if (ofSister is not null) Bind(transaction, credential, game, ofSister);
        return ofSister;
    }

    private static void Bind(Transaction transaction, string credential, string game, string player) =>
        transaction.Execute("INSERT OR REPLACE INTO player_bindings VALUES ($1, $2, $3)", credential, game, player);

    internal sealed record Credential([property: JsonPropertyName("credential_type")] string Type, [property: JsonPropertyName("credential_id")] string Id);

    internal sealed record Body(
        [property: JsonPropertyName("game_id")] string GameId,
        [property: JsonPropertyName("player_id")] string? PlayerId,
        [property: JsonPropertyName("player_credential")] string? PlayerCredential,
        List<Credential> Credentials)
    {
        public bool IsSound => GameId is { Length: > 0 and <= LongestText } && Credentials is { Count: <= MostCredentials }
            && Credentials.TrueForAll(credential => credential is { Id.Length: > 0 and <= LongestText } && Types.Contains(credential.Type));
    }
}
