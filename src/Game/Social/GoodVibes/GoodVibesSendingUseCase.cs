/*
 * Suggests a random vibe in the feed and sends it to the friend that the base class passes to
 * SendGoodVibes.
 */
namespace Orvane.Social;

/// <summary>The feed's suggestion to send a vibe, which it draws by chance.</summary>
public sealed class GoodVibesSendingUseCase : SendingActionUseCase
{
    private readonly string _vibeId;

    public GoodVibesSendingUseCase(IParentingController parentingController)
    {
        // Drawn once and kept, so that the vibe on the tile is the one that is sent.
        _vibeId = GetDependency<ISocialGoodVibesProvider>().GetAllGoodVibeIds(isReceiving: false).ToList().RandomElement();
        var component = CreateComponent<IGoodVibesSendingComponent>();
        component.Create(parentingController, _vibeId);
        OfferToSend(component, SendGoodVibes);
    }

    /// <summary>
    /// Sending needs a friend to be chosen, which a forced accept can't supply.
    /// </summary>
    public override void ForceAcceptAction() => throw new InvalidOperationException("Cannot force accept good vibe sending action");

    private async Task<bool> SendGoodVibes(IFriend friend)
    {
        using var sending = CreateUseCase<ISendGoodVibesToFriendUseCase>();
        return await Async.WaitFor(sending.SendGoodVibes(friend, _vibeId));
    }
}
