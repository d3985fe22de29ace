/*
 * Serves the country code from the injected config and checks it against lists of codes.
 */
namespace Orvane.Services;

[AutoRegister]
public class CountryCodeProvider : OrvaneObject, ICountryCodeProvider
{
    [Inject] private readonly CountryCodeConfig _config;

    public string CountryCode => _config.CountryCode;

    /// <summary>
    /// The comparison is exact, so "us" does not match "US".
    /// </summary>
    public bool IsCountryInGivenSet(string[] countryCodes) => countryCodes.Contains(CountryCode);
}
