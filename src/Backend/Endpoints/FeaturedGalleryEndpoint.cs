/*
 * Looks up a game's gallery in a file that is read anew for each request, so an edit takes effect
 * at once. A missing file or an unlisted game is no error: the answer is still 200, with a null
 * gallery_id.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvane.Backend;

/// <summary>The collection that a new player of a game is given, by the game's id in "featured-galleries.json".</summary>
internal sealed class FeaturedGalleryEndpoint : IEndpoint
{
    public void Map(WebApplication app, LocalBackendOptions options) =>
        app.MapPost("/api/v1/featured_gallery/get_featured_gallery", async (HttpRequest request) =>
        {
            if (!request.Bears(options.Keys["CROSS_PROMO_API_KEY"])) return Results.Unauthorized();
            if (await ReadGameId(request) is not { } gameId) return Results.BadRequest();

            var file = Path.Combine(options.SampleFolder, "featured-galleries.json");
            var galleries = File.Exists(file) ? JsonNode.Parse(await File.ReadAllTextAsync(file)) : null;
            return Results.Text(new JsonObject { ["gallery_id"] = (string?)galleries?[gameId] }.ToJsonString(), "application/json");
        });

    private static async Task<string?> ReadGameId(HttpRequest request)
    {
        try
        {
            // A missing game_id gives null by itself; one that is no string, or a body that is no
            // object, throws and ends as null below, so the caller answers 400 to them all.
            return (string?)(await JsonNode.ParseAsync(request.Body))?["game_id"];
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }
}
