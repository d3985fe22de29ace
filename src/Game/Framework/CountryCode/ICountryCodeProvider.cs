namespace Orvane.Framework;

public interface ICountryCodeProvider
{
    string CountryCode { get; }

    bool IsCountryInGivenSet(string[] countryCodes);
}
