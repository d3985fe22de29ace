using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Reads the player's record from the cloud store.</summary>
[LogModule(Module)]
public class OrvaneCloudLoadRequest(PlayerAuthorizationId playerId) : OrvaneCloudRequest
{
    private const string API_METHOD_NAME = "get_value";

    private readonly PlayerAuthorizationId _playerId = playerId;
    private readonly DataPacker _dataPacker = new();

    public async Task<LoadResultDto> Load(string? currentSaveVersion)
    {
        var answer = await Send(API_METHOD_NAME, _playerId, currentSaveVersion);
        if (!answer.IsSuccess)
        {
            LogNetworkFailure("Load", answer);
            return new LoadResultDto(OrvaneCloudLoadStatus.Error);
        }

        LoadCloudStorageResponse response;
        try
        {
            response = new LoadCloudStorageResponse(JsonNode.Parse(answer.Text));
        }
        catch (FormatException error)
        {
            return Fail(new Exception("Orvane Cloud Load: failed to parse response", error));
        }

        switch (response.Status)
        {
            case LoadResponseStatusType.KeyNotExists:
                OVL.Debug("Orvane Cloud Load: no data in cloud (first time user)");
                return new LoadResultDto(OrvaneCloudLoadStatus.EmptyData);
            case LoadResponseStatusType.UpToDate:
                OVL.Debug($"Orvane Cloud Load: data up to date, version: {response.Version}");
                return new LoadResultDto(OrvaneCloudLoadStatus.CurrentDataUpToDate, response.Version);
            case LoadResponseStatusType.OK:
                var (data, unpackError) = await Async.WaitFor(_dataPacker.UnpackLater(response.Value_AsBase64));
                if (data is null) return Fail("Orvane Cloud Load: unpack failed — " + unpackError);

                OVL.Debug($"Orvane Cloud Load: new data loaded, version: {response.Version}");
                return new LoadResultDto(OrvaneCloudLoadStatus.NewDataLoaded, response.Version, data);
            default:
                return Fail("Orvane Cloud Load: " + Describe(response.Status, response));
        }
    }

    private LoadResultDto Fail(object reason)
    {
        OVL.Fatal(reason);
        return new LoadResultDto(OrvaneCloudLoadStatus.Error);
    }
}
