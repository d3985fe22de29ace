namespace Orvane.Social;

/// <summary>Who the player is among friends, in all games of the family. Ask <see cref="IsReady"/> before anything else.</summary>
public interface IPlayerProfile
{
    /// <summary>Name or avatar have changed, or a new version has come.</summary>
    OrvaneEventSource OnProfileUpdated { get; set; }

    OrvaneEventSource OnFriendsListChanged { get; set; }
    OrvaneEventSource OnLastReadMessageNumberChanged { get; set; }
    OrvaneEventSource OnProfileDeleted { get; set; }

    /// <summary>The backend has answered for another player: the old id and the new one. A change of account does not raise it.</summary>
    OrvaneEventSource<string, string> OnProfileIdChanged { get; set; }

    bool IsReady();
    string GetName();
    string GetAvatarId();
    string GetProfileId();

    /// <summary>The live list, until a new version replaces it. Copy it before a loop that adds or removes.</summary>
    IReadOnlyList<IFriend> GetFriends();

    /// <summary>The newest number on the backend; it does not tell what the player has read.</summary>
    int GetLastReadMessageNumber();

    Optional<FriendData> GetSuggestedFriend();
}

public static class PlayerProfileExtensions
{
    public static bool HasFriend(this IPlayerProfile profile, string id) => profile.GetFriends().Any(friend => friend.Id == id);
}
