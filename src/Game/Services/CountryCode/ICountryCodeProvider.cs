/*
 * Gives out the player's country code and checks whether a set contains it.
 */
namespace Orvane.Services;

public interface ICountryCodeProvider
{
    string CountryCode { get; }

    bool IsCountryInGivenSet(string[] countryCodes);
}
