/*
 * Chooses how player data is accessed: by Migration in the editor and on Android devices, by Prefs
 * everywhere else.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.CoreBusinessLogic.PlayerData.Configuration;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class PlayerDataConfiguration(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<PlayerDataConfig>(providers)
{
    protected override PlayerDataConfig Create() =>
        new(Platform.IsEditor || Platform.IsAndroidDevice ? AccessMethod.Migration : AccessMethod.Prefs);
}
