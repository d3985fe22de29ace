/*
 * Registers upload and read routes around one SQLite table of events. Uploads go through Take,
 * which compares the token in the body, turns the pack into rows with Read, and inserts them in a
 * transaction that also trims the table. Reads go through the local function Show, which compares
 * the key from the query before Find searches the table and a writer turns the rows into a page or
 * into JSON.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Orvane.ContentMaker.Library;

namespace Orvane.Backend;

/// <summary>Takes packs of analytics events, and keeps the newest events for a developer to read.</summary>
internal sealed class AnalyticsEndpoint : IEndpoint
{
    public const string Page = "/analytics";
    public const string ReadersKey = "ANALYTICS_READER_KEY";
    private const int MostEvents = 10_000;
    /// <summary>
    /// Compared with the length of the event's JSON text, so it counts characters, 65,536 of them,
    /// and not bytes.
    /// </summary>
    private const int LongestEvent = 64 << 10;

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        // A game that is killed at the wrong moment packs the same events again.
        options.Database.Declare("""
            CREATE TABLE IF NOT EXISTS analytics_events (
                id INTEGER PRIMARY KEY, game TEXT NOT NULL, user TEXT NOT NULL, number INTEGER, time TEXT NOT NULL, name TEXT NOT NULL, json TEXT NOT NULL,
                UNIQUE (game, number, time))
            """);

        // A missing or misshapen member throws in this lambda; Take runs it inside its try block
        // and answers 400.
        app.MapPost(Page, (HttpRequest request) =>
            Take(request, options, pack => pack["eventPack"]!["events"]!.AsArray().Select(one => one!.AsObject())));
        // These reports hold no events, so one is made up from each and stored under a name such
        // as "Uploader/Recovered". It has no event number, and because SQLite's UNIQUE holds NULLs
        // to be distinct, repeated reports are all kept.
        foreach (var (path, action) in new[] { ("report-corrupted-event-pack", "CorruptedPacks"), ("report-recovery-mode-finished", "Recovered") })
        {
            app.MapPost($"/prod/{path}", (HttpRequest request) => Take(request, options, report =>
            [
                new() { ["category"] = "Uploader", ["action"] = action, ["count"] = (int)report["count"]!, ["eventTime"] = $"{options.Clock():O}" },
            ]));
        }

        Show(Page, (events, key, filter) => Results.Content(AnalyticsPage.Write(events, key, filter), "text/html; charset=utf-8"));
        Show(Page + ".json", (events, _, _) => Results.Json(events.Select(stored => JsonNode.Parse(stored.Json)).ToJson()));

        void Show(string path, Func<List<StoredEvent>, string, string, IResult> write) => app.MapGet(path, (string? key, string? filter) =>
            key is not null && Doorkeeper.AreSame(key, options.Keys[ReadersKey])
                ? write(Find(options, filter ?? ""), key, filter ?? "")
                : Results.Text("The address with its key is printed by a game that was started with --developer.", statusCode: StatusCodes.Status401Unauthorized));
    }

    private static async Task<IResult> Take(HttpRequest request, LocalBackendOptions options, Func<JsonNode, IEnumerable<JsonObject>> eventsOf)
    {
        List<StoredEvent> events;
        try
        {
            var pack = (await JsonNode.ParseAsync(request.Body))!;
            // The stored token is put in lower case first, so a game has to send it in that form.
            if (!Doorkeeper.AreSame((string?)pack["access_token"], options.Keys["ANALYTICS_TOKEN"].ToLowerInvariant())) return Results.Unauthorized();

            var (game, user) = (pack["gameId"]!.GetValue<string>(), pack["userId"]!.GetValue<string>());
            // The spread runs the lazy query here, inside the try block. One unreadable event
            // therefore refuses the whole pack, while one that is too long is left out and the
            // rest are kept.
            events = [.. eventsOf(pack).Select(one => Read(game, user, one)).Where(one => one.Json.Length <= LongestEvent)];
        }
        catch (Exception failure)
            when (failure is JsonException or InvalidOperationException or NullReferenceException or FormatException or ArgumentException)
        {
            return Results.BadRequest("This is no pack of events.");
        }

        options.Database.Transact(transaction =>
        {
            foreach (var one in events)
            {
                transaction.Execute(
                    "INSERT OR IGNORE INTO analytics_events (game, user, number, time, name, json) VALUES ($1, $2, $3, $4, $5, $6)",
                    one.Game, one.User, one.Number, one.Time, one.Name, one.Json);
            }

            // Newest means last stored, not latest by event time. With a highest id of 10,250 the
            // rows up to 250 go; in an empty table max(id) is NULL and nothing is deleted.
            transaction.Execute("DELETE FROM analytics_events WHERE id <= (SELECT max(id) FROM analytics_events) - $1", MostEvents);
        });
        return Results.Json(new JsonObject { ["status"] = "OK" });
    }

    private static StoredEvent Read(string game, string user, JsonObject json)
    {
        // OfType drops the parts that are missing, so an event without a label gets no trailing
        // slash.
        var name = string.Join('/', new[] { json["category"], json["action"], json["label"] }.OfType<JsonNode>());
        // Going through text accepts both 17 and "17"; anything else becomes null instead of
        // failing the pack.
        long? number = long.TryParse(json["eventNumberFromAppInstall"]?.ToString(), out var parsed) ? parsed : null;
        return new StoredEvent(game, user, number, json["eventTime"]!.GetValue<string>(), name, json.ToJsonString());
    }

    /// <summary>
    /// Looks for the filter as one run of characters, spaces included, anywhere in the joined
    /// columns. With instr, unlike LIKE, the signs % and _ stand for themselves. Times are sorted
    /// as text, which follows the clock only while they share one format.
    /// </summary>
    private static List<StoredEvent> Find(LocalBackendOptions options, string filter) => options.Database.Transact(transaction => transaction.Rows(
        """
        SELECT game, user, number, time, name, json FROM analytics_events
        WHERE instr(lower(game || ' ' || user || ' ' || name || ' ' || json), lower($1)) > 0 ORDER BY time DESC, number DESC LIMIT 1000
        """,
        row => new StoredEvent(
            row.GetString(0), row.GetString(1), row.IsDBNull(2) ? null : row.GetInt64(2), row.GetString(3), row.GetString(4), row.GetString(5)),
        filter));
}

/// <param name="Name">Category, action and label, with slashes between them.</param>
internal sealed record StoredEvent(string Game, string User, long? Number, string Time, string Name, string Json);
