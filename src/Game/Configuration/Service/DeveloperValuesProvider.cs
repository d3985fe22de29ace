using Orvane.Engine.Json;

namespace Orvane.Configuration;

/// <summary>Reads the developer's start message once. A bad message counts as none.</summary>
public sealed class DeveloperValuesProvider : IDeveloperValuesProvider
{
    private readonly JsonNode? values;

    public DeveloperValuesProvider(IDeveloperMessageProvider messageProvider)
    {
        var message = messageProvider.Message;
        if (string.IsNullOrEmpty(message))
        {
            OVL.Debug("Developer message not set");
            return;
        }

        try
        {
            values = JsonNode.Parse(message);
        }
        catch (FormatException failure)
        {
            OVL.Error($"Developer message is in bad format: {failure.Message}");
        }
    }

    public JsonNode? GetJson(string key)
    {
        if (values is null) return null;
        if (!string.IsNullOrEmpty(key)) return values.Has(key) ? values[key] : null;

        OVL.Error("Key is null or empty");
        return null;
    }

    public bool? GetBool(string key) => GetJson(key)?.AsBool;

    public string? GetString(string key) => GetJson(key)?.Value;

    public int? GetInt(string key) => GetJson(key)?.AsInt;

    public float? GetFloat(string key) => GetJson(key)?.AsFloat;
}
