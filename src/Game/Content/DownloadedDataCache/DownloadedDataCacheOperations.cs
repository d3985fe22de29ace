using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>Tells about the cleaning at each start.</summary>
public interface ICleaningEvents
{
    OrvaneEventSource<int> OnUntrackedDataCleaned { get; set; }
    OrvaneEventSource<int> OnOldDataCleaned { get; set; }

    /// <summary>With the number of files and their size in bytes.</summary>
    OrvaneEventSource<int, long> OnBeforeInitialization { get; set; }

    /// <inheritdoc cref="OnBeforeInitialization"/>
    OrvaneEventSource<int, long> OnAfterInitialization { get; set; }
}

/// <summary>
/// One file for each content, named by its digest, and an enciphered index that leads from keys to files. What nobody
/// has used for a day goes at the next start.
/// </summary>
[AutoRegister]
public class DownloadedDataCacheOperations : OrvaneObject, IDataCacheOperations, ICleaningEvents
{
    private const string STORAGE_UNIT = "DownloadedDataCache";
    private const string CONFIG_FILE_NAME = "Config.dat";
    private const string FILE_NAME_KEY = "fileName";
    private const string LAST_USAGE_DATE = "LastUsageDate";
    private const string DateFormat = "yyyy-MM-ddTHH:mm:ss";
    private const string Category = "DownloadedDataCache";

    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly IValidDateTimeProvider _validDateTimeProvider = null!;
    [Inject] private readonly DownloadedDataCacheConfig _config;
    private readonly EncodedTextFileAccess _encodedTextFileAccess;
    private readonly string _storageUnitPath = Path.Combine(PersistentData.Folder, STORAGE_UNIT);
    private JsonNode _json = new JsonObject();

    public DownloadedDataCacheOperations()
    {
        _encodedTextFileAccess = new EncodedTextFileAccess(
            Path.Combine(STORAGE_UNIT, CONFIG_FILE_NAME), MD5.HashData(Encoding.UTF8.GetBytes(_config.AesConfigKey)), waitsForDisk: false);

        Try("DownloadedDataCache - Failed to log cache summary before initialization: ", () => Summarise(OnBeforeInitialization));
        Try("DownloadedDataCache - Failed To load cache: ", LoadCache);
        Try("DownloadedDataCache - Failed To clean old data: ", CleanOldData);
        Try("DownloadedDataCache - Failed To clean untracked data: ", CleanUntrackedData);
        Try("DownloadedDataCache - Failed to log cache summary after initialization: ", () => Summarise(OnAfterInitialization));
    }

    [LogEvent(Category, "UntrackedDataCleaned", ["count"])]
    public OrvaneEventSource<int> OnUntrackedDataCleaned { get; set; } = new();

    [LogEvent(Category, "OldDataCleaned", ["count"])]
    public OrvaneEventSource<int> OnOldDataCleaned { get; set; } = new();

    [LogEvent(Category, "OnSummaryBeforeInitialization", ["count", "size"])]
    public OrvaneEventSource<int, long> OnBeforeInitialization { get; set; } = new();

    [LogEvent(Category, "OnSummaryAfterInitialization", ["count", "size"])]
    public OrvaneEventSource<int, long> OnAfterInitialization { get; set; } = new();

    private string NowAsText => _dateProvider.UtcNow.ToString(DateFormat, CultureInfo.InvariantCulture);

    public byte[]? TryGetData(string key)
    {
        byte[]? data = null;
        var isRead = Try("DownloadedDataCache - Failed To get data from cache: ", () =>
        {
            if (string.IsNullOrEmpty(key) || !_json.Has(key) || !File.Exists(PathOf(_json[key]))) return;

            _json[key][LAST_USAGE_DATE] = NowAsText;
            if (File.ReadAllBytes(PathOf(_json[key])) is { Length: > 0 } read) data = read;
        });
        if (!isRead) Try("DownloadedDataCache - Failed To delete corrupted data: ", () => TryDeleteCorruptedData(key));
        return data;
    }

    public void RegisterData(string key, byte[] data) => Try("DownloadedDataCache - Failed To register data in cache: ", () =>
    {
        var fileName = $"file_{Convert.ToHexStringLower(SHA256.HashData(data))}.bin";
        var path = Path.Combine(_storageUnitPath, fileName);
        var isNew = !_json.Has(key);
        if (isNew || !File.Exists(path)) _json[key] = new JsonObject { [FILE_NAME_KEY] = fileName, [LAST_USAGE_DATE] = NowAsText };

        Files.Write(path, data, waitsForDisk: false);
        Files.FlushBeside(path);
        // A known key is written with the next save: until then a restart downloads once more.
        if (isNew) SaveCache();
    });

    private void LoadCache()
    {
        if (_encodedTextFileAccess.Load() is { } index)
        {
            _json = JsonNode.Parse(index).AsObject;
            return;
        }

        SaveCache();
    }

    private void SaveCache() => _encodedTextFileAccess.Save(_json.ToString());

    private void CleanOldData()
    {
        List<string> oldKeys = [];
        foreach (var key in _json.Keys)
        {
            // The stored time is UTC and the other one local, so a day is longer or shorter by the time zone.
            var lastUsage = DateTime.ParseExact(_json[key][LAST_USAGE_DATE].Value, DateFormat, CultureInfo.InvariantCulture);
            if (lastUsage.AddDays(1) >= _validDateTimeProvider.CurrentLocalDateTime) continue;

            var path = PathOf(_json[key]);
            if (File.Exists(path))
            {
                File.Delete(path);
                OVL.Info($"DownloadedDataCache - Old file removed: {path} from: {key}");
            }

            oldKeys.Add(key);
        }

        OnOldDataCleaned.Invoke(oldKeys.Count);
        foreach (var key in oldKeys) _json.Remove(key);
        SaveCache();
    }

    private void CleanUntrackedData()
    {
        if (!Directory.Exists(_storageUnitPath)) return;

        var known = _json.Children.Select(entry => entry[FILE_NAME_KEY].Value).Append(CONFIG_FILE_NAME).ToHashSet();
        var count = 0;
        foreach (var path in Directory.GetFiles(_storageUnitPath))
        {
            var name = Path.GetFileName(path);
            if (known.Contains(name)) continue;

            File.Delete(path);
            OVL.Info("DownloadedDataCache - Untracked file removed: " + name);
            count++;
        }

        if (count > 0) OnUntrackedDataCleaned.Invoke(count);
    }

    private void TryDeleteCorruptedData(string key)
    {
        if (string.IsNullOrEmpty(key) || !_json.Has(key) || PathOf(_json[key]) is not { } path || !File.Exists(path)) return;

        File.Delete(path);
        OVL.Info($"DownloadedDataCache - Corrupted file deleted: {path} from: {key}");
    }

    private void Summarise(OrvaneEventSource<int, long> summary)
    {
        if (!Directory.Exists(_storageUnitPath)) return;

        var files = new DirectoryInfo(_storageUnitPath).GetFiles();
        summary.Invoke(files.Length, files.Sum(file => file.Length));
    }

    private string PathOf(JsonNode entry) => Path.Combine(_storageUnitPath, entry[FILE_NAME_KEY].Value);

    /// <summary>The application can do without the cache: whatever fails is only written down.</summary>
    private bool Try(string message, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error)
        {
            OVL.Fatal(message + error);
            return false;
        }
    }
}
