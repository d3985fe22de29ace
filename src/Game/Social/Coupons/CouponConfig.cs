using Orvane.Configuration;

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

public sealed class CouponConfigGenerator(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string EnvironmentKey = "COUPON";

    // The first two are read by nobody, but a set-up without them is not for this version.
    private static readonly string[] RequiredKeys = ["api_key", "coupon_link", "expiration_minutes", "enabled", "invite_expiration_minutes"];

    private GenericConfigurationResult<CouponConfig> config;

    public override void CreateConfig()
    {
        try
        {
            config = Resolve();
        }
        catch (Exception failure)
        {
            OVL.Error($"Unexpected error creating CouponConfig {failure}");
            config = new(Create(isEnabled: false), true);
        }
    }

    public override IConfig GetConfig() => config.Value;

    public override bool CheckConfigResolveAsExpected() => !config.IsFallbackValue;

    private GenericConfigurationResult<CouponConfig> Resolve()
    {
        if (Platform.IsEditor) return new(Create(isEnabled: true), true);

        var json = RemoteValues.GetJson("CouponSetup");
        if (RequiredKeys.All(json.Has))
            return new(Create(json["enabled"].AsBool, json["expiration_minutes"].AsInt, json["invite_expiration_minutes"].AsInt), false);

        OVL.Error("(CouponConfigGenerator) Key was not present fallback loaded");
        return new(Create(isEnabled: false), true);
    }

    private CouponConfig Create(bool isEnabled, int linkExpirationMinutes = 1440, int inviteExpirationMinutes = 10080)
    {
        var coupons = Environment.GetHost(EnvironmentKey) + "/api/v1/coupon/";
        return new CouponConfig(
            GenerateEndpoint: coupons + "create",
            ListEndpoint: coupons + "list",
            Platform.PlatformName,
            Application.AppID,
            Environment.GetApiKey(EnvironmentKey),
            CheckEndpoint: coupons + "check",
            ClaimEndpoint: coupons + "claim",
            ValidEndpoint: coupons + "valid",
            linkExpirationMinutes,
            inviteExpirationMinutes,
            FirstPollDelayMinutes: 3,
            PollIntervalMinutes: 30,
            isEnabled);
    }
}
