using Orvane.BusinessLogic;
using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>Adds a friend, and tells both the friend and the player.</summary>
public interface IAddFriendUseCase : IDisposable
{
    void AddFriend(FriendData friend, FriendAddSource? source);
}

/// <inheritdoc cref="IAddFriendUseCase"/>
[AutoRegisterUseCase]
public sealed class AddFriendUseCase : OrvaneUseCase, IAddFriendUseCase
{
    private const string TOAST_FRIEND_ADDED = "SocialTab/TOAST_FRIEND_ADDED";

    [Inject] private readonly IAddFriend _addFriend = null!;

    public void AddFriend(FriendData friend, FriendAddSource? source)
    {
        _addFriend.AddFriend(friend, source);
        SendInviteMessage(friend);
    }

    private void SendInviteMessage(FriendData friend)
    {
        using var messages = CreateUseCase<ISocialMessagesFactory>();
        GetDependency<ISocialMessages>().SendMessage(messages.CreateFriendsInvitationMessage(friend.ID));
        using var localization = CreateUseCase<ILocalization>();
        using var toast = CreateUseCase<ISendTransientNotification>();
        toast.Send(string.Format(localization.GetTranslation(TOAST_FRIEND_ADDED), friend.Name), NotificationPosition.Bottom);
    }
}

/// <summary>Removes a friend, and tells the player but not the friend.</summary>
public interface IRemoveFriendUseCase : IDisposable
{
    void RemoveFriend(IFriend friend);
}

/// <inheritdoc cref="IRemoveFriendUseCase"/>
[AutoRegisterUseCase]
public sealed class RemoveFriendUseCase : OrvaneUseCase, IRemoveFriendUseCase
{
    private const string TOAST_FRIEND_REMOVED = "SocialTab/TOAST_FRIEND_REMOVED";

    public void RemoveFriend(IFriend friend)
    {
        OVL.Info("");
        GetDependency<IRemoveFriend>().RemoveFriend(friend);
        using var localization = CreateUseCase<ILocalization>();
        using var toast = CreateUseCase<ISendTransientNotification>();
        toast.Send(string.Format(localization.GetTranslation(TOAST_FRIEND_REMOVED), friend.Name), NotificationPosition.Bottom);
        OVL.Info("");
    }
}
