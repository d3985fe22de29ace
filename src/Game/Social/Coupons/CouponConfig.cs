namespace Orvane.Social;

/// <summary>The coupon backend, how long coupons live and how often they are looked for.</summary>
public readonly record struct CouponConfig(
    string GenerateEndpoint,
    string ListEndpoint,
    string Platform,
    string AppID,
    string ApiKey,
    string CheckEndpoint,
    string ClaimEndpoint,
    string ValidEndpoint,
    int LinkExpirationMinutes,
    int InviteExpirationMinutes,
    int FirstPollDelayMinutes,
    int PollIntervalMinutes,
    bool Enabled) : IConfig;
