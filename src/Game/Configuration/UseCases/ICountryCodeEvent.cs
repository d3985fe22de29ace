namespace Orvane.Framework.Configuration.UseCases;

public interface ICountryCodeEvent
{
    void OnCountryCodeSet(string countryCode);
}
