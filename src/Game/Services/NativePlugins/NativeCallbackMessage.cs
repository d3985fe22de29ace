using System.Diagnostics.CodeAnalysis;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>What a native plug-in tells one of the application's bridges.</summary>
public class NativeCallbackMessage
{
    private const string GUID_KEY = "guid";
    private const string CALLBACK_NAME_KEY = "callback_name";
    private const string PARAMETERS_KEY = "parameters";

    public NativeCallbackMessage(string message)
    {
        try
        {
            var json = JsonNode.Parse(message);
            Guid = Read(json, GUID_KEY, "No or empty guid in native callback message");
            CallbackName = Read(json, CALLBACK_NAME_KEY, "No or empty callback name in native callback message");
            Parameters = json.Has(PARAMETERS_KEY) ? json[PARAMETERS_KEY] : null;
        }
        catch (Exception)
        {
            OVL.Error((object)"NativeCallbackMessage. An error has occurred while parsing NativeCallbackMessage!");
            throw;
        }
    }

    /// <summary>The receiving bridge.</summary>
    public string Guid { get; }

    public string CallbackName { get; }
    public JsonNode? Parameters { get; }

    /// <summary>The text of a parameter, if the message has it.</summary>
    public bool TryGetParameter(string key, [NotNullWhen(true)] out string? value)
    {
        value = Parameters?.Has(key) == true ? Parameters[key].Value : null;
        return value is not null;
    }

    private static string Read(JsonNode json, string key, string error) =>
        json[key].Value is { Length: > 0 } text ? text : throw new ArgumentException(error);
}
