namespace Orvane.Social;

/// <summary>Tells the player once what coupons are for.</summary>
public interface IWhatIsNewInCouponsUseCase : IDisposable
{
    /// <summary>Tells whether there was something new.</summary>
    Task<bool> ShowWhatIsNewPopup();
}
