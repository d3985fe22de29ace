namespace Orvane.Social;

/// <summary>The record of the profile, and a live friend for each of its friends, in the same order.</summary>
public sealed class PlayerLocalProfileData(PlayerProfileData profileData)
{
    private readonly PlayerProfileData _profileData = profileData;
    private readonly List<Friend> _friends = profileData.Friends.ConvertAll(friend => new Friend(friend));

    public IReadOnlyList<IFriend> Friends => _friends;
    public string Id => _profileData.Id;
    public string Name { get => _profileData.Name; set => _profileData.Name = value; }
    public string AvatarId { get => _profileData.AvatarId; set => _profileData.AvatarId = value; }
    public int VersionId => _profileData.VersionId;
    public int LastMessageNumber { get => _profileData.LastMessageNumber; set => _profileData.LastMessageNumber = value; }
    public Optional<FriendData> SuggestedFriend { get => _profileData.SuggestedFriend; set => _profileData.SuggestedFriend = value; }

    /// <summary>A copy, which later changes leave alone.</summary>
    public PlayerProfileData Data => new(_profileData);

    public bool HasFriend(string id) => IndexOf(id) >= 0;

    public void AddFriend(FriendData friend)
    {
        _profileData.Friends.Add(friend);
        _friends.Add(new Friend(friend));
    }

    public void RemoveFriend(IFriend friend)
    {
        _profileData.Friends.RemoveAll(other => other.ID == friend.Id);
        _friends.RemoveAll(other => other.Id == friend.Id);
    }

    public void UpdateFriendFromRemote(FriendData remote)
    {
        new OVLObject(this).Info("friend update request: " + remote.ID);
        var index = IndexOf(remote.ID);
        if (index >= 0 && _friends[index].UpdateFrom(remote)) _profileData.Friends[index] = _friends[index].ToData();
    }

    private int IndexOf(string id) => _friends.FindIndex(friend => friend.Id == id);
}
