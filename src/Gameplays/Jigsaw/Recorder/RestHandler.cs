using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.Jigsaw;

/// <summary>Where records go. Not a record type: that would print the token.</summary>
public sealed class RestServiceConfig(string restServiceUrl, string authorizationToken)
{
    public string RestServiceUrl => restServiceUrl;
    public string AuthorizationToken => authorizationToken;
    public bool HasValidRestServicesUrl => restServiceUrl.HasValue();
    public bool HasValidAuthorizationToken => authorizationToken.HasValue();
    public bool IsValid => HasValidRestServicesUrl && HasValidAuthorizationToken;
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

public interface IPlayerGameplayActionUploader
{
    /// <param name="onAnswered">Is told whether the service has taken it.</param>
    Task Upload(string data, Action<bool> onAnswered);
}

public sealed class PlayerGameplayActionUploader(IUploader uploadHandler) : IPlayerGameplayActionUploader
{
    public async Task Upload(string data, Action<bool> onAnswered) => onAnswered(await uploadHandler.Upload(data));
}

public static class RequestBuilder
{
    private const string AUTHORIZATION_TOKEN_KEY = "Authorization";
    private const string APP_ID_KEY = "app_id", CATEGORY_KEY = "category", USER_ID_KEY = "user_id", FILE_NAME_KEY = "file_name", VALUE_KEY = "data";

    public static WebRequest Build(string data, UploadQueryParams query) => new(query.BaseEndpoint + "/upload_file", "POST")
    {
        Headers = [.. PrepareHeaders(query.AuthorizationToken)],
        Timeout = 3,
        Text = PrepareBody(data, query.AppID, query.UserID, query.ArtID),
    };

    public static Dictionary<string, string> PrepareHeaders(string token) => new() { [AUTHORIZATION_TOKEN_KEY] = "bearer " + token };

    public static string PrepareBody(string data, string appID, string userID, string category) => new JsonObject
    {
        [APP_ID_KEY] = appID,
        [CATEGORY_KEY] = category,
        [USER_ID_KEY] = userID,
        [FILE_NAME_KEY] = GameTime.LocalNow.ToReadableFilename() + ".zip",
        [VALUE_KEY] = data,
    }.ToString();
}

public static class DateExtensions
{
    public static string ToReadableFilename(this DateTime time) => time.ToString("yyyy-MM-dd_HH-mm-ss", CultureInfo.InvariantCulture);
}
