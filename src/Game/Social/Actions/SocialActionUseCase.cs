namespace Orvane.Social;

/// <summary>One action of the feed while its tile is shown. Disposing it takes the tile away and closes its dialogs.</summary>
public interface ISocialActionUseCase : IDisposable
{
    /// <summary>It is done with, one way or the other, and wants to be disposed.</summary>
    OrvaneEventSource OnActionResolved { get; set; }

    /// <summary>None when it found that there is nothing left to offer.</summary>
    ISocialActionComponent? Component { get; }

    /// <summary>The message of the inbox that it stands for, if any.</summary>
    Optional<string> MessageId { get; }

    /// <summary>The player is in one of its dialogs: the feed waits with its next rebuild.</summary>
    bool IsBusy { get; }

    /// <summary>As if the player had accepted the tile.</summary>
    /// <exception cref="InvalidOperationException">It is an offer to send something, to which no notification leads.</exception>
    void ForceAcceptAction();

    void DismissAction();
}

/// <inheritdoc cref="ISocialActionUseCase"/>
public abstract class SocialActionUseCase(string? messageId = null) : OrvaneObject, ISocialActionUseCase
{
    public OrvaneEventSource OnActionResolved { get; set; } = new();

    [AutoDispose] public ISocialActionComponent? Component { get; private set; }

    public Optional<string> MessageId { get; } = new(messageId);

    public bool IsBusy { get; private set; }

    public abstract void ForceAcceptAction();

    public abstract void DismissAction();

    /// <summary>Takes over a tile that has been created, and listens to its two buttons.</summary>
    protected void Offer(ISocialActionComponent tile, Action onAccepted)
    {
        Component = tile;
        tile.Controller.OnActionAccepted += CreateHandler(onAccepted);
        tile.Controller.OnActionDismissed += CreateHandler(DismissAction);
    }

    /// <summary>Starts a course of dialogs, unless one is under way.</summary>
    protected void RunDialogs(Func<Task> dialogs)
    {
        if (IsBusy) return;

        Async.Run(async () =>
        {
            IsBusy = true;
            try
            {
                await dialogs();
            }
            finally
            {
                IsBusy = false;
            }
        });
    }

    /// <summary>Sees the tile off and tells the feed, which disposes this object inside the call.</summary>
    protected void Resolve()
    {
        Component?.SlideOut();
        OnActionResolved.Invoke();
    }
}

/// <summary>An offer to send something to a friend, whom the player picks when there are several.</summary>
public abstract class SendingActionUseCase : SocialActionUseCase
{
    [Inject] private readonly IPlayerProfile playerProfile = null!;

    public override void DismissAction() => Resolve();

    protected void OfferToSend(ISocialActionComponent tile, Func<IFriend, Task<bool>> send) => Offer(tile, () => RunDialogs(async () =>
    {
        var friends = playerProfile.GetFriends();
        if (friends.Count == 0)
        {
            Resolve();
            return;
        }

        var friend = friends.Count == 1 ? friends[0] : await PickFriend();
        if (friend is not null && await send(friend)) Resolve();
    }));

    /// <summary>None when the dialog is closed, or the one who was picked is no friend any more.</summary>
    private async Task<IFriend?> PickFriend()
    {
        IFriend? chosen = null;
        using var dialog = CreateComponent<IPickFriendDialogComponent>();
        dialog.Controller.OnFriendChosen += CreateHandler<IFriend?>(friend => chosen = friend);
        await Async.WaitFor(dialog.Controller.Run());
        return chosen;
    }
}
