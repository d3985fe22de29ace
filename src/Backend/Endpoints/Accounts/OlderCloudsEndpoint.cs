/*
 * Answers for the older record store and for the backup download. The two record routes share
 * Answer, which checks the key, needs a user token, derives the slot and passes on the user's own
 * row or else the sample. The local function Zipped packs a text file from the keys' folder into
 * an archive in memory, both for that sample and for the backup route. Failures of the record
 * routes are told in the JSON "status", with HTTP status 200.
 */
using System.IO.Compression;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Mvc;

namespace Orvane.Backend;

/// <summary>
/// Where records were kept before, and the backups for emergencies. Both are empty unless somebody wants to try them: the files
/// "older-record.json" and "backup.json" beside the keys then answer for every user who has nothing of their own.
/// </summary>
internal sealed class OlderCloudsEndpoint : IEndpoint
{
    private const int LargestRecord = 2 << 20;

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        options.Database.Declare("CREATE TABLE IF NOT EXISTS older_cloud_values (slot TEXT PRIMARY KEY, version TEXT NOT NULL, value TEXT NOT NULL)");

        app.MapGet("/cloud/legacy/get_value", (HttpRequest request) => Answer(request, (_, _, stored) =>
            stored is null ? new JsonObject { ["status"] = "key_not_exists" }
            : stored.Version == request.Query["last_version"] ? new JsonObject { ["status"] = "up_to_date", ["version"] = stored.Version }
            : new JsonObject { ["status"] = "ok", ["version"] = stored.Version, ["value"] = stored.Value }));

        app.MapPost("/cloud/legacy/put_value", (HttpRequest request, Body body) => Answer(request, (transaction, slot, stored) =>
        {
            if (string.IsNullOrEmpty(body.Value)) return new JsonObject { ["status"] = "bad_request" };
            // The sample counts as stored here. A user without a row reads version "sample" and
            // must name it in the first write; from then on their own row with its new version is
            // found instead.
            if (stored is not null && stored.Version != request.Query["last_version"])
                return new JsonObject { ["status"] = "conflict", ["last_value"] = stored.Value, ["last_version"] = stored.Version };

            var version = Guid.NewGuid().ToString();
            transaction.Execute("INSERT OR REPLACE INTO older_cloud_values VALUES ($1, $2, $3)", slot, version, body.Value);
            return new JsonObject { ["status"] = "ok", ["version"] = version };
        })).WithMetadata(new RequestSizeLimitAttribute(LargestRecord));

        // The user's name only shapes the entry's name within the archive; the content is the same
        // for all. Without a backup file the answer is 404.
        app.MapGet("/api/v1/fallback_cloud/{game}/cloud_fallback_data_v2/{user}.zip", (string user) =>
            Zipped("backup.json", $"{user}_fallback_cloud_data_v2.json") is { } backup ? Results.Bytes(backup, "application/zip") : Results.NotFound());

        IResult Answer(HttpRequest request, Func<Transaction, string, Stored?, JsonObject> answer)
        {
            if (!request.Bears(options.Keys["CLOUD_API_KEY"], "Authorization")) return Results.Json(new JsonObject { ["status"] = "authorization_failed" });
            // The cast turns a missing header into null, so that the second header is tried only
            // when the first is absent.
            if (((string?)request.Headers["cloud-token-authorization"] ?? request.Headers["User-Authorization"]) is not { Length: > 0 } token)
                return Results.Json(new JsonObject { ["status"] = "cloud_token_not_exists" });

            // A JSON array keeps the parts apart: "a" with "bc" and "ab" with "c" would be the
            // same text if simply joined. A missing query value becomes null in it.
            var slot = options.Seal("PLAYER_BINDINGS", new JsonArray(token, (string?)request.Query["app_id"], (string?)request.Query["key"]).ToJsonString());
            // Built before the transaction begins, so that reading and packing the file does not
            // keep other transactions waiting.
            var sample = Zipped("older-record.json", "zipped.json") is { } record ? new Stored("sample", Convert.ToBase64String(record)) : null;
            return Results.Json(options.Database.Transact(transaction =>
            {
                var own = transaction.Rows(
                    "SELECT version, value FROM older_cloud_values WHERE slot = $1", row => new Stored(row.GetString(0), row.GetString(1)), slot);
                return answer(transaction, slot, own.FirstOrDefault() ?? sample);
            }));
        }

        byte[]? Zipped(string fileName, string entryName)
        {
            var file = Path.Combine(options.Keys.Folder, fileName);
            if (!File.Exists(file)) return null;

            using var bytes = new MemoryStream();
            // The archive writes its directory only when disposed, so this block must end before
            // the bytes are taken. The entry is closed first, being declared inside. ToArray still
            // works although the archive has closed the stream.
            using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
            {
                using var entry = archive.CreateEntry(entryName).Open();
                entry.Write(Encoding.UTF8.GetBytes(File.ReadAllText(file)));
            }

            return bytes.ToArray();
        }
    }

    private sealed record Stored(string Version, string Value);

    internal sealed record Body(string? Value);
}
