using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.CountryCode.Config;

/// <param name="CountryCode">"##" when the country is unknown.</param>
public readonly record struct CountryCodeConfig(string CountryCode) : IConfig;
