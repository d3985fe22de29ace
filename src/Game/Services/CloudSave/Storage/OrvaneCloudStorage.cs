namespace Orvane.Services;

public interface IOrvaneCloudStorageFactory
{
    /// <param name="playerId">Whose place it is.</param>
    /// <param name="isOnlyLooking">The client neither uses nor changes what the device remembers of the player's record.</param>
    IOrvaneCloudStorage CreateOrvaneCloudStorage(PlayerAuthorizationId playerId, bool isOnlyLooking = false);
}

/// <inheritdoc cref="IOrvaneCloudStorageFactory"/>
[AutoRegister]
public class OrvaneCloudStorageFactory : OrvaneObject, IOrvaneCloudStorageFactory
{
    [Inject] private readonly CloudConfig _config;

    public IOrvaneCloudStorage CreateOrvaneCloudStorage(PlayerAuthorizationId playerId, bool isOnlyLooking = false) =>
        UsingObjectScope<IOrvaneCloudStorage>(() =>
            _config.IsOrvaneCloudEditor ? new OrvaneCloudStorageEditor(playerId) : new OrvaneCloudStorage(playerId, isOnlyLooking));
}

/// <inheritdoc cref="IOrvaneCloudStorage"/>
[LogModule("PLAYER_ACCOUNT_ORVANE_CLOUD_STORAGE")]
public class OrvaneCloudStorage : OrvaneObject, IOrvaneCloudStorage
{
    /// <summary>None in a client that only looks.</summary>
    private readonly LastStoredVersionAndDataProvider? _lastStoredVersionAndDataProvider;

    private readonly PlayerAuthorizationId _playerId;
    private readonly AsyncGuard _asyncGuard = new();

    public OrvaneCloudStorage(PlayerAuthorizationId playerId, bool isOnlyLooking = false)
    {
        OVL.Debug("UserId: " + playerId.Id);
        _playerId = playerId;
        _lastStoredVersionAndDataProvider = isOnlyLooking ? null : new LastStoredVersionAndDataProvider(playerId.Id);
        _lastStoredVersionAndDataProvider?.BecomeCurrent();
        OnInitialized.Invoke(true, playerId.Id);
    }

    [LogEvent("Cloud", "OrvaneCloud", "Authentication", ["authenticated", "userToken"])]
    public OrvaneEventSource<bool, string> OnInitialized { get; set; } = new();

    [LogEvent("Cloud", "OrvaneCloud", "Loading")]
    public OrvaneEventSource OnCloudLoading { get; set; } = new();

    [LogEvent("Cloud", "OrvaneCloud", "Loaded", ["status", "version"])]
    public OrvaneEventSource<string, string?> OnCloudLoaded { get; set; } = new();

    [LogEvent("Cloud", "OrvaneCloud", "Saving")]
    public OrvaneEventSource OnCloudSaving { get; set; } = new();

    [LogEvent("Cloud", "OrvaneCloud", "Saved", ["status", "version"])]
    public OrvaneEventSource<string, string?> OnCloudSaved { get; set; } = new();

    public string? CurrentSaveVersion => _lastStoredVersionAndDataProvider?.LastStoredVersion;

    public async Task<OrvaneCloudLoadResult> Load()
    {
        OnCloudLoading.Invoke();
        if (_asyncGuard.IsLocked) return new OrvaneCloudLoadResult(OrvaneCloudLoadStatus.Error, null, "");

        using var sentry = _asyncGuard.CreateSentry();
        OVL.Debug("LastVersion: " + CurrentSaveVersion.GetReadableString());
        using var request = UsingObjectScope(() => new OrvaneCloudLoadRequest(_playerId));
        var result = await Async.WaitFor(request.Load(CurrentSaveVersion));
        OnCloudLoaded.Invoke(result.Status.ToString(), result.NewCloudVersion);
        if (result.Status is OrvaneCloudLoadStatus.EmptyData or OrvaneCloudLoadStatus.CurrentDataUpToDate)
            return new OrvaneCloudLoadResult(result.Status, _lastStoredVersionAndDataProvider?.LastStoredData, _playerId.Id);

        if (result is { NewCloudVersion: { } version, Data: { } data }) _lastStoredVersionAndDataProvider?.Set(version, data);
        return new OrvaneCloudLoadResult(result.Status, result.Data, _playerId.Id);
    }

    public async Task<OrvaneCloudSaveResult> Save(string data)
    {
        OnCloudSaving.Invoke();
        if (_asyncGuard.IsLocked) return new OrvaneCloudSaveResult(OrvaneCloudSaveStatus.ERROR);

        using var sentry = _asyncGuard.CreateSentry();
        using var request = UsingObjectScope(() => new OrvaneCloudSaveRequest(_playerId));
        var result = await Async.WaitFor(request.Save(data, CurrentSaveVersion));
        OnCloudSaved.Invoke(result.Status.ToString(), result.VersionToSave);
        OVL.Debug($"Orvane Cloud Saved data with status: {result.Status}, version: {result.VersionToSave}");
        // With the version of a record that could not be read, the next save would go over that record.
        if (result is { Status: not OrvaneCloudSaveStatus.ERROR, VersionToSave: { } version }) _lastStoredVersionAndDataProvider?.Set(version, result.ConflictData?.newData ?? data);
        return new OrvaneCloudSaveResult(result.Status, result.ConflictData);
    }

    public void ForgetVersion() => _lastStoredVersionAndDataProvider?.ForgetVersion();
}
