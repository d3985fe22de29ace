/*
 * Hands over the host found under CDN_LOCALIZATIONS as it comes; no path is added to it here.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.Legacy.Base.Gameplay.Localization.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class LocalizationsUrlConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<LocalizationsUrlConfig>(providers)
{
    protected override LocalizationsUrlConfig Create() => new(Environment.GetHost("CDN_LOCALIZATIONS"));
}
