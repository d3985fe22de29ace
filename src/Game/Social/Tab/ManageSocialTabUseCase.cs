/*
 * Connects the friends' tab to the use cases behind it and rebuilds its feed. ManageScreen does
 * the wiring; after that the class works through handlers. Activation of the tab, new messages and
 * a changed friends list can lead to RefreshSocialActions, which waits for a quiet moment and lets
 * _actionsRefresher build the tiles. The resulting SocialActionUseCases are shared:
 * OpenRequestedNotification passes them to the notification opener, and ShowWhatNewFriendsHaveSent
 * reads from them what is already on display.
 */
using Orvane.Bootstrap;

namespace Orvane.Social;

public interface IManageSocialTabUseCase : IDisposable
{
    /// <summary>Ties the tab's buttons to what they do. Needs a profile; only the first call counts.</summary>
    void ManageScreen(ISocialTabComponent component, bool isActivated);
}

/// <summary>What the buttons of the friends' tab do, and what rebuilds its feed. <see cref="SocialTabVisit"/> tells what comes by itself.</summary>
[AutoRegisterUseCase]
public sealed class ManageSocialTabUseCase : OrvaneUseCase, IManageSocialTabUseCase
{
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly ISocialRefreshRequest _socialRefreshRequest = null!;
    [Inject] private readonly ISocialMessages _socialMessages = null!;
    [Inject] private readonly ISocialNotificationMessages _socialNotificationMessages = null!;
    [AutoDispose] private readonly SocialManageFriendsAddingRequests _manageFriendsAddingRequests = new();
    [AutoDispose] private readonly SocialTabNotificationOpener _tabNotificationOpener = new();
    [AutoDispose] private readonly SocialActionsRefresher _actionsRefresher = new();
    [AutoDispose] private ISocialTabClaimCoupon _tabClaimCoupon = null!;
    [AutoDispose] private ISocialTabPullToRefresh _tabPullToRefresh = null!;
    [AutoDispose] private SocialTabVisit _visit = null!;
    private ISocialTabComponent _component = null!;
    private bool _running;
    private string clickedFriend = "";

    [LogEvent("Social", "NotificationsDisplayed", ["notificationsCount"])]
    public OrvaneEventSource<int> OnNotificationsDisplayed { get; set; } = new();

    public void ManageScreen(ISocialTabComponent component, bool isActivated)
    {
        if (_running) return;

        (_running, _component) = (true, component);
        var friends = component.FriendsController;
        _tabClaimCoupon = CreateUseCase<ISocialTabClaimCoupon>();
        _tabPullToRefresh = CreateUseCase<ISocialTabPullToRefresh>();
        // Takes _tabClaimCoupon, which therefore has to be created first; the activity handlers
        // below in turn need _visit.
        _visit = new SocialTabVisit(component, _tabClaimCoupon, _manageFriendsAddingRequests, OpenRequestedNotification);
        _tabPullToRefresh.Run(friends.PullToRefresh);
        component.ProfileController.OnProfileChangeRequested += CreateAsyncHandler(ChangeProfile);
        friends.OnAddFriendsRequested += CreateAsyncHandler(AddFriends);
        friends.OnFriendClicked += CreateHandler<string>(friendId =>
        {
            // Stored before Async.Run, because ShowClickedFriend takes no argument and reads the
            // id from this field.
            clickedFriend = friendId;
            Async.Run(ShowClickedFriend);
        });
        friends.OnCancelAllActionsRequested += CreateHandler(_actionsRefresher.DismissAllActions);
        _tabClaimCoupon.Initialize(component);
        _manageFriendsAddingRequests.ManageFriendsRequests();

        // Otherwise the activation builds the feed. Built twice, it would lose a suggestion that comes only once in a while.
        if (isActivated) Async.Run(RefreshSocialActions);
        _socialMessages.OnNewMessagesReceived += CreateAsyncHandler(RefreshSocialActions);
        _playerProfile.OnFriendsListChanged += CreateAsyncHandler(ShowWhatNewFriendsHaveSent);
        _playerProfile.OnFriendsListChanged += CreateAsyncHandler(_tabClaimCoupon.ClaimNewReceivedCouponMessages);
        // The subscription below comes too late for an activation that has already happened, so
        // the first visit is started here.
        if (isActivated) Async.Run(_visit.Run);
        component.OnActivityChanged += CreateAsyncHandler<bool>(isActive => isActive ? _visit.Run() : Task.CompletedTask);
        component.OnActivityChanged += CreateHandler<bool>(RefreshOnActivation);
        _playerProfile.OnProfileDeleted += CreateHandler(RequestReloadAll);
        _socialNotificationMessages.OnNewMessageReceived += CreateAsyncHandler(OpenRequestedNotification);
    }

