/*
 * Holds the start of the translations' download address, to which LocalizationConfig appends the
 * file name without adding a slash.
 */
using Orvane.Configuration;

namespace Orvane.Toolkit;

public readonly record struct LocalizationsUrlConfig(string DownloadBaseUrl) : IConfig;

public sealed class LocalizationsUrlConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<LocalizationsUrlConfig>(providers)
{
    protected override LocalizationsUrlConfig Create() => new(Environment.GetHost("CDN_LOCALIZATIONS"));
}
