using Orvane.Toolkit;

namespace Orvane.Social;

public interface IFriendInfoProvider : IDisposable
{
    /// <summary>The public profile of any player; none when there is no such player or no answer.</summary>
    Task<Optional<FriendData>> GetFriend(string friendId);
}

[AutoRegisterUseCase]
[LogModule("SocialFriendInfoProvider")]
public sealed class FriendInfoProvider : OrvaneUseCase, IFriendInfoProvider
{
    [Inject] private readonly ISocialRemoteRequestFactory _factory = null!;

    public async Task<Optional<FriendData>> GetFriend(string friendId)
    {
        OVL.Info("friendId: " + friendId);
        using var request = _factory.CreateRequest();
        return await Async.WaitFor(request.GetFriendData(friendId));
    }
}

/// <summary>Tells why a player who was looked up cannot become a friend.</summary>
public sealed class VerifyFriendData : OrvaneObject
{
    private const string CANNOT_FIND_FRIEND_MESSAGE_TAG = "FIND_FRIEND_DIALOG_NOT_FOUND";
    private const string ALREADY_FRIENDS_MESSAGE_TAG = "FIND_FRIEND_DIALOG_ERROR_2";
    private const string CANNOT_BE_OWN_FRIEND_MESSAGE_TAG = "FIND_FRIEND_DIALOG_ERROR_3";

    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly ILocalizationProvider _localizationProvider = null!;

    /// <summary>The reason in the player's language; none when nothing speaks against it.</summary>
    public Optional<string> Verify(Optional<FriendData> lookup)
    {
        var reason = !lookup.TryGetValue(out var player) ? CANNOT_FIND_FRIEND_MESSAGE_TAG
            : _playerProfile.HasFriend(player.ID) ? ALREADY_FRIENDS_MESSAGE_TAG
            : player.ID == _playerProfile.GetProfileId() ? CANNOT_BE_OWN_FRIEND_MESSAGE_TAG
            : null;
        return reason is null ? new() : new(_localizationProvider.GetTranslationSafe(SocialHelper.LocalizeTagPrefix + reason));
    }
}
