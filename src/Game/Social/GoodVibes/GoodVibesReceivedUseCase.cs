/*
 * Takes a received vibe from its tile in the feed through a popup to its end. The constructor
 * offers the tile, or drops the message if the vibe is unknown. Accepting records the interaction
 * with the friend, shows either the thanks or the vibe, and tries for a coin reward while the
 * popup is open. Once the popup has closed, the message is dismissed and the action resolved;
 * dismissing goes there directly. The number of rewards and their day are kept in preferences, and
 * so outlive this object.
 */
using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Engine;

namespace Orvane.Social;

/// <summary>A friend's vibe in the feed. The first few of a day may bring some coins.</summary>
public sealed class GoodVibesReceivedUseCase : SocialActionUseCase
{
    private const int FewestCoins = 2;
    private const int MostCoins = 5;

    [Inject] private readonly IFriendshipPower _friendshipPower = null!;
    [Inject] private readonly ISocialGoodVibesProvider _socialGoodVibesProvider = null!;
    [Inject] private readonly IClock _clock = null!;
    [Inject] private readonly SocialMessagesConfig _config;
    private readonly PrefsValue<int> _goodVibesRewardsTodayCount = new("GoodVibesReceivedTodayCount", 0);
    /// <summary>
    /// Belongs to the count above: the two are reset together. The earliest date as default makes
    /// the first vibe start a new day.
    /// </summary>
    private readonly PrefsValue<DateTime> _goodVibesToday = new("GoodVibesReceivedTodayDate", DateTime.MinValue);
    private readonly IGoodVibesReceivedSocialAction _action;

    public GoodVibesReceivedUseCase(IGoodVibesReceivedSocialAction action, IParentingController parentingController) : base(action.MessageId)
    {
        _action = action;
        // An id that isn't among those for receiving has no popup to show. The message is
        // dismissed at once, or it would come back, and no tile is made.
        if (!_socialGoodVibesProvider.GetAllGoodVibeIds(isReceiving: true).Contains(action.VibeId))
        {
            OVL.Fatal($"Unknown good vibe id: {action.VibeId}, received action skipped");
            GetDependency<ISocialMessages>().DismissMessage(action.MessageId);
            return;
        }

        var component = CreateComponent<IGoodVibesReceivedComponent>();
        component.Create(parentingController, action.Friend, action.VibeId);
        Offer(component, ForceAcceptAction);
    }

    public override void ForceAcceptAction() => RunDialogs(HandleGoodVibesReceived);

    public override void DismissAction() => ResolveAction();

    private void ResolveAction()
    {
        GetDependency<ISocialMessages>().DismissMessage(_action.MessageId);
        Resolve();
    }

    private async Task HandleGoodVibesReceived()
    {
        _friendshipPower.UpdateLastInteractionWithFriend(_action.Friend);
        await (_action.VibeId == _socialGoodVibesProvider.ThankYouVibeId ? ShowThanks() : ShowVibe());
        // Comes last, so a dialog that throws leaves the message undismissed.
        ResolveAction();
    }

    private async Task ShowThanks()
    {
        using var popup = CreateComponent<IGoodVibesCategoryThanksReceivedPopupComponent>();
        popup.Create(_action.Friend.AvatarId, _action.Friend.Name);
        // Has to follow Create, as the coins start from the popup, and precede Run, which returns
        // only when the popup is closed.
        GrantReward(popup.Controller.RewardSpawnPoint);
        await Async.WaitFor(popup.Controller.Run());
    }

    private async Task ShowVibe()
    {
        using var popup = CreateComponent<IGoodVibesReceivedPopupComponent>();
        popup.Create(_action.Friend.AvatarId, _action.Friend.Name, _action.VibeId);
        var controller = popup.Controller;
        controller.OnSendBackRequested += CreateAsyncHandler(() => SendBack(controller));
        GrantReward(controller.RewardSpawnPoint);
        await Async.WaitFor(controller.Run());
    }

    private async Task SendBack(IGoodVibesReceivedPopupController popup)
    {
        using var sending = CreateUseCase<ISendGoodVibesToFriendUseCase>();
        await Async.WaitFor(sending.SendGoodVibes(_action.Friend, ""));
        // Ends the Run that ShowVibe is waiting for, whether or not a vibe was sent, as the result
        // isn't looked at.
        popup.Close();
    }

    /// <summary>The chance shrinks with each reward of the day, not with each vibe.</summary>
    private void GrantReward(Vector3 spawnPoint)
    {
        var now = _clock.UtcTime;
        // Compares UTC calendar days, not 24 hours: a reward at 23:59 doesn't count any more at
        // 00:01.
        if (_goodVibesToday.Value.Date != now.Date) (_goodVibesToday.Value, _goodVibesRewardsTodayCount.Value) = (now, 0);

        var count = _goodVibesRewardsTodayCount.Value;
        // The count is the index of the chance. With chances 0.5, 0.3 and 0.1, the third reward of
        // a day is drawn at 0.1; a count of 3 lies past the list and gives 0.
        if (!BoolMethods.RandomBool((float)_config.GoodVibesCoinsProbabilities.ElementAtOrDefault(count))) return;

        using var coins = CreateUseCase<IAddCoins>();
        // Another installation with the same record may get the vibe, too.
        var transactionId = $"friend-vibe-{_action.Friend.Id}-{_action.MessageId}";
        // Passes 2 and 6, since the upper bound has to be one above the largest amount wanted.
        coins.AddWithAnimation(Chance.Shared.Range(FewestCoins, MostCoins + 1), "GoodVibesReceived", spawnPoint, useDelay: true, transactionId);
        // Reached only after a won draw, so a lost one leaves the next vibe the same chance.
        _goodVibesRewardsTodayCount.Value = count + 1;
    }
}
