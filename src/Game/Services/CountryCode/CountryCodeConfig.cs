namespace Orvane.Services;

/// <param name="CountryCode">"##" when the country is unknown.</param>
public readonly record struct CountryCodeConfig(string CountryCode) : IConfig;
