/*
 * Serves two routes that share one key: the first reads a campaign out of a referrer and stores
 * nothing, the second keeps one advertising id for each pair of game and user.
 */
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Microsoft.AspNetCore.WebUtilities;

namespace Orvane.Backend;

/// <summary>Where installations come from: the campaign that a store's referrer names, and each player's advertising id.</summary>
internal sealed class AttributionEndpoint : IEndpoint
{
    private const string KeyName = "ATTRIBUTION_API_KEY";
    private const int LongestId = 200;

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        options.Database.Declare(
            "CREATE TABLE IF NOT EXISTS advertising_ids (game TEXT NOT NULL, user TEXT NOT NULL, id TEXT NOT NULL, PRIMARY KEY (game, user))");

        app.MapGet("/prod/get_attribution_info", (HttpRequest request) =>
        {
            // Here the word "token" stands before the key, whereas the upload below sends the key
            // bare.
            if (!request.Bears($"token {options.Keys[KeyName]}", "Authorization")) return Results.Unauthorized();

            // The referrer is a query string inside a query parameter:
            // "utm_source=a&utm_campaign=spring" yields "spring". Without a referrer the result is
            // empty and the answer is "not_detected".
            var referrer = QueryHelpers.ParseQuery(request.Query["install_referrer"]);
            return referrer.TryGetValue("utm_campaign", out var campaign)
                ? Results.Json(new JsonObject { ["status_code"] = 200, ["status"] = "detected", ["campaign"] = campaign.ToString() })
                : Results.Json(new JsonObject { ["status_code"] = 200, ["status"] = "not_detected" });
        });

        app.MapPost("/prod/advertising-id", (HttpRequest request, Upload upload) =>
        {
            if (!request.Bears(options.Keys[KeyName], "Authorization")) return Results.Unauthorized();
            // The negated pattern also matches null, so a missing, empty or overlong id is refused
            // before it can reach the NOT NULL columns.
            if (new[] { upload.Game, upload.User, upload.Idfa }.Any(id => id is not { Length: > 0 and <= LongestId })) return Results.BadRequest();

            // The primary key is game and user, so a later id replaces the earlier one.
            options.Database.Transact(transaction =>
                transaction.Execute("REPLACE INTO advertising_ids VALUES ($1, $2, $3)", upload.Game, upload.User, upload.Idfa));
            return Results.Json(new JsonObject { ["status_code"] = 200, ["status"] = "OK" });
        });
    }

    internal sealed record Upload([property: JsonPropertyName("app_id")] string? Game, [property: JsonPropertyName("user_id")] string? User, string? Idfa);
}
