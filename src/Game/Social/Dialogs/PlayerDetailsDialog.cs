using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>One friend and what can be done for them, open from <see cref="Create"/> until this is disposed.</summary>
public interface IPlayerDetailsComponent : IDisposable
{
    IPlayerDetailsController Controller { get; }
    void Create(IFriend friendData);
}

public interface IPlayerDetailsController : IDisposable
{
    OrvaneEventSource OnSendGoodVibesRequested { get; set; }
    OrvaneEventSource OnSendDailyGiftRequested { get; set; }
    OrvaneEventSource OnSendCouponRequested { get; set; }
    OrvaneEventSource<string> OnFriendRemoveRequested { get; set; }

    /// <summary>Until <see cref="Close"/>, or until the player wants to leave.</summary>
    Task Run();

    void Close();
    void DisableDailyGiftButton();
}

/// <summary>Disposing it closes the popup.</summary>
public interface IPlayerDetailsView : IDisposable
{
    OrvaneEventSource OnSendCouponButtonClicked { get; set; }
    OrvaneEventSource OnSendGoodVibesButtonClicked { get; set; }
    OrvaneEventSource OnSendDailyGiftButtonClicked { get; set; }
    OrvaneEventSource OnRemoveFriendButtonClicked { get; set; }
    OrvaneEventSource OnCloseButtonClicked { get; set; }

    void Initialize(string friendName, Sprite? avatar);
    void SetActiveStatus(bool isActive);
    void DisableDailyGiftButton();
}

[AutoRegisterComponent]
public sealed class PlayerDetailsComponent : OrvaneComponent, IPlayerDetailsComponent
{
    [AutoDispose] private IPlayerDetailsView? view;

    [AutoDispose] public IPlayerDetailsController Controller { get; private set; } = null!;

    public void Create(IFriend friendData) => Controller = new PlayerDetailsController(view = SocialPopupView.Open<IPlayerDetailsView>(), friendData);
}

public sealed class PlayerDetailsController : OrvaneObject, IPlayerDetailsController
{
    [Inject] private readonly ISocialAvatarsProvider _avatarsProvider = null!;
    [AutoDispose] private readonly OrvaneResource<Sprite> _avatar;
    [AutoDispose] private readonly IFriendsActivityStatus _activityStatus;
    private readonly IPlayerDetailsView _view;
    private readonly IFriend _friendData;
    private readonly AsyncTrigger _closeTrigger = new();

    public PlayerDetailsController(IPlayerDetailsView view, IFriend friendData)
    {
        (_view, _friendData) = (view, friendData);
        _avatar = _avatarsProvider.GetAvatar(friendData.AvatarId);
        _activityStatus = CreateUseCase<IFriendsActivityStatus>();
        view.Initialize(friendData.Name, _avatar.Resource);
        view.SetActiveStatus(_activityStatus.IsActive(friendData));
        view.OnRemoveFriendButtonClicked += CreateHandler(() => OnFriendRemoveRequested.Invoke(_friendData.Id));
        view.OnSendCouponButtonClicked += CreateHandler(OnSendCouponRequested);
        view.OnSendGoodVibesButtonClicked += CreateHandler(OnSendGoodVibesRequested);
        view.OnSendDailyGiftButtonClicked += CreateHandler(OnSendDailyGiftRequested);
        view.OnCloseButtonClicked += CreateHandler(Close);
    }

    public OrvaneEventSource OnSendGoodVibesRequested { get; set; } = new();
    public OrvaneEventSource OnSendDailyGiftRequested { get; set; } = new();
    public OrvaneEventSource OnSendCouponRequested { get; set; } = new();
    public OrvaneEventSource<string> OnFriendRemoveRequested { get; set; } = new();

    public Task Run() => Async.WaitFor(_closeTrigger);

    public void Close() => _closeTrigger.Invoke();

    public void DisableDailyGiftButton() => _view.DisableDailyGiftButton();
}

[AutoRegisterPopupView(nameof(PopupType.SocialPlayerDetailsDialogPopup))]
public sealed class PlayerDetailsView : SocialPopupView, IPlayerDetailsView
{
    [Field] private Image playerAvatar = null!;
    [Field] private Text playerName = null!;
    [Field] private Button sendVibesButton = null!;
    [Field] private Button sendDailyGiftButton = null!;
    [Field] private Button? sendCouponButton;
    [Field] private Button removeFriendButton = null!;
    [Field] private Node sendDailyGiftActive = null!;
    [Field] private Node sendDailyGiftInactive = null!;
    [Field] private Node activeStatusIndicator = null!;

    public OrvaneEventSource OnSendCouponButtonClicked { get; set; } = new();
    public OrvaneEventSource OnSendGoodVibesButtonClicked { get; set; } = new();
    public OrvaneEventSource OnSendDailyGiftButtonClicked { get; set; } = new();
    public OrvaneEventSource OnRemoveFriendButtonClicked { get; set; } = new();
    public OrvaneEventSource OnCloseButtonClicked { get; set; } = new();

    [Field] public Image Background { get; private set; } = null!;

    public void Initialize(string friendName, Sprite? avatar)
    {
        (playerName.Content, playerAvatar.Sprite) = (friendName, avatar);
        removeFriendButton.Clicked.AddListener(() => OnRemoveFriendButtonClicked.Invoke());
        sendVibesButton.Clicked.AddListener(() => OnSendGoodVibesButtonClicked.Invoke());
        sendDailyGiftButton.Clicked.AddListener(() => OnSendDailyGiftButtonClicked.Invoke());
        ReportClosing(() => OnCloseButtonClicked.Invoke());
        // Coupons are given from the feed and from their collection.
        if (sendCouponButton != null) sendCouponButton.Node.SetActive(false);
    }

    public void SetActiveStatus(bool isActive) => activeStatusIndicator.SetActive(isActive);

    public void DisableDailyGiftButton()
    {
        sendDailyGiftButton.IsInteractable = false;
        sendDailyGiftActive.SetActive(false);
        sendDailyGiftInactive.SetActive(true);
    }

    public override void Dispose()
    {
        Close();
        base.Dispose();
    }
}
