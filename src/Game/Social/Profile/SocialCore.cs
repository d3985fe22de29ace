using Orvane.Services;

namespace Orvane.Social;

public interface IUpdatePlayerProfile
{
    void ChangeName(string name);
    void ChangeAvatar(string avatarId);
}

public interface IAddFriend
{
    void AddFriend(FriendData toAdd, FriendAddSource? friendSource);
}

public interface IRemoveFriend
{
    void RemoveFriend(IFriend? friend);
}

/// <summary>
/// Keeps the profile. A change holds at once on the device and reaches the backend later; the version of each profile
/// that comes back decides who is right. A lower one than before is that of a backend that has lost its database.
/// </summary>
[AutoRegister]
public sealed class SocialCore : OrvaneObject, IPlayerProfile, IUpdatePlayerProfile, IAddFriend, IRemoveFriend
{
    /// <summary>Of a profile that nobody has changed yet: the backend has made up its name.</summary>
    private const int FirstVersion = 1;

    [Inject] private readonly ISocialPersistence _persistence = null!;
    [Inject] private readonly ISocialRemoteData _socialRemoteData = null!;
    [Inject] private readonly ISocialPlayerChange _socialPlayerChange = null!;
    private PlayerLocalProfileData? _profile;

    public SocialCore()
    {
        if (_persistence.LoadProfile().TryGetValue(out var stored)) _profile = new PlayerLocalProfileData(stored);
        _socialPlayerChange.OnPlayerChanged += CreateHandler(ClearSavedProfile);
        _socialRemoteData.OnProfileUpdated += CreateHandler<PlayerProfileData>(RefreshProfile);
    }

    public OrvaneEventSource OnProfileUpdated { get; set; } = new();
    public OrvaneEventSource OnFriendsListChanged { get; set; } = new();
    public OrvaneEventSource OnLastReadMessageNumberChanged { get; set; } = new();
    public OrvaneEventSource OnProfileDeleted { get; set; } = new();
    public OrvaneEventSource<string, string> OnProfileIdChanged { get; set; } = new();

    private PlayerLocalProfileData Profile => _profile ?? throw new InvalidOperationException("Profile is not ready yet");

    public bool IsReady() => _profile is not null;
    public string GetName() => Profile.Name;
    public string GetAvatarId() => Profile.AvatarId;
    public string GetProfileId() => Profile.Id;
    public IReadOnlyList<IFriend> GetFriends() => Profile.Friends;
    public int GetLastReadMessageNumber() => Profile.LastMessageNumber;
    public Optional<FriendData> GetSuggestedFriend() => Profile.SuggestedFriend;

    public void ChangeName(string name)
    {
        if (Profile.Name == name) return;

        OVL.Info("");
        Profile.Name = name;
        OnProfileUpdated.Invoke();
        SaveProfile();
        _socialRemoteData.RequestChangePlayerName(name);
    }

    public void ChangeAvatar(string avatarId)
    {
        if (Profile.AvatarId == avatarId) return;

        OVL.Info("");
        Profile.AvatarId = avatarId;
        OnProfileUpdated.Invoke();
        SaveProfile();
        _socialRemoteData.RequestChangePlayerAvatar(avatarId);
    }

    public void AddFriend(FriendData toAdd, FriendAddSource? friendSource)
    {
        if (Profile.HasFriend(toAdd.ID)) return;

        OVL.Info("");
        Profile.AddFriend(toAdd);
        SaveProfile();
        OnFriendsListChanged.Invoke();
        _socialRemoteData.RequestAddFriend(toAdd.ID, friendSource);
    }

    public void RemoveFriend(IFriend? friend)
    {
        var profile = Profile;
        if (friend is null || !profile.HasFriend(friend.Id)) return;

        OVL.Info("");
        profile.RemoveFriend(friend);
        SaveProfile();
        OnFriendsListChanged.Invoke();
        _socialRemoteData.RequestRemoveFriend(friend.Id);
    }

