/*
 * Builds the `DeepLinksConfig` from the common settings, the platform and the SKU; `CreateConfig`
 * loads the settings that `GetConfig` then reads.
 */
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class DeepLinksConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private CommonSettingsDB? settings;

    public override void CreateConfig() => settings = Assets.Load<CommonSettingsDB>("DBs/CommonSettingsDB");

    /// <summary>
    /// Missing settings give null lists instead of an exception; the platform flags and the switch
    /// do not depend on them.
    /// </summary>
    public override IConfig GetConfig() => new DeepLinksConfig(
        Platform.IsAppleDevice && !Platform.IsEditor,
        Platform.IsAndroidDevice && !Platform.IsEditor,
        settings?.ValidSchemePrefixes,
        settings?.ValidDeepLinkPrefixes,
        SKU.IsDeepLinksEnabled);

    public override bool CheckConfigResolveAsExpected() => settings is not null;
}
