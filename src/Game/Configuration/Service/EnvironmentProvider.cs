using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Configuration;

/// <summary>Reads the enciphered environment files of the build into one table of upper-case keys.</summary>
/// <param name="useLocalEnvironment">Take the files of the local backend instead of those of the real ones.</param>
/// <param name="localBackendAddress">Stands for "{ip}" in the files of the local backend.</param>
public sealed class EnvironmentProvider(bool useLocalEnvironment, string localBackendAddress) : IEnvironmentProvider
{
    private const string LogName = "[EnvironmentProvider]";
    private const string HostSuffix = "_HOST";
    private const string ApiKeySuffix = "_API_KEY";
    private const int MaximumDepth = 10;

    private readonly Dictionary<string, string> values = [];

    public bool IsEnvironmentSimulated => useLocalEnvironment;

    public string GetHost(string key) => Find(key + HostSuffix, "Host");

    public string GetApiKey(string key) => Find(key + ApiKeySuffix, "ApiKey");

    public string GetValue(string key) => Find(key, "Value");

    public IEnumerable<KeyValuePair<string, string>> GetAllValues() => values;

    /// <summary>Never fails: what cannot be read is logged and is missing when it is asked for.</summary>
    public void LoadEnvironment()
    {
        values.Clear();
        try
        {
            var key = LoadBytes("env-key")
                ?? throw new InvalidOperationException($"{LogName} env-key not found in Resources. Ensure build pipeline ran correctly.");

            // The later file overwrites the values of the earlier one.
            foreach (var name in useLocalEnvironment ? new[] { "shared_local", "local" } : ["shared", "production"]) LoadFile(name, key);
        }
        catch (Exception failure)
        {
            OVL.Fatal($"{LogName} Failed to load environment {failure.Message}");
        }
    }

    /// <summary>Tells the build tools whether a text can become an environment file.</summary>
    public static bool TryValidateJson(string text, out string error)
    {
        error = "";
        if (string.IsNullOrWhiteSpace(text))
        {
            error = "JSON content is empty.";
            return false;
        }

        try
        {
            var root = JsonNode.Parse(text);
            if (root.IsObject) return true;

            error = $"Invalid JSON: expected an object at root, got {root.Kind}.";
        }
        catch (FormatException failure)
        {
            error = $"Invalid JSON: {failure.Message}";
        }

        return false;
    }

    private string Find(string key, string kind) => values.TryGetValue(key, out var value)
        ? value
        : throw new KeyNotFoundException(
            $"{LogName} {kind} not found for key '{key}' in {(useLocalEnvironment ? "shared_local/local" : "shared/production")} env files.");

    private static byte[]? LoadBytes(string name)
    {
        var bytes = Assets.Load<byte[]>($"Environments/{name}");
        Assets.Unload(bytes);
        return bytes;
    }

    private void LoadFile(string name, byte[] key)
    {
        if (LoadBytes($"{name}.env") is not { } data)
        {
            OVL.Fatal($"{LogName} Environment file not found: {name}.env");
            return;
        }

        try
        {
            var text = EnvironmentEncryption.Decrypt(data, key);
            if (useLocalEnvironment && localBackendAddress.Length > 0) text = text.Replace("{ip}", localBackendAddress);

            var root = JsonNode.Parse(text);
            if (root is JsonObject members) Flatten(members, "", 0);
            else OVL.Fatal($"{LogName} Invalid JSON structure in {name}.env - expected object, got {root.Kind}");
        }
        catch (Exception failure)
        {
            OVL.Fatal($"{LogName} Failed to parse {name}.env: {failure.Message}");
        }
    }

    private void Flatten(JsonObject members, string prefix, int depth)
    {
        if (depth > MaximumDepth)
        {
            OVL.Fatal($"{LogName} JSON nesting exceeds maximum depth ({MaximumDepth}) at key prefix: {prefix}");
            return;
        }

        foreach (var (name, value) in members)
        {
            if (string.IsNullOrWhiteSpace(name))
            {
                OVL.Fatal($"{LogName} Invalid empty key at prefix: {prefix}");
                continue;
            }

            if (value.IsNull)
            {
                OVL.Fatal($"{LogName} Null value for key: {prefix}_{name}");
                continue;
            }

            var key = prefix.Length == 0 ? name.ToUpperInvariant() : $"{prefix}_{name.ToUpperInvariant()}";
            if (value is JsonObject inner) Flatten(inner, key, depth + 1);
            else values[key] = value.IsArray ? value.ToString() : value.Value;
        }
    }
}
