/*
 * Turns the JSON answers of the coupon backend into records. The list and the single check share
 * SingleCouponRead, which gives null for an entry it can't use, while a validation is read on its
 * own and picks its ids by the coupon type. No state is kept, so the calls need no order. A
 * FormatException from the parsing is let through, and ServerRequestHandler.Send turns it into a
 * failure.
 */
using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Social;

/// <summary>A coupon as the backend describes it.</summary>
/// <param name="ExpirationDate">In UTC; the largest date for never.</param>
public sealed record RemoteCouponData(string Code, string CouponType, bool IsClaimed, string RewardID, DateTime ExpirationDate, string Link);

/// <summary>Whether a code is known, and to which game it belongs.</summary>
public sealed record CouponValidationData(string Code, string CouponType, string RewardId, string GameId, bool Valid)
{
    /// <summary>
    /// Used with false for a code that the backend does not find. The other members are empty
    /// strings, so a reader meets no null.
    /// </summary>
    public CouponValidationData(bool valid) : this("", "", "", "", valid) { }
}

/// <summary>Reads the answers of the coupon backend. What lacks a member is none; what is no JSON is a <see cref="FormatException"/>.</summary>
public static class ResponseParser
{
    /// <summary>
    /// This value of claims_left means no limit, so it must not count as used up although it is
    /// below 1.
    /// </summary>
    private const int UnlimitedClaims = -1;

    /// <summary>
    /// An entry that lacks one of these is dropped. The reward's id inside the definition is
    /// checked separately, since its name varies.
    /// </summary>
    private static readonly string[] CouponMembers = ["code", "coupon_type", "claims_left", "definition", "valid_until", "coupon_link"];
    private static readonly string[] ValidationMembers = ["code", "coupon_type", "valid"];

    /// <summary>
    /// Null says that the answer has no coupons member; an empty list says that it has one without
    /// a usable entry. OfType drops the nulls, so one bad entry does not cost the others.
    /// </summary>
    public static List<RemoteCouponData>? ReadCouponList(string text)
    {
        var answer = JsonNode.Parse(text);
        OVL.Info("Request result: " + text);
        return answer.Has("coupons") ? [.. answer["coupons"].Children.Select(SingleCouponRead).OfType<RemoteCouponData>()] : null;
    }

    public static RemoteCouponData? SingleCouponRead(JsonNode entry)
    {
        if (!CouponMembers.All(entry.Has) || entry["coupon_link"].Value.Length == 0) return null;

        var definition = entry["definition"];
        // With both ids present, collection_id wins.
        var reward = definition[definition.Has("collection_id") ? "collection_id" : "multimeta_player_id"];
        if (reward.IsMissing || ReadExpiry(entry["valid_until"].Value) is not { } expiry) return null;

        // A count of 3 gives false, 0 gives true, and -1 gives false.
        var isClaimed = entry["claims_left"].AsInt is < 1 and not UnlimitedClaims;
        return new RemoteCouponData(entry["code"].Value, entry["coupon_type"].Value, isClaimed, reward.Value, expiry, entry["coupon_link"].Value);
    }

    public static RemoteCouponData? ReadCheckCoupon(string text) => SingleCouponRead(JsonNode.Parse(text));

    public static CouponValidationData? ReadValidateCoupon(string text)
    {
        var answer = JsonNode.Parse(text);
        if (!ValidationMembers.All(answer.Has))
        {
            OVL.Error("(ResponseParser) Invalid response from /valid endpoint: " + text);
            return null;
        }

        var (type, definition) = (answer["coupon_type"].Value, answer["definition"]);
        // An unknown type is no failure: it keeps its name and gets empty ids. Only the two known
        // types read the definition, which is why ValidationMembers does not demand it.
        var (rewardId, gameId) = ReadType(type) switch
        {
            CouponType.Collection => (definition["collection_id"].Value, definition["game_id"].Value),
            CouponType.Invite => (definition["multimeta_player_id"].Value, definition["game_id"].Value),
            _ => ("", ""),
        };
        return new CouponValidationData(answer["code"].Value, type, rewardId, gameId, answer["valid"].AsBool);
    }

    /// <summary>The type that the backend names, in any letter case; none for a name that this version does not know.</summary>
    internal static CouponType? ReadType(string name) => Enum.GetValues<CouponType>()
        .Cast<CouponType?>().FirstOrDefault(type => name.Equals(type.ToString(), StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Null means an unreadable date, which costs the entry; no date at all means that it never
    /// expires.
    /// </summary>
    private static DateTime? ReadExpiry(string text)
    {
        if (text.Length == 0 || text.Equals("null", StringComparison.OrdinalIgnoreCase)) return DateTime.MaxValue;

        // A time without a zone is taken as UTC, one with a zone is converted: 01:00+02:00 becomes
        // 23:00 of the day before.
        const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return DateTime.TryParse(text, CultureInfo.InvariantCulture, Utc, out var expiry) ? expiry : null;
    }
}
