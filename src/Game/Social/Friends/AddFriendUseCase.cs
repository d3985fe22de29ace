namespace Orvane.Social;

/// <summary>Adds a friend, and tells both the friend and the player.</summary>
public interface IAddFriendUseCase : IDisposable
{
    void AddFriend(FriendData friend, FriendAddSource? source);
}
