using Orvane.Configuration;

namespace Orvane.Content;

public readonly record struct PlayerDataConfig(AccessMethod AccessMethod) : IConfig;

/// <summary>How the stored player record is reached.</summary>
public enum AccessMethod
{
    Migration = 0,
    Prefs = 1,
}

public sealed class PlayerDataConfiguration(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<PlayerDataConfig>(providers)
{
    protected override PlayerDataConfig Create() =>
        new(Platform.IsEditor || Platform.IsAndroidDevice ? AccessMethod.Migration : AccessMethod.Prefs);
}
