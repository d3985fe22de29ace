/*
 * Records a collection as bought or given, reports the result, refreshes the unlock states and
 * then, for most sources, claims each art through ClaimArt. The collection is written before the
 * refresh, so that the refresh can take it into account.
 */
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Gives a collection to the player for good; most sources give its arts with it.</summary>
public interface IClaimCollection : IDisposable
{
    void Claim(IPlayableContentCollection playableContentCollection, ClaimSource claimSource);

    [LogEvent("ClaimCollection", "CollectionClaimed", ["collectionId", "claimSource"])]
    OrvaneEventSource<string, string> OnCollectionClaimed { get; set; }

    [LogEvent("ClaimCollection", "ClaimFailed", ["collectionId", "claimSource"])]
    OrvaneEventSource<string, string> OnCollectionClaimFail { get; set; }
}

/// <inheritdoc cref="IClaimCollection"/>
[AutoRegisterUseCase]
public class ClaimCollection : OrvaneUseCase, IClaimCollection
{
    [Inject] private readonly IDataModify _dataModify = null!;
    [Inject] private readonly IContentUnlockStateManager _unlockStates = null!;
    [AutoDispose] private readonly IClaimArt _claimArt;

    public ClaimCollection() => _claimArt = CreateUseCase<IClaimArt>();

    public OrvaneEventSource<string, string> OnCollectionClaimed { get; set; } = new();
    public OrvaneEventSource<string, string> OnCollectionClaimFail { get; set; } = new();

    public void Claim(IPlayableContentCollection collection, ClaimSource claimSource)
    {
        // A number cast to the enum without a matching member, such as 99, is not defined. The
        // collection is then neither bought nor given, and the fail event is raised.
        var isSupported = Enum.IsDefined(claimSource);
        if (!isSupported) OVL.Error(ClaimArt.UnsupportedSource);
        else if (claimSource == ClaimSource.Bought_For_Coins) _dataModify.Buy(collection);
        else _dataModify.Give(collection);

        (isSupported ? OnCollectionClaimed : OnCollectionClaimFail).Invoke(collection.Id, claimSource.ToString());
        _unlockStates.RefreshAfterCollectionUnlock();
        // These three sources give the collection alone; its arts keep their own locks. For Event
        // this holds although ClaimArt could give a single art with that source.
        if (claimSource is ClaimSource.Event or ClaimSource.OnlyCollectionGift or ClaimSource.FeaturedContent) return;

        // The source goes along, so arts of a bought collection are recorded as bought and those
        // of a gift as given.
        foreach (var item in collection.Items) _claimArt.Claim(item, claimSource);
    }
}
