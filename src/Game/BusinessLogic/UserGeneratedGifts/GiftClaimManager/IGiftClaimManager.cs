namespace Orvane.BusinessLogic;

public interface IGiftClaimManager
{
    /// <summary>Claims what others have sent the player, once in a run.</summary>
    Task TryClaimGift();
}
