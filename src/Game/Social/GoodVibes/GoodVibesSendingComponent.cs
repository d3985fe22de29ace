/*
 * Shows in the feed a vibe that the player could send, with buttons to accept or dismiss it.
 * Create spawns the tile and gives it to the controller, which passes the button events to its
 * base class and loops the vibe's animation. The tile knows no friend: choosing one and sending
 * are up to its owner.
 */
using Orvane.Engine;

namespace Orvane.Social;

public interface IGoodVibesSendingComponent : ISocialActionComponent
{
    void Create(IParentingController parentingController, string vibeId);
}

/// <summary>The tile with a vibe to send.</summary>
[AutoRegisterComponent]
public sealed class GoodVibesSendingComponent : SocialActionComponent, IGoodVibesSendingComponent
{
    public void Create(IParentingController parentingController, string vibeId) =>
        Controller = new GoodVibesSendingController(Spawn<IGoodVibesSendingView>("Social/GoodVibesSendingTile", parentingController), vibeId);
}

public sealed class GoodVibesSendingController : SocialActionController
{
    [AutoDispose] private readonly SocialAnimFactory _animFactory = new();
    [AutoDispose] private readonly SocialSkeletonAnimationView _animationView;

    public GoodVibesSendingController(IGoodVibesSendingView view, string vibeId) : base(view.OnAcceptButton, view.OnDismissButton)
    {
        // Called by the controller, as this view has no Initialize that would do it; the method
        // itself is inherited from AcceptOrDismissView.
        view.Setup();
        _animationView = _animFactory.CreateVibeAnim(vibeId, view.IconParentTransform, isForDialogs: false);
        _animationView.RunAnimInLoop();
    }
}

public interface IGoodVibesSendingView : IAcceptOrDismissView
{
    Node IconParentTransform { get; }

    void Setup();
}

public sealed class GoodVibesSendingView : AcceptOrDismissView, IGoodVibesSendingView
{
    [Field] private Node iconTransformParent = null!;

    public Node IconParentTransform => iconTransformParent;
}
