using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Services;

/// <param name="ShouldUseCountryTier">The tier below is set, whatever the player's country.</param>
/// <param name="CountryTier">0 when none is set.</param>
public readonly record struct CountryTierConfig(
    IReadOnlyList<string> CodesForCountryTier1,
    bool ShouldUseCountryTier,
    int CountryTier) : IConfig;

/// <summary>
/// The tier follows from the list of tier 1 countries, unless it is set: by the platform, by the build or by a developer, of whom the last one wins.
/// </summary>
public sealed class CountryTierDefinition(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<CountryTierConfig>(providers)
{
    private const string EditorTierKey = "CountryTierInEditor_KEY";

    public int CountryTierInEditor
    {
        get => Preferences.GetInt(EditorTierKey);
        set => Preferences.SetInt(EditorTierKey, value);
    }

    protected override CountryTierConfig Create()
    {
        var tier1 = Assets.Need<CountryTiersDB>("DBs/CountryTiersDB").tier1;
        var config = new CountryTierConfig([], false, 0);
        if (Platform.IsAndroidDevice) config = config with { CodesForCountryTier1 = tier1.CountriesCodesAndroid };
        else if (Platform.IsAppleDevice) config = config with { CodesForCountryTier1 = tier1.CountriesCodesIOS };
        else if (Platform.IsEditor) config = Set(config, GetOrDrawTierInEditor());
        else
        {
            OVL.Error("Unsupported platform for country tier definition. Using default country tier definition.");
            config = Set(config, 0);
        }

        if (DevelopersSettings.CountryTier != CountryTierSetting.Auto)
        {
            config = Set(config, DevelopersSettings.CountryTier == CountryTierSetting.Tier02 ? 2 : 1);
            OVL.Warning($"Using developer settings for country tier! country tier: {config.CountryTier}");
        }

        if (DeveloperValues.GetInt("countryTier") is { } developerTier)
        {
            config = Set(config, developerTier);
            OVL.Warning($"Using country tier from developer values! country tier: {developerTier}");
        }

        return config;
    }

    private static CountryTierConfig Set(CountryTierConfig config, int tier) =>
        config with { ShouldUseCountryTier = true, CountryTier = tier };

    private int GetOrDrawTierInEditor()
    {
        if (!Preferences.Has(EditorTierKey)) CountryTierInEditor = Chance.Shared.Range(1, 3);
        return CountryTierInEditor;
    }
}
