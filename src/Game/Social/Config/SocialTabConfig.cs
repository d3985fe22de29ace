/*
 * Puts the settings of the social tab together from built-in values, the build's environment, a
 * remote JSON and an optional asset. CreateConfig lays the addresses over the built-in values and
 * lets GetSetting fetch the JSON. If there is one, Read adds the remote values and those of the
 * asset; if not, the bare Fallback is stored. GetConfig and CheckConfigResolveAsExpected only read
 * the stored result, so CreateConfig has to run before them.
 */
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Json;
using ConfigRecord = Orvane.Library.IConfig;

namespace Orvane.Social;

/// <summary>The social tab: its backend, how often it refreshes and how far it has to be pulled for that.</summary>
public readonly record struct SocialTabConfig(
    bool IsEnabled,
    bool IsRealRemoteDataEnabled,
    string BaseUrl,
    string GameId,
    string Platform,
    string HeaderApiKeyValue,
    string FriendsCategoriesBaseUrl,
    string FriendsCategoriesApiKey,
    float PreviewHeightToWidthRatio,
    int? ActivityRefreshIntervalInMinutes,
    int? ActivityFriendsThresholdInMinutes,
    float PullActivationThreshold,
    float PullMaxThreshold,
    float MinimumIndicatorDisplayTime,
    float ForceCooldownStep,
    float ForceCooldownMax,
    float ForceCooldownIdleReset,
    string FunFactKeyPrefix,
    int FunFactMaxKeyCount) : IConfig;

public sealed class SocialTabConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string Key = "SocialTabConfigurationV2";
    private const string ActiveKey = "isActive";

    /// <summary>
    /// Disabled and without addresses, so a failed load turns the tab off. Its numbers also stand
    /// in for optional keys that the JSON lacks and for a missing asset.
    /// </summary>
    private static readonly SocialTabConfig Fallback = new(
        IsEnabled: false,
        IsRealRemoteDataEnabled: false,
        BaseUrl: "",
        GameId: "",
        Platform: "",
        HeaderApiKeyValue: "",
        FriendsCategoriesBaseUrl: "",
        FriendsCategoriesApiKey: "",
        PreviewHeightToWidthRatio: 0.4f,
        ActivityRefreshIntervalInMinutes: null,
        ActivityFriendsThresholdInMinutes: null,
        PullActivationThreshold: 350,
        PullMaxThreshold: 400,
        MinimumIndicatorDisplayTime: 0.5f,
        ForceCooldownStep: 10,
        ForceCooldownMax: 60,
        ForceCooldownIdleReset: 120,
        FunFactKeyPrefix: "",
        FunFactMaxKeyCount: 0);

    private GenericConfigurationResult<SocialTabConfig> config;

    public override void CreateConfig()
    {
        // The addresses belong to every build: without them the configuration must not go on, whatever the makers say.
        var addresses = Fallback with
        {
            BaseUrl = Environment.GetHost("SOCIAL") + "/api/v1/social",
            GameId = Application.AppID.ToLowerInvariant(),
            Platform = Platform.PlatformName.ToLowerInvariant(),
            HeaderApiKeyValue = Environment.GetApiKey("SOCIAL"),
            FriendsCategoriesBaseUrl = Environment.GetHost("SOCIAL_FRIENDS_CATEGORIES") + "/api/v1/player_collections/get_friends_without_collection",
            FriendsCategoriesApiKey = Environment.GetApiKey("SOCIAL_FRIENDS_CATEGORIES"),
        };
        // The addresses are resolved outside the try of GetSetting, so an exception there leaves
        // CreateConfig, while a failed remote load ends here in the fallback. What is stored then
        // is Fallback itself, without the addresses.
        config = GetSetting() is { } json ? new(Read(json, addresses), false) : new(Fallback, true);
    }

    public override ConfigRecord GetConfig() => config.Value;

    public override bool CheckConfigResolveAsExpected() => !config.IsFallbackValue;

    /// <summary>
    /// Null when the load fails or the key isActive is missing; both are logged in the same way.
    /// </summary>
    private JsonNode? GetSetting()
    {
        try
        {
            var json = RemoteValues.GetJson(Key);
            // Only the presence of the key counts. With isActive set to false the JSON is
            // accepted, so the tab is off but no fallback is reported.
            return json.Has(ActiveKey) ? json : throw new InvalidOperationException($"Config is missing required key: {ActiveKey}");
        }
        catch (Exception failure)
        {
            OVL.Fatal($"[SocialTabConfigProvider] Failed to get remote config for Social Tab. Exception: {failure.Message}");
            return null;
        }
    }

    private SocialTabConfig Read(JsonNode json, SocialTabConfig addresses)
    {
        // A missing key stays null, so it can be told from a 0 that was sent.
        int? Minutes(string key) => json.Has(key) ? json[key].AsInt : null;
        // Without forceCooldownMax, for example, the result is the 60 of Fallback.
        float Seconds(string key, float otherwise) => json.Has(key) ? json[key].AsFloat : otherwise;

        // Fields not named here keep what addresses holds, such as the ratio of 0.4. The tab needs
        // both the remote flag and the SKU to be enabled, and real remote data is off in the
        // editor whatever the JSON says.
        var tab = addresses with
        {
            IsEnabled = json[ActiveKey].AsBool && SKU.IsSocialEnabled,
            IsRealRemoteDataEnabled = !Platform.IsEditor,
            ActivityRefreshIntervalInMinutes = Minutes("activityRefreshIntervalInMinutes"),
            ActivityFriendsThresholdInMinutes = Minutes("activityFriendsThresholdInMinutes"),
            ForceCooldownStep = Seconds("forceCooldownStep", addresses.ForceCooldownStep),
            ForceCooldownMax = Seconds("forceCooldownMax", addresses.ForceCooldownMax),
            ForceCooldownIdleReset = Seconds("forceCooldownIdleReset", addresses.ForceCooldownIdleReset),
        };
        // The asset may be missing; the pull thresholds then stay at 350 and 400, and the number
        // of fun facts at 0.
        if (Assets.Load<PullToRefreshDB>("PullToRefreshDB") is not { } pull) return tab;

        // These five come from the asset alone; the JSON isn't asked for them.
        return tab with
        {
            PullActivationThreshold = pull.PullActivationThreshold,
            PullMaxThreshold = pull.PullMaxThreshold,
            MinimumIndicatorDisplayTime = pull.MinimumIndicatorDisplayTime,
            FunFactKeyPrefix = pull.KeyPrefix,
            FunFactMaxKeyCount = pull.MaxKeyCount,
        };
    }
}
