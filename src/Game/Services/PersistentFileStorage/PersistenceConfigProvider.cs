using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class PersistenceConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<PersistenceConfig>(providers)
{
    protected override PersistenceConfig Create() => new(Environment.GetValue("PERSISTENCE_ENCRYPTION_KEY"));
}
