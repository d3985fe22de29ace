namespace Orvane.Framework.CountryCode.UseCases;

public interface ICountryCodeProvider
{
    string CountryCode { get; }

    bool IsCountryInGivenSet(string[] countryCodes);
}
