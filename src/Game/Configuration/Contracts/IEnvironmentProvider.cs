namespace Orvane.Configuration;

/// <summary>Addresses, access keys and cipher keys of the backends that this build talks to.</summary>
public interface IEnvironmentProvider
{
    string GetHost(string key);
    string GetApiKey(string key);
    string GetValue(string key);

    /// <summary>True when the local backend stands in for the real ones.</summary>
    bool IsEnvironmentSimulated { get; }

    void LoadEnvironment();
    IEnumerable<KeyValuePair<string, string>> GetAllValues();
}
