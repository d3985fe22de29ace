using System.Globalization;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Keeps the player's record and its copy in the cloud in step.</summary>
public interface ICloudManager : ICloudStatus
{
    /// <summary>Fetches the cloud's record and merges it, in the background.</summary>
    void Load();

    /// <returns>Whether there is no use in trying again.</returns>
    Task<bool> Save();

    /// <summary>Tells everybody that the record was changed behind their backs.</summary>
    void DataChangedExternally();
}

public interface IDebugCloudManager
{
    void SimulateOnCloudLoaded();

    /// <summary>Sends the text whatever the formats say.</summary>
    Task ForceCloudSave(string data);
}

/// <inheritdoc cref="ICloudManager"/>
/// <remarks>
/// The storage client adopts the cloud's version as soon as a record arrives, and from then on a save would go over that record.
/// So nothing is saved until the record is merged, and it waits in <see cref="UnmergedCloudRecord"/> should the program end before.
/// Saves and loads take turns: a load waits for the saves under way, and no save begins while <see cref="IsLoading"/>.
/// </remarks>
[AutoRegister(AutoStart.Enable, [typeof(ICloudManager), typeof(ICloudStatus), typeof(IDebugCloudManager)])]
public class CloudManager : OrvaneObject, ICloudManager, IDebugCloudManager
{
    private const string LAST_CLOUD_SAVE_DATE = "LAST_CLOUD_SAVE_DATE";
    private const string WAS_CLOUD_SAVED = "WAS_CLOUD_SAVED";

    [Inject] private readonly CloudConfig _cloudConfig;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly IPlayerDataManager _playerDataManager = null!;
    [Inject] private readonly ICloudVersionChecker _cloudVersionChecker = null!;
    [Inject] private readonly ICloudVersionSaver _cloudVersionSaver = null!;
    [Inject] private readonly ICloudFactory _cloudFactory = null!;
    [Inject] private readonly IPlayerAccountProvider playerAccountProvider = null!;
    [AutoDispose] private readonly IRepeatLoadRequestPrevention _repeatLoadRequestPrevention;
    [AutoDispose] private readonly IPlayerDataSummaryGenerator _playerDataSummaryGenerator;
    [AutoDispose] private readonly ICloud _cloudAdapter = null!;
    [AutoDispose] private readonly ICloudAuthenticator? _authenticator;
    [AutoDispose] private CloudPeriodicSaver? _periodicSaver;

    /// <summary>The player whose record the local one has been taken from; empty for none.</summary>
    private readonly PrefsValue<string> _playerId = new("CloudManager_PlayerId", "");

    /// <summary>The fingerprint of the record that this device has last sent to the cloud or seen there.</summary>
    private readonly PrefsValue<string> agreed = new("CloudManager_Agreed", "");

    private readonly CachedValue<DateTime> _cachedLastSaveTime = new(
        () => DateTime.TryParse(Preferences.GetText(LAST_CLOUD_SAVE_DATE), DateCulture, out var time) ? time : DateTime.UnixEpoch,
        time => Preferences.SetText(LAST_CLOUD_SAVE_DATE, time.ToString(DateCulture)),
        loadOnStart: false);

    private readonly CachedValue<bool> _cachedWasCloudSaved = new(
        () => Preferences.GetInt(WAS_CLOUD_SAVED) != 0, wasSaved => Preferences.SetInt(WAS_CLOUD_SAVED, wasSaved ? 1 : 0), loadOnStart: false);

    private bool _formatSavingLock;
    private bool isLoadWanted;
    private int savesUnderWay;
    private DateTime lastHandledLocalSave;

    // Several saves may be under way at once. Their records are numbered as they are read, and none goes out after a newer one.
    private int recordsRead;
    private int lastRecordSent;

    public CloudManager()
    {
        _repeatLoadRequestPrevention = CreateUseCase<IRepeatLoadRequestPrevention>();
        _playerDataSummaryGenerator = CreateUseCase<IPlayerDataSummaryGenerator>();
        OVL.Info("Cloud initialize");
        if (!_cloudConfig.IsCloudEnabled || BuildSettings.DisableCloud)
        {
            OVL.Info($"Cloud disabled by {(_cloudConfig.IsCloudEnabled ? "build settings" : "SKU configuration")} - skipping adapter initialization");
            return;
        }

        _cloudAdapter = _cloudFactory.Create();
        _cloudAdapter.OnAccountChanged += CreateHandler<string>(_ => Load());
        _authenticator = UsingObjectScope(() => new CloudAuthenticator(_cloudAdapter));
        _authenticator.OnAuthenticated += CreateHandler(OnAuthenticationSucceeded);
        Async.Run(_authenticator.Authenticate);
    }

