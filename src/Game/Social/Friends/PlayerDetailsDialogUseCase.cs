namespace Orvane.Social;

public interface IPlayerDetailsDialogUseCase : IDisposable
{
    /// <summary>Shows a friend until the player has sent something, has removed them, or leaves.</summary>
    Task ShowPlayerDetailsDialog(string friendId);
}

[AutoRegisterUseCase]
public sealed class PlayerDetailsDialogUseCase : OrvaneUseCase, IPlayerDetailsDialogUseCase
{
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    private bool isActing;

    public async Task ShowPlayerDetailsDialog(string friendId)
    {
        if (FindFriend(friendId) is not { } friend) return;

        using var details = CreateComponent<IPlayerDetailsComponent>();
        details.Create(friend);
        var dialog = details.Controller;
        dialog.OnFriendRemoveRequested += CreateAsyncHandler<string>(id => CloseAfter(dialog, () => RemoveFriendWithConfirmAsync(id)));
        dialog.OnSendGoodVibesRequested += CreateAsyncHandler(() => CloseAfter(dialog, () => SendGoodVibes(friend)));
        if (GetDependency<ISocialDailyGiftTracker>().WasGiftSentToday()) dialog.DisableDailyGiftButton();
        else dialog.OnSendDailyGiftRequested += CreateAsyncHandler(() => CloseAfter(dialog, () => SendDailyGift(friend, dialog)));
        await Async.WaitFor(dialog.Run());
    }

    public async Task<bool> RemoveFriendWithConfirmAsync(string friendId)
    {
        if (FindFriend(friendId) is not { } friend)
        {
            OVL.Error("Friend not found");
            return false;
        }

        using var popup = CreateComponent<ISocialFriendsConfirmPopupComponent>();
        if (!await Async.WaitFor(popup.Controller.RemoveFriendConfirmation(friend.Name, friend.AvatarId))) return false;

        using var removing = CreateUseCase<IRemoveFriendUseCase>();
        removing.RemoveFriend(friend);
        return true;
    }

    private IFriend? FindFriend(string friendId) => _playerProfile.GetFriends().FirstOrDefault(friend => friend.Id == friendId);

    /// <summary>One action at a time, for each opens a dialog of its own.</summary>
    private async Task CloseAfter(IPlayerDetailsController dialog, Func<Task<bool>> action)
    {
        if (isActing) return;

        isActing = true;
        try
        {
            if (await action()) dialog.Close();
        }
        finally
        {
            isActing = false;
        }
    }

    private async Task<bool> SendGoodVibes(IFriend friend)
    {
        using var sending = CreateUseCase<ISendGoodVibesToFriendUseCase>();
        return await Async.WaitFor(sending.SendGoodVibes(friend, ""));
    }

    private async Task<bool> SendDailyGift(IFriend friend, IPlayerDetailsController dialog)
    {
        using var sending = CreateUseCase<ISendDailyGiftToFriendUseCase>();
        var isSent = await Async.WaitFor(sending.SendDailyGift(friend));
        if (isSent) dialog.DisableDailyGiftButton();
        return isSent;
    }
}
