namespace Orvane.Configuration;

public sealed record SpecificConfiguratorProviders(
    IRemoteValuesProvider RemoteValues,
    IGameplayTypeProvider GameplayType,
    IDeveloperValuesProvider DeveloperValues,
    IDevelopersSettings DevelopersSettings,
    IDeviceRecognition DeviceRecognition,
    INormalExperimentProvider NormalExperimentProvider,
    ISKUConfiguration SKUConfiguration,
    IEnvironmentProvider Environment) : ISpecificConfiguratorProviders;
