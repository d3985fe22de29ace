using Orvane.Services;

namespace Orvane.Social;

/// <summary>Claims the coupon in a link. Links that come meanwhile are dropped.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class CouponLinksInterpreter : CodeLinkInterpreter, IAutoRunUseCase
{
    private const string COUPON = "coupon";
    private const string COUPON_URL = "coupon.orvanedale.example";

    private bool _isOfferDurningInterpretation;

    public static Optional<string> GetCouponLink(ILink link) => new(FindCode(link, COUPON_URL, COUPON));

    protected override void OnLinkArrived(ILink link)
    {
        if (!_isOfferDurningInterpretation && GetCouponLink(link).TryGetValue(out var code)) Async.Run(() => Claim(code));
    }

    private async Task Claim(string code)
    {
        _isOfferDurningInterpretation = true;
        try
        {
            using var claim = UsingObjectScope(CreateUseCase<IClaimCoupon>);
            await Async.WaitFor(claim.Claim(code));
        }
        finally
        {
            _isOfferDurningInterpretation = false;
        }
    }
}
