using System.Diagnostics;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>
/// Keeps the stored record in step with the one in memory. The first change after a quiet time is written in the next
/// frame, all that follow within a second together at its end.
/// </summary>
public class PlayerDataSaver : OrvaneObject
{
    // Seconds of the frames' clock, which nobody can set back.
    private const double SaveInterval = 1;
    private const double RetryInterval = 5;

    private static readonly TimeSpan LockCheckInterval = TimeSpan.FromSeconds(60);

    [Inject] private readonly ICloudVersionChecker _cloudVersionChecker = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly IApplicationEvents _applicationEvents = null!;
    private readonly PlayerDataFacade _target;
    private readonly IRawDataAccess _rawDataAccess;
    [AutoDispose] private readonly PeriodicTimesAnalyticReporter _savingTimesAnalyticsReporter;
    [AutoDispose] private readonly PeriodicTimesAnalyticReporter _parsingTimesAnalyticsReporter;
    private float _lastSaveDataSize;
    private double _nextSaveTime;
    private bool _saveIsScheduledForTime;
    private bool _saveInNextFrame;
    private bool _isSaving;

    public PlayerDataSaver(PlayerDataFacade target, IRawDataAccess rawDataAccess)
    {
        (_target, _rawDataAccess) = (target, rawDataAccess);
        LastSaveTime = _dateProvider.UtcNow;
        _parsingTimesAnalyticsReporter = new PeriodicTimesAnalyticReporter(summary => OnParsingTime.Invoke(summary.ToString()));
        _savingTimesAnalyticsReporter = new PeriodicTimesAnalyticReporter(summary => OnSavingTime.Invoke(summary.ToString()));
        _savingTimesAnalyticsReporter.OnEventReported += CreateHandler(() => OnDataSize.Invoke(_lastSaveDataSize));

        _applicationEvents.OnApplicationUnFocused += CreateHandler(SaveWithAlert);
        // The program may be closing: there may be no next frame.
        _applicationEvents.OnApplicationPaused += CreateHandler(TrySave);
        _applicationEvents.OnUpdated += CreateHandler(RunSaving);
        _target.OnBecomeDirty += CreateHandler(ScheduleNextSave);
        if (_target.NeedsSave) ScheduleNextSave();
        Async.Run(CheckForLocks);
    }

    [LogEvent("Cloud", "PlayerData", "ParsingTime", ["parsingInfo"])]
    public OrvaneEventSource<string> OnParsingTime { get; set; } = new();

    [LogEvent("Cloud", "PlayerData", "SavingTime", ["savingInfo"])]
    public OrvaneEventSource<string> OnSavingTime { get; set; } = new();

    [LogEvent("Cloud", "PlayerData", "DataSize", ["sizeInKB"])]
    public OrvaneEventSource<float> OnDataSize { get; set; } = new();

    [LogEvent("Cloud", "PlayerData", "SaveLocal")]
    public OrvaneEventSource OnLocalSave { get; set; } = new();

    [LogEvent("Cloud", "PlayerData", "LockDetected")]
    public OrvaneEventSource OnLockDetected { get; set; } = new();

    public DateTime LastSaveTime { get; private set; }

    public bool IsCloudVersionSupported() => _cloudVersionChecker.CurrentCloudVersion >= _target.CloudFormatVersion;

    /// <summary>Stores what is not stored yet, before the call returns.</summary>
    public void TrySave()
    {
        if (!_target.NeedsSave && !_isSaving) return;

        Save();
        _target.OnSaved();
    }

    /// <summary>Ends when all that has changed so far is stored.</summary>
    public async Task TrySaveLater()
    {
        await Async.WaitUntil(() => !_isSaving);
        if (_target.NeedsSave) await SaveBesideFrames();
    }

    protected override void OnDispose()
    {
        TrySave();
        base.OnDispose();
    }

    private void ScheduleNextSave()
    {
        if (!_saveIsScheduledForTime) _saveInNextFrame = true;
    }

    private void RunSaving()
    {
        if (_isSaving) return;

        if (_saveInNextFrame)
        {
            _saveInNextFrame = false;
            _saveIsScheduledForTime = true;
            _nextSaveTime = GameTime.UnscaledNow + SaveInterval;
            if (_target.NeedsSave) _ = SaveBesideFrames();
        }
        else if (_saveIsScheduledForTime && GameTime.UnscaledNow >= _nextSaveTime)
        {
            _saveIsScheduledForTime = false;
            if (_target.NeedsSave) _ = SaveBesideFrames();
        }
    }

    private async Task SaveBesideFrames()
    {
        _isSaving = true;
        try
        {
            var time = Stopwatch.GetTimestamp();
            var document = _target.SerializeToJson();
            _parsingTimesAnalyticsReporter.AddTime(GetMilliseconds(time));
            // What changes from now on belongs to the next save.
            _target.OnSaved();

            time = Stopwatch.GetTimestamp();
            await _rawDataAccess.SaveLater(document, RememberSize);
            NoteSave(time);
        }
        catch (Exception error)
        {
            OVL.Fatal("Exception in RunSaving [PlayerDataSaver]: " + error.Message);
            _target.OnSavingFailed();
            _saveIsScheduledForTime = true;
            _nextSaveTime = GameTime.UnscaledNow + RetryInterval;
        }
        finally
        {
            _isSaving = false;
        }
    }

    private void Save()
    {
        var time = Stopwatch.GetTimestamp();
        var data = _target.GetDataToSave();
        _parsingTimesAnalyticsReporter.AddTime(GetMilliseconds(time));

        time = Stopwatch.GetTimestamp();
        _rawDataAccess.Save(data, RememberSize);
        NoteSave(time);
    }

    private void NoteSave(long startTime)
    {
        _savingTimesAnalyticsReporter.AddTime(GetMilliseconds(startTime));
        LastSaveTime = _dateProvider.UtcNow;
        OnLocalSave.Invoke();
    }

    private void RememberSize(string storedData) => _lastSaveDataSize = storedData.GetSizeOnDiskInKBInASCII();

    private static float GetMilliseconds(long startTime) => (float)Stopwatch.GetElapsedTime(startTime).TotalMilliseconds;

    private async Task CheckForLocks()
    {
        await foreach (var _ in Async.Timer(TimeSpan.Zero, LockCheckInterval)) CheckForLock();
    }

    private void CheckForLock()
    {
        if (!_target.NeedsSave || _saveInNextFrame || _saveIsScheduledForTime || _isSaving) return;

        _saveInNextFrame = true;
        OnLockDetected.Invoke();
        OVL.Fatal("Lock detected - target needs save but no save sheduled!");
    }

    /// <summary>The system may end the program from here on.</summary>
    private void SaveWithAlert()
    {
        var beforeReadMD5 = GetStoredMD5();
        var now = _dateProvider.UtcNow;
        var timeFromLastSave = (now - LastSaveTime).TotalMilliseconds;
        Save();
        var readMD5 = GetStoredMD5();
        if (readMD5 != beforeReadMD5)
        {
            OVL.Fatal($"PlayerDataSaver data doesn't match last saved MD5. readMD5: {readMD5}, beforeReadMD5: {beforeReadMD5}, "
                + $"needs save: {_target.NeedsSave}, time from last save: {timeFromLastSave} ms, "
                + $"time from last dirty: {(now - _target.LastDirtyTime).TotalMilliseconds} ms");
        }
    }

    private string GetStoredMD5()
    {
        if (!JsonNode.TryParse(_rawDataAccess.Get(), out var json)) return "";

        json.Remove(PlayerData.SAVE_DATE_KEY);
        return json.ToString().GetMD5();
    }
}
