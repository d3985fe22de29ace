namespace Orvane.Social;

/// <summary>Who is closest to the player.</summary>
public interface IFriendshipPower
{
    /// <summary>The strongest friendships first, and among equal ones the friend with whom something was exchanged last.</summary>
    List<IFriend> SortByPowerOfFriendship(IEnumerable<IFriend> friends);

    void UpdateLastInteractionWithFriend(IFriend friend);
}

/// <inheritdoc cref="IFriendshipPower"/>
[AutoRegister]
public sealed class FriendshipPower : OrvaneObject, IFriendshipPower
{
    [Inject] private readonly IFriendshipPowerPersistence _persistence = null!;
    [Inject] private readonly IClock _clock = null!;
    private readonly Dictionary<string, DateTime> _friendsLastInteractions;

    public FriendshipPower() => _friendsLastInteractions = new(_persistence.Load().GetValueOrDefault()?.FriendshipPowers ?? []);

    public List<IFriend> SortByPowerOfFriendship(IEnumerable<IFriend> friends) =>
    [
        .. friends.OrderByDescending(friend => friend.RelationshipStrength)
            .ThenByDescending(friend => _friendsLastInteractions.GetValueOrDefault(friend.Id)),
    ];

    public void UpdateLastInteractionWithFriend(IFriend friend)
    {
        _friendsLastInteractions[friend.Id] = _clock.UtcTime;
        _persistence.Save(new FriendshipPowerData { FriendshipPowers = new(_friendsLastInteractions) });
    }
}
