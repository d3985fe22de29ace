namespace Orvane.Social;

public enum SendMessageResult
{
    Accepted,

    /// <summary>Worth another attempt later.</summary>
    Failed,

    /// <summary>The backend will never take this message.</summary>
    Refused,
}

/// <summary>The social backend. What goes wrong there is a result and never an exception; disposing ends the calls under way.</summary>
public interface ISocialRemoteRequest : IDisposable
{
    Task<Optional<PlayerProfileData>> GetProfileData();
    Task<bool> ChangePlayerName(string newName);
    Task<bool> ChangePlayerAvatar(string newAvatarId);
    Task<bool> AddFriend(string friendId, FriendAddSource? friendSource);
    Task<bool> RemoveFriend(string friendId);
    Task<Optional<FriendData>> GetFriendData(string friendId);
    Task<SendMessageResult> SendMessage(SocialMessage message);

    /// <summary>The newest messages, the oldest of them first. None, as against an empty list, when the call has failed.</summary>
    Task<Optional<IReadOnlyList<SocialMessage>>> GetMessages(int nLast);

    /// <summary>None without an answer.</summary>
    Task<Optional<Dictionary<string, FriendCouponEligibility>>> GetFriendsCategoryEligibility(string categoryId, IReadOnlyList<string> friendIds);
}

/// <summary>What a developer can plant in the backend's offline fake, which is also an <see cref="ISocialRemoteRequest"/>.</summary>
public interface ISocialRemoteRequestDebug : IDisposable
{
    Task<Optional<PlayerProfileData>> AddFriend(string friendId, string friendName, string avatarId);
    void UpdateFriendData(FriendData friend);
    Task<bool> SetLastReadMessageNumber(int lastMessageNumber);
    void AddFakeMessage(SocialMessage message);
}
