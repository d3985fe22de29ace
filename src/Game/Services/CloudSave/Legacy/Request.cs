using Orvane.Engine.Json;

namespace Orvane.Services.OlderCloud;

/// <summary>What one call of the older cloud store sends.</summary>
public abstract class Request
{
    public string AuthorizationToken { get; set; } = "";
    public string UserToken { get; set; } = "";
    public string AppID { get; set; } = "";

    /// <summary>The name of the slot.</summary>
    public string Key { get; set; } = "";

    public string? LastVersion { get; set; }
    public string StorageVersion { get; set; } = "";
    public string? DeviceID { get; set; }
    public bool useOrvaneCloudAsMainCloud { get; set; }

    public virtual List<KeyValuePair<string, string>> GetHeaders() =>
        [new("Authorization", AuthorizationToken), new(useOrvaneCloudAsMainCloud ? "cloud-token-authorization" : "User-Authorization", UserToken)];

    public virtual List<KeyValuePair<string, string>> GetParams()
    {
        List<KeyValuePair<string, string>> query = [new("app_id", AppID), new("key", Key)];
        if (LastVersion.HasValue()) query.Add(new("last_version", LastVersion));
        if (DeviceID.HasValue()) query.Add(new("device_id", DeviceID));
        query.Add(new("storage_version", StorageVersion));
        return query;
    }

    public virtual JsonObject GetBodyData() => [];
}

public class LoadRequest : Request;

public class SaveRequest : Request
{
    public string Value_AsBase64 { get; set; } = "";

    public override JsonObject GetBodyData() => new() { ["value"] = Value_AsBase64 };
}
