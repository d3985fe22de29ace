namespace Orvane.Services;

/// <summary>What a read of the older store has brought, unpacked.</summary>
public class OrvaneCloudLoadResponse : OrvaneObject
{
    public OrvaneCloudLoadResponse(string? data, string? version, float sizeInKB, string unpackError)
    {
        (WithSuccess, Status) = (true, LoadResponseStatusType.OK);
        CloudData = data;
        CloudVersion = version;
        CloudSizeInKB = sizeInKB;
        ErrorMessage = unpackError;
    }

    public OrvaneCloudLoadResponse(bool withSuccess, LoadResponseStatusType status, bool wasConnectionError) =>
        (WithSuccess, Status, WasConnectionError) = (withSuccess, status, wasConnectionError);

    public bool WithSuccess { get; }
    public LoadResponseStatusType Status { get; }
    public string? CloudData { get; }
    public string? CloudVersion { get; }

    /// <summary>Why the record could not be unpacked.</summary>
    public string? ErrorMessage { get; }

    public float CloudSizeInKB { get; }
    public bool WasConnectionError { get; }
}

/// <summary>Reads the older store and unpacks what it holds.</summary>
public class OrvaneCloudLoad(ConnectionWrapper connection) : OrvaneObject
{
    public const float RetryDelay = 3;
    public const int Retries = 3;

    /// <summary>Stands for the size where there is no payload.</summary>
    public const float NoSize = -1;

    private readonly DataPacker packer = new();

    public static float SizeOf(string? payload) => payload.HasValue() ? payload.GetSizeOnDiskInKBInASCII() : NoSize;

    public async Task<OrvaneCloudLoadResponse> Load(string? lastVersion, int retries)
    {
        var answered = new AsyncTrigger<LoadCloudStorageResponse>();
        connection.Load(lastVersion, answered.Invoke, retries, RetryDelay);
        var response = await Async.WaitFor(answered);
        if (response.Status != LoadResponseStatusType.OK)
            return new OrvaneCloudLoadResponse(response.IsSuccess, response.Status, wasConnectionError: response.RequestException is not null);

        var (data, error) = packer.Unpack(response.Value_AsBase64);
        return new OrvaneCloudLoadResponse(data, response.Version, SizeOf(response.Value_AsBase64), error);
    }
}
