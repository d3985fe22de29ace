namespace Orvane.Configuration;

/// <summary>Knows the generator of every configuration record.</summary>
public interface IConfigurationDefinition : IDisposable
{
    /// <summary>Makes all generators and resolves their values.</summary>
    IReadOnlyDictionary<Type, IConfigGenerator> GetServiceResolversObjects();
}

public interface IConfigurationDefinitionFactory
{
    /// <param name="environment">The bucket whose remote values are in use.</param>
    IConfigurationDefinition Create(
        ISpecificConfiguratorProviders specificProviders,
        IConfiguratorEventsListener eventsListener,
        ICountryCodeEvent countryCodeEvent,
        IExperimentsProvider experimentsProvider,
        string environment);
}
