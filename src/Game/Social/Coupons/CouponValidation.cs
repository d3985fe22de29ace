using Orvane.Services;

namespace Orvane.Social;

/// <param name="RewardType">The type of the coupon, as the backend wrote it.</param>
public sealed record ValidationResult(bool IsValid, string RewardType, string RewardID, DateTime ExpirationDate, bool IsExpired, bool IsSpentByOthers);

/// <summary>Tells whether a code can still be claimed, and if not, why.</summary>
public interface ICouponValidation : IDisposable
{
    Task<ValidationResult> IsValid(string code);
}

/// <inheritdoc cref="ICouponValidation"/>
[AutoRegisterUseCase]
public sealed class CouponValidation : OrvaneUseCase, ICouponValidation
{
    private static readonly ValidationResult Invalid = new(false, "", "", DateTime.MinValue, IsExpired: false, IsSpentByOthers: false);

    [Inject] private readonly CouponConfig _couponConfig;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly ICountryCodeProvider _countryCodeProvider = null!;
    [AutoDispose] private readonly IServerRequestHandler _serverRequestHandler;
    private readonly CouponRequestDTO _couponCheckRequestDto;

    public CouponValidation()
    {
        _serverRequestHandler = CreateUseCase<IServerRequestHandler>();
        _couponCheckRequestDto = new CouponRequestDTO(_couponConfig.CheckEndpoint, _couponConfig, _countryCodeProvider.CountryCode);
    }

    public async Task<ValidationResult> IsValid(string code) =>
        await _serverRequestHandler.CheckCoupon(CouponRequestCreator.GetCheckCouponRequestHelper(_couponCheckRequestDto, code)) switch
        {
            null => Invalid,
            { IsClaimed: true } => Invalid with { IsSpentByOthers = true },
            var coupon when coupon.IsExpired(_dateProvider.UtcNow) => Invalid with { ExpirationDate = coupon.ExpirationDate, IsExpired = true },
            var coupon => new(true, coupon.CouponType, coupon.RewardID, coupon.ExpirationDate, IsExpired: false, IsSpentByOthers: false),
        };
}

/// <summary>Finds what a code stands for.</summary>
public interface ICheckCoupon : IDisposable
{
    /// <summary>Empty alike for a code that is unknown, spent, expired or out of reach.</summary>
    Task<Optional<CouponDTO>> Check(string code);
}

/// <inheritdoc cref="ICheckCoupon"/>
[AutoRegisterUseCase]
public sealed class CheckCoupon : OrvaneUseCase, ICheckCoupon
{
    public async Task<Optional<CouponDTO>> Check(string code)
    {
        using var validation = CreateUseCase<ICouponValidation>();
        var result = await Async.WaitFor(validation.IsValid(code));
        if (!result.IsValid) return new();

        return new(new CouponDTO(ResponseParser.ReadType(result.RewardType) ?? CouponType.Collection, result.RewardID, code, "", result.ExpirationDate));
    }
}
