using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>An answer of the cloud store, or the failure that came in its place.</summary>
public abstract class BaseResponse
{
    public string? ErrorMessage { get; protected init; }

    public bool IsSuccess => ErrorMessage.IsNullOrEmpty();

    public virtual JsonObject ToJSONForDisplay() => new() { ["success"] = IsSuccess, ["errorMessage"] = ErrorMessage.GetReadableString() };

    public override string ToString() => ToJSONForDisplay().ToIndentedString();
}

/// <inheritdoc/>
public class CloudStorageResponse : BaseResponse
{
    public CloudStorageResponse(JsonNode answer) => (StatusCode, Version) = (answer["status_code"].AsInt, answer["version"].Value);

    public CloudStorageResponse(Exception failure) => (ErrorMessage, RequestException) = (failure.Message, failure as WebRequestException);

    public int StatusCode { get; }

    public string? Version { get; }

    /// <summary>Only when the connection failed or the status was an error.</summary>
    public WebRequestException? RequestException { get; }

    public override JsonObject ToJSONForDisplay()
    {
        var json = base.ToJSONForDisplay();
        json["status_code"] = StatusCode;
        json["version"] = Version.GetReadableString();
        return json;
    }
}

/// <inheritdoc/>
public class LoadCloudStorageResponse : CloudStorageResponse
{
    public LoadCloudStorageResponse(JsonNode answer) : base(answer)
    {
        Value_AsBase64 = answer["value"].Value;
        Status = ResponseHelper.GetSuitableLoadResponseStatusType(answer["status"].Value);
        if (Status is not (LoadResponseStatusType.OK or LoadResponseStatusType.UpToDate or LoadResponseStatusType.KeyNotExists))
            ErrorMessage = Status.ToString();
    }

    public LoadCloudStorageResponse(Exception failure) : base(failure) { }

    public LoadResponseStatusType Status { get; }

    public string? Value_AsBase64 { get; }

    public override JsonObject ToJSONForDisplay()
    {
        var json = base.ToJSONForDisplay();
        json["status"] = Status.ToString();
        json["value"] = Value_AsBase64.GetReadableString();
        return json;
    }
}

/// <inheritdoc/>
public class SaveCloudStorageResponse : CloudStorageResponse
{
    public SaveCloudStorageResponse(JsonNode answer) : base(answer)
    {
        Status = ResponseHelper.GetSuitableSaveResponseStatusType(answer["status"].Value);
        if (Status == SaveResponseStatusType.Conflict) (LastValue_AsBase64, LastVersion) = (answer["last_value"].Value, answer["last_version"].Value);
        if (Status == SaveResponseStatusType.OK) LastVersion = Version;
        else ErrorMessage = Status.ToString();
    }

    public SaveCloudStorageResponse(Exception failure) : base(failure) { }

    public SaveResponseStatusType Status { get; }

    /// <summary>After a conflict, what the cloud holds.</summary>
    public string? LastValue_AsBase64 { get; }

    public string? LastVersion { get; }

    public override JsonObject ToJSONForDisplay()
    {
        var json = base.ToJSONForDisplay();
        json["status"] = Status.ToString();
        json["last_value"] = LastValue_AsBase64.GetReadableString();
        json["last_version"] = LastVersion.GetReadableString();
        return json;
    }
}
