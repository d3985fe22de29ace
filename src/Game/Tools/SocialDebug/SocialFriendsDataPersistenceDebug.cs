using Orvane.Engine.Json;
using Orvane.Services;
using Orvane.Social;

namespace Orvane.Tools;

/// <summary>The players whom the offline fake of the friends' backend knows.</summary>
public sealed class SocialFriendsDataPersistenceDebug : OrvaneObject
{
    [Inject] private readonly IPersistentFileStorage storage = null!;

    private ITextFileAccess File => storage.GetFile("SocialTab", "SocialFriendsDataDebug");

    public void Save(FriendData friend)
    {
        var known = LoadAll();
        var place = known.FindIndex(other => other.ID == friend.ID);
        if (place < 0) known.Add(friend);
        else known[place] = friend;
        File.Save(SocialFriendsDebugDataParser.Serialize(known));
    }

    public Optional<FriendData> Load(string friendId) => new(LoadAll().Find(friend => friend.ID == friendId));

    private List<FriendData> LoadAll() => File.Exists() ? SocialFriendsDebugDataParser.Parse(File.Load() ?? "") : [];
}

public static class SocialFriendsDebugDataParser
{
    /// <summary>Reads an array, also one that stands under "Friends".</summary>
    public static List<FriendData> Parse(string text) =>
        JsonNode.TryParse(text, out var json) && (json.IsArray ? json : json["Friends"]) is { IsArray: true } list
            ? [.. list.Children.Select(entry => new FriendData(entry["ID"].Value, entry["Name"].Value, entry["AvatarId"].Value))]
            : [];

    public static string Serialize(List<FriendData> friends) =>
        JsonArray.Of(friends.Select(friend => new JsonObject { ["ID"] = friend.ID, ["Name"] = friend.Name, ["AvatarId"] = friend.AvatarId })).ToString();
}
