/*
 * Records an art as bought or given, depending on the source, and refreshes its unlock state
 * afterwards. Collections use the same path for their arts: ClaimCollection calls Claim for each
 * item with the source it got itself.
 */
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Why the player gets something. The names are reported.</summary>
public enum ClaimSource
{
    Bought_For_Coins = 0,
    Gift = 1,
    Event = 2,
    OnlyCollectionGift = 3,
    FeaturedContent = 4,
    UnlockedOnStart = 5,
    MultiMetaGameReward = 6,
    FeaturedContentFromOffer = 7,
    Coupon = 8,
}

/// <summary>Gives an art to the player for good.</summary>
public interface IClaimArt : IDisposable
{
    void Claim(IPlayableContentItem playableContentItem, ClaimSource claimSource);
    void Claim(IPlayableContentItem playableContentItem);
}

/// <inheritdoc cref="IClaimArt"/>
[AutoRegisterUseCase]
public class ClaimArt : OrvaneUseCase, IClaimArt
{
    /// <summary>
    /// Shared with ClaimCollection, which logs the same text for a value outside the enum.
    /// </summary>
    internal const string UnsupportedSource = "Unsupported collection claim type!";

    [Inject] private readonly IDataModify _dataModify = null!;
    [Inject] private readonly IContentUnlockStateManager _unlockStates = null!;

    public void Claim(IPlayableContentItem item, ClaimSource claimSource)
    {
        switch (claimSource)
        {
            // Only records the purchase. No coins are taken here; BuyCollection has them paid
            // before it claims.
            case ClaimSource.Bought_For_Coins:
                _dataModify.Buy(item);
                OVL.Info("Item was bought for coins: " + item.Id);
                break;
            case ClaimSource.Gift or ClaimSource.MultiMetaGameReward or ClaimSource.FeaturedContentFromOffer or ClaimSource.Coupon:
                Give(item, "Item was given: ");
                break;
            case ClaimSource.Event:
                Give(item, "Item was given due to event participation. ");
                break;
            case ClaimSource.UnlockedOnStart:
                Give(item, "Item was given as initial unlocked content. ");
                break;
            // OnlyCollectionGift and FeaturedContent land here, since they stand for a collection
            // without its arts. ClaimCollection returns before it would pass them on, so only a
            // direct call brings them. Nothing is given, yet the refresh below still runs.
            default:
                OVL.Error(UnsupportedSource);
                break;
        }

        _unlockStates.RefreshArt(item);
    }

    /// <summary>
    /// Gives the art without a source, so no source can be refused and the log names none.
    /// </summary>
    public void Claim(IPlayableContentItem item)
    {
        Give(item, "Item claimed: ");
        _unlockStates.RefreshArt(item);
    }

    private void Give(IPlayableContentItem item, string message)
    {
        _dataModify.Give(item);
        OVL.Info(message + item.Id);
    }
}
