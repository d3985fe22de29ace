using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>Builds the sources of the configuration in the order in which they need each other, then the configuration.</summary>
public sealed class ConfiguratorFactory(
    string userId,
    int buildNumber,
    GameplayType gameplayType,
    string appId,
    IRemoteValuesProviderListener remoteValuesListener,
    IConfiguratorEventsListener eventsListener,
    ICountryCodeEvent countryCodeEvent,
    IDeveloperMessageProvider developerMessageProvider,
    IExperimentsProvider experimentsProvider,
    IDevelopersSettings developersSettings,
    IRemoteValuesNoConnectionListener noConnectionListener,
    IConfigurationDefinitionFactory definitionFactory) : OrvaneObject
{
    [AutoDispose] private IRemoteValuesProvider? remoteValues;

    /// <summary>Waits for nothing but the remote values, and for those as long as their cache asks for.</summary>
    public async Task<IConfigurator> Create()
    {
        var device = new DeviceRecognition(appId);
        var developerValues = new DeveloperValuesProvider(developerMessageProvider);
        var platform = new PlatformRecognitionProvider(device);
        var environment = new EnvironmentProvider(developersSettings.UseLocalEnvironment, developersSettings.LocalBackendIp);
        environment.LoadEnvironment();

        var bucket = new OrvaneRvBucketProvider(developerValues, environment, developersSettings).GetOrvaneRvBucket();
        using var remoteValuesFactory = new RemoteValuesFactory(userId, buildNumber, bucket, appId, device, noConnectionListener);
        remoteValues = await Async.WaitFor(remoteValuesFactory.Create(remoteValuesListener, environment));

        var gameplay = new GameplayTypeProvider(gameplayType);
        var experimentsConfiguration = new ExperimentsConfiguration(remoteValues, gameplay, eventsListener, platform);
        if (!experimentsConfiguration.CheckConfigResolveAsExpected())
            OVL.Fatal("Normal experiment configuration is not resolved as expected");

        var experiments = Assets.Need<ExperimentConfigDB>("DBs/ExperimentConfigDB");
        experiments.Initialize(experimentsConfiguration);

        var providers = new SpecificConfiguratorProviders(
            remoteValues,
            gameplay,
            developerValues,
            developersSettings,
            device,
            new NormalExperimentProvider(experiments, developersSettings, developerValues),
            new SKUConfiguration(gameplay),
            environment);
        var definition = definitionFactory.Create(providers, eventsListener, countryCodeEvent, experimentsProvider, bucket.Environment);
        // A hundred values are worked out now: a long frame of their own.
        await Async.DelayFrame();
        return new Configurator(bucket.Environment, definition);
    }
}
