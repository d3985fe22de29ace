/*
 * Keeps the friends screen in step with the player's friends and with the feed tiles it is given.
 * RefreshFriendsList runs at construction if the profile is ready, on a change of the friends list
 * and on activation; it reuses cells by friend id and spawns a limited number per pass, leaving
 * the rest to SpawnRemainingCells in later frames. Feed tiles are built elsewhere: this class
 * lists them and shows or hides the feed by their number. Clicks are passed on as events.
 */
using Orvane.Engine;

namespace Orvane.Social;

/// <summary>The feed of tiles and the list of friends. What they do is decided elsewhere.</summary>
public interface ISocialFriendsScreenController : IDisposable
{
    OrvaneEventSource OnAddFriendsRequested { get; set; }
    OrvaneEventSource<string> OnFriendClicked { get; set; }
    OrvaneEventSource OnCancelAllActionsRequested { get; set; }
    IPullToRefreshController PullToRefresh { get; }
    Node ActionsParent { get; }
    IReadOnlyList<ISocialActionComponent> SocialActions { get; }

    void ChangeActiveState(bool isActive);
    void RefreshSocialActions(IEnumerable<ISocialActionComponent> actions);

    /// <summary>Forgets the tiles; their use cases dispose them.</summary>
    void ClearSocialActions();

    void RemoveActionComponent(ISocialActionComponent component);
}

/// <inheritdoc cref="ISocialFriendsScreenController"/>
public sealed class FriendsScreenController : OrvaneObject, ISocialFriendsScreenController, IParentingController
{
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly IFriendshipPower _friendshipPower = null!;
    [AutoDispose] private readonly List<ISingleFriendComponent> _spawnedFriends = [];
    [AutoDispose] private readonly List<ISocialActionComponent> _spawnedMessages = [];
    [AutoDispose] private readonly FunFactPresenter _funFactPresenter;
    [AutoDispose] private readonly PullToRefreshController _pullToRefreshController;
    private readonly ISocialFriendsView _view;
    private bool lacksCells;

    public FriendsScreenController(ISocialFriendsView view)
    {
        _view = view;
        view.Initialize();
        view.SetActiveState(false);
        _funFactPresenter = new FunFactPresenter(view.PullToRefresh);
        _pullToRefreshController = new PullToRefreshController(view.PullToRefresh, _funFactPresenter);
        view.OnClearAllNotificationsButtonClicked += CreateHandler(OnCancelAllActionsRequested);
        if (_playerProfile.IsReady()) RefreshFriendsList();
        _playerProfile.OnFriendsListChanged += CreateHandler(RefreshFriendsList);
        view.OnAddFriendButtonClicked += CreateHandler(OnAddFriendsRequested);
    }

    public OrvaneEventSource OnAddFriendsRequested { get; set; } = new();
    public OrvaneEventSource<string> OnFriendClicked { get; set; } = new();
    public OrvaneEventSource OnCancelAllActionsRequested { get; set; } = new();
    public IPullToRefreshController PullToRefresh => _pullToRefreshController;
    public Node ActionsParent => _view.MessagesContainer;
    /// <summary>
    /// This is the live list, not a copy: RemoveActionComponent changes it, so a caller that
    /// removes tiles while looping has to loop over a copy.
    /// </summary>
    public IReadOnlyList<ISocialActionComponent> SocialActions => _spawnedMessages;

    public void ChangeActiveState(bool isActive)
    {
        _view.SetActiveState(isActive);
        if (!isActive) return;

        RefreshFriendsList();
        foreach (var cell in _spawnedFriends) cell.Controller.RefreshActiveStatus();
    }

    public void RefreshSocialActions(IEnumerable<ISocialActionComponent> actions)
    {
        // The old list is emptied before the new tiles are read, so passing SocialActions itself
        // would leave the feed empty.
        ClearSocialActions();
        _spawnedMessages.AddRange(actions);
        _view.ChangeOffersActiveState(_spawnedMessages.Count > 0);
    }

    public void ClearSocialActions() => _spawnedMessages.Clear();

    public void RemoveActionComponent(ISocialActionComponent component)
    {
        _spawnedMessages.Remove(component);
        _view.ChangeOffersActiveState(_spawnedMessages.Count > 0);
    }

    public Node GetParent() => _view.MessagesContainer;

    public Node SpawnActionChild(Func<Node, Node> spawnAction)
    {
        var child = spawnAction(_view.MessagesContainer);
        // The child is not entered in _spawnedMessages, so the feed is switched on directly; the
        // next refresh or removal goes by the count again.
        _view.ChangeOffersActiveState(true);
        return child;
    }

    private void RefreshFriendsList()
    {
        OVL.Info("");
        var friends = _friendshipPower.SortByPowerOfFriendship(_playerProfile.GetFriends().DistinctBy(friend => friend.Id));
        // DistinctBy above keeps the ids unique. Otherwise two cells could share an id, and
        // ToDictionary would throw on the next pass.
        var unclaimed = _spawnedFriends.ToDictionary(cell => cell.Controller.FriendId);
        var room = FriendsListScrollHelper.RowsInOneFrame;
        _spawnedFriends.Clear();
        foreach (var friend in friends)
        {
            // Cells at hand take up no room, new ones do. With room for 3 and 5 new friends, three
            // are spawned and room ends at -2, which sets lacksCells; the next pass reuses three,
            // spawns two and ends at 1.
            if (unclaimed.Remove(friend.Id, out var cell)) cell.Controller.Follow(friend);
            else if (room-- > 0) cell = UsingObjectScope(() => SpawnCell(friend));
            else continue;

            cell.Controller.Transform.SiblingIndex = _spawnedFriends.Count;
            _spawnedFriends.Add(cell);
        }

        // What is left belongs to people no longer in the friends list. These cells are out of
        // _spawnedFriends, so AutoDispose would miss them.
        foreach (var cell in unclaimed.Values) cell.Dispose();
        _view.ChangeTutorialActiveState(friends.Count == 0);
        _view.ChangeFriendsTileActiveState(friends.Count > 0);
        lacksCells = room < 0;
        if (lacksCells) Async.Run(SpawnRemainingCells);
    }

    private async Task SpawnRemainingCells()
    {
        do
        {
            await Async.DelayFrame();
            // While the profile is not ready, lacksCells stays true and the loop tries again in
            // the next frame.
            if (_playerProfile.IsReady()) RefreshFriendsList();
        }
        while (lacksCells);
    }

    private ISingleFriendComponent SpawnCell(IFriend friend)
    {
        var cell = CreateComponent<ISingleFriendComponent>();
        cell.Create(_view.FriendsContainer, friend);
        cell.Controller.OnFriendClicked += CreateHandler<string>(id => OnFriendClicked.Invoke(id));
        return cell;
    }
}
