using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>The list of all friends to choose one from, open for as long as this lives.</summary>
public interface IPickFriendDialogComponent : IDisposable
{
    IPickFriendDialogController Controller { get; }
}

public interface IPickFriendDialogController : IDisposable
{
    /// <summary>Raised before <see cref="Run"/> ends; with null when that friend has gone meanwhile.</summary>
    OrvaneEventSource<IFriend?> OnFriendChosen { get; set; }

    Task Run();
}

public interface IPickFriendDialogView
{
    /// <summary>For a choice that is not made by one of the cells.</summary>
    OrvaneEventSource<IFriend> OnFriendSelected { get; set; }

    OrvaneEventSource OnCloseClicked { get; set; }
    Node FriendsContainer { get; }

    void Initialize(int scrollHeight);
    void Close();
}

public static class FriendsListScrollHelper
{
    /// <summary>More than fill the screen. Made all at once, the rows of 200 friends would hold it for several frames.</summary>
    public const int RowsInOneFrame = 10;

    private const int RowHeight = 250;

    public static int CalculateScrollHeight(int friendsCount, int minHeight, int maxHeight) => Math.Min(minHeight + RowHeight * friendsCount, maxHeight);
}

[AutoRegisterComponent]
public sealed class PickFriendDialogComponent : OrvaneComponent, IPickFriendDialogComponent
{
    private readonly IPickFriendDialogView view = SocialPopupView.Open<IPickFriendDialogView>();

    public PickFriendDialogComponent() => Controller = new PickFriendDialogController(view);

    [AutoDispose] public IPickFriendDialogController Controller { get; }

    protected override void OnDispose()
    {
        view.Close();
        base.OnDispose();
    }
}

public sealed class PickFriendDialogController : OrvaneObject, IPickFriendDialogController
{
    private const int LeastHeight = 30;
    private const int MostHeight = 1030;

    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [AutoDispose] private readonly List<ISingleFriendSelectComponent> _friendsComponents = [];
    private readonly AsyncTrigger _closeTrigger = new();
    private readonly IPickFriendDialogView _view;

    public PickFriendDialogController(IPickFriendDialogView view)
    {
        _view = view;
        Async.Run(AddCells);
        _view.Initialize(FriendsListScrollHelper.CalculateScrollHeight(_playerProfile.GetFriends().Count, LeastHeight, MostHeight));
        _view.OnFriendSelected += CreateHandler<IFriend>(Choose);
        _view.OnCloseClicked += CreateHandler(_closeTrigger.Invoke);
    }

    public OrvaneEventSource<IFriend?> OnFriendChosen { get; set; } = new();

    public Task Run() => Async.WaitFor(_closeTrigger);

    private async Task AddCells()
    {
        foreach (var friends in _playerProfile.GetFriends().ToList().Chunk(FriendsListScrollHelper.RowsInOneFrame))
        {
            foreach (var friend in friends) AddCell(friend);
            await Async.DelayFrame();
        }
    }

    private void AddCell(IFriend friend)
    {
        var cell = CreateComponent<ISingleFriendSelectComponent>();
        _friendsComponents.Add(cell);
        cell.Create(_view.FriendsContainer, friend);
        cell.Controller.OnFriendClicked += CreateHandler<string>(id => Choose(_playerProfile.GetFriends().FirstOrDefault(other => other.Id == id)));
    }

    private void Choose(IFriend? friend)
    {
        OnFriendChosen.Invoke(friend);
        _closeTrigger.Invoke();
    }
}

[AutoRegisterPopupView(nameof(PopupType.SocialPickFriendDialogPopup))]
public sealed class PickFriendDialogView : SocialPopupView, IPickFriendDialogView
{
    [Field] private Node friendsListContainer = null!;
    [Field] private LayoutElement scrollHolder = null!;

    public OrvaneEventSource<IFriend> OnFriendSelected { get; set; } = new();
    public OrvaneEventSource OnCloseClicked { get; set; } = new();
    public Node FriendsContainer => friendsListContainer;

    public void Initialize(int scrollHeight)
    {
        scrollHolder.MinimumHeight = scrollHolder.PreferredHeight = scrollHeight;
        ReportClosing(() => OnCloseClicked.Invoke());
    }
}
