/*
 * Runs a received gift from its tile to its coins. The constructor offers a tile unless the
 * player's record already holds the payment. Accepting opens the popup, where a claim opens the
 * box, pays and lets the popup close; dismissing pays from the tile. The ways share isUsedUp,
 * which marks the gift as gone, and claim, the one opening that later button presses wait for.
 * ShowDialog ends in ResolveAction, as does DismissAction.
 */
using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.Social;

/// <summary>A friend's gift in the feed. It pays once, also when it is put away unopened.</summary>
public sealed class DailyGiftReceivedUseCase : SocialActionUseCase
{
    /// <summary>
    /// Both the amount that the popup names and the amount that is paid.
    /// </summary>
    private const int Coins = 15;
    private const string TransactionSource = "SocialDailyGiftReceived";
    private const string GiftToSendBack = "daily_gift";
    private const float SecondsBeforeItOpensByItself = 0.5f;
    private const float SecondsBeforeOpening = 0.5f;
    private const float SecondsForCoinsToFly = 0.6f;

    [Inject] private readonly ISocialMessages socialMessages = null!;
    [Inject] private readonly ISocialDailyGiftTracker dailyGiftTracker = null!;
    private readonly IDailyGiftReceivedSocialAction action;
    /// <summary>
    /// Null until an opening starts. It stays set after the end, and awaiting it then returns at
    /// once.
    /// </summary>
    private Task? claim;
    private bool isUsedUp;

    public DailyGiftReceivedUseCase(IDailyGiftReceivedSocialAction action, IParentingController parentingController) : base(action.MessageId)
    {
        this.action = action;
        // Needs the action set above, because the transaction id is built from it.
        if (WasPaid())
        {
            socialMessages.DismissMessage(action.MessageId);
            return;
        }

        var component = CreateComponent<IDailyGiftReceivedComponent>();
        component.Create(parentingController, action.Friend, action.DailyGiftId);
        Offer(component, ForceAcceptAction);
    }

    /// <summary>Known to the player's record, and so to every installation that shares it.</summary>
    private string TransactionId => $"friend-gift-{action.Friend.Id}-{action.MessageId}";

    public override void ForceAcceptAction() => RunDialogs(ShowDialog);

    public override void DismissAction()
    {
        // Paying uses the gift up, so the call below finds that done and only resolves. A gift
        // already used up is not paid again here.
        if (!isUsedUp && Component is IDailyGiftReceivedComponent tile) PayWithAnimation(tile.GiftPosition);
        ResolveAction();
    }

    private bool WasPaid()
    {
        using var coins = CreateUseCase<IAddCoins>();
        return coins.WasAdded(TransactionId);
    }

    private void ResolveAction()
    {
        UseUp();
        Resolve();
    }

    /// <summary>
    /// The transaction id goes along so that WasPaid finds the payment the next time this message
    /// turns up.
    /// </summary>
    private void PayWithAnimation(Vector3 from) => Pay(coins => coins.AddWithAnimation(Coins, TransactionSource, from, useDelay: true, TransactionId));

    private void Pay(Action<IAddCoins> pay)
    {
        UseUp();
        using var coins = CreateUseCase<IAddCoins>();
        pay(coins);
        // In the frame in which the gift is used up: a kill leaves both or neither.
        GetDependency<IPlayerDataManager>().SaveLocalData();
    }

    /// <summary>Comes right before the coins, so that a game that is ended over the open popup does not offer the gift again.</summary>
    private void UseUp()
    {
        // Lets ResolveAction call this after every payment without marking the tracker or
        // dismissing the message twice.
        if (isUsedUp) return;

        isUsedUp = true;
        dailyGiftTracker.MarkDailyGiftReceivedFromUser(action.Friend.Id);
        socialMessages.DismissMessage(action.MessageId);
    }

    private async Task ShowDialog()
    {
        if (isUsedUp) return;

        using var component = CreateComponent<IDailyGiftReceivedPopupComponent>();
        // Asked once, before the popup opens, because SendBack changes the answer. When true, the
        // box opens by itself and the button sends a gift back; when false, the player has to
        // press claim.
        var isSendBackEnabled = !dailyGiftTracker.WasGiftSentToday();
        component.Create(action.Friend.AvatarId, action.Friend.Name, action.DailyGiftId, Coins, isSendBackEnabled);
        GetDependency<IFriendshipPower>().UpdateLastInteractionWithFriend(action.Friend);

        var popup = component.Controller;
        // Set before the buttons are connected, so that a press joins this opening instead of
        // starting a second one.
        if (isSendBackEnabled) claim = OpenByItself(popup);
        popup.OnSendBackRequested += CreateAsyncHandler(() => SendBack(popup));
        popup.OnGiftClaimRequested += CreateAsyncHandler(() => CloseWhenClaimed(popup));
        popup.OnClosedRequested += CreateAsyncHandler(() => Leave(popup));
        // Waits for Close. An opening that started by itself does not close the popup; a button
        // has to.
        await Async.WaitFor(popup.Run());
        ResolveAction();
    }

    private Task SendBack(IDailyGiftReceivedPopupController popup)
    {
        using var factory = CreateUseCase<ISocialMessagesFactory>();
        socialMessages.SendMessage(factory.CreateDailyGiftMessage(action.Friend.Id, GiftToSendBack));
        dailyGiftTracker.MarkDailyGiftSentToday();
        return CloseWhenClaimed(popup);
    }

    /// <summary>
    /// If an opening has begun, the popup stays until it is over. Otherwise the coins are added
    /// without flying, and the popup closes at once.
    /// </summary>
    private Task Leave(IDailyGiftReceivedPopupController popup)
    {
        if (claim is not null) return CloseWhenClaimed(popup);

        Pay(coins => coins.AddOnce(Coins, "AddCoins", TransactionId));
        popup.Close();
        return Task.CompletedTask;
    }

    private async Task CloseWhenClaimed(IDailyGiftReceivedPopupController popup)
    {
        // Starts an opening only if there is none. If the player presses a button 0.3 seconds
        // after the popup came and the box opens by itself, it starts to open at about 1 second,
        // pays at 2 and lets the popup close at about 2.6.
        await (claim ??= ClaimGift(popup));
        popup.Close();
    }

    private async Task OpenByItself(IDailyGiftReceivedPopupController popup)
    {
        await Async.Delay(SecondsBeforeItOpensByItself);
        await ClaimGift(popup);
    }

    private async Task ClaimGift(IDailyGiftReceivedPopupController popup)
    {
        await Async.Delay(SecondsBeforeOpening);
        // Not awaited, as the payment is timed from the start of the opening and not from its end.
        _ = Async.Run(popup.RunClaim);
        await Async.Delay(popup.TimeToOpenGiftOnClaimSeconds);
        PayWithAnimation(popup.GiftSpawnPosition);
        await Async.Delay(SecondsForCoinsToFly);
        // The animation may outlast the fixed delays, and closing before its end would cut it off.
        await Async.WaitUntil(() => popup.WasClaimed);
    }
}
