/*
 * Turns an action into the use case behind its tile. The type selects the class, the action is
 * cast to the matching interface where its data is needed, and the new use case is handed out only
 * if it has a Component. Invitations and suggestions get the parent node, the other kinds the
 * parenting controller.
 */
using Orvane.Engine;

namespace Orvane.Social;

/// <summary>Puts the tile of an action into the feed.</summary>
public interface ISocialActionsSpawner : IDisposable
{
    /// <summary>Empty when the action turns out to have nothing to show.</summary>
    Optional<ISocialActionUseCase> SpawnSocialAction(Node parent, IParentingController parentingController, ISocialAction action);
}

/// <inheritdoc cref="ISocialActionsSpawner"/>
[AutoRegisterUseCase]
public sealed class SocialActionsSpawner : OrvaneUseCase, ISocialActionsSpawner
{
    public Optional<ISocialActionUseCase> SpawnSocialAction(Node parent, IParentingController parentingController, ISocialAction action)
    {
        // A Type that doesn't fit the action's interface fails in the cast, and an unknown one
        // throws below; neither comes back as an empty result.
        ISocialActionUseCase useCase = action.Type switch
        {
            SocialActionType.FRIEND_INVITATION => new FriendInvitationUseCase((IFriendInvitationSocialAction)action, parent),
            SocialActionType.GOOD_VIBES_RECEIVED => new GoodVibesReceivedUseCase((IGoodVibesReceivedSocialAction)action, parentingController),
            SocialActionType.GOOD_VIBES_SENDING => new GoodVibesSendingUseCase(parentingController),
            SocialActionType.DAILY_GIFT_SENDING => new DailyGiftSendingUseCase(parentingController),
            SocialActionType.DAILY_GIFT_RECEIVED => new DailyGiftReceivedUseCase((IDailyGiftReceivedSocialAction)action, parentingController),
            SocialActionType.CATEGORY_COUPON_SENDING => new CategoryCouponSendingUseCase((ICategoryCouponSendingSocialAction)action, parentingController),
            SocialActionType.FRIEND_SUGGESTION => new FriendSuggestionUseCase((IFriendSuggestionSocialAction)action, parent),
            _ => throw new NotImplementedException($"No spawner registered for social action type: {action.Type}"),
        };
        // It isn't disposed here, so from now on that is up to the caller.
        if (useCase.Component is not null) return new(useCase);

        // The caller never sees this use case, so it has to be disposed before the empty result
        // goes back.
        useCase.Dispose();
        return new();
    }
}
