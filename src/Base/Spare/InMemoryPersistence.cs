namespace Orvane.Commons;

/// <summary>Serves where there are no device preferences.</summary>
public class InMemoryPersistence : IPersistence
{
    private readonly Dictionary<string, string> values = [];

    public void Save(string key, string value) => values[key] = value;

    public string? Read(string key, string? defaultValue) => values.GetValueOrDefault(key, defaultValue!);

    public bool Has(string key) => values.ContainsKey(key);
}
