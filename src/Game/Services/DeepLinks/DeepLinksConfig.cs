/*
 * Gathers what link handling has to know into one value: the platform, the accepted prefixes and
 * the switch for links. The generator works in two steps, with `CreateConfig` loading the settings
 * and `GetConfig` reading them. Called the other way round, `GetConfig` gives null for both prefix
 * lists.
 */
using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The links that may open the application. No prefixes are known when the common settings are missing.</summary>
public readonly record struct DeepLinksConfig(
    bool IsAppleDevice,
    bool IsAndroidDevice,
    IReadOnlyList<string>? ValidSchemePrefixes,
    IReadOnlyList<string>? ValidUniversalLinkPrefixes,
    bool IsDeepLinksEnabled) : IConfig;

public sealed class DeepLinksConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private CommonSettingsDB? settings;

    public override void CreateConfig() => settings = Assets.Load<CommonSettingsDB>("DBs/CommonSettingsDB");

    /// <summary>
    /// In the editor both platform flags are false, so `DeepLinksProvider` picks its dummy there.
    /// </summary>
    public override IConfig GetConfig() => new DeepLinksConfig(
        Platform.IsAppleDevice && !Platform.IsEditor,
        Platform.IsAndroidDevice && !Platform.IsEditor,
        settings?.ValidSchemePrefixes,
        settings?.ValidDeepLinkPrefixes,
        SKU.IsDeepLinksEnabled);

    public override bool CheckConfigResolveAsExpected() => settings is not null;
}
