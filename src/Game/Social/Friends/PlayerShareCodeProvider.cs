using Orvane.Services;

namespace Orvane.Social;

/// <summary>How others find the player: the code and the link of an invite coupon. None when no coupon can be had.</summary>
public interface IPlayerShareCodeProvider
{
    Task<Optional<string>> GetShareCode();
    Task<Optional<string>> GetShareLink();
}

/// <inheritdoc cref="IPlayerShareCodeProvider"/>
[AutoRegister]
public sealed class PlayerShareCodeProvider : OrvaneObject, IPlayerShareCodeProvider
{
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly ICheckActiveCoupons _activeCoupons = null!;
    [Inject] private readonly SocialTabConfig _config;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    private CouponDTO? _coupon;

    public async Task<Optional<string>> GetShareCode() => new(_config.IsRealRemoteDataEnabled ? (await EnsureCouponExist())?.Coupon : "user-share-code");

    public async Task<Optional<string>> GetShareLink() => new(_config.IsRealRemoteDataEnabled ? (await EnsureCouponExist())?.CouponLink : "");

    private async Task<CouponDTO?> EnsureCouponExist()
    {
        // After a change of account, the code that is held would lead friends to the player before.
        var profileId = _playerProfile.GetProfileId();
        if (_coupon is null || _coupon.IsExpired(_dateProvider.UtcNow) || _coupon.RewardID != profileId) _coupon = await GenerateCode(profileId);
        return _coupon;
    }

    private async Task<CouponDTO?> GenerateCode(string profileId) =>
        _activeCoupons.FindActiveCoupon(CouponType.Invite, profileId).GetValueOrDefault()
        ?? await Async.WaitFor(GetDependency<IGenerateCoupon>().GenerateAsync(CouponType.Invite, profileId));
}
