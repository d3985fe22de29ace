using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic.UserGeneratedGifts;

/// <summary>The four requests of the gift backend, for one player.</summary>
/// <param name="version">The newest form of a gift that this client understands.</param>
public sealed class GrantGiftBackendConnection(
    User user, string addAPIKey, string invalidateAPIKey, string? gameId, string url, int version, string claimApiKey)
{
    private const float TimeoutSeconds = 3;
    private const int Ok = 200;
    private const int Created = 201;

    /// <param name="GiftData">Enciphered.</param>
    public sealed record GiftResult(string GiftId, string GiftData);

    public sealed record GiftsResults(List<GiftResult> Gifts);

    public static Result<GiftsResults> ParseGetGiftsResponse(string text) => JsonNode.TryParse(text, out var json) && json["data"] is JsonObject gifts
        ? Result<GiftsResults>.WithSuccess(new([.. gifts.Select(gift => new GiftResult(gift.Key, gift.Value.Value))]))
        : Result<GiftsResults>.WithFailure("Failed to parse response");

    public async Task<Result> CreateGift(string giftId, string payload, int giftVersion)
    {
        var body = CreateBody("gift_id", giftId);
        body["data"] = payload;
        if (giftVersion > 0) body["gift_version"] = giftVersion;
        return Judge(await Post("/api/v1/gifts/create", body, addAPIKey), "Failed to create gift", Ok, Created);
    }

    /// <param name="giftVersion">Below 0 for the connection's own.</param>
    public async Task<Result<GiftsResults>> GetGifts(int giftVersion = -1)
    {
        var response = await Post("/api/v1/gifts/list", CreateBody("gift_version", giftVersion >= 0 ? giftVersion : version), apiKey: null);
        var result = Judge(response, "Failed to get gifts", Ok);
        return result.IsSuccess ? ParseGetGiftsResponse(response.Text) : Result<GiftsResults>.WithFailure(result.ErrorMessage);
    }

    public async Task<Result> ClaimGift(GiftID gift) =>
        Judge(await Post("/api/v1/gifts/claim", CreateBody("gift_id", gift.ID), claimApiKey), "Failed to claim gift", Ok);

    public async Task<Result> InvalidateGift(GiftID gift) =>
        Judge(await Post("/api/v1/gifts/invalidate", CreateBody("gift_id", gift.ID), invalidateAPIKey), "Failed to invalidate gift", Ok);

    private static Result Judge(WebResponse response, string plainFailure, params int[] goodStatuses) =>
        response.IsSuccess && goodStatuses.Contains(response.Status)
            ? Result.Success()
            : Result.Failure(string.IsNullOrWhiteSpace(response.Error) ? plainFailure : response.Error);

    private JsonObject CreateBody(string key, JsonNode value) =>
        new() { ["user_id"] = user.ID, ["platform"] = user.Platform.ToString().ToLowerInvariant(), ["game_id"] = gameId, [key] = value };

    private Task<WebResponse> Post(string path, JsonObject body, string? apiKey) => new WebRequest(url + path, "POST")
    {
        Text = body.ToString(), Timeout = TimeoutSeconds, Headers = apiKey is null ? [] : [new("x-api-key", apiKey)],
    }.Send();
}
