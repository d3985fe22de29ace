using Orvane.Content;

namespace Orvane.Configuration.Providers;

public sealed class ContentAPIConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<ContentAPIConfig>(providers)
{
    /// <summary>Set by the build as a runtime option; without it the build offers everything.</summary>
    private const string BuildFlag = "Orvane.PremiumContent";

    protected override ContentAPIConfig Create() => new(!AppContext.TryGetSwitch(BuildFlag, out var isOffered) || isOffered);
}
