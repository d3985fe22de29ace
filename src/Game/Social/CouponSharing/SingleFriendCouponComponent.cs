using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Social;

public interface ISingleFriendCouponComponent : IDisposable
{
    ISingleFriendCouponController Controller { get; }

    void Create(Node parent, IFriend friend, FriendCouponEligibility eligibility);
}

/// <summary>A friend's row in the coupon dialog: with a button, or with the word that the friend has the collection.</summary>
[AutoRegisterComponent]
public sealed class SingleFriendCouponComponent : OrvaneComponent, ISingleFriendCouponComponent
{
    [AutoDispose] private ISingleFriendCouponView? view;

    [AutoDispose] public ISingleFriendCouponController Controller { get; private set; } = null!;

    public void Create(Node parent, IFriend friend, FriendCouponEligibility eligibility)
    {
        view = Assets.Need<Template>("Social/SocialFriendElementShareCouponVariant").Instantiate<ISingleFriendCouponView>(parent);
        Controller = new SingleFriendCouponController(view, friend, eligibility);
    }
}

public interface ISingleFriendCouponController : IDisposable
{
    /// <summary>With the friend's id.</summary>
    OrvaneEventSource<string> OnFriendClicked { get; set; }

    string FriendId { get; }
    FriendCouponEligibility Eligibility { get; }
    Node Transform { get; }
}

public sealed class SingleFriendCouponController : OrvaneObject, ISingleFriendCouponController
{
    [Inject] private readonly ISocialAvatarsProvider avatars = null!;
    [Inject] private readonly ILocalizationProvider localization = null!;
    [AutoDispose] private readonly OrvaneResource<Sprite> avatar;

    public SingleFriendCouponController(ISingleFriendCouponView view, IFriend friend, FriendCouponEligibility eligibility)
    {
        (FriendId, Eligibility, Transform) = (friend.Id, eligibility, view.Transform);
        avatar = avatars.GetAvatar(friend.AvatarId);
        view.Initialize(friend.Name, avatar.Resource);
        using (var activity = CreateUseCase<IFriendsActivityStatus>()) view.SetActiveStatus(activity.IsActive(friend));

        var hasIt = eligibility == FriendCouponEligibility.HasCategory;
        view.SetShareButtonActive(!hasIt);
        view.SetAdditionalInfoText(hasIt, hasIt ? localization.GetTranslationSafe("SocialTab/ALREADY_HAS_COLLECTION_INFO") : null);
        if (!hasIt) view.OnClicked += CreateHandler(() => OnFriendClicked.Invoke(FriendId));
    }

    public OrvaneEventSource<string> OnFriendClicked { get; set; } = new();
    public string FriendId { get; }
    public FriendCouponEligibility Eligibility { get; }
    public Node Transform { get; }
}

public interface ISingleFriendCouponView : IDisposable
{
    OrvaneEventSource OnClicked { get; set; }
    Node Transform { get; }

    void Initialize(string name, Sprite? sprite);
    void SetShareButtonActive(bool isActive);
    void SetAdditionalInfoText(bool isShown, string? text);
    void SetActiveStatus(bool isActive);
}

public sealed class SingleFriendCouponView : OrvaneSceneObject, ISingleFriendCouponView
{
    [Field] private Text friendName = null!;
    [Field] private Image avatar = null!;
    [Field] private Button shareButton = null!;
    [Field] private Text additionalInfoText = null!;
    [Field] private Node activeStatusIndicator = null!;

    public OrvaneEventSource OnClicked { get; set; } = new();
    public Node Transform => Node;

    public void Initialize(string name, Sprite? sprite)
    {
        SetName(name);
        SetAvatar(sprite);
        shareButton.Clicked.AddListener(() => OnClicked.Invoke());
    }

    public void SetName(string name) => friendName.Content = name;

    public void SetAvatar(Sprite? sprite) => avatar.Sprite = sprite;

    public void SetShareButtonActive(bool isActive) => shareButton.Node.SetActive(isActive);

    public void SetAdditionalInfoText(bool isShown, string? text)
    {
        additionalInfoText.Node.SetActive(isShown);
        if (text is not null) additionalInfoText.Content = text;
    }

    public void SetActiveStatus(bool isActive) => activeStatusIndicator.SetActive(isActive);

    protected override void OnDispose()
    {
        base.OnDispose();
        Destroy(Node);
    }
}
