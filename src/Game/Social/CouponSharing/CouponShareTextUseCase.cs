using Orvane.Engine;

namespace Orvane.Social;

/// <summary>Words to go with a coupon's link, other ones each time.</summary>
public interface ICuponShareTextUseCase : IDisposable
{
    string GetTextToShare(CouponDTO? coupon);
}

/// <inheritdoc cref="ICuponShareTextUseCase"/>
[AutoRegisterUseCase]
public sealed class CouponShareTextUseCase : OrvaneUseCase, ICuponShareTextUseCase
{
    private readonly string[] _possibleTranslations =
    [
        "CouponCommons/share_text_1", "CouponCommons/share_text_2", "CouponCommons/share_text_3", "CouponCommons/share_text_4",
        "CouponCommons/share_text_5", "CouponCommons/share_text_6", "CouponCommons/share_text_7",
    ];

    public string GetTextToShare(CouponDTO? coupon) =>
        coupon is null ? "" : Terms.Translate(_possibleTranslations.RandomElement(), parameters: name => name == "link" ? coupon.CouponLink : null);
}
