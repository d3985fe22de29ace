namespace Orvane.Social;

/// <summary>Lets the player type a coupon's code, and claims it.</summary>
public interface IEnterCouponCodeUseCase : IDisposable
{
    Task Execute();
}
