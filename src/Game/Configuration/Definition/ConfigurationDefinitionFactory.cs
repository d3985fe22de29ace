/*
 * Makes a new GenericConfigurationResolver at each call and keeps nothing itself. The constructor
 * takes the arguments in another order, with the country code listener last.
 */
namespace Orvane.Configuration;

public sealed class ConfigurationDefinitionFactory : IConfigurationDefinitionFactory
{
    public IConfigurationDefinition Create(
        ISpecificConfiguratorProviders specificProviders,
        IConfiguratorEventsListener eventsListener,
        ICountryCodeEvent countryCodeEvent,
        IExperimentsProvider experimentsProvider,
        string environment) =>
        new GenericConfigurationResolver(specificProviders, eventsListener, experimentsProvider, environment, countryCodeEvent);
}
