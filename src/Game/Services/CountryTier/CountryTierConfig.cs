namespace Orvane.Services;

/// <param name="ShouldUseCountryTier">The tier below is set, whatever the player's country.</param>
/// <param name="CountryTier">0 when none is set.</param>
public readonly record struct CountryTierConfig(
    IReadOnlyList<string> CodesForCountryTier1,
    bool ShouldUseCountryTier,
    int CountryTier) : IConfig;
