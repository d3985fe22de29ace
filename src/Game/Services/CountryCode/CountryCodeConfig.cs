/*
 * Takes the player's country from the remote values and hands it on as CountryCodeConfig.
 * CreateConfig must run first: it stores either the received code or "##" marked as a fallback.
 * GetConfig and CheckConfigResolveAsExpected only read that result.
 */
using Orvane.Configuration;

namespace Orvane.Services;

/// <param name="CountryCode">"##" when the country is unknown.</param>
public readonly record struct CountryCodeConfig(string CountryCode) : IConfig;

public sealed class CountryCodeGenericConfigGenerator(
    ISpecificConfiguratorProviders providers,
    IConfiguratorEventsListener listener,
    ICountryCodeEvent countryCodeEvent) : ConfigGenerator(providers)
{
    private const string Key = "country";
    private const string UnknownCountry = "##";

    private GenericConfigurationResult<string> countryCode;

    public override void CreateConfig()
    {
        try
        {
            var code = RemoteValues.GetString(Key);
            // Throwing here sends an empty code, or "unknown" in any letter case, down the same
            // path as a failed read.
            if (code.Length == 0 || code.Equals("unknown", StringComparison.OrdinalIgnoreCase))
                throw new InvalidOperationException("Country Code came empty or UNKNOWN from RV");

            OVL.Info($"Success. CountryCode: {code}");
            countryCode = new(code, false);
        }
        catch (Exception failure)
        {
            listener.OnDefaultValuesUsed(Key);
            OVL.Fatal(failure);
            OVL.Error($"FallbackUsed. CountryCode: {UnknownCountry}");
            countryCode = new(UnknownCountry, true);
        }

        // Reached after success and fallback alike, so the receiver must be ready for "##".
        countryCodeEvent.OnCountryCodeSet(countryCode.Value);
    }

    public override IConfig GetConfig() => new CountryCodeConfig(countryCode.Value);

    public override bool CheckConfigResolveAsExpected() => !countryCode.IsFallbackValue;
}
