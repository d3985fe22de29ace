/*
 * Claims a coupon code for the player and shows what came of it. SilentClaim validates the code,
 * finds the collection it stands for, asks the server, and only on a yes grants the collection and
 * saves; it returns a ClaimInfo and raises the success or the failure event. ShowClaimResult turns
 * such an info into a popup and looks the collection up again by its id, so a result can be kept
 * and shown later by another instance. Claim runs the two in turn. The extension method at the end
 * is the lookup that both halves, and the dialog for a friend's gift, rely on.
 */
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Services;
using Orvane.UI;

namespace Orvane.Social;

/// <summary>Stored by name.</summary>
public enum ClaimResult
{
    Claimed = 0,
    /// <summary>
    /// Wins over SpentByOthers when validation reports both.
    /// </summary>
    ExpiredCoupon = 1,
    RewardNotFound = 2,
    /// <summary>
    /// Only for a coupon that is still valid: an expired or spent one for a fully unlocked
    /// collection is reported as gone instead.
    /// </summary>
    RewardAlreadyClaimed = 3,
    UnknowRewardType = 4,
    /// <summary>
    /// Covers two refusals: validation answered that the code is not valid, or the server answered
    /// the claim itself with a no.
    /// </summary>
    ClaimFailed = 5,
    SpentByOthers = 6,

    /// <summary>The backend was out of reach: the same code may do later.</summary>
    Unanswered = 7,
}

/// <param name="RewardID">The collection, if the claim got as far as finding one.</param>
public readonly record struct ClaimInfo(ClaimResult ClaimResult, string? RewardID, CouponType RewardType);

/// <summary>Turns a coupon's code into the collection that it stands for.</summary>
public interface IClaimCoupon : IDisposable
{
    /// <summary>Claims, and shows what came of it.</summary>
    Task Claim(string code);

    Task<ClaimInfo> SilentClaim(string code);

    /// <summary>Ends when the player has closed the popup.</summary>
    Task ShowClaimResult(ClaimInfo info);
}

/// <inheritdoc cref="IClaimCoupon"/>
/// <remarks>A claim from a link or a message goes on while the player changes scenes, so all that it makes is in its own scope.</remarks>
[AutoRegisterUseCase]
public sealed class ClaimCoupon : OrvaneUseCase, IClaimCoupon
{
    /// <summary>
    /// These four keys are internal because EnterCouponCodeUseCase shows the same texts when its
    /// own validation fails.
    /// </summary>
    internal const string CANT_APPLY_COUPON_TITLE = "CouponCommons/cant_apply_coupon_title";
    internal const string CANT_APPLY_COUPON_DESC = "CouponCommons/cant_apply_coupon_desc";
    internal const string SERVER_ERROR_COUPON_TITLE = "CouponCommons/server_error_coupon_title";
    internal const string SERVER_ERROR_COUPON_DESC = "CouponCommons/server_error_coupon_desc";
    private const string ALREADY_CLAIMED_TITLE = "CouponCommons/already_claimed_title";
    private const string ALREADY_CLAIMED_DESC = "CouponCommons/already_claimed_desc";
    private const string COLLECTION_TO_CLAIM_TITLE_KEY = "Coupons/collection_claim_title";
    private const string EXPIRED_COUPON_TITLE = "CouponCommons/expired_coupon_title";
    private const string EXPIRED_COUPON_DESC = "CouponCommons/expired_coupon_desc";
    private const string SPENT_COUPON_TITLE = "CouponCommons/spent_coupon_title";
    private const string SPENT_COUPON_DESC = "CouponCommons/spent_coupon_desc";

    [Inject] private readonly CouponConfig _couponConfig;
    [Inject] private readonly IPlayerAccountProvider _playerAccountProvider = null!;
    [Inject] private readonly ICountryCodeProvider _countryCodeProvider = null!;
    [Inject] private readonly IOpenedSceneInfo _openedSceneInfo = null!;
    private readonly CouponRequestDTO _claimRequestDto;
    [AutoDispose] private readonly IServerRequestHandler _serverRequestHandler;

    public ClaimCoupon()
    {
        // Reads injected fields, so injection has to come before this body runs. The country code
        // is taken here, once for the use case, and not anew at each claim.
        _claimRequestDto = new CouponRequestDTO(_couponConfig.ClaimEndpoint, _couponConfig, _countryCodeProvider.CountryCode);
        _serverRequestHandler = CreateUseCase<IServerRequestHandler>();
    }

