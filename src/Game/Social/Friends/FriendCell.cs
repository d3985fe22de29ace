using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>A row that stands for a friend.</summary>
public interface IFriendCellController : IDisposable
{
    OrvaneEventSource<string> OnFriendClicked { get; set; }
    string FriendId { get; }
    Node Transform { get; }
}

/// <summary>Disposing it destroys the row.</summary>
public interface IFriendCellView : IDisposable
{
    OrvaneEventSource OnClicked { get; set; }
    Node Transform { get; }

    void Initialize(string friendNameText, Sprite? avatarSprite);
    void SetName(string name);
    void SetAvatar(Sprite? sprite);
    void SetActiveStatus(bool isActive);
}

public abstract class FriendCellController : OrvaneObject, IFriendCellController
{
    [Inject] private readonly ISocialAvatarsProvider _avatarsProvider = null!;
    [AutoDispose] private readonly IFriendsActivityStatus _activityStatus;
    [AutoDispose] private OrvaneResource<Sprite> _avatar;
    private readonly IFriendCellView _view;
    private IFriend _friendData;

    protected FriendCellController(IFriendCellView view, IFriend friendData)
    {
        (_view, _friendData) = (view, friendData);
        _avatar = _avatarsProvider.GetAvatar(friendData.AvatarId);
        _activityStatus = CreateUseCase<IFriendsActivityStatus>();
        view.Initialize(friendData.Name, _avatar.Resource);
        view.OnClicked += CreateHandler(() => OnFriendClicked.Invoke(FriendId));
        RefreshActiveStatus();
    }

    public OrvaneEventSource<string> OnFriendClicked { get; set; } = new();
    public string FriendId => _friendData.Id;
    public Node Transform => _view.Transform;

    public void RefreshActiveStatus() => _view.SetActiveStatus(_activityStatus.IsActive(_friendData));

    protected void Show(IFriend friendData)
    {
        _friendData = friendData;
        _view.SetName(friendData.Name);
        RefreshActiveStatus();
        if (_avatar.Resource?.Name == friendData.AvatarId) return;

        using var replaced = _avatar;
        _avatar = UsingObjectScope(() => _avatarsProvider.GetAvatar(friendData.AvatarId));
        _view.SetAvatar(_avatar.Resource);
    }
}

public abstract class FriendCellView : OrvaneSceneObject, IFriendCellView, IPointerClick
{
    [Field] private Text friendName = null!;
    [Field] private Image avatar = null!;
    [Field] private Node activeStatusIndicator = null!;

    public OrvaneEventSource OnClicked { get; set; } = new();
    public Node Transform => Node;

    public void Initialize(string friendNameText, Sprite? avatarSprite)
    {
        SetName(friendNameText);
        SetAvatar(avatarSprite);
    }

    public void SetName(string name) => friendName.Content = name;

    public void SetAvatar(Sprite? sprite) => avatar.Sprite = sprite;

    public void SetActiveStatus(bool isActive) => activeStatusIndicator.SetActive(isActive);

    public void OnPointerClick(Press press) => OnClicked.Invoke();

    protected override void OnDispose()
    {
        if (this != null) Node.SafeDestroy();
        base.OnDispose();
    }
}
