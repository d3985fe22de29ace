using Orvane.Engine.Json;

namespace Orvane.Configuration;

/// <summary>The remote values of a run, as an object of variables.</summary>
public sealed record Config(JsonNode Data, ConfigSource ConfigSource);

/// <summary>Where remote values were read. Analytics gets the names.</summary>
public enum ConfigSource
{
    None = 0,
    File = 1,
    Remote = 2,
}

public sealed class ConfigIsUnavailableException : Exception;

public sealed class KeyDoesntExistException(string key) : Exception(key);
