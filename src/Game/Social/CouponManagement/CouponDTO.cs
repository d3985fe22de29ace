namespace Orvane.Social;

public enum CouponType
{
    Collection = 0,
    Invite = 1,
    Unknown = 2,
}

/// <summary>A code that a player can give away.</summary>
/// <param name="RewardID">The collection, or the player who invites.</param>
/// <param name="CouponDate">When it expires; the smallest date for never.</param>
public sealed record CouponDTO(CouponType CouponType, string RewardID, string Coupon, string CouponLink, DateTime CouponDate);

public interface IGenerateCoupon
{
    [LogEvent("Coupon", "Generate", ["rewardID", "couponCode"])]
    OrvaneEventSource<string, string> CouponGenerated { get; set; }

    void Generate(CouponType couponType, string rewardId);
    Task<CouponDTO?> GenerateAsync(CouponType couponType, string rewardId);
}

public interface ICheckActiveCoupons
{
    OrvaneEventSource<int> OnCouponSynced { get; set; }

    Optional<CouponDTO> FindActiveCoupon(CouponType couponType, string rewardId);
    IReadOnlyList<CouponDTO> GetAllActiveCoupons(CouponType couponType);
}

/// <summary>Offers a coupon to friends, or to anybody.</summary>
public interface IShareCollectionCouponUseCase : IDisposable
{
    Task Share(CouponDTO coupon);
}
