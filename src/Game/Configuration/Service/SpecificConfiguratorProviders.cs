using Orvane.Framework.Configuration.Service.SpecificProviders.SKUConfiguration.UseCases;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Framework.Configuration.UseCases.SpecificProviders;

namespace Orvane.Framework.Configuration.Service;

public sealed record SpecificConfiguratorProviders(
    IRemoteValuesProvider RemoteValues,
    IGameplayTypeProvider GameplayType,
    IDeveloperValuesProvider DeveloperValues,
    IDevelopersSettings DevelopersSettings,
    IDeviceRecognition DeviceRecognition,
    INormalExperimentProvider NormalExperimentProvider,
    ISKUConfiguration SKUConfiguration,
    IEnvironmentProvider Environment) : ISpecificConfiguratorProviders;
