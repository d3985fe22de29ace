using Orvane.Engine.Json;

namespace Orvane.Configuration;

/// <summary>What a developer's start message sets for this run. A key that it does not hold gives null.</summary>
public interface IDeveloperValuesProvider
{
    JsonNode? GetJson(string key);
    bool? GetBool(string key);
    string? GetString(string key);
    int? GetInt(string key);
    float? GetFloat(string key);
}
