using System.Globalization;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>What this device knows about single arts. It is no part of the player's record and goes into no cloud.</summary>
public interface IPlayableContentInfoStorage
{
    bool HasValue(string itemId, string key);
    void SaveInt(string itemId, string key, int value);
    int GetInt(string itemId, string key, int defaultValue);
    void SaveDateTime(string itemId, string key, DateTime value);
    DateTime GetDateTime(string itemId, string key, DateTime defaultValue);
}

/// <inheritdoc cref="IPlayableContentInfoStorage"/>
public class PlayableContentInfoStorage : OrvaneObject, IPlayableContentInfoStorage
{
    private const string FileName = "PlayableContentInfo";
    private const string DateFormat = "MM/dd/yyyy HH:mm:ss";
    private const float SaveInterval = 1;

    [Inject] private readonly IPersistentFileStorage _persistentFileStorage = null!;
    [Inject] private readonly IApplicationEvents _applicationEvents = null!;
    private readonly ITextFileAccess _file;
    private readonly PrefsValue<string> _lastSaveMD5 = new("PlayableContentLastSaveMD5", "");
    private readonly PrefsValue<int> _lastSaveSize = new("PlayableContentLastSaveSize", 0);
    private readonly JsonNode _document;
    private bool _isDirty;

    public PlayableContentInfoStorage()
    {
        // It is written as a picture opens, and holds only when that was.
        _file = _persistentFileStorage.GetFile(FileName, waitsForDisk: false);
        _document = Load();
        // The program may be closing: there may be no other second.
        _applicationEvents.OnApplicationPaused += CreateHandler(SaveChanges);
    }

    public bool HasValue(string itemId, string key) => _document[itemId].Has(key);

    public void SaveInt(string itemId, string key, int value) => Save(itemId, key, value);

    public int GetInt(string itemId, string key, int defaultValue) => HasValue(itemId, key) ? _document[itemId][key].AsInt : defaultValue;

    public void SaveDateTime(string itemId, string key, DateTime value) => Save(itemId, key, value.ToString(DateFormat, CultureInfo.InvariantCulture));

    public DateTime GetDateTime(string itemId, string key, DateTime defaultValue)
    {
        if (!HasValue(itemId, key)) return defaultValue;

        return DateTime.TryParse(_document[itemId][key].Value, CultureInfo.InvariantCulture, out var date) ? date : new DateTime(0);
    }

    public void SetDirty() => _isDirty = true;

    /// <summary>Writes what has changed once a second, as long as the storage lives.</summary>
    public async Task RunSaving()
    {
        while (true)
        {
            await Async.Delay(SaveInterval);
            SaveChanges();
        }
    }

    protected override void OnDispose()
    {
        SaveChanges();
        base.OnDispose();
    }

    private void Save(string itemId, string key, JsonNode value)
    {
        if (!_document.Has(itemId)) _document[itemId] = new JsonObject();
        _document[itemId][key] = value;
        SetDirty();
    }

    private void SaveChanges()
    {
        if (!_isDirty) return;

        _isDirty = false;
        var data = _document.ToString();
        try
        {
            _file.Save(data);
        }
        catch (IOException error)
        {
            _isDirty = true;
            OVL.Error($"What is known about arts cannot be saved; it is tried again. {error.Message}");
            return;
        }

        _lastSaveMD5.Value = data.GetMD5();
        _lastSaveSize.Value = data.Length;
    }

    private JsonNode Load()
    {
        var data = _file.Load();
        if (_lastSaveMD5.HasData && data?.GetMD5() != _lastSaveMD5.Value)
        {
            OVL.Fatal($"PlayableContentInfoStorage data doesn't match last saved MD5. jsonDataIsNull: {data is null}, "
                + $"jsonDataIsEmpty: {data is { Length: 0 }}, dataDoesntMatch: {data is not null}, "
                + $"currentSaveSize: {data?.Length ?? 0}, lastSaveSize: {_lastSaveSize.Value}, ");
        }

        if (string.IsNullOrEmpty(data)) return new JsonObject();
        if (JsonNode.TryParse(data, out var document) && document.IsObject) return document;

        OVL.Fatal("What is known about arts cannot be read; it begins anew.");
        return new JsonObject();
    }
}

[AutoRegister]
public class PlayableContentInfoStorageService : OrvaneService<PlayableContentInfoStorage>
{
    public override Type[] Interfaces { get; } = [typeof(IPlayableContentInfoStorage)];

    protected override void OnStart()
    {
        Service = new PlayableContentInfoStorage();
        _ = Service.RunSaving();
    }
}
