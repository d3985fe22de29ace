using Orvane.Engine.Json;

namespace Orvane.Configuration;

/// <summary>The values that the makers change without a new build. A key that they don't hold raises an error.</summary>
public interface IRemoteValuesProvider
{
    JsonNode GetJson(string key);
    bool GetBool(string key);
    string GetString(string key);
    int GetInt(string key);
    float GetFloat(string key);
}
