using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.UI.SocialLinks.Config;
using Orvane.Pelmora.UI.SocialLinks.Config.Types;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class SocialLinksProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<SocialLinksConfig>(providers)
{
    protected override SocialLinksConfig Create() => new(
        SKU.AreSocialLinksEnabled ? [.. LoadAsset<SocialLinksUrlsDefinition>("DBs/SocialLinksUrlsDefinition").AvailableLinks] : []);
}
