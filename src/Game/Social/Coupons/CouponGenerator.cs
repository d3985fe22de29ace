using Orvane.Services;

namespace Orvane.Social;

/// <summary>Has the backend make a coupon.</summary>
public sealed class CouponGenerator : OrvaneObject
{
    [Inject] private readonly CouponConfig _couponConfig;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly IPlayerAccountProvider _playerAccountProvider = null!;
    [Inject] private readonly ICountryCodeProvider _countryCodeProvider = null!;
    [AutoDispose] private readonly ServerRequestHandler _serverRequestHandler = new();
    private readonly CouponRequestDTO _generateRequestDTO;

    public CouponGenerator() =>
        _generateRequestDTO = new CouponRequestDTO(_couponConfig.GenerateEndpoint, _couponConfig, _countryCodeProvider.CountryCode);

    public async Task<CouponDTO?> Generate(CouponType couponType, string rewardId)
    {
        if (couponType is not (CouponType.Collection or CouponType.Invite)) return null;

        var (playerId, credential) = _playerAccountProvider.PlayerId;
        var isInvite = couponType == CouponType.Invite;
        var expiry = _dateProvider.UtcNow.AddMinutes(isInvite ? _couponConfig.InviteExpirationMinutes : _couponConfig.LinkExpirationMinutes);
        var validUntil = expiry.ToExpiryText();
        var request = isInvite
            ? CouponRequestCreator.GetGenerateInviteRequestHelper(_generateRequestDTO, credential, playerId, "invite", rewardId, validUntil)
            : CouponRequestCreator.GetGenerateCouponRequestHelper(_generateRequestDTO, credential, playerId, "collection", rewardId, validUntil);
        return await _serverRequestHandler.GenerateCouponRequest(request, couponType, rewardId, expiry);
    }
}
