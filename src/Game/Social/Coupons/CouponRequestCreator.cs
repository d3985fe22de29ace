using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Social;

/// <summary>What all requests of one kind have in common.</summary>
public readonly record struct CouponRequestDTO(string FullEndpoint, string AppID, string Platform, string ApiKey, string CountryCode)
{
    public CouponRequestDTO(string endpoint, CouponConfig config, string countryCode)
        : this(endpoint, config.AppID, config.Platform, config.ApiKey, countryCode) { }

    // The key must not get into a log.
    public override string ToString() => FullEndpoint;
}

/// <summary>Writes the requests to the coupon backend.</summary>
public static class CouponRequestCreator
{
    private const float TimeoutSeconds = 5;

    public static WebRequest GetGenerateCouponRequestHelper(
        CouponRequestDTO dto, string playerCredential, string playerId, string couponType, string rewardId, string validUntil) =>
        Generate(dto, playerCredential, playerId, couponType, validUntil, new JsonObject { ["collection_id"] = rewardId, ["game_id"] = dto.AppID });

    public static WebRequest GetGenerateInviteRequestHelper(
        CouponRequestDTO dto, string playerCredential, string playerId, string couponType, string rewardId, string validUntil) =>
        Generate(dto, playerCredential, playerId, couponType, validUntil,
            new JsonObject { ["reward_id"] = "", ["multimeta_player_id"] = rewardId, ["game_id"] = dto.AppID });

    public static WebRequest GetListOfCuponsRequestHelper(CouponRequestDTO dto, string playerCredential, string playerId) =>
        Post(dto, new JsonObject { ["player_data"] = Player(dto, playerId, playerCredential) });

    public static WebRequest GetCheckCouponRequestHelper(CouponRequestDTO dto, string code) => Post(dto, new JsonObject { ["coupon_code"] = code });

    public static WebRequest GetClaimCouponRequestHelper(CouponRequestDTO dto, string code, string playerId, string playerCredential) =>
        Post(dto, new JsonObject { ["player_data"] = Player(dto, playerId, playerCredential), ["coupon_code"] = code });

    private static WebRequest Generate(
        CouponRequestDTO dto, string playerCredential, string playerId, string couponType, string validUntil, JsonObject definition) =>
        Post(dto, new JsonObject
        {
            ["player_data"] = Player(dto, playerId, playerCredential),
            ["coupon_type"] = couponType,
            ["coupon_definition"] = definition,
            ["valid_until"] = validUntil,
            ["number_of_claims"] = 1,
        });

    private static JsonObject Player(CouponRequestDTO dto, string playerId, string playerCredential) => new()
    {
        ["player_id"] = playerId,
        ["game_id"] = dto.AppID,
        ["platform"] = dto.Platform,
        ["player_credential"] = playerCredential,
        ["country"] = dto.CountryCode,
    };

    private static WebRequest Post(CouponRequestDTO dto, JsonObject body) => new(dto.FullEndpoint, "POST")
    {
        Headers = [new("x-api-key", dto.ApiKey)],
        Text = body.ToString(),
        Timeout = TimeoutSeconds,
    };
}
