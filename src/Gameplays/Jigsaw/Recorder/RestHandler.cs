using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.Jigsaw;

/// <summary>Where records go. Not a record type: that would print the token.</summary>
public sealed class RestServiceConfig(string restServiceUrl, string authorizationToken)
{
    public string RestServiceUrl => restServiceUrl;
    public string AuthorizationToken => authorizationToken;
    public bool IsValid => restServiceUrl.Length > 0 && authorizationToken.Length > 0;
}

public readonly record struct UploadQueryParams(string BaseEndpoint, string AuthorizationToken, string UserID, string AppID, string ArtID)
{
    public bool IsValid => !new[] { BaseEndpoint, AuthorizationToken, UserID, AppID, ArtID }.Any(string.IsNullOrEmpty);

    public override string ToString() => $"{ArtID} to {BaseEndpoint}";
}

public interface IUploader
{
    /// <returns>Whether the service has taken it.</returns>
    Task<bool> Upload(string data);
}

public sealed class RestHandler(UploadQueryParams queryParams) : IUploader
{
    public async Task<bool> Upload(string data) => (await RequestBuilder.Build(data, queryParams).Send()).IsSuccess;
}

public static class RequestBuilder
{
    public static WebRequest Build(string data, UploadQueryParams query) => new(query.BaseEndpoint + "/upload_file", "POST")
    {
        Headers = [new("Authorization", "bearer " + query.AuthorizationToken)],
        Timeout = 3,
        Text = new JsonObject
        {
            ["app_id"] = query.AppID,
            ["category"] = query.ArtID,
            ["user_id"] = query.UserID,
            ["file_name"] = GameTime.LocalNow.ToReadableFilename() + ".zip",
            ["data"] = data,
        }.ToString(),
    };
}

public static class DateExtensions
{
    public static string ToReadableFilename(this DateTime time) => time.ToString("yyyy-MM-dd_HH-mm-ss", CultureInfo.InvariantCulture);
}
