using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Social;

namespace Orvane.Tools;

/// <summary>
/// The friends' backend for developers without one. It never fails and delivers nothing. Each request has an instance of
/// its own, so all that lasts is read from the device when it is needed.
/// </summary>
[AutoRegisterUseCase]
public sealed class SocialRemoteRequestFake : OrvaneUseCase, ISocialRemoteRequest, ISocialRemoteRequestDebug
{
    private const float FirstRequestSeconds = 5;

    [Inject] private readonly ISocialAvatarsProvider avatarsProvider = null!;
    [AutoDispose] private readonly SocialPersistenceData persistence = new("SocialProfileEditorAndDebug");
    [AutoDispose] private readonly SocialFriendsDataPersistenceDebug usersDataPersistencePersistence = new();

    private readonly PrefsValue<bool> wasFirstProfileDataRequest = new("SocialRemoteRequestFake_wasFirstProfileDataRequest", false);
    private readonly PrefsValue<string> messagesPersistence = new("SocialRemoteRequestFake_Messages", "");

    public async Task<Optional<PlayerProfileData>> GetProfileData()
    {
        if (!wasFirstProfileDataRequest.Value) await Async.Delay(FirstRequestSeconds);

        wasFirstProfileDataRequest.Value = true;
        await Async.DelayFrame();
        return new(LoadSnapshot());
    }

    public Task<bool> ChangePlayerName(string newName) => Change(profile => profile.Name != newName, profile => profile.Name = newName);

    public Task<bool> ChangePlayerAvatar(string newAvatarId) =>
        Change(profile => profile.AvatarId != newAvatarId, profile => profile.AvatarId = newAvatarId);

    public Task<bool> AddFriend(string friendId, FriendAddSource? friendSource) => Change(
        profile => !Has(profile, friendId) && IsKnown(friendId),
        profile => profile.Friends.Add(usersDataPersistencePersistence.Load(friendId).GetValueOrDefault()!));

    public Task<bool> RemoveFriend(string friendId) =>
        Change(profile => Has(profile, friendId), profile => profile.Friends.RemoveAll(friend => friend.ID == friendId));

    /// <summary>Every code belongs to somebody, whose name it is.</summary>
    public async Task<Optional<FriendData>> GetFriendData(string friendId)
    {
        await Async.DelayFrame();
        if (string.IsNullOrEmpty(friendId)) return new();

        var id = friendId + "_id";
        if (LoadSnapshot().Friends.Find(friend => friend.ID == id) is { } friend) return new(friend);

        var stranger = new FriendData(id, friendId, Chance.Shared.Of(avatarsProvider.GetAllAvatarsIds().ToList()));
        usersDataPersistencePersistence.Save(stranger);
        return new(stranger);
    }

    public Task<SendMessageResult> SendMessage(SocialMessage message) => Task.FromResult(SendMessageResult.Accepted);

    public async Task<Optional<IReadOnlyList<SocialMessage>>> GetMessages(int nLast)
    {
        await Async.DelayFrame();
        return new(LoadMessages().TakeLast(nLast).ToList());
    }

    public Task<Optional<Dictionary<string, FriendCouponEligibility>>> GetFriendsCategoryEligibility(string categoryId, IReadOnlyList<string> friendIds) =>
        Task.FromResult(new Optional<Dictionary<string, FriendCouponEligibility>>(
            friendIds.Distinct().ToDictionary(id => id, _ => Chance.Shared.Of(Enum.GetValues<FriendCouponEligibility>()))));

    public async Task<Optional<PlayerProfileData>> AddFriend(string friendId, string friendName, string avatarId)
    {
        await Async.DelayFrame();
        return new(Rewrite(profile =>
        {
            profile.LastMessageNumber = LoadMessages().Count;
            if (Has(profile, friendId)) return;

            var friend = new FriendData(friendId, friendName, avatarId);
            usersDataPersistencePersistence.Save(friend);
            profile.Friends.Add(friend);
            profile.VersionId++;
        }));
    }

    public void UpdateFriendData(FriendData friend)
    {
        if (string.IsNullOrEmpty(friend.ID))
        {
            OVL.Warning("UpdatePlayerData called with empty ID");
            return;
        }

        usersDataPersistencePersistence.Save(friend);
        if (Has(LoadSnapshot(), friend.ID)) Rewrite(profile => profile.Friends = profile.Friends.ConvertAll(old => old.ID == friend.ID ? friend : old));
    }

    public async Task<bool> SetLastReadMessageNumber(int lastMessageNumber)
    {
        await Async.DelayFrame();
        Rewrite(profile => profile.LastMessageNumber = Math.Max(0, lastMessageNumber));
        return true;
    }

    public void AddFakeMessage(SocialMessage message)
    {
        List<SocialMessage> messages = [.. LoadMessages(), message];
        messagesPersistence.Value = new JsonObject { ["Messages"] = SocialMessageSerializer.Serialize(messages) }.ToString();
        Rewrite(profile => profile.LastMessageNumber = messages.Count);
    }

    private static bool Has(PlayerProfileData profile, string friendId) => profile.Friends.Exists(friend => friend.ID == friendId);

    private bool IsKnown(string friendId)
    {
        if (usersDataPersistencePersistence.Load(friendId).HasValue) return true;

        OVL.Debug($"Friend with id {friendId} not found");
        return false;
    }

    /// <summary>A player's request, which makes a new version of the profile unless it changes nothing.</summary>
    private async Task<bool> Change(Func<PlayerProfileData, bool> isNeeded, Action<PlayerProfileData> change)
    {
        await Async.DelayFrame();
        if (!isNeeded(LoadSnapshot())) return false;

        Rewrite(profile =>
        {
            change(profile);
            (profile.VersionId, profile.LastMessageNumber) = (profile.VersionId + 1, LoadMessages().Count);
        });
        return true;
    }

    private PlayerProfileData Rewrite(Action<PlayerProfileData> change)
    {
        var snapshot = LoadSnapshot();
        change(snapshot);
        persistence.SaveProfile(snapshot);
        return snapshot;
    }

    private PlayerProfileData LoadSnapshot()
    {
        if (persistence.LoadProfile().TryGetValue(out var snapshot)) return snapshot;

        snapshot = new PlayerProfileData("default_id", "Default_User_Name", "avatar_0", [], versionId: 1, lastMessageNumber: 0, suggestedFriend: new());
        persistence.SaveProfile(snapshot);
        return snapshot;
    }

    private List<SocialMessage> LoadMessages() =>
        JsonNode.TryParse(messagesPersistence.Value, out var json) ? [.. SocialMessageSerializer.Deserialize(json["Messages"], log: null)] : [];
}