    public OrvaneEventSource OnAuthenticated { get; set; } = new();
    public OrvaneEventSource OnCloudLoaded { get; set; } = new();
    public OrvaneEventSource<SaveSkippReason> OnCloudSaveSkipped { get; set; } = new();
    public OrvaneEventSource<LoadSkippReason> OnCloudLoadSkipped { get; set; } = new();
    public OrvaneEventSource OnCloudDataChanged { get; set; } = new();
    public OrvaneEventSource<DateTime> OnCloudSavedStatusChanged { get; set; } = new();

    [LogEvent("CloudManager", "CloudDataParsing", "Failed", ["reason"])]
    public OrvaneEventSource<string> OnCloudDataParsingFailed { get; set; } = new();

    [LogEvent("CloudManager", "CloudLoading", "CloudUserChanged", ["previousUser", "newUser"])]
    public OrvaneEventSource<string, string> OnCloudUserChanged { get; set; } = new();

    [LogEvent("CloudManager", "CloudLoading", "NewCloudUserDataLoaded", ["previousUser", "newUser"])]
    public OrvaneEventSource<string, string> OnNewCloudUserDataLoaded { get; set; } = new();

    [LogEvent("CloudManager", "CloudLoading", "CloudLoadedDebug", ["previousUser", "newUser"])]
    public OrvaneEventSource<string, string> OnCloudLoadedDebug { get; set; } = new();

    [LogEvent("Cloud", "General", "OnCloudLoaded", ["wasDataChanged", "before", "after"])]
    public OrvaneEventSource<string, string, string> OnCloudLoadedAnalytic { get; set; } = new();

    public bool IsAuthenticated => _authenticator is { IsAuthenticated: true };
    public bool IsLoading { get; private set; }
    public bool WasCloudLoaded { get; private set; }
    public bool WasCloudSaved => _cachedWasCloudSaved.Value;
    public DateTime LastLoadTime { get; private set; }
    public DateTime LastSaveTime => _cachedLastSaveTime.Value;

    private static CloudSettings BuildSettings => DBs.BuildSettingsDB.CloudSettings;

    private static CultureInfo DateCulture => CultureInfo.GetCultureInfo("en-GB");

    private string PreviousUser => _playerId.Value.HasValue() ? _playerId.Value : "none";

    public void Load()
    {
        OVL.Info("A load is asked for");
        if (!IsCloudEnabledAndAuthenticated()) return;

        isLoadWanted = true;
        Async.Run(LoadAndMerge);
    }

    public async Task<bool> Save()
    {
        OVL.Info("A save is asked for");
        if (!IsCloudEnabledAndAuthenticated()) return Skip(SaveSkippReason.NotAuthorizedOrDisabled, "Cloud not authorized or disabled - Save skipped");
        if (IsLoading) return false;

        savesUnderWay++;
        try
        {
            return await CheckAndSave();
        }
        finally
        {
            savesUnderWay--;
        }
    }

    public void DataChangedExternally()
    {
        OVL.Info("Overwritten cloud from fallback cloud");
        InvokeLoadedCallbacks(wasDataChanged: true);
    }

    public void SimulateOnCloudLoaded() => InvokeLoadedCallbacks(wasDataChanged: true);

    public async Task ForceCloudSave(string data)
    {
        OVL.Info("A save is forced");
        if (!IsCloudEnabledAndAuthenticated()) return;

        OVL.Info("Starting Cloud save");
        _playerDataManager.PlayerData.CloudSaveID = Guid.NewGuid().ToString();
        await Send(data);
    }

    private bool IsCloudEnabledAndAuthenticated()
    {
        OVL.Info($"Authenticated: {IsAuthenticated}");
        return IsAuthenticated;
    }

    private void OnAuthenticationSucceeded()
    {
        OVL.Info("Cloud authentication IsAuthenticated: true");
        OnAuthenticated.Invoke();
        if (BuildSettings.EnableAutoCloudSave)
        {
            _periodicSaver = UsingObjectScope(() => new CloudPeriodicSaver(_playerDataManager.GetLastTimeOfSavingLocalData, Save, () => lastHandledLocalSave));
            _periodicSaver.StartSavingAfterDelay();
        }

        if (!BuildSettings.EnableAutoCloudLoad) return;

        if (!WasCloudLoaded) Load();
        // The player may have been at another computer meanwhile, and goes on here with what was done there.
        GetDependency<IApplicationEvents>().OnApplicationFocused += CreateHandler(Load);
    }

