using Orvane.Content;

namespace Orvane.Configuration.Providers;

public sealed class PlayerDataConfiguration(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<PlayerDataConfig>(providers)
{
    protected override PlayerDataConfig Create() =>
        new(Platform.IsEditor || Platform.IsAndroidDevice ? AccessMethod.Migration : AccessMethod.Prefs);
}
