/*
 * Builds the POST requests for downloading offers and for reporting an activity; sending them is
 * up to the caller. Both take the player block from Player, and Post adds the API key header, the
 * timeout and the body as text. Placements and offer types travel by their enum names, so renaming
 * a member changes what the backend receives and what CrossPromoResponseParser accepts.
 */
using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Writes the two requests of the backend that hands out offers.</summary>
public sealed class RequestCreator(CrossPromoConfig config)
{
    private const float TimeoutSeconds = 5;

    /// <summary>A time as that backend reads it, without a zone.</summary>
    public static string Format(DateTime time) => time.ToString("yyyy-MM-ddTHH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>
    /// The date goes in unchanged, so the caller must already have written it with Format.
    /// </summary>
    public WebRequest CreateDownloadRequest(
        IEnumerable<PlacementType> placements, string playerID, string gameID, string platform, string playerCredential, string languageCode,
        string localDate, IEnumerable<string> installedAppIds, int secondOfPlayToday,
        IReadOnlyDictionary<PlacementType, IReadOnlyList<OfferType>> availableOffers, RequiredFieldsDefinition requiredFieldsDefinition)
    {
        var requiredFields = requiredFieldsDefinition.RequiredFieldsDefinitions;
        return Post(config.GetOfferEndpoint, config.GetOfferApiKey, new JsonObject
        {
            ["player_data"] = Player(playerID, gameID, platform, playerCredential),
            ["language"] = languageCode,
            ["local_time"] = localDate,
            ["apps_installed"] = JsonArray.Of(installedAppIds),
            ["time_played_today"] = secondOfPlayToday,
            ["available_offers"] = JsonArray.Of(placements.Select(Placement)),
        });

        // A placement without configured offers is still listed, with an empty array. Types
        // without a definition are dropped here, which keeps the lookup in Offer from throwing:
        // with two types configured and one of them defined, one is sent.
        JsonObject Placement(PlacementType placement) => new()
        {
            ["placement_id"] = placement.ToString(),
            ["offers"] = JsonArray.Of(availableOffers.GetValueOrDefault(placement, []).Where(requiredFields.ContainsKey).Select(Offer)),
        };

        JsonObject Offer(OfferType type) => new() { ["offer_type"] = type.ToString(), ["required_fields"] = JsonArray.Of(requiredFields[type]) };
    }

    public WebRequest CreateReportRequest(
        string playerIdId, string appID, string platform, string playerIdCredentialToken, string localDate, string activityType, JsonObject activityData) =>
        Post(config.RegisterActivityEndpoint, config.RegisterActivityApiKey, new JsonObject
        {
            ["player_data"] = Player(playerIdId, appID, platform, playerIdCredentialToken),
            ["local_time"] = localDate,
            ["activity_type"] = activityType,
            ["activity_details"] = activityData,
        });

    public static JsonObject Player(string id, string gameId, string platform, string credential) =>
        new() { ["player_id"] = id, ["game_id"] = gameId, ["platform"] = platform, ["player_credential"] = credential };

    /// <summary>
    /// The body becomes text at once, so later changes to the JSON objects do not reach the
    /// request.
    /// </summary>
    private static WebRequest Post(string address, string apiKey, JsonObject body) =>
        new(address, "POST") { Headers = [new("x-api-key", apiKey)], Text = body.ToString(), Timeout = TimeoutSeconds };
}
