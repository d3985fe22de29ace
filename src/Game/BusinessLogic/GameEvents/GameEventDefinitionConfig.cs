namespace Orvane.BusinessLogic;

/// <summary>The seasonal events, in the order in which the makers list them.</summary>
/// <param name="BucketTypePostfix">Ends the name of the folder that holds the events' content; empty in production.</param>
/// <param name="Version">-1 when the definition could not be read.</param>
/// <param name="Path">Base address of the events' content.</param>
public record struct GameEventDefinitionConfig(
    string BucketTypePostfix,
    SingleGameEventConfig[] GameEventsConfigs,
    int Version,
    bool AreGameEventsAvailable,
    string Path) : IConfig;
