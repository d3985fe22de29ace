/*
 * Sends the coupon requests and sorts what comes back into results, refusals and failures. Each
 * public method hands Send its request and a reader for the body, and gets either a result or a
 * Failure. The Failure's Detail then decides: with it the backend has refused for a stated reason,
 * without it nothing is known. RefusablePolicy makes this possible by returning 4xx responses
 * instead of throwing. No state is shared between requests apart from the event sources, which
 * report failures.
 */
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Social;

/// <summary>Talks to the coupon backend, one attempt a request. A failure is none or false, never an exception.</summary>
public interface IServerRequestHandler : IDisposable
{
    /// <summary>None is a no only if there was an answer.</summary>
    Task<(RemoteCouponData? Coupon, bool WasAnswered)> CheckCoupon(WebRequest request);

    /// <summary>
    /// Valid is false for a code the backend does not find; null means a failure or an answer that
    /// lacks members.
    /// </summary>
    Task<CouponValidationData?> ValidateCoupon(WebRequest request);

    /// <summary>True also when this player has claimed the coupon before; none without an answer.</summary>
    Task<bool?> ClaimCoupon(WebRequest request);

    /// <summary>
    /// Type, reward and expiry of the result are the arguments given here; only the code and the
    /// link come from the answer.
    /// </summary>
    Task<CouponDTO?> GenerateCouponRequest(WebRequest request, CouponType couponType, string rewardId, DateTime expiry);
    /// <summary>
    /// Null after a failure, and also when the answer has no coupons member.
    /// </summary>
    Task<List<RemoteCouponData>?> RequestCoupons(WebRequest request);
}

/// <inheritdoc cref="IServerRequestHandler"/>
[AutoRegisterUseCase]
public sealed class ServerRequestHandler : OrvaneUseCase, IServerRequestHandler
{
    /// <summary>
    /// Compared letter for letter with the backend's detail. If the wording differed, an unknown
    /// code would be reported as a failure.
    /// </summary>
    private const string NotFound = "Coupon not found";
    private const string ClaimedBefore = "Coupon already claimed by this player";

    /// <summary>
    /// The reason is the error's message; the details are the body of the answer or, if none came,
    /// those of the exception.
    /// </summary>
    [LogEvent("Coupon", "Generate", "Failed", ["reason", "details"])]
    public OrvaneEventSource<string, string> OnGenerateFailed { get; set; } = new();

    [LogEvent("Coupon", "CheckList", "Failed", ["reason", "details"])]
    public OrvaneEventSource<string, string> OnChackListFailed { get; set; } = new();

    [LogEvent("Coupon", "Claim", "Failed", ["reason", "details"])]
    public OrvaneEventSource<string, string> OnClaimFailed { get; set; } = new();

    [LogEvent("Coupon", "Check", "Failed", ["reason", "details"])]
    public OrvaneEventSource<string, string> OnCheckFailed { get; set; } = new();

    [LogEvent("Coupon", "Validate", "Failed", ["reason", "details"])]
    public OrvaneEventSource<string, string> OnValidateFailed { get; set; } = new();

    public async Task<(RemoteCouponData? Coupon, bool WasAnswered)> CheckCoupon(WebRequest request)
    {
        var (coupon, failure) = await Send(request, static response => ResponseParser.ReadCheckCoupon(response.Text));
        // An unknown code is an ordinary outcome of a check, so it is not reported.
        if (failure is not null && failure.Detail != NotFound) Report(failure, "Failed to check coupon", OnCheckFailed);
        // No failure gives true, a refusal with a detail gives true, and a failure without one
        // gives false. The coupon can be null beside true, for an unknown code or an entry that
        // SingleCouponRead drops.
        return (coupon, failure is not { Detail: null });
    }

    public async Task<CouponValidationData?> ValidateCoupon(WebRequest request)
    {
        var (validation, failure) = await Send(request, static response => ResponseParser.ReadValidateCoupon(response.Text));
        // Null would read as a failure, so an unknown code gets a record of its own.
        if (failure?.Detail == NotFound) return new CouponValidationData(valid: false);

        if (failure is not null) Report(failure, "Failed to validate coupon", OnValidateFailed);
        return validation;
    }

