namespace Orvane.Social;

public interface IFriendsActivityStatus : IDisposable
{
    /// <summary>Whether the friend has played a short while ago.</summary>
    bool IsActive(IFriend friend);
}

[AutoRegisterUseCase]
public sealed class FriendsActivityStatus : OrvaneUseCase, IFriendsActivityStatus
{
    [Inject] private readonly IClock _clock = null!;
    [Inject] private readonly SocialTabConfig _config;

    public bool IsActive(IFriend friend) =>
        _config is { IsEnabled: true, ActivityFriendsThresholdInMinutes: { } minutes }
        && friend.LastActiveDate is { } lastActive
        && _clock.UtcTime - lastActive <= TimeSpan.FromMinutes(minutes);
}
