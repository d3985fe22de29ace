namespace Orvane.Social;

/// <summary>The feed's reminder that today's gift has not been sent yet.</summary>
public sealed class DailyGiftSendingUseCase : SendingActionUseCase
{
    [Inject] private readonly ISocialDailyGiftTracker dailyGiftTracker = null!;

    public DailyGiftSendingUseCase(IParentingController parentingController)
    {
        var component = CreateComponent<IDailyGiftSendingComponent>();
        component.Create(parentingController);
        OfferToSend(component, SendDailyGift);
        // It may also leave from a friend's details, or in return for another.
        dailyGiftTracker.OnDailyGiftSent += CreateHandler(() =>
        {
            if (!IsBusy) Resolve();
        });
    }

    public override void ForceAcceptAction() => throw new InvalidOperationException("Cannot force accept daily gift sending action");

    private async Task<bool> SendDailyGift(IFriend friend)
    {
        using var sending = CreateUseCase<ISendDailyGiftToFriendUseCase>();
        return await Async.WaitFor(sending.SendDailyGift(friend));
    }
}