    private void RefreshProfile(PlayerProfileData fresh)
    {
        if (_profile is not null && _profile.Id != fresh.Id)
        {
            OVL.Fatal($"Clearing saved social profile {_profile.Id}, {fresh.Id}");
            OnProfileIdChanged.Invoke(_profile.Id, fresh.Id);
            ClearSavedProfile();
        }

        if (_profile is null) ApplyNewProfileVersion(fresh);
        else if (fresh.VersionId > _profile.VersionId) ApplyNewProfileVersion(WithForgottenFriends(fresh, _profile.Data.Friends.Where(friend => friend.IsForgotten)));
        else if (fresh.VersionId == _profile.VersionId) Reconcile(_profile, fresh);
        else TellAgain(_profile, fresh);
    }

    private void TellAgain(PlayerLocalProfileData held, PlayerProfileData fresh)
    {
        var restored = WithForgottenFriends(fresh, held.Data.Friends);
        // Otherwise another of the games has told them already, and they may have changed since.
        if (fresh.VersionId == FirstVersion) (restored.Name, restored.AvatarId) = (held.Name, held.AvatarId);
        ApplyNewProfileVersion(restored);
        Reconcile(_profile!, fresh);
    }

    private static PlayerProfileData WithForgottenFriends(PlayerProfileData fresh, IEnumerable<FriendData> friends)
    {
        var profile = new PlayerProfileData(fresh);
        profile.Friends.AddRange(friends.ExceptBy(fresh.Friends.Select(known => known.ID), friend => friend.ID).Select(friend => friend with { IsForgotten = true }));
        return profile;
    }

    private void ApplyNewProfileVersion(PlayerProfileData data)
    {
        _profile = new PlayerLocalProfileData(data);
        SaveProfile();
        OVL.Debug($"{data.Name} {data.AvatarId}");
        OnProfileUpdated.Invoke();
        OnFriendsListChanged.Invoke();
        OnLastReadMessageNumberChanged.Invoke();
    }

    /// <summary>The backend has seen no change since: what differs in name, avatar and friends has yet to be sent to it.</summary>
    private void Reconcile(PlayerLocalProfileData held, PlayerProfileData fresh)
    {
        if (fresh.Name != held.Name) _socialRemoteData.RequestChangePlayerName(held.Name);
        if (fresh.AvatarId != held.AvatarId) _socialRemoteData.RequestChangePlayerAvatar(held.AvatarId);
        if (fresh.LastMessageNumber != held.LastMessageNumber)
        {
            held.LastMessageNumber = fresh.LastMessageNumber;
            OnLastReadMessageNumberChanged.Invoke();
        }

        var localIds = held.Friends.Select(friend => friend.Id).ToList();
        var remoteIds = fresh.Friends.ConvertAll(friend => friend.ID);
        foreach (var id in localIds.Except(remoteIds)) _socialRemoteData.RequestAddFriend(id, null);
        foreach (var id in remoteIds.Except(localIds)) _socialRemoteData.RequestRemoveFriend(id);

        held.SuggestedFriend = fresh.SuggestedFriend;
        foreach (var friend in fresh.Friends) held.UpdateFriendFromRemote(friend);
        SaveProfile();
    }

    private void SaveProfile()
    {
        if (_profile is not null) _persistence.SaveProfile(_profile.Data);
    }

    private void ClearSavedProfile()
    {
        _persistence.ClearProfile();
        _profile = null;
        _socialRemoteData.ClearRequests();
        OnProfileDeleted.Invoke();
    }
}

public interface ISocialPlayerChange
{
    OrvaneEventSource OnPlayerChanged { get; set; }
}

/// <summary>Tells that the device has been bound to another account.</summary>
[AutoRegister]
public sealed class SocialChangePlayer : OrvaneObject, ISocialPlayerChange
{
    [Inject] private readonly IPlayerAccountProvider _playerAccountProvider = null!;

    public SocialChangePlayer() => _playerAccountProvider.OnPlayerAccountChanged += CreateHandler(OnPlayerChanged);

    public OrvaneEventSource OnPlayerChanged { get; set; } = new();
}
