namespace Orvane.Social;

/// <summary>Asks the player whether today's gift shall go to this friend. The caller has seen to it that there still is one.</summary>
public interface ISendDailyGiftToFriendUseCase : IDisposable
{
    /// <summary>True when the gift is in the outbox.</summary>
    Task<bool> SendDailyGift(IFriend friend);
}

/// <inheritdoc cref="ISendDailyGiftToFriendUseCase"/>
[AutoRegisterUseCase]
public sealed class SendDailyGiftToFriendUseCase : OrvaneUseCase, ISendDailyGiftToFriendUseCase
{
    private const string TOAST_DAILY_GIFT_SENT = "SocialTab/TOAST_DAILY_GIFT_SENT";

    [Inject] private readonly ISocialDailyGiftTracker _dailyGiftTracker = null!;

    public async Task<bool> SendDailyGift(IFriend friend)
    {
        OVL.Info("");
        using var dialog = CreateComponent<ISendDailyGiftDialogComponent>();
        var inviteSent = false;
        dialog.Controller.OnSendDailyGiftRequested += CreateHandler<string>(giftId =>
        {
            Send(friend, giftId);
            inviteSent = true;
            dialog.Controller.Close();
        });
        await Async.WaitFor(dialog.Controller.Run(friend.Name));
        OVL.Info("");
        return inviteSent;
    }

    private void Send(IFriend friend, string giftId)
    {
        OVL.Info("");
        GetDependency<IFriendshipPower>().UpdateLastInteractionWithFriend(friend);
        using var factory = CreateUseCase<ISocialMessagesFactory>();
        GetDependency<ISocialMessages>().SendMessage(factory.CreateDailyGiftMessage(friend.Id, giftId));
        _dailyGiftTracker.MarkDailyGiftSentToday();
        using var toast = new SocialToast();
        toast.Show(TOAST_DAILY_GIFT_SENT);
    }
}
