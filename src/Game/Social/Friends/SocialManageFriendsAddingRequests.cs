/*
 * Leads a friend request from its arrival to the player's answer. ManageFriendsRequests first
 * takes up a request that is already waiting, then listens for new ones. Each is cleaned from the
 * service and, unless another is being handled, goes to Confirm, which looks the player up and
 * either shows why it can't be done or asks whether to add them. A single flag keeps two such
 * dialogs from overlapping.
 */
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Social;

/// <summary>Asks the player about each friend request. One that comes while the player is being asked is dropped.</summary>
public sealed class SocialManageFriendsAddingRequests : OrvaneObject
{
    private const string ADD_FRIEND_TITLE_TAG = "CONFIRM_FRIEND_DIALOG_TITLE";

    [Inject] private readonly IFriendRequestArrivedService _friendRequestArrivedService = null!;
    [Inject] private readonly ILocalizationProvider _localizationProvider = null!;
    private bool _addingRequestInProgress;

    public bool IsAsking => _addingRequestInProgress;

    public void ManageFriendsRequests()
    {
        if (_friendRequestArrivedService.GetUnsolvedFriendRequest().TryGetValue(out var friendId)) ManageAddFriendRequest(friendId);
        _friendRequestArrivedService.OnFriendRequestArrived += CreateHandler<string>(ManageAddFriendRequest);
    }

    private void ManageAddFriendRequest(string friendId)
    {
        // Cleaned before the flag is checked, so a request that is dropped doesn't stay behind as
        // unsolved either.
        _friendRequestArrivedService.CleanRequest();
        if (!_addingRequestInProgress) Async.Run(() => Confirm(friendId));
    }

    private async Task Confirm(string friendId)
    {
        _addingRequestInProgress = true;
        try
        {
            using var players = CreateUseCase<IFriendInfoProvider>();
            var lookup = await Async.WaitFor(players.GetFriend(friendId));
            using var verifier = new VerifyFriendData();
            // An objection ends the matter with a message. AskToAdd relies on this check, as it
            // takes the looked-up player to be there.
            if (verifier.Verify(lookup).TryGetValue(out var objection)) await ShowFailedInfo(objection);
            else await AskToAdd(lookup.GetValueOrDefault()!);
        }
        finally
        {
            // Also reached when the lookup or a dialog throws; otherwise the flag would stay up
            // and block later requests.
            _addingRequestInProgress = false;
        }
    }

    private async Task AskToAdd(FriendData player)
    {
        using var popup = CreateComponent<ISocialFriendsConfirmPopupComponent>();
        if (!await Async.WaitFor(popup.Controller.AddFriendConfirmation(player.Name, player.AvatarId)))
        {
            OVL.Info("Closed without adding");
            return;
        }

        using var adding = CreateUseCase<IAddFriendUseCase>();
        adding.AddFriend(player, FriendAddSource.AddedBack);
        OVL.Info("Friend added");
    }

    private async Task ShowFailedInfo(string message)
    {
        using var popup = CreateUseCase<IInfoPopup>();
        await Async.WaitFor(popup.Show(_localizationProvider.GetTranslationSafe(SocialHelper.LocalizeTagPrefix + ADD_FRIEND_TITLE_TAG), message));
    }
}
