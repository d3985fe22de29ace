using Orvane.Services;
using Orvane.UI;

namespace Orvane.Social;

/// <summary>Takes a friend code that has come by link or was typed as a coupon.</summary>
public interface IFriendRequestArrivedUseCase : IDisposable
{
    Task HandleFriendRequest(string code);
}

/// <inheritdoc cref="IFriendRequestArrivedUseCase"/>
[AutoRegisterUseCase]
public sealed class FriendRequestArrivedUseCase : OrvaneUseCase, IFriendRequestArrivedUseCase
{
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly IFriendRequestArrivedService _friendRequestArrivedService = null!;

    public async Task HandleFriendRequest(string code)
    {
        if (!_playerProfile.IsReady()) return;

        using var coupons = UsingObjectScope(CreateUseCase<ICheckCoupon>);
        var (coupon, wasAnswered) = await Async.WaitFor(coupons.Check(code));
        if (coupon is not null)
        {
            Report(coupon.RewardID);
            return;
        }

        OVL.Info("Coupon not found for " + code);
        using var toast = new SocialToast();
        toast.Show(wasAnswered ? "SocialTab/FIND_FRIEND_DIALOG_NOT_FOUND" : ClaimCoupon.SERVER_ERROR_COUPON_DESC);
    }

    private void Report(string friendId)
    {
        _friendRequestArrivedService.ReportRequest(friendId);
        if (!_friendRequestArrivedService.GetUnsolvedFriendRequest().HasValue) return;

        // The friends' tab, which asks the player, has not been open yet.
        using var navigator = new TabNavigator();
        navigator.Navigate(nameof(TabType.Social));
    }
}

/// <summary>Holds the newest friend request until the friends' tab is there to ask the player.</summary>
public interface IFriendRequestArrivedService
{
    OrvaneEventSource<string> OnFriendRequestArrived { get; set; }

    void ReportRequest(string id);
    Optional<string> GetUnsolvedFriendRequest();
    void CleanRequest();
}

/// <inheritdoc cref="IFriendRequestArrivedService"/>
[AutoRegister]
public sealed class FriendRequestArrivedService : OrvaneObject, IFriendRequestArrivedService
{
    private Optional<string> _unsolvedRequest = new();

    public OrvaneEventSource<string> OnFriendRequestArrived { get; set; } = new();

    public void ReportRequest(string id)
    {
        _unsolvedRequest = new(id);
        OnFriendRequestArrived.Invoke(id);
    }

    public Optional<string> GetUnsolvedFriendRequest() => _unsolvedRequest;

    public void CleanRequest() => _unsolvedRequest = new();
}
