using System.Globalization;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Keeps each version of a player's record in a file, for developers without a backend.</summary>
public class OrvaneCloudStorageEditor(PlayerAuthorizationId playerId) : OrvaneObject, IOrvaneCloudStorage
{
    // Files of these names that hold "true" make every call fail.
    private const string FORCE_SAVE_ERROR_PATH = "OrvaneCloudStorageEditorForceSaveError";
    private const string FORCE_LOAD_ERROR_PATH = "OrvaneCloudStorageEditorForceLoadError";

    private readonly StorageDirectoriesProvider _storageDirectoriesProvider = new();
    private readonly PlayerAuthorizationId _playerId = playerId;
    private int _lastLocalVersion;

    public string CurrentSaveVersion => _lastLocalVersion.ToString(CultureInfo.InvariantCulture);

    private string Key => FormText.Escape(_playerId.Id);

    private string NewestName => Key + "_lastVersion";

    private int? Newest => int.TryParse(Read(NewestName), CultureInfo.InvariantCulture, out var number) ? number : null;

    public Task<OrvaneCloudLoadResult> Load()
    {
        if (IsForced(FORCE_LOAD_ERROR_PATH)) return Answer(OrvaneCloudLoadStatus.Error, "");
        if (Newest is not { } newest || Read(NameOf(newest)) is not { } data) return Answer(OrvaneCloudLoadStatus.EmptyData, "");
        if (newest == _lastLocalVersion) return Answer(OrvaneCloudLoadStatus.CurrentDataUpToDate, data);

        _lastLocalVersion = newest;
        return Answer(OrvaneCloudLoadStatus.NewDataLoaded, data);

        static Task<OrvaneCloudLoadResult> Answer(OrvaneCloudLoadStatus status, string data) => Task.FromResult(new OrvaneCloudLoadResult(status, data, ""));
    }

    public Task<OrvaneCloudSaveResult> Save(string data)
    {
        if (IsForced(FORCE_SAVE_ERROR_PATH)) return Task.FromResult(new OrvaneCloudSaveResult(OrvaneCloudSaveStatus.ERROR));

        var newest = Newest ?? 0;
        if (_lastLocalVersion < newest)
        {
            _lastLocalVersion = newest;
            var ofCloud = new CloudDataToMerge(Read(NameOf(newest)) ?? "", wasUpToDate: false);
            return Task.FromResult(new OrvaneCloudSaveResult(OrvaneCloudSaveStatus.CONFLICT, ofCloud));
        }

        _lastLocalVersion = newest + 1;
        Files.Write(PathOf(NameOf(_lastLocalVersion)), data);
        Files.Write(PathOf(NewestName), CurrentSaveVersion);
        return Task.FromResult(new OrvaneCloudSaveResult(OrvaneCloudSaveStatus.SUCCESS));
    }

    public void ForgetVersion() => _lastLocalVersion = 0;

    private string NameOf(int version) => $"{Key}_{version}";

    private bool IsForced(string name) => bool.TryParse(Read(name), out var isForced) && isForced;

    private string PathOf(string name) => Path.Combine(_storageDirectoriesProvider.ProvideBackendCloudStorageDirectory(), name + ".dat");

    private string? Read(string name) => File.Exists(PathOf(name)) ? File.ReadAllText(PathOf(name)) : null;
}
