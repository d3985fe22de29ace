using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <param name="Version">0 when the backend knows none for this user.</param>
/// <param name="Success">Whether the backend has answered at all.</param>
public readonly record struct CloudVersionResponse(int Version, bool Success);

/// <summary>The format of the player's record that this version writes, and the one that the user's devices have written last.</summary>
public interface ICloudVersionChecker
{
    /// <summary>All older ones are read, too.</summary>
    int CurrentCloudVersion { get; }

    Task<CloudVersionResponse> GetLastUsedVersion();
}

public interface ICloudVersionSaver
{
    /// <exception cref="FormatException">The backend's answer cannot be read.</exception>
    Task<bool> SaveCloudVersion(int version);
}

/// <inheritdoc cref="ICloudVersionChecker"/>
[AutoRegister]
public class CloudVersionService : OrvaneObject, ICloudVersionChecker, ICloudVersionSaver
{
    private const int CURRENT_CLOUD_FORMAT_VERSION = 2;
    private const string API_KEY = "x-api-key";
    private const string VERSION_INFO_NOT_FOUND = "Version info not found";
    private const string API_V1_CLOUD_VERSION_GET = "/api/v1/cloud_version/get";
    private const string API_V1_CLOUD_VERSION_CREATE = "/api/v1/cloud_version/create";
    private const string STATUS_CODE_KEY = "status_code";
    private const string MESSAGE_KEY = "message";
    private const string CREATED_SUCCESSFULLY = "Created successfully";
    private const string VersionKey = "version";

    [Inject] private readonly CloudVersionConfig _cloudVersionConfig;
    [Inject] private readonly IUserIdProvider _userIDProvider = null!;

    [LogEvent("CloudVersion", "Save", "LockVersion", ["success", "version"])]
    public OrvaneEventSource<bool, int> OnStoredCloudVersion { get; set; } = new();

    [LogEvent("CloudVersion", "Acquire", "LockVersion", ["success", "version"])]
    public OrvaneEventSource<bool, int> OnAcquireLastCloudVersion { get; set; } = new();

    public int CurrentCloudVersion => CURRENT_CLOUD_FORMAT_VERSION;

    public async Task<CloudVersionResponse> GetLastUsedVersion()
    {
        var answer = await Post(API_V1_CLOUD_VERSION_GET, CreateBody(), headers: []);
        var response = answer.Status == 200 && JsonNode.TryParse(answer.Text, out var json)
            ? new CloudVersionResponse(json[VersionKey].AsInt, Success: true)
            : new CloudVersionResponse(0, Success: answer.Status == 404 && answer.Text.Contains(VERSION_INFO_NOT_FOUND, StringComparison.Ordinal));
        OnAcquireLastCloudVersion.Invoke(response.Success, response.Version);
        return response;
    }

    public async Task<bool> SaveCloudVersion(int version)
    {
        var body = CreateBody();
        body[VersionKey] = version.ToString(CultureInfo.InvariantCulture);
        var answer = await Post(API_V1_CLOUD_VERSION_CREATE, body, [new(API_KEY, _cloudVersionConfig.APIAuth)]);
        var success = answer.Status == 200 && JsonNode.Parse(answer.Text) is var json
            && json[STATUS_CODE_KEY].AsInt == 201 && json[MESSAGE_KEY].Value == CREATED_SUCCESSFULLY;
        OnStoredCloudVersion.Invoke(success, version);
        return success;
    }

    private JsonObject CreateBody() =>
        new() { ["user_id"] = _userIDProvider.GetUserId(), ["platform"] = _cloudVersionConfig.CurrentPlatform, ["game_id"] = _cloudVersionConfig.AppID };

    private Task<WebResponse> Post(string path, JsonObject body, List<KeyValuePair<string, string>> headers) =>
        new WebRequest(_cloudVersionConfig.CloudVersionEndpoint + path, "POST") { Text = body.ToString(), Headers = headers, Timeout = 3 }
            .Send(Async.CancellationToken);
}