    private async Task<bool> CheckAndSave()
    {
        var lastUsed = await Async.WaitFor(_cloudVersionChecker.GetLastUsedVersion());
        if (!lastUsed.Success) return Skip(SaveSkippReason.FailedToCheckVersion, "Failed to read cloud version - Save skipped");

        OVL.Debug("Starting Cloud save");
        _playerDataManager.PlayerData.CloudSaveID = Guid.NewGuid().ToString();
        await Async.WaitFor(_playerDataManager.SaveLocalDataLater());
        var localSave = _playerDataManager.GetLastTimeOfSavingLocalData();
        if (_cloudVersionChecker.CurrentCloudVersion < lastUsed.Version) LockSaving("Save");
        if (!_playerDataManager.IsCloudVersionSupported() || _formatSavingLock)
        {
            Skip(SaveSkippReason.IncompatibleFormatVersion, "Cloud Save Skipped due to - incompatible format version");
            lastHandledLocalSave = localSave;
            return true;
        }

        var record = ++recordsRead;
        var data = await Async.WaitFor(_playerDataManager.GetLocalDataLater());
        if (data.IsNullOrEmpty())
        {
            OnCloudSaveSkipped.Invoke(SaveSkippReason.EmptyDataAttempt);
            OVL.Error("Data to save is null or empty");
            return false;
        }

        if (!await TrySaveCloudVersion()) return Skip(SaveSkippReason.FailedToSaveVersion, "Failed to save cloud version - Save skipped");
        if (IsLoading || record < lastRecordSent || await Send(data) != SaveResult.Success) return false;

        (lastRecordSent, lastHandledLocalSave) = (record, localSave);
        return true;
    }

    private async Task<bool> TrySaveCloudVersion()
    {
        try
        {
            return await Async.WaitFor(_cloudVersionSaver.SaveCloudVersion(_cloudVersionChecker.CurrentCloudVersion));
        }
        catch (FormatException)
        {
            return false;
        }
    }

    private async Task<SaveResult> Send(string data)
    {
        OVL.Info("Cloud Data Saving ordered");
        var player = playerAccountProvider.PlayerId.Id;
        var result = await Async.WaitFor(_cloudAdapter.Save(data, ofCloud => OnConflict(ofCloud, player)));
        OVL.Info($"Cloud saving ended success: {result}");
        if (result != SaveResult.Success) return result;

        // Or this player's next record would pass for a stranger's, and replace the local one unasked.
        if (_playerId.Value.HasValue()) _playerId.Value = player;
        // The cloud has it now: what another computer adds from here on needs no comparison as between two players.
        if (PreferredRecord.Find(player) is not null) PreferredRecord.Drop();
        _cachedWasCloudSaved.Set(true);
        _cachedLastSaveTime.Set(_dateProvider.Now);
        OnCloudSavedStatusChanged.Invoke(LastSaveTime);
        agreed.Value = await FingerprintOf(data);
        return result;
    }

    private Task<string> FingerprintOf(string data) => Async.WaitFor(Jobs.Run(() => PlayerData.FingerprintOf(data)));

    private bool Skip(SaveSkippReason reason, string message)
    {
        OnCloudSaveSkipped.Invoke(reason);
        OVL.Info(message);
        return false;
    }

    private void LockSaving(string source)
    {
        OVL.Info($"Cloud Data incompatible format version - saving locked (source: {source})");
        _formatSavingLock = true;
    }

    private void OnConflict(string cloudData, string playerId)
    {
        OVL.Info("CLoud conflict starting resolve");
        new UnmergedCloudRecord(new CloudDataToMerge(cloudData, wasUpToDate: false), playerId).Keep();
        Async.Run(LoadAndMerge);
    }

    /// <summary>Runs until nothing is left to merge and no load is wanted; what is asked for meanwhile takes its turn.</summary>
    private async Task LoadAndMerge()
    {
        IsLoading = true;
        try
        {
            await Async.WaitUntil(() => savesUnderWay == 0);
            while (true)
            {
                if (UnmergedCloudRecord.Find() is { } unmerged) await Merge(unmerged.Data, unmerged.PlayerId);
                if (!isLoadWanted) return;

                isLoadWanted = false;
                var result = await Async.WaitFor(_cloudAdapter.Load());
                OVL.Info($"Cloud loading success: {result.Success}");
                if (!result.Success) continue;

                if (!result.Data.WasUpToDate) new UnmergedCloudRecord(result.Data, result.PlayerId).Keep();
                // Writing a long record to the preferences is enough for one frame.
                await Async.DelayFrame();
                await Merge(result.Data, result.PlayerId);
            }
        }
        finally
        {
            IsLoading = false;
        }
    }

