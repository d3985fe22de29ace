namespace Orvane.Social;

/// <summary>Takes a friend code that has come by link or was typed as a coupon.</summary>
public interface IFriendRequestArrivedUseCase : IDisposable
{
    Task HandleFriendRequest(string code);
}
