using System.Globalization;
using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Social;

/// <summary>The text of the profile's file. When a friend was last active is not kept.</summary>
public static class SocialPersistenceDataParser
{
    private const string ID_KEY = "ID";
    private const string NAME_KEY = "Name";
    private const string AVATAR_ID_KEY = "AvatarId";
    private const string VERSION_ID_KEY = "VersionId";
    private const string LAST_MESSAGE_NUMBER_KEY = "LastMessageNumber";
    private const string FRIENDS_KEY = "Friends";
    private const string RELATIONSHIP_STRENGTH_KEY = "RelationshipStrength";
    private const string ForgottenKey = "IsForgotten";
    private const string SUGGESTED_FRIEND_KEY = "SuggestedFriend";

    public static Optional<PlayerProfileData> ParseProfile(string text)
    {
        if (!JsonNode.TryParse(text, out var json) || !json.IsObject) return new();

        var suggested = ReadPlayer(json[SUGGESTED_FRIEND_KEY]);
        var friends = json[FRIENDS_KEY].IsArray ? json[FRIENDS_KEY].Children.Select(ReadFriend).ToList() : [];
        return new(new PlayerProfileData(json[ID_KEY].Value, json[NAME_KEY].Value, json[AVATAR_ID_KEY].Value, friends,
            json[VERSION_ID_KEY].AsInt, json[LAST_MESSAGE_NUMBER_KEY].AsInt, new(suggested.ID.Length > 0 ? suggested : null)));
    }

    public static string SerializeProfile(PlayerProfileData profile)
    {
        var json = WritePlayer(profile.Id, profile.Name, profile.AvatarId);
        json[VERSION_ID_KEY] = profile.VersionId;
        json[LAST_MESSAGE_NUMBER_KEY] = profile.LastMessageNumber;
        JsonArray friends = [.. profile.Friends.Select(WriteFriend)];
        if (friends.Count > 0) json[FRIENDS_KEY] = friends;
        if (profile.SuggestedFriend.TryGetValue(out var suggested))
            json[SUGGESTED_FRIEND_KEY] = WritePlayer(suggested.ID, suggested.Name, suggested.AvatarId);
        return json.ToString();
    }

    /// <summary>The profile as support wants to read it.</summary>
    public static string BuildPrintUserData(PlayerProfileData? profile)
    {
        var friends = profile?.Friends ?? [];
        var text = new StringBuilder("SOCIAL_INFO_START\n")
            .Append($"name: {profile?.Name}\n")
            .Append($"avatar: {profile?.AvatarId}\n")
            .Append($"friends_count: {friends.Count}\n");
        foreach (var (i, friend) in friends.Index()) text.Append($"friend[{i}]: id={friend.ID}; name={friend.Name}; avatar={friend.AvatarId}\n");
        return text.Append($"last_message_number: {profile?.LastMessageNumber ?? 0}\n").Append("SOCIAL_INFO_END\n").ToString();
    }

    private static FriendData ReadPlayer(JsonNode json) => new(json[ID_KEY].Value, json[NAME_KEY].Value, json[AVATAR_ID_KEY].Value);

    private static FriendData ReadFriend(JsonNode json) => ReadPlayer(json) with
    {
        RelationshipStrength = json.Has(RELATIONSHIP_STRENGTH_KEY) ? json[RELATIONSHIP_STRENGTH_KEY].AsInt : 1, IsForgotten = json.Has(ForgottenKey),
    };

    private static JsonObject WritePlayer(string? id, string? name, string? avatarId) =>
        new() { [ID_KEY] = id ?? "", [NAME_KEY] = name ?? "", [AVATAR_ID_KEY] = avatarId ?? "" };

    private static JsonNode WriteFriend(FriendData friend)
    {
        var json = WritePlayer(friend.ID, friend.Name, friend.AvatarId);
        json[RELATIONSHIP_STRENGTH_KEY] = friend.RelationshipStrength.ToString(CultureInfo.InvariantCulture);
        if (friend.IsForgotten) json[ForgottenKey] = true;
        return json;
    }
}
