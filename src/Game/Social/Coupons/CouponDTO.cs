using System.Globalization;

namespace Orvane.Social;

public enum CouponType
{
    Collection = 0,
    Invite = 1,
    Unknown = 2,
}

/// <summary>A code that a player can give away.</summary>
/// <param name="RewardID">The collection, or the player who invites.</param>
/// <param name="CouponDate">When it expires, in UTC; the smallest and the largest date both mean never.</param>
public sealed record CouponDTO(CouponType CouponType, string RewardID, string Coupon, string CouponLink, DateTime CouponDate);

public static class ExpiredCouponExtension
{
    public static bool IsExpired(this CouponDTO coupon, DateTime utcNow) => HasPassed(coupon.CouponDate, utcNow);

    public static bool IsExpired(this RemoteCouponData coupon, DateTime utcNow) => HasPassed(coupon.ExpirationDate, utcNow);

    internal static bool HasPassed(DateTime expiry, DateTime utcNow) => expiry != DateTime.MinValue && utcNow > expiry;

    /// <summary>As the backend and the analytics take it.</summary>
    internal static string ToExpiryText(this DateTime expiry) => expiry.ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'", CultureInfo.InvariantCulture);
}
