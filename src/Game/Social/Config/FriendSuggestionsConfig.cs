/*
 * Loads the settings for friend suggestions from the remote values. CreateConfig stores either the
 * remote record, with its gaps filled from BuiltIn, or BuiltIn as a whole, along with a flag that
 * tells which. The other methods only read that result, so CreateConfig goes first.
 */
using Orvane.Configuration;

namespace Orvane.Social;

/// <param name="ActiveFriendThresholdDays">Days after which a friend counts as inactive.</param>
/// <param name="CooldownDaysByFriendCount">Days between two suggestions, by the number of friends.</param>
public readonly record struct FriendSuggestionsConfig(
    int ActiveFriendThresholdDays,
    IReadOnlyList<float> CooldownDaysByFriendCount) : IConfig;

public sealed class FriendSuggestionsConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string DaysKey = "activeFriendThresholdDays";
    private const string CooldownsKey = "cooldownDaysByFriendCount";

    private static readonly FriendSuggestionsConfig BuiltIn = new(7, [1, 2, 3, 4]);

    private GenericConfigurationResult<FriendSuggestionsConfig> config;

    public override void CreateConfig()
    {
        try
        {
            var json = RemoteValues.GetJson("FriendSuggestionsConfig");
            // Each key is optional, and a missing one doesn't count as a fallback. JSON with only
            // a threshold of 10 gives 10 days and the cooldowns 1, 2, 3, 4.
            config = new(
                new FriendSuggestionsConfig(
                    json.Has(DaysKey) ? json[DaysKey].AsInt : BuiltIn.ActiveFriendThresholdDays,
                    json.Has(CooldownsKey) ? [.. json[CooldownsKey].AsArray.Select(days => days.AsFloat)] : BuiltIn.CooldownDaysByFriendCount),
                false);
        }
        catch (Exception failure)
        {
            OVL.Error($"[FriendSuggestionsConfigProvider] Failed to load remote config: {failure.Message}");
            // An exception in either key drops both, so the record is never half read.
            config = new(BuiltIn, true);
        }
    }

    public override IConfig GetConfig() => config.Value;

    public override bool CheckConfigResolveAsExpected() => !config.IsFallbackValue;
}
