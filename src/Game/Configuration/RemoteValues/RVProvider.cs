using Orvane.Engine.Json;

namespace Orvane.Configuration;

/// <summary>The remote values of this run, read once.</summary>
internal sealed class RVProvider(IRemoteValuesProviderListener listener, IConfigProvider configProvider) : OrvaneObject, IRemoteValuesProvider
{
    private readonly Config? config = configProvider.GetConfig();

    public JsonNode GetJson(string key)
    {
        if (config is not { Data.IsNull: false }) throw new ConfigIsUnavailableException();
        if (config.Data.Has(key)) return config.Data[key]["value"];

        if (config.ConfigSource == ConfigSource.Remote) listener.OnKeyNotFoundInConfigFromRemote(key);
        throw new KeyDoesntExistException(key);
    }

    public bool GetBool(string key) => GetJson(key).AsBool;

    public string GetString(string key) => GetJson(key).Value;

    public int GetInt(string key) => GetJson(key).AsInt;

    public float GetFloat(string key) => GetJson(key).AsFloat;
}
