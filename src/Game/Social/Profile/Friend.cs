namespace Orvane.Social;

/// <summary>A friend as backend, file and profile hand it to each other.</summary>
/// <param name="LastActiveDate">In UTC; only the backend knows it.</param>
/// <param name="IsForgotten">The backend has lost its database, and the friend has not been back there since.</param>
public sealed record FriendData(
    string ID, string Name, string AvatarId, int RelationshipStrength = 1, DateTime? LastActiveDate = null, bool IsForgotten = false);

public enum FriendAddSource
{
    FriendCode = 0,
    AddedBack = 1,
    FromSuggestion = 2,
    FromSuggestionPopup = 3,
}

public enum FriendCouponEligibility
{
    DoesntHaveCategory = 0,
    HasCategory = 1,
}

/// <summary>A friend in the player's list, who follows what the backend tells until a new version of the profile comes.</summary>
public interface IFriend
{
    OrvaneEventSource OnFriendUpdated { get; set; }
    string Name { get; }
    string Id { get; }
    string AvatarId { get; }
    int RelationshipStrength { get; }
    DateTime? LastActiveDate { get; }

    FriendData ToData();
}

/// <inheritdoc cref="IFriend"/>
[LogModule("SocialSingleFriend")]
public sealed class Friend(FriendData data) : IFriend
{
    private FriendData current = data;

    public OrvaneEventSource OnFriendUpdated { get; set; } = new();
    public string Name => current.Name;
    public string Id => current.ID;
    public string AvatarId => current.AvatarId;
    public int RelationshipStrength => current.RelationshipStrength;
    public DateTime? LastActiveDate => current.LastActiveDate;

    public FriendData ToData() => current with { };

    /// <summary>Takes all but the id; false when nothing of it is new.</summary>
    public bool UpdateFrom(FriendData data)
    {
        var updated = data with { ID = Id };
        if (updated == current) return false;

        current = updated;
        new OVLObject(this).Info($"Friend {Id} updated: {Name} {AvatarId}");
        OnFriendUpdated.Invoke();
        return true;
    }
}
