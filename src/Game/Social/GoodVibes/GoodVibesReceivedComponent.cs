/*
 * Shows in the feed that a friend has sent a vibe, with buttons to accept or dismiss it. Create
 * spawns the tile and passes it to the controller, which hands both button events to its base
 * class, fills in the friend's name and loops the vibe's animation. What follows from a press is
 * decided by the owner of the component.
 */
using Orvane.Engine;

namespace Orvane.Social;

public interface IGoodVibesReceivedComponent : ISocialActionComponent
{
    void Create(IParentingController parentingController, IFriend friend, string vibeId);
}

/// <summary>The tile with a friend's vibe.</summary>
[AutoRegisterComponent]
public sealed class GoodVibesReceivedComponent : SocialActionComponent, IGoodVibesReceivedComponent
{
    public void Create(IParentingController parentingController, IFriend friend, string vibeId) =>
        Controller = new GoodVibesReceivedController(Spawn<IGoodVibesReceivedView>("Social/GoodVibesReceivedTile", parentingController), friend, vibeId);
}

public sealed class GoodVibesReceivedController : SocialActionController
{
    [AutoDispose] private readonly SocialAnimFactory _animFactory = new();
    [AutoDispose] private readonly SocialSkeletonAnimationView _animationView;

    public GoodVibesReceivedController(IGoodVibesReceivedView view, IFriend friend, string vibeId) : base(view.OnAcceptButton, view.OnDismissButton)
    {
        view.Initialize(friend.Name);
        _animationView = _animFactory.CreateVibeAnim(vibeId, view.IconParentTransform, isForDialogs: false);
        // The loop has no end of its own; it lasts until the controller disposes the animation.
        _animationView.RunAnimInLoop();
    }
}

public interface IGoodVibesReceivedView : IAcceptOrDismissView
{
    Node IconParentTransform { get; }

    void Initialize(string friendName);
    void Hide();
}

/// <summary>
/// Hide and the two button events of the interface come from AcceptOrDismissView.
/// </summary>
public sealed class GoodVibesReceivedView : AcceptOrDismissView, IGoodVibesReceivedView
{
    private const string DESC_TAG = "ACTION_RECEIVED_GOOD_VIBE_TITLE_2";

    [Field] private TileCaption vibeMessageText = null!;
    [Field] private Node iconTransformParent = null!;

    public Node IconParentTransform => iconTransformParent;

    public void Initialize(string friendName)
    {
        // Prepares the inherited part of the tile, which the controller doesn't do itself.
        Setup();
        vibeMessageText.Show(SocialHelper.LocalizeTagPrefix + DESC_TAG, () => friendName);
    }
}