    public async Task<bool?> ClaimCoupon(WebRequest request)
    {
        // Any other successful status gives false.
        var (isClaimed, failure) = await Send(request, static response => response.Status == 200);
        if (failure?.Detail == ClaimedBefore)
        {
            OVL.Info(ClaimedBefore);
            return true;
        }

        // Passes on both a success and a refusal with a detail. After a refusal isClaimed is the
        // default of bool, so the claim counts as answered with false, and nothing is reported.
        if (failure is not { Detail: null }) return isClaimed;

        Report(failure, "Failed to Claim coupon", OnClaimFailed);
        return null;
    }

    public async Task<CouponDTO?> GenerateCouponRequest(WebRequest request, CouponType couponType, string rewardId, DateTime expiry)
    {
        var (coupon, failure) = await Send(request, response =>
        {
            var answer = JsonNode.Parse(response.Text);
            // The exception is caught in Send, so an answer without a code takes the same way as
            // one that is no JSON: it is reported and gives null.
            return answer["coupon_code"].Value is { Length: > 0 } code
                ? new CouponDTO(couponType, rewardId, code, answer["coupon_link"].Value, expiry)
                : throw new FormatException("The answer holds no coupon code.");
        });
        if (failure is not null) Report(failure, "Failed to Generate coupon", OnGenerateFailed);
        return coupon;
    }

    public async Task<List<RemoteCouponData>?> RequestCoupons(WebRequest request)
    {
        var (coupons, failure) = await Send(request, static response => ResponseParser.ReadCouponList(response.Text));
        if (failure is not null) Report(failure, "Failed to check remote coupons", OnChackListFailed);
        return coupons;
    }

    /// <summary>
    /// Exactly one side carries meaning: after a failure the result is only the default of T, which
    /// is false for bool, so callers must look at the failure first.
    /// </summary>
    private async Task<(T? Result, Failure? Failure)> Send<T>(WebRequest request, Func<WebResponse, T> read)
    {
        using var policy = UsingObjectScope(static () => new RefusablePolicy());
        // Without a response the reason is known to the policy alone, so it is asked before it is
        // disposed at the end of the method.
        if (await Async.WaitFor(policy.PostRequest(request)) is not { } response)
        {
            var (reason, details) = ExceptionDetailInfo.TryGetFailedInfo(policy.GetException());
            return (default, new Failure(reason, details));
        }

        // The only failure that can have a Detail, and so the only one that callers can take for a
        // decision.
        if (!response.IsSuccess) return (default, new Failure(response.Error, response.Text, ReadDetail(response.Text)));

        try
        {
            // The reader runs inside the try so that its FormatException becomes a Failure; other
            // exceptions are not caught here.
            return (read(response), null);
        }
        catch (FormatException unreadable)
        {
            // The login page of a hotel's network answers with 200, too.
            return (default, new Failure(unreadable.Message, response.Text));
        }
    }

    /// <summary>
    /// Null when the body is no JSON or has no detail. A 404 with an HTML page thus counts as no
    /// answer, while one with a detail counts as a refusal.
    /// </summary>
    private static string? ReadDetail(string body) => JsonNode.TryParse(body, out var json) && json.Has("detail") ? json["detail"].Value : null;

    private void Report(Failure failure, string message, OrvaneEventSource<string, string> failed)
    {
        OVL.Error(message);
        failed.Invoke(failure.Reason, failure.Details);
    }

    /// <summary>A refusal, such as that of a mistyped code, is an answer: no error, and nothing to wait after.</summary>
    private sealed class RefusablePolicy : RetryPolicy
    {
        /// <summary>
        /// A 404 comes back as a response and reaches the IsSuccess check in Send; a 503 stays an
        /// exception and is left to the RetryPolicy.
        /// </summary>
        protected override async Task<WebResponse> DoRequest(RequestType type, WebRequest request, CancellationToken token)
        {
            try
            {
                // Must be awaited here: were the task returned as it is, its exception would pass
                // by the catch below.
                return await base.DoRequest(type, request, token);
            }
            catch (WebRequestException failure) when (failure.Status is >= 400 and < 500)
            {
                return failure.Response;
            }
        }
    }

    /// <param name="Details">The body of the answer, if one came.</param>
    /// <param name="Detail">The backend's own word on why it refused; without it, nothing was decided.</param>
    private sealed record Failure(string Reason, string Details, string? Detail = null);
}
