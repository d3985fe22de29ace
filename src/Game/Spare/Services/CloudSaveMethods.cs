/*
 * Packs a text, sends it to the cloud with the last stored version and turns the answer into a
 * result. The connection reports through a callback, which a trigger makes awaitable. A success
 * returns the new version, and a conflict returns the cloud's version and data for the caller to
 * merge. Everything else ends as the shared Error result, with Fail adding a report for the
 * unexpected cases.
 */
namespace Orvane.Services;

/// <summary>A save to the older store, with the results of the current one. What to remember of it is the caller's matter.</summary>
public class CloudSaveMethods(ILastStoredVersionAndDataProvider lastStored, ConnectionWrapper connection) : OrvaneObject
{
    private static readonly SaveResultDto Error = new(OrvaneCloudSaveStatus.ERROR);

    private readonly DataPacker packer = new();

    [LogEvent("Cloud", "OrvaneCloud", "Saving", ["success", "lastStoredVersion", "dataMD5", "savedVersion", "sizeInKB", "errorMessage"])]
    public OrvaneEventSource<bool, string?, string?, string?, float, string?> OnSaving { get; set; } = new();

    [LogEvent("Cloud", "OrvaneCloud", "Conflict",
        ["lastStoredVersion", "conflictedCloudVersion", "lastStoredDataMD5", "dataToSaveMD5", "conflictedCloudDataMD5", "mergedDataMD5"])]
    public OrvaneEventSource<string?, string?, string?, string?, string?, string?> OnConflict { get; set; } = new();

    public async Task<SaveResultDto> SaveAsync(string data)
    {
        // Read once before the wait, so the request and the events after it name the same version
        // even if the stored one changes meanwhile.
        var version = lastStored.GetVersion();
        OVL.Debug("LastVersion: " + version.GetReadableString());
        var (payload, packError) = packer.Pack(data);
        if (payload is null)
        {
            // There is no payload to measure yet, hence no size and no digest.
            OnSaving.Invoke(false, version, null, null, OrvaneCloudLoad.NoSize, packError);
            return Error;
        }

        // The size is that of the packed payload, but the digest is that of the plain text, so it
        // can be compared with the digests of unpacked cloud data and of the stored data.
        var (size, digest) = (OrvaneCloudLoad.SizeOf(payload), HashMethods.MD5(data));
        var answered = new AsyncTrigger<SaveCloudStorageResponse>();
        connection.Save(payload, version, answered.Invoke, OrvaneCloudLoad.Retries, OrvaneCloudLoad.RetryDelay);
        var response = await Async.WaitFor(answered);
        switch (response)
        {
            case { IsSuccess: true }:
                OVL.Debug("Saved. Version: " + response.Version);
                OnSaving.Invoke(true, version, digest, response.Version, size, null);
                return new SaveResultDto(OrvaneCloudSaveStatus.SUCCESS, response.Version);
            case { Status: SaveResponseStatusType.CloudTokenNotExists }:
                OVL.Debug("Cloud Token Not Exists");
                return Error;
            case { Status: SaveResponseStatusType.Conflict }:
                var (ofCloud, unpackError) = packer.Unpack(response.LastValue_AsBase64);
                // Without readable cloud data there is nothing to merge, so the conflict is
                // reported as a failed save.
                if (ofCloud is null) return Fail(unpackError);

                OVL.Debug($"Conflict-Occurred. CloudVersion: {response.LastVersion}, LastStoredVersion: {version}");
                var cloudDigest = HashMethods.MD5(ofCloud);
                // The cloud's digest also stands as the merged one, because the cloud's data goes
                // into the result unchanged.
                OnConflict.Invoke(version, response.LastVersion, HashMethods.MD5(lastStored.GetData()), digest, cloudDigest, cloudDigest);
                OVL.Debug("Conflict-Merged. LocalVersion: " + version);
                return new SaveResultDto(OrvaneCloudSaveStatus.CONFLICT, response.LastVersion, new CloudDataToMerge(ofCloud, wasUpToDate: false));
            // Like the missing token, a network error is only logged for debugging and raises no
            // OnSaving.
            case { RequestException: not null }:
                OVL.Debug("Network Error");
                return Error;
            default:
                return Fail($"Rare server error occurred. ResponseStatus: {response.Status}");
        }

        SaveResultDto Fail(string message)
        {
            OVL.Error(message);
            OnSaving.Invoke(false, version, digest, null, size, message);
            OVL.Fatal(new OrvaneCloudException(message).Message);
            return Error;
        }
    }
}
