using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Configuration.Providers;

public sealed class SocialLinksProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<SocialLinksConfig>(providers)
{
    protected override SocialLinksConfig Create() => new(
        SKU.AreSocialLinksEnabled ? [.. Assets.Need<SocialLinksUrlsDefinition>("DBs/SocialLinksUrlsDefinition").AvailableLinks] : []);
}
