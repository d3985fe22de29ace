/*
 * Runs one suggested friend through the feed, from tile to answer. The constructor shows the tile
 * and raises the display events, or resolves at once if the person is already a friend. A tap on
 * the add button opens Confirm, and a yes leads to ForceAcceptAction; DismissAction handles a tile
 * that is turned down. These paths end in ResolveAction, which restarts the cooldown kept by the
 * suggestions service. The tracker below lives for the scene, so it remembers across rebuilt use
 * cases whether a card was counted in this stay.
 */
using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Social;

/// <summary>The suggested friend in the feed. Either answer puts off the next suggestion.</summary>
public sealed class FriendSuggestionUseCase : SocialActionUseCase
{
    [Inject] private readonly IPlayerProfile playerProfile = null!;
    [Inject] private readonly IFriendSuggestionsService suggestions = null!;
    [Inject] private readonly IFriendSuggestionInTabImpressionTracker impressions = null!;
    private readonly FriendData friend;

    public FriendSuggestionUseCase(IFriendSuggestionSocialAction action, Node parent)
    {
        friend = action.Friend;
        if (playerProfile.HasFriend(friend.ID))
        {
            ResolveAction();
            return;
        }

        var component = CreateComponent<IFriendSuggestionComponent>();
        component.Create(parent, friend);
        OnFriendSuggestionShown.Invoke(friend.ID, FriendsCount);
        if (impressions.TryMarkFiredThisTabOpen()) OnFriendSuggestionInTabCardShown.Invoke(friend.ID);
        Offer(component, () => RunDialogs(Confirm));
    }

    [LogEvent("Social", "FriendSuggestionShown", ["suggestedUserId", "currentFriendsCount"])]
    public OrvaneEventSource<string, int> OnFriendSuggestionShown { get; set; } = new();

    [LogEvent("Social", "FriendSuggestionInTabCardShown", ["candidateUserId"])]
    public OrvaneEventSource<string> OnFriendSuggestionInTabCardShown { get; set; } = new();

    [LogEvent("Social", "FriendSuggestionAccepted", ["suggestedUserId", "currentFriendsCount"])]
    public OrvaneEventSource<string, int> OnFriendSuggestionAccepted { get; set; } = new();

    [LogEvent("Social", "FriendSuggestionDismissed", ["suggestedUserId", "currentFriendsCount"])]
    public OrvaneEventSource<string, int> OnFriendSuggestionDismissed { get; set; } = new();

    private int FriendsCount => playerProfile.GetFriends().Count;

    public override void ForceAcceptAction()
    {
        // Raised before the friend is added, so currentFriendsCount leaves the new friend out: a
        // player with 4 friends is logged with 4.
        OnFriendSuggestionAccepted.Invoke(friend.ID, FriendsCount);
        using var adding = CreateUseCase<IAddFriendUseCase>();
        adding.AddFriend(friend, FriendAddSource.FromSuggestion);
        ResolveAction();
    }

    public override void DismissAction()
    {
        OnFriendSuggestionDismissed.Invoke(friend.ID, FriendsCount);
        ResolveAction();
    }

    private async Task Confirm()
    {
        using var confirmation = CreateComponent<ISocialFriendsConfirmPopupComponent>();
        // A no leaves the tile in the feed and the cooldown untouched, since neither
        // ForceAcceptAction nor ResolveAction runs.
        if (await Async.WaitFor(confirmation.Controller.AddFriendConfirmation(friend.Name, friend.AvatarId))) ForceAcceptAction();
    }

    private void ResolveAction()
    {
        suggestions.MarkSuggestionShown();
        Resolve();
    }
}

/// <summary>Counts a suggestion once for each stay in the tab, however often the feed is rebuilt.</summary>
public interface IFriendSuggestionInTabImpressionTracker
{
    bool TryMarkFiredThisTabOpen();
}

/// <inheritdoc cref="IFriendSuggestionInTabImpressionTracker"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class FriendSuggestionInTabImpressionTracker : OrvaneObject, IFriendSuggestionInTabImpressionTracker
{
    [Inject] private readonly ITabsManager tabs = null!;
    private bool firedThisTabOpen;

    /// <summary>
    /// A change to another tab clears the flag, and a change to the social tab keeps it as it is.
    /// After a counted card, a move elsewhere gives true &amp; false = false, so the next visit
    /// counts again.
    /// </summary>
    public FriendSuggestionInTabImpressionTracker() => tabs.OnTabChanged += CreateHandler<TabType>(tab => firedThisTabOpen &= tab == TabType.Social);

    public bool TryMarkFiredThisTabOpen()
    {
        var isFirst = !firedThisTabOpen;
        firedThisTabOpen = true;
        return isFirst;
    }
}
