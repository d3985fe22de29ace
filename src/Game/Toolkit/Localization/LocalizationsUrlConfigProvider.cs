/*
 * Creates the download configuration for translations from the host that Environment gives for
 * CDN_LOCALIZATIONS.
 */
using Orvane.Toolkit;

namespace Orvane.Configuration.Providers;

public sealed class LocalizationsUrlConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<LocalizationsUrlConfig>(providers)
{
    protected override LocalizationsUrlConfig Create() => new(Environment.GetHost("CDN_LOCALIZATIONS"));
}
