/*
 * Asks the cloud for data newer than a given version and turns the answer into a load result.
 * LoadAsync waits for the response, and the first matching case decides both the result and what
 * OnLoading reports. The version given by the caller goes into the request, while the stored
 * version and data serve only the events. Fail gathers the reports for the unexpected answers.
 */
namespace Orvane.Services;

/// <summary>A load from the older store, with the results of the current one. What to remember of it is the caller's matter.</summary>
public class OrvaneCloudLoadMethods(ILastStoredVersionAndDataProvider lastStored, ConnectionWrapper connection) : OrvaneObject
{
    [LogEvent("Cloud", "OrvaneCloud", "Loading", ["success", "lastStoredVersion", "loadedVersion", "dataMD5", "sizeInKB", "errorMessage"])]
    public OrvaneEventSource<bool, string?, string?, string?, float, string?> OnLoading { get; set; } = new();

    public async Task<LoadResultDto> LoadAsync(string? lastVersion)
    {
        using var load = new OrvaneCloudLoad(connection);
        // Both the load and the response are disposed when the method ends, so the result takes
        // the version and data out of the response.
        using var response = await Async.WaitFor(load.Load(lastVersion, OrvaneCloudLoad.Retries));
        var remembered = lastStored.GetVersion();
        switch (response)
        {
            // A player without a save gets EmptyData and not Error, although the event reports no
            // success.
            case { Status: LoadResponseStatusType.KeyNotExists or LoadResponseStatusType.UserNotExists or LoadResponseStatusType.CloudTokenNotExists }:
                OVL.Debug("User not exists. You have not saved anything with these credentials yet");
                OnLoading.Invoke(false, null, null, HashMethods.MD5(lastStored.GetData()), OrvaneCloudLoad.NoSize, "User not exists");
                return new LoadResultDto(OrvaneCloudLoadStatus.EmptyData);
            // It stands before the WithSuccess case, so a lost connection ends here, without the
            // event and fatal report that Fail would add.
            case { WasConnectionError: true }:
                OVL.Debug("Network Error");
                return new LoadResultDto(OrvaneCloudLoadStatus.Error);
            case { WithSuccess: false }:
                return Fail($"Rare server error occurred. ResponseStatus: {response.Status}");
            case { Status: LoadResponseStatusType.UpToDate }:
                OVL.Debug("Up to date. Nothing to load");
                // Nothing newer was found, so the stored version also counts as the loaded one,
                // and the digest is that of the stored data.
                OnLoading.Invoke(true, remembered, remembered, HashMethods.MD5(lastStored.GetData()), OrvaneCloudLoad.NoSize, null);
                return new LoadResultDto(OrvaneCloudLoadStatus.CurrentDataUpToDate);
            // This needs data that isn't null. An OK without data falls to the next case, which
            // fails with the response's own message and size.
            case { Status: LoadResponseStatusType.OK, CloudData: { } data }:
                // Not the record itself: its user id is one of the player's credentials.
                OVL.Debug($"Loaded. Version: {response.CloudVersion} data: {data.Length} characters");
                OnLoading.Invoke(true, remembered, response.CloudVersion, HashMethods.MD5(data), response.CloudSizeInKB, null);
                return new LoadResultDto(OrvaneCloudLoadStatus.NewDataLoaded, response.CloudVersion, data);
            case { Status: LoadResponseStatusType.OK }:
                return Fail(response.ErrorMessage!, response.CloudSizeInKB);
            default:
                return Fail($"Unsupported status: {response.Status}");
        }
    }

    /// <summary>
    /// The size is left out where no data has been measured; the stored version is read again at
    /// the moment of the failure.
    /// </summary>
    private LoadResultDto Fail(string message, float size = OrvaneCloudLoad.NoSize)
    {
        OVL.Error(message);
        OnLoading.Invoke(false, lastStored.GetVersion(), null, null, size, message);
        OVL.Fatal(new OrvaneCloudException(message).Message);
        return new LoadResultDto(OrvaneCloudLoadStatus.Error);
    }
}
