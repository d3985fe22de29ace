namespace Orvane.BusinessLogic.UserGeneratedGifts;

/// <summary>What support has given to one player.</summary>
/// <param name="NewLevel">Below 1 it grants nothing.</param>
/// <param name="GiftVersion">The oldest form of a gift that can hold all of this.</param>
/// <param name="WithUserConfirmation">The player is shown the gift before it is granted.</param>
public sealed record Gift(
    GiftID GiftID,
    Coins Coins,
    List<CollectionIDInfo> CollectionIDsInfo,
    List<ArtIDInfo> ArtsIDsInfo,
    Level? NewLevel,
    int GiftVersion,
    bool WithUserConfirmation)
{
    public Gift(GiftID id, Coins coins, bool withUserConfirmation) : this(id, coins, [], withUserConfirmation)
    {
    }

    public Gift(GiftID id, List<CollectionIDInfo> collections, bool withUserConfirmation) : this(id, new Coins(0), collections, withUserConfirmation)
    {
    }

    public Gift(GiftID id, Coins coins, List<CollectionIDInfo> collections, bool withUserConfirmation)
        : this(id, coins, collections, [], null, 0, withUserConfirmation)
    {
    }
}

/// <summary>The gifts that wait for a player.</summary>
public sealed class Gifts(List<Gift> gifts)
{
    public List<Gift> GetGifts() => [.. gifts];
}

/// <summary>The player whom gifts belong to, in one application of the family.</summary>
public sealed record User(string ID, Platform Platform, GameSKU GameSKU);

public sealed record GiftID(string ID);

public sealed record Coins(int Count);

public sealed record Level(int Value);

public sealed record CollectionID(string ID);

public sealed record ArtID(string ID);

public sealed record DailyID(string ID);

/// <param name="ClaimSource">Tells whether the collection's arts come with it.</param>
public sealed record CollectionIDInfo(CollectionID CollectionID, ClaimSource ClaimSource);

public sealed record ArtIDInfo(ArtID ArtID, bool IsDaily);