    private Task OpenRequestedNotification() =>
        Async.WaitFor(_tabNotificationOpener.TryOpenRequestedNotification(_component, _actionsRefresher.SocialActionUseCases));

    private void RefreshOnActivation(bool isActive)
    {
        if (!isActive) return;

        // Requested but not awaited: the feed is rebuilt from the messages at hand, and
        // OnNewMessagesReceived rebuilds it if new ones come.
        _socialRefreshRequest.RequestRefresh(force: false);
        Async.Run(RefreshSocialActions);
    }

    /// <summary>At once, unless that would take an open dialog away from the player.</summary>
    private async Task RefreshSocialActions()
    {
        // Both conditions are tested together, since a dialog can open while the profile is still
        // loading; the rebuild starts when neither stands in the way.
        await Async.WaitUntil(() => !_actionsRefresher.IsBusy && _playerProfile.IsReady());
        UsingObjectScope(() => _actionsRefresher.RefreshSocialActions(
            _component.FriendsController, _component.SocialActionsParentingController, _tabNotificationOpener.ProtectedNotificationId));
        OnNotificationsDisplayed.Invoke(_actionsRefresher.SocialActionUseCases.Count);
    }

    /// <summary>The feed shows gifts and vibes only from friends, and somebody may have sent them before being added back.</summary>
    private async Task ShowWhatNewFriendsHaveSent()
    {
        // The tile that has added the friend ends first.
        await Async.DelayFrame();
        var shown = _actionsRefresher.SocialActionUseCases.Select(action => action.MessageId.GetValueOrDefault()).ToHashSet();
        // The "or" joins the two types into one pattern, so the check against shown applies to
        // both. The query is lazy and runs in Any below, after the test for a ready profile. A
        // gift from somebody just added back that has no tile yet triggers a rebuild; one from a
        // person who is still no friend does not.
        var waiting = _socialMessages.Messages.Where(message =>
            message.Type is SocialMessageType.DAILY_GIFT_RECEIVED or SocialMessageType.GOOD_VIBES_RECEIVED && !shown.Contains(message.Id));
        if (_playerProfile.IsReady() && waiting.Any(message => _playerProfile.HasFriend(message.SenderId))) await Async.Run(RefreshSocialActions);
    }

    private async Task ChangeProfile()
    {
        // The using lasts until the dialog has ended, because the wait is inside the method.
        // Returning the task without an await would dispose the use case while it is still
        // running.
        using var change = CreateUseCase<ISocialChangeProfile>();
        await Async.WaitFor(change.RunChangeProfile());
    }

    private async Task AddFriends()
    {
        using var adding = CreateUseCase<IAddingFriendsUseCase>();
        await Async.WaitFor(adding.Run());
    }

    // Without an argument, so that a second click opens no second dialog.
    private async Task ShowClickedFriend()
    {
        using var details = CreateUseCase<IPlayerDetailsDialogUseCase>();
        await Async.WaitFor(details.ShowPlayerDetailsDialog(clickedFriend));
    }

    /// <summary>
    /// An open popup must not hold up this reload, as the profile behind the screens has been
    /// deleted.
    /// </summary>
    private void RequestReloadAll() => GetDependency<IMainSceneReloader>().RequestReload(allowReloadEvenIfPopupOpened: true);
}
