/*
 * Puts the tile with a friend's gift into the feed. Create spawns the view and builds a controller
 * on it, which writes the friend's name, hands the two buttons to its base and loops the gift
 * animation. DailyGiftReceivedUseCase calls Create first and reads GiftPosition later, when the
 * gift is put away unopened.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Social;

public interface IDailyGiftReceivedComponent : ISocialActionComponent
{
    /// <summary>From where its coins fly when it is not opened first.</summary>
    Vector3 GiftPosition { get; }

    /// <summary>All gifts look alike, whatever their id.</summary>
    void Create(IParentingController parentingController, IFriend friend, string dailyGiftId);
}

/// <summary>The tile with a friend's gift.</summary>
[AutoRegisterComponent]
public sealed class DailyGiftReceivedComponent : SocialActionComponent, IDailyGiftReceivedComponent
{
    /// <summary>
    /// Set by Create; before that GiftPosition has nothing to read from.
    /// </summary>
    private IDailyGiftReceivedView tile = null!;

    public Vector3 GiftPosition => tile.IconParentTransform.Position;

    public void Create(IParentingController parentingController, IFriend friend, string dailyGiftId)
    {
        // The tile comes first because the controller takes its buttons and nodes from it on
        // construction.
        tile = Spawn<IDailyGiftReceivedView>("Social/DailyGiftReceivedTile", parentingController);
        Controller = new DailyGiftReceivedController(tile, friend);
    }
}

public sealed class DailyGiftReceivedController : SocialActionController
{
    /// <summary>
    /// The controller owns the factory and the animation made with it, and both are disposed along
    /// with it.
    /// </summary>
    [AutoDispose] private readonly SocialAnimFactory animFactory = new();
    [AutoDispose] private readonly SocialSkeletonAnimationView animationView;

    public DailyGiftReceivedController(IDailyGiftReceivedView view, IFriend friend) : base(view.OnAcceptButton, view.OnDismissButton)
    {
        view.Initialize(friend.Name);
        animationView = animFactory.CreateGiftAnim(view.IconParentTransform, isForDialogs: false);
        animationView.RunAnimInLoop();
    }
}

public interface IDailyGiftReceivedView : IAcceptOrDismissView
{
    Node IconParentTransform { get; }

    void Initialize(string friendName);
    void Hide();
}

public sealed class DailyGiftReceivedView : AcceptOrDismissView, IDailyGiftReceivedView
{
    [Field] private TileCaption giftMessageText = null!;
    [Field] private Node iconTransformParent = null!;

    /// <summary>
    /// Serves twice: the animation hangs from this node, and its position is where the coins start.
    /// </summary>
    public Node IconParentTransform => iconTransformParent;

    public void Initialize(string friendName)
    {
        Setup();
        giftMessageText.Show("SocialTab/ACTION_RECEIVED_GIFT_TITLE_2", () => friendName);
    }
}
