using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Writes the player's record to the cloud store, on top of the version that this device knows.</summary>
[LogModule(Module)]
public class OrvaneCloudSaveRequest(PlayerAuthorizationId playerId) : OrvaneCloudRequest
{
    private const string API_METHOD_NAME = "put_value";
    private const string VALUE_KEY = "value";

    private readonly PlayerAuthorizationId _playerId = playerId;
    private readonly DataPacker _packer = new();
    private string? _lastStoredVersion;

    [LogEvent("Cloud", "OrvaneCloud", "SaveConflict", ["lastStoredVersion", "conflictedCloudVersion"])]
    public OrvaneEventSource<string?, string?> OnConflict { get; set; } = new();

    public async Task<SaveResultDto> Save(string data, string? currentSaveVersion)
    {
        _lastStoredVersion = currentSaveVersion;
        var (packed, _) = await Async.WaitFor(_packer.PackLater(data));
        if (packed is null) return new SaveResultDto(OrvaneCloudSaveStatus.ERROR);

        var body = Encoding.ASCII.GetBytes(new JsonObject { [VALUE_KEY] = packed }.ToString());
        var answer = await Send(API_METHOD_NAME, _playerId, currentSaveVersion, body);
        if (!answer.IsSuccess)
        {
            LogNetworkFailure("Save", answer);
            return new SaveResultDto(OrvaneCloudSaveStatus.ERROR);
        }

        SaveCloudStorageResponse response;
        try
        {
            response = new SaveCloudStorageResponse(JsonNode.Parse(answer.Text));
        }
        catch (FormatException error)
        {
            return Fail(new Exception("Orvane Cloud Save: failed to parse response", error));
        }

        if (response.Status == SaveResponseStatusType.Conflict) return await ReadConflict(response);
        if (!response.IsSuccess) return Fail("Orvane Cloud Save: " + Describe(response.Status, response));

        OVL.Debug("Orvane Cloud Save: success, version: " + response.LastVersion);
        return new SaveResultDto(OrvaneCloudSaveStatus.SUCCESS, response.LastVersion);
    }

    private async Task<SaveResultDto> ReadConflict(SaveCloudStorageResponse response)
    {
        var (data, error) = await Async.WaitFor(_packer.UnpackLater(response.LastValue_AsBase64));
        if (data is null) return Fail("Orvane Cloud Save: conflict unpack failed — " + error) with { VersionToSave = response.LastVersion };

        OnConflict.Invoke(_lastStoredVersion, response.LastVersion);
        return new SaveResultDto(OrvaneCloudSaveStatus.CONFLICT, response.LastVersion, new CloudDataToMerge(data, wasUpToDate: false));
    }

    private SaveResultDto Fail(object reason)
    {
        OVL.Fatal(reason);
        return new SaveResultDto(OrvaneCloudSaveStatus.ERROR);
    }
}
