/*
 * Four requests that change the player or the list of friends on the social server. Each builds a
 * small JSON body and passes it, with its method name and a label for the response, to PostChange
 * of the base class, whose task is returned unchanged.
 */
using Orvane.Engine.Json;

namespace Orvane.Social;

public sealed class ChangePlayerNameRequest : SocialServerRequest
{
    private const string METHOD = "change_player_name";
    private const string KEY_NEW_NAME = "new_name";

    public Task<bool> Execute(string newName) => PostChange(METHOD, new JsonObject { [KEY_NEW_NAME] = newName }, "[ChangePlayerName] Response: ");
}

public sealed class ChangePlayerAvatarRequest : SocialServerRequest
{
    private const string METHOD = "change_player_avatar";
    private const string KEY_NEW_AVATAR_ID = "new_avatar";

    public Task<bool> Execute(string newAvatarId) =>
        PostChange(METHOD, new JsonObject { [KEY_NEW_AVATAR_ID] = newAvatarId }, "[ChangePlayerAvatar] Response: ");
}

public sealed class AddFriendRequest : SocialServerRequest
{
    private const string METHOD = "add_friend";
    private const string KEY_FRIEND_SOURCE = "friend_source";

    /// <summary>
    /// A new FriendAddSource needs an arm here, or adding a friend from that source throws before
    /// anything is posted.
    /// </summary>
    public static string ToApiString(FriendAddSource source) => source switch
    {
        FriendAddSource.FriendCode => "friend_code",
        FriendAddSource.AddedBack => "added_back",
        FriendAddSource.FromSuggestion => "from_suggestion",
        FriendAddSource.FromSuggestionPopup => "from_suggestion_popup",
        _ => throw new ArgumentOutOfRangeException(nameof(source), source, null),
    };

    public Task<bool> Execute(string friendId, FriendAddSource? friendSource)
    {
        var body = new JsonObject { [KEY_MULTI_META_FRIEND_ID] = friendId };
        // Without a source the key is left out of the body, not sent as null. Execute isn't async,
        // so an unknown source throws at the call itself and not through the task.
        if (friendSource is { } source) body[KEY_FRIEND_SOURCE] = ToApiString(source);
        return PostChange(METHOD, body, "[AddFriend] Response: ");
    }
}

public sealed class RemoveFriendRequest : SocialServerRequest
{
    private const string METHOD = "remove_friend";

    /// <summary>
    /// Names the friend under the same key as AddFriendRequest.
    /// </summary>
    public Task<bool> Execute(string friendId) =>
        PostChange(METHOD, new JsonObject { [KEY_MULTI_META_FRIEND_ID] = friendId }, "[RemoveFriend] Response: ");
}
