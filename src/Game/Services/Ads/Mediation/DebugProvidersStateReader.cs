namespace Orvane.Services;

/// <summary>Reads which ad providers a developer has left switched on.</summary>
public static class DebugProvidersStateReader
{
    /// <exception cref="ArgumentException">The stored state names a provider that does not exist.</exception>
    public static List<AdProviderType> GetEnabledProviders()
    {
        var states = new PrefsDictionary<string, bool>("DEBUG_PROVIDERS_ENABLE_STATE_KEY").Value;
        return states.Count > 0
            ? [.. states.Where(state => state.Value).Select(state => Enum.Parse<AdProviderType>(state.Key))]
            : [.. Enum.GetValues<AdProviderType>().Where(type => type != AdProviderType.Dummy)];
    }
}
