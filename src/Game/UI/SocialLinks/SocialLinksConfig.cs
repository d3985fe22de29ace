using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.UI;

public readonly record struct SocialLinksConfig(SocialLinkType[] AvailableSocialLinksTypes) : IConfig;

public enum SocialLinkType
{
    Email = 0,
    Facebook = 1,
    Twitter = 2,
    Instagram = 3,
    FacebookGroup = 4,
}

public sealed class SocialLinksProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<SocialLinksConfig>(providers)
{
    protected override SocialLinksConfig Create() => new(
        SKU.AreSocialLinksEnabled ? [.. Assets.Need<SocialLinksUrlsDefinition>("DBs/SocialLinksUrlsDefinition").AvailableLinks] : []);
}
