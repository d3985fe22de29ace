namespace Orvane.Social;

/// <summary>One question about one friend, open for as long as this lives.</summary>
public interface ISocialFriendsConfirmPopupComponent : IDisposable
{
    ISocialFriendsConfirmPopupController Controller { get; }
}

public interface ISocialFriendsConfirmPopupController : IDisposable
{
    Task<bool> AddFriendConfirmation(string friendName, string friendAvatarId);
    Task<bool> RemoveFriendConfirmation(string friendName, string friendAvatarId);
}
