/*
 * Looks up the encryption key for persistent storage in the environment; the literal is the
 * entry's name, not the key.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.Framework.PersistentFileStorage.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class PersistenceConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<PersistenceConfig>(providers)
{
    protected override PersistenceConfig Create() => new(Environment.GetValue("PERSISTENCE_ENCRYPTION_KEY"));
}
