namespace Orvane.Social;

/// <summary>Lets the player choose a vibe for a friend, and sends it.</summary>
public interface ISendGoodVibesToFriendUseCase : IDisposable
{
    /// <param name="friend">Who gets it.</param>
    /// <param name="goodVibeId">The one that is chosen at first; empty for any.</param>
    /// <returns>Whether a vibe is in the outbox.</returns>
    Task<bool> SendGoodVibes(IFriend friend, string goodVibeId);
}

/// <inheritdoc cref="ISendGoodVibesToFriendUseCase"/>
[AutoRegisterUseCase]
public sealed class SendGoodVibesToFriendUseCase : OrvaneUseCase, ISendGoodVibesToFriendUseCase
{
    private const string TOAST_VIBE_SENT = "SocialTab/TOAST_VIBE_SENT";

    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly IFriendshipPower _friendshipPower = null!;

    public async Task<bool> SendGoodVibes(IFriend friend, string goodVibeId)
    {
        OVL.Info("");
        using var dialog = CreateComponent<ISendGoodVibesDialogComponent>();
        var inviteSent = false;
        dialog.Controller.OnSendGoodVibesRequested += CreateHandler<string>(vibeId =>
        {
            Send(friend.Id, vibeId);
            inviteSent = true;
            dialog.Controller.Close();
        });
        await Async.WaitFor(dialog.Controller.Run(friend.Name, goodVibeId));
        OVL.Info("");
        return inviteSent;
    }

    private void Send(string friendId, string vibeId)
    {
        OVL.Info("");
        using var factory = CreateUseCase<ISocialMessagesFactory>();
        GetDependency<ISocialMessages>().SendMessage(factory.CreateGoodVibesMessage(friendId, vibeId));
        using var toast = new SocialToast();
        toast.Show(TOAST_VIBE_SENT);
        if (_playerProfile.GetFriends().FirstOrDefault(friend => friend.Id == friendId) is { } stillFriend)
            _friendshipPower.UpdateLastInteractionWithFriend(stillFriend);
    }
}

/// <summary>Thanks a friend for a coupon, without asking the player.</summary>
public interface ISendThankYouGoodVibe : IDisposable
{
    void Send(string friendId);
}

/// <inheritdoc cref="ISendThankYouGoodVibe"/>
[AutoRegisterUseCase]
[LogModule("SendThankYouGoodVibe")]
public sealed class SendThankYouGoodVibe : OrvaneUseCase, ISendThankYouGoodVibe
{
    [Inject] private readonly ISocialGoodVibesProvider _goodVibesProvider = null!;

    public void Send(string friendId)
    {
        OVL.Info("Sending thank you good vibe to friend=" + friendId);
        using var factory = CreateUseCase<ISocialMessagesFactory>();
        GetDependency<ISocialMessages>().SendMessage(factory.CreateGoodVibesMessage(friendId, _goodVibesProvider.ThankYouVibeId));
    }
}
