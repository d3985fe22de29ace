/*
 * Receives the country code; the configuration definition is given one when created.
 */
namespace Orvane.Configuration;

public interface ICountryCodeEvent
{
    void OnCountryCodeSet(string countryCode);
}
