/*
 * Stores each upload, a flat JSON object of texts, as one table row once the bearer key matches
 * and no expected member is missing or empty.
 */
using Microsoft.AspNetCore.Mvc;

namespace Orvane.Backend;

/// <summary>Keeps the recorded jigsaw plays that developers' games send.</summary>
internal sealed class GameplayRecordsEndpoint : IEndpoint
{
    private const int LargestRecord = 2 << 20;

    /// <summary>
    /// The order is that of the table's columns, since the values are bound by position; changing
    /// one without the other would put texts in the wrong columns.
    /// </summary>
    private static readonly string[] Members = ["app_id", "category", "user_id", "file_name", "data"];

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        options.Database.Declare("CREATE TABLE IF NOT EXISTS gameplay_records (app_id TEXT, category TEXT, user_id TEXT, file_name TEXT, data TEXT)");
        app.MapPost("/upload_file", (HttpRequest request, Dictionary<string, string?> record) =>
        {
            if (!request.Bears("bearer " + options.Keys["GAMEPLAY_RECORDS"], "Authorization")) return Results.Unauthorized();
            if (Members.FirstOrDefault(member => string.IsNullOrEmpty(record.GetValueOrDefault(member))) is { } missing)
                return Results.BadRequest($"'{missing}' is missing.");

            // The indexer throws on an absent member, so this relies on the check above. Members
            // that are not listed are ignored.
            object?[] values = [.. Members.Select(member => record[member])];
            options.Database.Transact(transaction => transaction.Execute("INSERT INTO gameplay_records VALUES ($1, $2, $3, $4, $5)", values));
            return Results.Ok();
        }).WithMetadata(new RequestSizeLimitAttribute(LargestRecord));
    }
}