    [LogEvent("Coupon", "Claim", "Success", ["code"])]
    public OrvaneEventSource<string> OnCouponClaimed { get; set; } = new();

    [LogEvent("Coupon", "Claim", "Fail", ["reason", "code"])]
    public OrvaneEventSource<string, string> OnCouponFailedToClaim { get; set; } = new();

    public async Task Claim(string code) => await ShowClaimResult(await SilentClaim(code));

    /// <summary>
    /// The checks run from validity over type and collection to ownership, and the server is asked
    /// last, so a claim that can bring nothing is never sent.
    /// </summary>
    public async Task<ClaimInfo> SilentClaim(string code)
    {
        OVL.Info("Claim Coupon Started!");
        using var validation = UsingObjectScope(CreateUseCase<ICouponValidation>);
        var coupon = await Async.WaitFor(validation.IsValid(code));
        var isGone = coupon.IsExpired || coupon.IsSpentByOthers;
        // An expired or spent coupon passes this line, since it may yet be claimable. For the rest
        // the answer decides: a code that was answered as invalid gives ClaimFailed, which is
        // final, while no answer gives Unanswered, which leaves the code open for another try.
        if (!coupon.IsValid && !isGone) return Fail("invalid_coupon", coupon.WasAnswered ? ClaimResult.ClaimFailed : ClaimResult.Unanswered);

        var isCollection = ResponseParser.ReadType(coupon.RewardType) == CouponType.Collection;
        // Stays null for other types as well as for an unknown id; the checks below tell the two
        // apart by isCollection.
        var collection = isCollection ? GetCollectionToClaim(coupon.RewardID) : null;
        // Has to stand before the three checks below, so that a gone coupon with nothing left to
        // give is reported as gone. An expired code for a fully unlocked collection thus ends as
        // ExpiredCoupon, not as RewardAlreadyClaimed. With a collection that is not fully
        // unlocked, the claim goes on to the server.
        if (isGone && (collection is null || collection.IsFullyUnlocked())) return FailAsGone();
        if (!isCollection) return Fail("unknown_reward_type", ClaimResult.UnknowRewardType);
        if (collection is null) return Fail("reward_not_found", ClaimResult.RewardNotFound, CouponType.Collection);
        if (collection.IsFullyUnlocked()) return Fail("already_claimed", ClaimResult.RewardAlreadyClaimed, CouponType.Collection, collection.Id);

        // Also when the coupon is gone: it may have gone to this player, whose game never heard the answer.
        var (playerId, credential) = _playerAccountProvider.PlayerId;
        OVL.Info("Attempting Coupon claim!");
        var isClaimed = await _serverRequestHandler.ClaimCoupon(CouponRequestCreator.GetClaimCouponRequestHelper(_claimRequestDto, code, playerId, credential));
        // The answer has three values: null means none came, false a refusal, true a claim. The
        // logged reason is the same for null and for a plain refusal; only the result tells them
        // apart.
        if (isClaimed is null) return Fail("failed_to_claim", ClaimResult.Unanswered, CouponType.Collection, collection.Id);
        // For a gone coupon the refusal confirms what validation said, so the player reads that it
        // has expired or been spent.
        if (isClaimed is false) return isGone ? FailAsGone() : Fail("failed_to_claim", ClaimResult.ClaimFailed, CouponType.Collection, collection.Id);

        OVL.Info("Claim success, attempting to grand reward.");
        // Comes after the server's yes, so a refused or unanswered claim unlocks nothing.
        using (var granting = CreateUseCase<IClaimCollection>()) granting.Claim(collection, ClaimSource.Coupon);
        // At once: nobody types a spent code again.
        GetDependency<IPlayerDataManager>().SaveLocalData();
        OVL.Info("Claimed coupon " + collection.Id);
        // Raised last, when the collection has been granted and the save has been called, so
        // handlers find the claim complete.
        OnCouponClaimed.Invoke(code);
        return new ClaimInfo(ClaimResult.Claimed, collection.Id, CouponType.Collection);

        // Call it only when isGone is true: a coupon that has not expired is reported as spent
        // without a further check.
        ClaimInfo FailAsGone() => coupon.IsExpired
            ? Fail("expired_coupon", ClaimResult.ExpiredCoupon)
            : Fail("spend_by_others_coupon", ClaimResult.SpentByOthers);

        // Every refusal leaves through here, which raises the event once and builds the info. The
        // type and the id are passed only from the point where the collection is known; before
        // that they stay Unknown and null.
        ClaimInfo Fail(string reason, ClaimResult result, CouponType type = CouponType.Unknown, string? rewardId = null)
        {
            OnCouponFailedToClaim.Invoke(reason, code);
            return new ClaimInfo(result, rewardId, type);
        }
    }

