/*
 * Turns an invitation message into a tile, unless the sender is already a friend. The constructor
 * either dismisses the message or creates the tile and hands it to Offer together with AddBack.
 * AddBack adds the friend at once, while ForceAcceptAction goes through the Confirm dialog first;
 * both end in DismissAction, which dismisses the message and resolves the action.
 */
using Orvane.Engine;

namespace Orvane.Social;

/// <summary>Somebody has added the player, and can be added back. Either answer takes the message out of the inbox.</summary>
public sealed class FriendInvitationUseCase : SocialActionUseCase
{
    [Inject] private readonly IPlayerProfile playerProfile = null!;
    [Inject] private readonly ISocialMessages socialMessages = null!;
    private readonly IFriendInvitationSocialAction action;

    public FriendInvitationUseCase(IFriendInvitationSocialAction action, Node parent) : base(action.MessageId)
    {
        this.action = action;
        if (playerProfile.HasFriend(action.Friend.ID))
        {
            OVL.Info("Friend already exists, invitation skipped");
            socialMessages.DismissMessage(action.MessageId);
            return;
        }

        var component = CreateComponent<ISocialInviteBackComponent>();
        component.Create(parent, action.Friend);
        Offer(component, AddBack);
    }

    /// <summary>Who comes from a notification has not seen the tile, and is asked first.</summary>
    public override void ForceAcceptAction() => RunDialogs(Confirm);

    public override void DismissAction()
    {
        socialMessages.DismissMessage(action.MessageId);
        Resolve();
    }

    private void AddBack()
    {
        GetDependency<IAddFriend>().AddFriend(action.Friend, FriendAddSource.AddedBack);
        DismissAction();
    }

    private async Task Confirm()
    {
        using var confirmation = CreateComponent<ISocialFriendsConfirmPopupComponent>();
        if (await Async.WaitFor(confirmation.Controller.AddFriendConfirmation(action.Friend.Name, action.Friend.AvatarId)))
        {
            using var adding = CreateUseCase<IAddFriendUseCase>();
            adding.AddFriend(action.Friend, FriendAddSource.AddedBack);
        }

        // Runs after a refusal too, so the message goes whichever way the dialog is answered. An
        // exception from the dialog or from AddFriend skips this step.
        DismissAction();
    }
}
