namespace Orvane.Social;

/// <summary>Tells the player once what coupons are for.</summary>
public interface IWhatIsNewInCouponsUseCase : IDisposable;
