using Orvane.Configuration;

namespace Orvane.Framework;

/// <param name="CountryCode">"##" when the country is unknown.</param>
public readonly record struct CountryCodeConfig(string CountryCode) : IConfig;
