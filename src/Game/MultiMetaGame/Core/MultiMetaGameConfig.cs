using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.MultiMetaGame;

/// <summary>Backend, times and rewards of the levels that all applications of the family share.</summary>
public readonly record struct MultiMetaGameConfig(
    bool IsMultiMetaEnabled,
    string StartNewEventURL,
    string SubmitPointsURL,
    string GetStatusURL,
    string GetEventStatusURL,
    string ApiKey,
    string Platform,
    string GameId,
    bool IsConnectionDummy,
    string AssetsLevelsPathURL,
    string RankingsURL,
    TimeSpan DifferenceBetweenReturnedAndRealEventEnd,
    TimeSpan DelayBetweenRewards,
    IReadOnlyList<RewardsPerLevel> RewardsPerLevel,
    string FailedEventsBonusDataURL,
    int DelayBetweenEventsSeconds,
    string OnClaimRewardTimeURL,
    string LastClaimedRewardTimeURL,
    string RolloutURL,
    string RolloutAPIKey,
    string RolloutName,
    string BonusPointsForLevelURL,
    int MinLevelForFTUE,
    string ForceValueGetURL,
    string ForceValueSetEventTimeURL,
    string ForceValueRemoveURL,
    string ForceValueSetLevelURL,
    string InvalidatePlayerInAllSkusURL) : IConfig;

public sealed class MultiMetaGameConfigProvider(
    ISpecificConfiguratorProviders providers,
    IExperimentsProvider experiments,
    IConfiguratorEventsListener listener) : ConfigGenerator(providers)
{
    private const string RolloutKey = "MultiMetaGameSecurityRollout";
    private const string ConfigKey = "MultiMetaGameConfig";
    private const string EnvironmentKey = "MULTI_META_GAME";

    private static readonly string[] RequiredKeys =
    [
        "minutes_to_end_event_server_difference", "hours_between_rewards", "rollout_name",
        "delay_between_events_seconds", "rewards_per_level", "minimum_level_ftue",
    ];

    private GenericConfigurationResult<MultiMetaGameConfig> config;

    public override void CreateConfig()
    {
        if (!Economy.IsMultiMetaGameEnabled)
        {
            config = new(CreateDisabled(), false);
            return;
        }

        try
        {
            var variant = experiments.Choose(RolloutKey, RemoteValues.GetJson(RolloutKey), DefaultVariant);
            listener.ReportFallback(variant, RolloutKey);
            if (!variant.GetData().Has("isEnabled"))
                throw new InvalidOperationException("Security rollout config is missing the key: isEnabled");

            config = new(variant.GetData()["isEnabled"].AsBool ? CreateEnabled(RemoteValues.GetJson(ConfigKey)) : CreateDisabled(), variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            config = new(CreateDisabled(), true);
        }
    }

    public override IConfig GetConfig() => config.Value;

    public override bool CheckConfigResolveAsExpected() => !config.IsFallbackValue;

    private MultiMetaGameConfig CreateEnabled(JsonNode json)
    {
        if (json.IsNull) throw new InvalidOperationException("MultiMetaGameConfig is null");
        if (!RequiredKeys.All(json.Has))
            throw new InvalidOperationException($"MultiMetaGameConfig is missing required keys, all keys: {string.Join(' ', json.Keys)}");

        var api = Environment.GetHost(EnvironmentKey) + "/api/v1/";
        var game = api + "multi_meta_game/";
        return CreateDisabled() with
        {
            IsMultiMetaEnabled = true,
            StartNewEventURL = game + "transactions/start_new_event",
            SubmitPointsURL = game + "transactions/submit_points",
            GetStatusURL = game + "meta_game/get_status",
            GetEventStatusURL = game + "events/get_status",
            BonusPointsForLevelURL = game + "meta_game/get_installation_reward",
            ApiKey = Environment.GetApiKey(EnvironmentKey),
            AssetsLevelsPathURL = game + "meta_game/get_player_level_resource_path",
            RankingsURL = game + "meta_game/get_player_level_percentages",
            DifferenceBetweenReturnedAndRealEventEnd = TimeSpan.FromMinutes(json["minutes_to_end_event_server_difference"].AsInt),
            DelayBetweenRewards = TimeSpan.FromHours(json["hours_between_rewards"].AsInt),
            RewardsPerLevel = ReadRewards(json["rewards_per_level"]),
            FailedEventsBonusDataURL = game + "meta_game/get_points_for_failed_events",
            DelayBetweenEventsSeconds = json["delay_between_events_seconds"].AsInt,
            OnClaimRewardTimeURL = game + "awards/claim",
            LastClaimedRewardTimeURL = game + "awards/get_last_claimed",
            RolloutURL = api + "rollout/check_rollout",
            RolloutAPIKey = Environment.GetApiKey("MULTI_META_GAME_ROLLOUT"),
            RolloutName = json["rollout_name"].Value,
            MinLevelForFTUE = json["minimum_level_ftue"].AsInt,
            ForceValueGetURL = game + "player_overrides/get_player_overrides",
            ForceValueSetEventTimeURL = game + "player_overrides/set_player_overrides",
            ForceValueRemoveURL = game + "player_overrides/remove_player_overrides",
            ForceValueSetLevelURL = game + "player_overrides/set_level",
            InvalidatePlayerInAllSkusURL = game + "player_overrides/invalidate_all_players",
        };
    }

    private MultiMetaGameConfig CreateDisabled() => new(
        IsMultiMetaEnabled: false,
        StartNewEventURL: "",
        SubmitPointsURL: "",
        GetStatusURL: "",
        GetEventStatusURL: "",
        ApiKey: "",
        Platform.PlatformName.ToLowerInvariant(),
        Application.AppID,
        IsConnectionDummy(),
        AssetsLevelsPathURL: "",
        RankingsURL: "",
        DifferenceBetweenReturnedAndRealEventEnd: TimeSpan.Zero,
        DelayBetweenRewards: TimeSpan.Zero,
        RewardsPerLevel: [],
        FailedEventsBonusDataURL: "",
        DelayBetweenEventsSeconds: 30,
        OnClaimRewardTimeURL: "",
        LastClaimedRewardTimeURL: "",
        RolloutURL: "",
        RolloutAPIKey: "",
        RolloutName: "",
        BonusPointsForLevelURL: "",
        MinLevelForFTUE: 1,
        ForceValueGetURL: "",
        ForceValueSetEventTimeURL: "",
        ForceValueRemoveURL: "",
        ForceValueSetLevelURL: "",
        InvalidatePlayerInAllSkusURL: "");

    private static List<RewardsPerLevel> ReadRewards(JsonNode rewards)
    {
        try
        {
            return [.. rewards.AsArray.Select(ReadReward)];
        }
        catch (Exception failure)
        {
            OVL.Error(failure);
            throw new InvalidOperationException("Error while setting up rewards", failure);
        }
    }

    private static RewardsPerLevel ReadReward(JsonNode reward)
    {
        if (!reward.Has("level") || !reward.Has("coins") || !reward.Has("experience"))
            throw new InvalidOperationException("Rewards per level is missing required keys");

        var category = reward.Has("category_to_unlock") ? new Optional<string>(reward["category_to_unlock"].Value) : new Optional<string>();
        return new RewardsPerLevel(reward["level"].AsInt, reward["coins"].AsInt, reward["experience"].AsInt, category);
    }

    private bool IsConnectionDummy()
    {
        // The environment has no say: the local one is the only one there is.
        using var forced = new ForceDeveloperBackendConnectionHelper();
        return forced.IsForceDummyConnection ?? Platform.IsEditor;
    }
}
