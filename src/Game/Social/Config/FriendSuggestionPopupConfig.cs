/*
 * Reads the interval of the popup from the remote values and stores it with a flag that marks a
 * fallback. The other two methods only read what CreateConfig stored, so it has to run first.
 */
using Orvane.Configuration;

namespace Orvane.Social;

public readonly record struct FriendSuggestionPopupConfig(int IntervalSeconds) : IConfig;

public sealed class FriendSuggestionPopupConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const int SecondsOfDay = 86400;

    private GenericConfigurationResult<int> interval;

    public override void CreateConfig()
    {
        try
        {
            // A remote 100000 becomes 86400 and -5 becomes 0; neither counts as a fallback.
            interval = new(Math.Clamp(RemoteValues.GetJson("FriendSuggestionsPopupConfig")["IntervalSeconds"].AsInt, 0, SecondsOfDay), false);
        }
        catch (Exception failure)
        {
            OVL.Error($"[FriendSuggestionPopupConfigProvider] Failed to load remote config: {failure.Message}");
            // Two hours, marked as a fallback.
            interval = new(7200, true);
        }
    }

    public override IConfig GetConfig() => new FriendSuggestionPopupConfig(interval.Value);

    public override bool CheckConfigResolveAsExpected() => !interval.IsFallbackValue;
}
