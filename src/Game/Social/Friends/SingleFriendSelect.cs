/*
 * Builds one row of the dialog for picking a friend. Create makes the view from its template and
 * hands it, with the friend, to a controller that adds nothing to FriendCellController. Unlike the
 * row of the friends' tab, it subscribes to no updates of the friend.
 */
using Orvane.Engine;

namespace Orvane.Social;

/// <summary>A row of the dialog in which a friend is picked. It stays as it was made.</summary>
public interface ISingleFriendSelectComponent : IDisposable
{
    ISingleFriendSelectController Controller { get; }
    void Create(Node parent, IFriend friendData);
}

public interface ISingleFriendSelectController : IFriendCellController;

public interface ISingleFriendSelectView : IFriendCellView;

[AutoRegisterComponent]
public sealed class SingleFriendSelectComponent : OrvaneComponent, ISingleFriendSelectComponent
{
    [AutoDispose] private ISingleFriendSelectView? view;

    /// <summary>
    /// Null until Create has run, so Create has to come before any use of it.
    /// </summary>
    [AutoDispose] public ISingleFriendSelectController Controller { get; private set; } = null!;

    public void Create(Node parent, IFriend friendData)
    {
        view = Assets.Need<Template>("Social/SocialFriendSelectElement").Instantiate<ISingleFriendSelectView>(parent);
        Controller = new SingleFriendSelectController(view, friendData);
    }
}

public sealed class SingleFriendSelectController(ISingleFriendSelectView view, IFriend friendData)
    : FriendCellController(view, friendData), ISingleFriendSelectController;

public sealed class SingleFriendSelectView : FriendCellView, ISingleFriendSelectView;
