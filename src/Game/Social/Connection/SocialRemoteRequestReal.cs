/*
 * Carries out each backend call with a request object made for it alone. The methods differ only
 * in the request class and the arguments they pass to Call, which creates the object, runs it and
 * disposes it once the result is there. No state is shared between calls here.
 */
namespace Orvane.Social;

/// <summary>The client of the real backend: one request object a call.</summary>
[LogModule("SocialTabRemoteRequestReal")]
public sealed class SocialRemoteRequestReal : OrvaneObject, ISocialRemoteRequest
{
    public Task<Optional<PlayerProfileData>> GetProfileData() => Call((GetProfileRequest request) => request.Execute());

    public Task<bool> ChangePlayerName(string newName) => Call((ChangePlayerNameRequest request) => request.Execute(newName));

    public Task<bool> ChangePlayerAvatar(string newAvatarId) => Call((ChangePlayerAvatarRequest request) => request.Execute(newAvatarId));

    public Task<bool> AddFriend(string friendId, FriendAddSource? friendSource) =>
        Call((AddFriendRequest request) => request.Execute(friendId, friendSource));

    public Task<bool> RemoveFriend(string friendId) => Call((RemoveFriendRequest request) => request.Execute(friendId));

    public Task<Optional<FriendData>> GetFriendData(string friendId) => Call((GetFriendDataRequest request) => request.Execute(friendId));

    public Task<SendMessageResult> SendMessage(SocialMessage message) => Call((SendMessageRequest request) => request.Execute(message));

    public Task<Optional<IReadOnlyList<SocialMessage>>> GetMessages(int nLast) => Call((GetMessagesRequest request) => request.Execute(nLast));

    public Task<Optional<Dictionary<string, FriendCouponEligibility>>> GetFriendsCategoryEligibility(string categoryId, IReadOnlyList<string> friendIds) =>
        Call((GetFriendsCategoryClaimedRequest request) => request.Execute(categoryId, friendIds));

    /// <summary>
    /// TRequest is inferred from the parameter type written in the caller's lambda, which is why
    /// the lambdas spell it out. A request class needs a parameterless constructor to be used here.
    /// </summary>
    private async Task<TResult> Call<TRequest, TResult>(Func<TRequest, Task<TResult>> execute) where TRequest : SocialServerRequest, new()
    {
        using var request = UsingObjectScope(() => new TRequest());
        // Awaited rather than returned directly: otherwise the using would dispose the request
        // while its call is still running.
        return await Async.WaitFor(execute(request));
    }
}
