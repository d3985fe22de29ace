using Orvane.Configuration;

namespace Orvane.Services;

public readonly record struct PersistenceConfig(string PersistenceEncryptionKey) : IConfig;

public sealed class PersistenceConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<PersistenceConfig>(providers)
{
    protected override PersistenceConfig Create() => new(Environment.GetValue("PERSISTENCE_ENCRYPTION_KEY"));
}
