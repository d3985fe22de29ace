using Orvane.Services;

namespace Orvane.Social;

/// <param name="RewardType">The type of the coupon, as the backend wrote it.</param>
/// <param name="IsSpentByOthers">No claim is left. The last one may have been this player's own.</param>
public sealed record ValidationResult(bool IsValid, string RewardType, string RewardID, DateTime ExpirationDate, bool IsExpired, bool IsSpentByOthers)
{
    /// <summary>False when the backend did not say a word on the code, which may be a good one.</summary>
    public bool WasAnswered { get; init; } = true;
}

/// <summary>Tells whether a code can still be claimed, and if not, why.</summary>
public interface ICouponValidation : IDisposable
{
    Task<ValidationResult> IsValid(string code);
}

/// <inheritdoc cref="ICouponValidation"/>
[AutoRegisterUseCase]
public sealed class CouponValidation : OrvaneUseCase, ICouponValidation
{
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

    public async Task<ValidationResult> IsValid(string code)
    {
        var (coupon, wasAnswered) = await _serverRequestHandler.CheckCoupon(CouponRequestCreator.GetCheckCouponRequestHelper(_couponCheckRequestDto, code));
        if (coupon is null) return new(false, "", "", DateTime.MinValue, IsExpired: false, IsSpentByOthers: false) { WasAnswered = wasAnswered };

        var isExpired = !coupon.IsClaimed && coupon.IsExpired(_dateProvider.UtcNow);
        return new(!coupon.IsClaimed && !isExpired, coupon.CouponType, coupon.RewardID, coupon.ExpirationDate, isExpired, coupon.IsClaimed);
    }
}

/// <summary>Finds what a code stands for.</summary>
public interface ICheckCoupon : IDisposable
{
    /// <summary>None alike for a code that is unknown, spent or expired. Without an answer, it may be any of these or none.</summary>
    Task<(CouponDTO? Coupon, bool WasAnswered)> Check(string code);
}

/// <inheritdoc cref="ICheckCoupon"/>
[AutoRegisterUseCase]
public sealed class CheckCoupon : OrvaneUseCase, ICheckCoupon
{
    public async Task<(CouponDTO? Coupon, bool WasAnswered)> Check(string code)
    {
        using var validation = CreateUseCase<ICouponValidation>();
        var result = await Async.WaitFor(validation.IsValid(code));
        var type = ResponseParser.ReadType(result.RewardType) ?? CouponType.Collection;
        return (result.IsValid ? new CouponDTO(type, result.RewardID, code, "", result.ExpirationDate) : null, result.WasAnswered);
    }
}
