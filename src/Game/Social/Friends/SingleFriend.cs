/*
 * Puts one friend into the friends' tab and keeps the row up to date. Create builds the view from
 * a template and gives it to a controller, which shows the friend and listens to that friend's
 * updates. When the profile brings a new object for the same friend, Follow moves the row over to
 * it.
 */
using Orvane.Engine;

namespace Orvane.Social;

/// <summary>A row of the friends' tab.</summary>
public interface ISingleFriendComponent : IDisposable
{
    ISingleFriendController Controller { get; }
    void Create(Node parent, IFriend friendData);
}

public interface ISingleFriendController : IFriendCellController
{
    void RefreshActiveStatus();

    /// <summary>Each version of the profile has new objects for the same friends.</summary>
    void Follow(IFriend friendData);
}

public interface ISingleFriendView : IFriendCellView;

[AutoRegisterComponent]
public sealed class SingleFriendComponent : OrvaneComponent, ISingleFriendComponent
{
    [AutoDispose] private ISingleFriendView? view;

    [AutoDispose] public ISingleFriendController Controller { get; private set; } = null!;

    public void Create(Node parent, IFriend friendData)
    {
        view = Assets.Need<Template>("Social/SocialFriendElement").Instantiate<ISingleFriendView>(parent);
        Controller = new SingleFriendController(view, friendData);
    }
}

public sealed class SingleFriendController : FriendCellController, ISingleFriendController
{
    /// <summary>
    /// Holds the handler of the followed friend alone, so that it can be released without touching
    /// the controller's others.
    /// </summary>
    private readonly HandlersReleaseTrigger following = new();
    private IFriend? followed;

    public SingleFriendController(ISingleFriendView view, IFriend friendData) : base(view, friendData) => Follow(friendData);

    public void Follow(IFriend friendData)
    {
        // The same object again would only repeat the subscription and the drawing.
        if (friendData == followed) return;

        followed = friendData;
        // Without this, the former object would still redraw the row with its old data.
        following.ReleaseAll();
        friendData.OnFriendUpdated += CreateHandler(() => Show(friendData), following);
        Show(friendData);
    }
}

public sealed class SingleFriendView : FriendCellView, ISingleFriendView;
