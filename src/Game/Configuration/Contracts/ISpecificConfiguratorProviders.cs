/*
 * Bundles the sources so that generators take one argument. ConfigGenerator offers them to its
 * subclasses under short names, so a new source usually needs a property there too.
 */
namespace Orvane.Configuration;

/// <summary>All sources from which configuration records are made.</summary>
public interface ISpecificConfiguratorProviders
{
    IEnvironmentProvider Environment { get; }
    IDevelopersSettings DevelopersSettings { get; }
    IRemoteValuesProvider RemoteValues { get; }
    IGameplayTypeProvider GameplayType { get; }
    IDeveloperValuesProvider DeveloperValues { get; }
    IDeviceRecognition DeviceRecognition { get; }
    INormalExperimentProvider NormalExperimentProvider { get; }
    ISKUConfiguration SKUConfiguration { get; }
}
