using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>The player's record, as those see it who own it. Others go through <see cref="IDataAccess"/> and <see cref="IDataModify"/>.</summary>
public interface IPlayerDataFacade
{
    OrvaneEventSource OnChanged { get; set; }
    int PlayerLevel { get; set; }
    int PlayerExp { get; set; }
    bool WasFacebookPictureGranted { get; set; }
    string UserID { get; }
    bool HasUsedSocialInvitation { get; set; }
    int ExperimentVariation { get; set; }
    ICountryTiersData UserCountryTier { get; }
    IPlayerDataList<IArtProgressPersistentInfo> ArtProgressPersistentInfos { get; }
    IPlayerDataList<ICollectionProgressPersistentInfo> CollectionProgressPersistentInfo { get; }
    IPlayerDataList<IPremiumCurrencyTransaction> PremiumCurrencyTransactions { get; }
    string CloudSaveID { get; set; }
    bool HasFirstValidDateTimeDownloaded { get; }
    DateTime FirstValidDateTimeDownloaded { get; }
    DateTime SaveDate { get; }
    string AppVersion { get; }

    /// <summary>Becomes the record of another document.</summary>
    void SetNewData(string data);

    string GetDataToSave();

    /// <summary>The record of this moment, written beside the frames.</summary>
    Task<string> GetDataToSaveLater();

    int CountFinishedArts() => ArtProgressPersistentInfos.Count(art => art.WasFinished);
}

/// <inheritdoc cref="IPlayerDataFacade"/>
public class PlayerDataFacade : PlayerData, IPlayerDataFacade
{
    private const string PseudoAppStartsCountKey = "PseudoAppStartsCount_KEY";

    [Inject] private readonly IFirstRunInfo _firstRunInfo = null!;
    [Inject] private readonly IValidDateTimeProvider _validDateTimeProvider = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    private readonly HandlersReleaseTrigger _validDateReceived = new();
    private readonly RecordDocument _document;

    /// <param name="data">A document; empty for a new record.</param>
    /// <param name="fullyCreated">Otherwise only the id and the format of the save are read, until <see cref="FinishCreating"/>.</param>
    /// <exception cref="Exception">The text is no such document.</exception>
    public PlayerDataFacade(string data, bool fullyCreated) : this(new RecordDocument(data), fullyCreated) { }

    public PlayerDataFacade(RecordDocument document, bool fullyCreated)
    {
        try
        {
            _document = document;
            CreateSaveIDAndFormatVersion(_document.Json);
            if (fullyCreated) FinishCreating();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    private static int PseudoAppStartsCount
    {
        get => Preferences.GetInt(PseudoAppStartsCountKey);
        set => Preferences.SetInt(PseudoAppStartsCountKey, value);
    }

    /// <summary>Reads the whole record, and sets what each start sets.</summary>
    public void FinishCreating()
    {
        CreateVariables(_document);
        TrySetStartValues();
        TrySetUserIDIfEmpty();
        GetDependency<IUserIdPersistence>().Set(UserID);
        AppVersion = Device.ApplicationVersion;
        TrySetFirstValidDateTimeDownloaded();
    }

    public void SetNewData(string data) => SetNewData(new RecordDocument(data));

    public void SetNewData(RecordDocument document)
    {
        ReplaceBy(document);
        OnChanged.Invoke();
    }

    public string GetDataToSave() => SerializeToJson().ToString();

    public Task<string> GetDataToSaveLater() => Jobs.Run(SerializeToJson().ToString);

    /// <inheritdoc cref="IArtProgressPersistentInfo.MergeUnknownData"/>
    public void MergeUnknownData(IPlayerDataFacade local, IPlayerDataFacade cloud) { }

    protected override void OnDispose()
    {
        _validDateReceived.Dispose();
        base.OnDispose();
    }

    private void TrySetStartValues()
    {
        PseudoAppStartsCount++;
        if (PseudoAppStartsCount >= 2) _firstRunInfo.IsFirstRun = false;
    }

    private void TrySetUserIDIfEmpty()
    {
        if (string.IsNullOrEmpty(UserID)) UserID = new DeviceMethods().GetDeviceID();
        GetDependency<ICrashReporterLogger>().SetUserId();
        GetDependency<IAnalyticsLogger>().SetUserID();
    }

    private void TrySetFirstValidDateTimeDownloaded()
    {
        if (TryTakeValidDate()) return;

        FirstValidDateTimeDownloaded = _dateProvider.UtcNow;
        _validDateTimeProvider.OnRefreshed += CreateHandler(() => TryTakeValidDate(), _validDateReceived);
    }

    private bool TryTakeValidDate()
    {
        // The cloud's record may have brought its own while this one was waiting.
        if (!HasFirstValidDateTimeDownloaded && !_validDateTimeProvider.IsLastValidDateValid) return false;

        _validDateReceived.ReleaseAll();
        if (HasFirstValidDateTimeDownloaded) return true;

        FirstValidDateTimeDownloaded = _validDateTimeProvider.LastValidUtcDateTime;
        HasFirstValidDateTimeDownloaded = true;
        return true;
    }
}
