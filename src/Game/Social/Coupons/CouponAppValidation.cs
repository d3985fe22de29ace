using Orvane.Services;

namespace Orvane.Social;

public enum CouponAppValidationResult
{
    Valid = 0,
    InvalidCoupon = 1,
    WrongApp = 2,
    ServerError = 3,
}

public readonly record struct CouponAppValidationData(CouponAppValidationResult Result, CouponType CouponType = CouponType.Unknown);

/// <summary>Tells whether a code is known and of use in this game: a collection belongs to one, friends are the same in all.</summary>
public interface ICouponAppValidation : IDisposable
{
    Task<CouponAppValidationData> Validate(string code);
}

/// <inheritdoc cref="ICouponAppValidation"/>
[AutoRegisterUseCase]
public sealed class CouponAppValidation : OrvaneUseCase, ICouponAppValidation
{
    [Inject] private readonly CouponConfig _couponConfig;
    [Inject] private readonly ICountryCodeProvider _countryCodeProvider = null!;
    [AutoDispose] private readonly IServerRequestHandler _serverRequestHandler;
    private readonly CouponRequestDTO _validRequestDto;

    public CouponAppValidation()
    {
        _serverRequestHandler = CreateUseCase<IServerRequestHandler>();
        _validRequestDto = new CouponRequestDTO(_couponConfig.ValidEndpoint, _couponConfig, _countryCodeProvider.CountryCode);
    }

    public async Task<CouponAppValidationData> Validate(string code) =>
        await _serverRequestHandler.ValidateCoupon(CouponRequestCreator.GetCheckCouponRequestHelper(_validRequestDto, code)) switch
        {
            null => new(CouponAppValidationResult.ServerError),
            { Valid: false } => new(CouponAppValidationResult.InvalidCoupon),
            var coupon when ResponseParser.ReadType(coupon.CouponType) is var type
                && (type == CouponType.Invite || coupon.GameId.Equals(_couponConfig.AppID, StringComparison.OrdinalIgnoreCase)) =>
                new(CouponAppValidationResult.Valid, type ?? CouponType.Unknown),
            _ => new(CouponAppValidationResult.WrongApp),
        };
}
