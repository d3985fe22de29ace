namespace Orvane.Social;

/// <summary>Offers a coupon to friends, or to anybody.</summary>
public interface IShareCollectionCouponUseCase : IDisposable
{
    Task Share(CouponDTO coupon);
}
