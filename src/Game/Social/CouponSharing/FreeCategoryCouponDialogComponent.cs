using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

public interface IFreeCategoryCouponDialogComponent : IDisposable
{
    IFreeCategoryCouponDialogController Controller { get; }
}

/// <summary>A collection, and the friends to whom it could be given.</summary>
[AutoRegisterComponent]
public sealed class FreeCategoryCouponDialogComponent : SocialDialogComponent, IFreeCategoryCouponDialogComponent
{
    public FreeCategoryCouponDialogComponent() => Controller = new FreeCategoryCouponDialogController(Open<IFreeCategoryCouponDialogView>());

    [AutoDispose] public IFreeCategoryCouponDialogController Controller { get; }
}

public interface IFreeCategoryCouponDialogController : IDisposable
{
    OrvaneEventSource OnCloseRequested { get; set; }

    /// <summary>With the friend's id.</summary>
    OrvaneEventSource<string> OnFriendSelected { get; set; }

    OrvaneEventSource OnShareByLinkRequested { get; set; }

    /// <summary>A friend of whom nothing is known can be given it.</summary>
    void Show(string categoryId, IEnumerable<IFriend> friends, IReadOnlyDictionary<string, FriendCouponEligibility> eligibilities);
}

public sealed class FreeCategoryCouponDialogController : OrvaneObject, IFreeCategoryCouponDialogController
{
    private const int LowestList = 342;
    private const int HighestList = 915;
    private const int RowHeight = 250;

    private readonly IFreeCategoryCouponDialogView view;
    [AutoDispose] private readonly List<ISingleFriendCouponComponent> rows = [];

    public FreeCategoryCouponDialogController(IFreeCategoryCouponDialogView view)
    {
        this.view = view;
        view.OnCloseClicked += CreateHandler(OnCloseRequested);
        view.OnShareByLinkClicked += CreateHandler(OnShareByLinkRequested);
        view.OnFriendClicked += CreateHandler(OnFriendSelected);
    }

    public OrvaneEventSource OnCloseRequested { get; set; } = new();
    public OrvaneEventSource<string> OnFriendSelected { get; set; } = new();
    public OrvaneEventSource OnShareByLinkRequested { get; set; } = new();

    public void Show(string categoryId, IEnumerable<IFriend> friends, IReadOnlyDictionary<string, FriendCouponEligibility> eligibilities)
    {
        foreach (var friend in friends)
        {
            var row = CreateComponent<ISingleFriendCouponComponent>();
            row.Create(view.FriendsContainer, friend, eligibilities.GetValueOrDefault(friend.Id, FriendCouponEligibility.DoesntHaveCategory));
            row.Controller.OnFriendClicked += CreateHandler(OnFriendSelected);
            rows.Add(row);
        }

        view.Initialize(categoryId, Math.Min(LowestList + RowHeight * rows.Count, HighestList));
    }
}

public interface IFreeCategoryCouponDialogView : IDisposable
{
    OrvaneEventSource OnCloseClicked { get; set; }
    OrvaneEventSource<string> OnFriendClicked { get; set; }
    OrvaneEventSource OnShareByLinkClicked { get; set; }
    Node FriendsContainer { get; }

    void Initialize(string categoryId, int listHeight);
}

[AutoRegisterPopupView(nameof(PopupType.SocialFreeCategoryCouponDialogPopup))]
public sealed class FreeCategoryCouponDialogView : SocialDialogView, IFreeCategoryCouponDialogView
{
    /// <summary>What the picture's holder keeps for the line below it.</summary>
    private const float PictureBorder = 81;

    [Field] private Button shareByLinkButton = null!;
    [Field] private Node friendsContainer = null!;
    [Field] private LayoutElement scrollHolder = null!;
    [Field] private UIShowItemImage categoryImage = null!;
    [Field] private LayoutElement previewImageHolderLayoutElement = null!;
    [AutoDispose] private ICollectionImageLoaderUseCase? imageLoader;

    public OrvaneEventSource OnCloseClicked { get; set; } = new();
    public OrvaneEventSource<string> OnFriendClicked { get; set; } = new();
    public OrvaneEventSource OnShareByLinkClicked { get; set; } = new();
    public Node FriendsContainer => friendsContainer;

    public void Initialize(string categoryId, int listHeight)
    {
        scrollHolder.MinimumHeight = scrollHolder.PreferredHeight = listHeight;
        var holder = previewImageHolderLayoutElement;
        holder.PreferredWidth = (holder.PreferredHeight - PictureBorder) / SocialHelper.PreviewHeightToWidthRatio;
        imageLoader = UsingObjectScope(CreateUseCase<ICollectionImageLoaderUseCase>);
        Async.Run(() => imageLoader.LoadCollectionImage(categoryId, categoryImage));
    }

    // The dialog is on the screen before the backend has told who has the collection; a press meanwhile must not be lost.
    protected override void OnWake()
    {
        base.OnWake();
        ReportClosing(OnCloseClicked.Invoke);
        shareByLinkButton.Clicked.AddListener(() => OnShareByLinkClicked.Invoke());
    }
}
