namespace Orvane.Commons;

public class InMemoryLegacyPersistence : ILegacyPersistence
{
    private readonly Dictionary<string, int> _intValues = [];
    private readonly Dictionary<string, float> _floatValues = [];
    private readonly Dictionary<string, string> _stringValues = [];

    public int ReadInt(string key, int? defaultValue = null) => Read(_intValues, key, defaultValue);

    public void SaveInt(string key, int value) => _intValues[key] = value;

    public float ReadFloat(string key, float? defaultValue = null) => Read(_floatValues, key, defaultValue);

    public void SaveFloat(string key, float value) => _floatValues[key] = value;

    public string? ReadString(string key, string? defaultValue) => _stringValues.GetValueOrDefault(key, defaultValue!);

    public void SaveString(string key, string value) => _stringValues[key] = value;

    public bool Has(string key) =>
        _intValues.ContainsKey(key) || _floatValues.ContainsKey(key) || _stringValues.ContainsKey(key);

    private static T Read<T>(Dictionary<string, T> values, string key, T? defaultValue) where T : struct =>
        values.TryGetValue(key, out var value)
            ? value
            : defaultValue ?? throw new KeyNotFoundException("Couldn't find key: " + key);
}
