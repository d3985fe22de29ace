namespace Orvane.Social;

/// <summary>The whole profile, as the backend sends it and the file keeps it.</summary>
public sealed class PlayerProfileData(
    string id, string name, string avatarId, List<FriendData>? friends, int versionId, int lastMessageNumber, Optional<FriendData> suggestedFriend)
{
    /// <summary>A copy with a list of its own.</summary>
    public PlayerProfileData(PlayerProfileData other)
        : this(other.Id, other.Name, other.AvatarId, [.. other.Friends], other.VersionId, other.LastMessageNumber, other.SuggestedFriend)
    {
    }

    public string Name { get; set; } = name;
    public string AvatarId { get; set; } = avatarId;
    public string Id { get; set; } = id;
    public List<FriendData> Friends { get; set; } = friends ?? [];

    /// <summary>Only the backend raises it.</summary>
    public int VersionId { get; set; } = versionId;

    /// <summary>The number of the newest message that the backend holds for the player.</summary>
    public int LastMessageNumber { get; set; } = lastMessageNumber;

    public Optional<FriendData> SuggestedFriend { get; set; } = suggestedFriend;
}
