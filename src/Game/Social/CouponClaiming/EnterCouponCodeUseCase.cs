/*
 * Runs the typed-code flow from the entry popup to the result. Execute waits for a code, puts it
 * in upper case, and covers the rest with a processing screen; Redeem validates the code for this
 * app and hands it to the claim or to the friend request, by its type. Refusals and unsupported
 * types end in an info popup, while a collection claim shows its own result.
 */
using System.Globalization;
using Orvane.BusinessLogic;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Social;

/// <summary>Lets the player type a coupon's code, and claims it. A friend's code is taken here, too.</summary>
public interface IEnterCouponCodeUseCase : IDisposable
{
    Task Execute();
}

/// <inheritdoc cref="IEnterCouponCodeUseCase"/>
[AutoRegisterUseCase]
public sealed class EnterCouponCodeUseCase : OrvaneUseCase, IEnterCouponCodeUseCase
{
    private const string CANT_APPLY_COUPON_TITLE = ClaimCoupon.CANT_APPLY_COUPON_TITLE;
    private const string CANT_APPLY_COUPON_DESC = ClaimCoupon.CANT_APPLY_COUPON_DESC;
    private const string WRONG_APP_COUPON_TITLE = "CouponCommons/wrong_app_coupon_title";
    private const string WRONG_APP_COUPON_DESC = "CouponCommons/wrong_app_coupon_desc";
    private const string SERVER_ERROR_COUPON_TITLE = ClaimCoupon.SERVER_ERROR_COUPON_TITLE;
    private const string SERVER_ERROR_COUPON_DESC = ClaimCoupon.SERVER_ERROR_COUPON_DESC;
    private const string UNSUPPORTED_COUPON_TITLE = "CouponCommons/unsupported_coupon_title";
    private const string UNSUPPORTED_COUPON_DESC = "CouponCommons/unsupported_coupon_desc";
    private const string ProcessingScreenSource = "EnterCouponCodeUseCase";

    [LogEvent("Coupon", "EnterFromPopup", "Show")]
    public OrvaneEventSource OnCouponEnterRequested { get; set; } = new();

    [LogEvent("Coupon", "CheckedFromPopup", "Entered", ["code"])]
    public OrvaneEventSource<string> OnCouponChecked { get; set; } = new();

    [LogEvent("Coupon", "ValidEntryFromPopup", "Valid", ["couponType"])]
    public OrvaneEventSource<string> OnValidCouponEnter { get; set; } = new();

    public async Task Execute()
    {
        OnCouponEnterRequested.Invoke();
        string code;
        // The braceless using ends with this statement, so the entry popup is disposed before the
        // processing screen comes up.
        using (var entry = CreateComponent<ICouponEntryComponent>()) code = await Async.WaitFor(entry.Controller.Run());
        // A closed popup gives an empty code: the flow ends with only the request event raised.
        if (string.IsNullOrWhiteSpace(code)) return;

        // Invariant, so the device's language does not change the code: under Turkish rules "i"
        // would become a dotted capital instead of "I". "gift1" is "GIFT1" everywhere.
        code = code.ToUpperInvariant();
        OnCouponChecked.Invoke(code);
        using var processingScreen = CreateUseCase<IProcessingScreenUseCase>();
        processingScreen.Show(ProcessingScreenSource, allowClose: false);
        // The finally block takes the screen down even when Redeem throws; the player could not
        // close it, as allowClose is false.
        try
        {
            await Redeem(code);
        }
        finally
        {
            processingScreen.Hide(ProcessingScreenSource);
        }
    }

    private async Task Redeem(string code)
    {
        using var validation = CreateUseCase<ICouponAppValidation>();
        var (result, type) = await Async.WaitFor(validation.Validate(code));
        // Leaves before OnValidCouponEnter, so that event counts only codes that passed
        // validation.
        if (result != CouponAppValidationResult.Valid)
        {
            await ShowValidationError(result);
            return;
        }

        OnValidCouponEnter.Invoke(type.ToString());
        switch (type)
        {
            case CouponType.Collection:
                // Claim validates the code again by itself and shows its result, so nothing is
                // shown here. The await keeps the use case alive until that popup is closed.
                using (var claim = CreateUseCase<IClaimCoupon>()) await Async.WaitFor(claim.Claim(code));
                break;
            case CouponType.Invite:
                using (var request = CreateUseCase<IFriendRequestArrivedUseCase>()) await Async.WaitFor(request.HandleFriendRequest(code));
                break;
            default:
                // For a code that is valid in this app but has a type with no handling here.
                await ShowUnsupportedCouponType();
                break;
        }
    }

    /// <summary>
    /// Only WrongApp passes a name for its text; every result besides it and ServerError gets the
    /// general refusal.
    /// </summary>
    private Task ShowValidationError(CouponAppValidationResult result) => result switch
    {
        CouponAppValidationResult.ServerError => ShowInfo(SERVER_ERROR_COUPON_TITLE, SERVER_ERROR_COUPON_DESC),
        CouponAppValidationResult.WrongApp => ShowInfo(WRONG_APP_COUPON_TITLE, WRONG_APP_COUPON_DESC, GetOwnShortName()),
        _ => ShowInfo(CANT_APPLY_COUPON_TITLE, CANT_APPLY_COUPON_DESC),
    };

    private Task ShowUnsupportedCouponType() => ShowInfo(UNSUPPORTED_COUPON_TITLE, UNSUPPORTED_COUPON_DESC);

    /// <summary>
    /// Null when the current application has no info; ShowInfo then leaves out the formatting.
    /// </summary>
    private string? GetOwnShortName()
    {
        using var applications = CreateUseCase<IApplicationInfoProvider>();
        return applications.GetCurrentApplicationInfo().GetValueOrDefault()?.GetShownName();
    }

    private async Task ShowInfo(string titleKey, string descriptionKey, string? name = null)
    {
        using var info = CreateUseCase<IInfoPopup>();
        using var localization = CreateUseCase<ILocalization>();
        var description = localization.GetTranslation(descriptionKey);
        // Only a text with a name goes through Format, so braces in the other texts are shown as
        // they are.
        if (name is not null) description = string.Format(CultureInfo.InvariantCulture, description, name);
        await Async.WaitFor(info.Show(localization.GetTranslation(titleKey), description));
    }
}