    public async Task ShowClaimResult(ClaimInfo info)
    {
        switch (info.ClaimResult)
        {
            // The pattern also needs the collection to be found. If it is not, the switch moves
            // on, and the player gets the general refusal further down.
            case ClaimResult.Claimed when GetCollectionToClaim(info.RewardID) is { } collection:
                await ShowCollection(collection, COLLECTION_TO_CLAIM_TITLE_KEY, new());
                // During gameplay the popup is all there is; elsewhere the new collection opens
                // once the popup has been confirmed.
                if (_openedSceneInfo.IsGameplayActive) break;

                using (var opening = CreateUseCase<IOpenEventCollectionUseCase>()) opening.OpenCollection(collection);
                break;
            case ClaimResult.RewardAlreadyClaimed when GetCollectionToClaim(info.RewardID) is { } collection:
                await ShowCollection(collection, ALREADY_CLAIMED_TITLE, new(ALREADY_CLAIMED_DESC));
                break;
            case ClaimResult.ExpiredCoupon:
                await ShowFailedInfo(EXPIRED_COUPON_TITLE, EXPIRED_COUPON_DESC);
                break;
            case ClaimResult.SpentByOthers:
                await ShowFailedInfo(SPENT_COUPON_TITLE, SPENT_COUPON_DESC);
                break;
            case ClaimResult.Unanswered:
                await ShowFailedInfo(SERVER_ERROR_COUPON_TITLE, SERVER_ERROR_COUPON_DESC);
                break;
            // Also a result that was kept from earlier, and whose collection has left the library since.
            case var result when Enum.IsDefined(result):
                // Takes RewardNotFound, UnknowRewardType and ClaimFailed, and also Claimed or
                // RewardAlreadyClaimed without a collection. It must stay below the specific
                // cases, because it matches every defined value.
                await ShowFailedInfo(CANT_APPLY_COUPON_TITLE, CANT_APPLY_COUPON_DESC);
                break;
            default:
                // Reached only by a number outside the enum, such as (ClaimResult)99; it is logged
                // and no popup appears.
                OVL.Fatal($"Unhandled Claim result: {info.ClaimResult}");
                break;
        }
    }

    private IUnlockableContentCollection? GetCollectionToClaim(string? rewardId) => GetDependency<IUserState>().FindGiftableCollection(rewardId);

    private async Task ShowCollection(IUnlockableContentCollection collection, string titleKey, Optional<string> descriptionKey)
    {
        using var popup = UsingObjectScope(CreateComponent<ICouponClaimComponent>);
        // Awaited here, not returned, so that the popup is disposed only after the player has
        // confirmed.
        await Async.WaitFor(popup.CouponClaimController.Show(collection, titleKey, descriptionKey));
    }

    private async Task ShowFailedInfo(string titleKey, string infoKey)
    {
        using var info = UsingObjectScope(CreateUseCase<IInfoPopup>);
        using var localization = UsingObjectScope(CreateUseCase<ILocalization>);
        await Async.WaitFor(UsingObjectScope(() => info.Show(localization.GetTranslation(titleKey), localization.GetTranslation(infoKey))));
    }
}

/// <summary>
/// Searches the main collections before the hidden ones and takes the first match, so a main
/// collection wins if both hold the same id. Gives null when neither has it.
/// </summary>
internal static class GiftableCollections
{
    /// <summary>A coupon can also give what the library does not show.</summary>
    public static IUnlockableContentCollection? FindGiftableCollection(this IUserState user, string? id) =>
        user.PlayableContent.MainContent.Collections.Concat(user.PlayableContent.HiddenContent.Collections).FirstOrDefault(collection => collection.Id == id);
}