    private async Task Merge(CloudDataToMerge data, string playerId)
    {
        OVL.Info("Cloud Load started");
        var before = _playerDataSummaryGenerator.Generate();
        OnCloudLoadedDebug.Invoke(PreviousUser, playerId);
        var isPlayerChange = _playerId.Value.HasValue() && _playerId.Value != playerId;
        if (isPlayerChange) OnCloudUserChanged.Invoke(PreviousUser, playerId);

        var isKnown = data.WasUpToDate && !isPlayerChange || _repeatLoadRequestPrevention.WasThisLastData(data.newData);
        var status = isKnown ? MergeStatus.NoChanges : await TakeIn(data.newData, playerId, isPlayerChange);
        UnmergedCloudRecord.Drop();
        switch (status)
        {
            case MergeStatus.NoChanges when isKnown:
                OVL.Info("Cloud Data already checked - skipping load");
                OnCloudLoadSkipped.Invoke(LoadSkippReason.AlreadyLoadedData);
                break;
            case MergeStatus.NoChanges:
                _repeatLoadRequestPrevention.StoreLastRequest(data.newData);
                OVL.Info("Cloud Data load - no changes detected");
                break;
            case MergeStatus.ChangesApplied:
                _repeatLoadRequestPrevention.StoreLastRequest(data.newData);
                OVL.Info("Cloud Data successfully merged to local data and saved");
                break;
            case MergeStatus.IncompatibleFormatVersion:
                _cloudAdapter.ForgetVersion();
                LockSaving("Load");
                OnCloudLoadSkipped.Invoke(LoadSkippReason.IncompatibleFormatVersion);
                return;
            default:
                _cloudAdapter.ForgetVersion();
                OVL.Info("Cloud Data - merge failed");
                OnCloudLoadSkipped.Invoke(LoadSkippReason.MergeFailed);
                return;
        }

        var wasDataChanged = status == MergeStatus.ChangesApplied;
        OnCloudLoadedAnalytic.Invoke(wasDataChanged.ToString(), before.ToString(), _playerDataSummaryGenerator.Generate().ToString());
        LastLoadTime = _dateProvider.UtcNow;
        WasCloudLoaded = true;
        InvokeLoadedCallbacks(wasDataChanged);
    }

    private async Task<MergeStatus> TakeIn(string cloudData, string playerId, bool isPlayerChange)
    {
        OVL.Info("Cloud Data to merge detected.");
        try
        {
            if (isPlayerChange) OnNewCloudUserDataLoaded.Invoke(PreviousUser, playerId);
            var preferred = PreferredRecord.Find(playerId);
            // Who has just preferred this record is not asked once more, unless another picture has been finished since.
            var replaces = preferred is null ? isPlayerChange : preferred.FinishedArts == _playerDataManager.PlayerData.CountFinishedArts();
            using var intake = UsingObjectScope(() => new CloudRecordIntake(playerId));
            var status = await Async.WaitFor(replaces ? intake.Replace(cloudData) : intake.Merge(cloudData, preferred is null ? agreed.Value : ""));
            if (status == MergeStatus.ChangesApplied) _playerId.Value = playerId;
            // The local record has been kept, and this player's cloud does not have it yet.
            else if (status == MergeStatus.NoChanges && isPlayerChange) _playerId.Value = "";
            if (status == MergeStatus.NoChanges && playerId == playerAccountProvider.PlayerId.Id) PlayerBoards.Inherit(playerId);
            // A save that is answered late may bring the earlier player's own record back, and says nothing about whom to prefer now.
            if (status == MergeStatus.ChangesApplied || PreferredRecord.Find(playerId) is not null) PreferredRecord.Drop();
            if (status is MergeStatus.ChangesApplied or MergeStatus.NoChanges) agreed.Value = await FingerprintOf(cloudData);
            return status;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Error("Cannot deserialize data on loading data " + error.Message);
            OVL.Fatal("Merge to New Data Exception: " + error.Message);
            OnCloudDataParsingFailed.Invoke(error.Message);
            return MergeStatus.Failed;
        }
    }

    private void InvokeLoadedCallbacks(bool wasDataChanged)
    {
        OVL.Info("The cloud's record is loaded");
        OnCloudLoaded.Invoke();
        if (!wasDataChanged) return;

        OVL.Info("Cloud changed data");
        OnCloudDataChanged.Invoke();
    }
}
