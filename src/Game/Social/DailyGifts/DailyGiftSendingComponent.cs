/*
 * Puts the tile for sending today's gift into the feed. Create spawns the view and gives it to a
 * controller, which hands the two buttons to its base, sets the view up and loops the gift
 * animation. DailyGiftSendingUseCase creates the component and supplies the sending itself.
 */
using Orvane.Engine;

namespace Orvane.Social;

public interface IDailyGiftSendingComponent : ISocialActionComponent
{
    void Create(IParentingController parentingController);
}

/// <summary>The tile with today's gift to send.</summary>
[AutoRegisterComponent]
public sealed class DailyGiftSendingComponent : SocialActionComponent, IDailyGiftSendingComponent
{
    public void Create(IParentingController parentingController) =>
        Controller = new DailyGiftSendingController(Spawn<IDailyGiftSendingView>("Social/DailyGiftSendingTile", parentingController));
}

public sealed class DailyGiftSendingController : SocialActionController
{
    /// <summary>
    /// Owned by the controller together with the animation view, and disposed with it.
    /// </summary>
    [AutoDispose] private readonly SocialAnimFactory animFactory = new();
    [AutoDispose] private readonly SocialSkeletonAnimationView animationView;

    public DailyGiftSendingController(IDailyGiftSendingView view) : base(view.OnAcceptButton, view.OnDismissButton)
    {
        // Called directly, since this tile has no name to show and so no Initialize that would do
        // it.
        view.Setup();
        animationView = animFactory.CreateGiftAnim(view.IconParentTransform, isForDialogs: false);
        animationView.RunAnimInLoop();
    }
}

public interface IDailyGiftSendingView : IAcceptOrDismissView
{
    Node IconParentTransform { get; }

    void Setup();
    void Hide();
}

public sealed class DailyGiftSendingView : AcceptOrDismissView, IDailyGiftSendingView
{
    [Field] private Node iconTransformParent = null!;

    public Node IconParentTransform => iconTransformParent;
}
