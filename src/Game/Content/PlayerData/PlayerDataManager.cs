namespace Orvane.Content;

public interface IPrivateContentAccess
{
    IContentProgressAccess ContentProgressAccess { get; }
}

/// <inheritdoc cref="IPlayerDataManager"/>
[AutoRegister]
public class PlayerDataManager : OrvaneObject, IPlayerDataManager, IPrivateContentAccess
{
    [AutoDispose] private readonly PlayerDataSaver _saver;
    [AutoDispose] private readonly IRawDataAccess _rawDataAccess;

    /// <summary>The record as it was when it could last be read.</summary>
    [AutoDispose] private readonly ZippedPrefsAccess _lastGood = new(".good");

    [AutoDispose] private readonly PlayerDataFacade _playerData;
    [AutoDispose] private readonly ContentProgressAccess _contentProgressAccess;

    public PlayerDataManager()
    {
        using var factory = new RawDataAccessFactory();
        _rawDataAccess = factory.Create();
        _playerData = Load();
        _saver = new PlayerDataSaver(_playerData, _rawDataAccess);
        _contentProgressAccess = new ContentProgressAccess();
        _contentProgressAccess.FillData(_playerData);
    }

    public OrvaneEventSource<string> OnMergeNewDataToLocalDataFailed { get; set; } = new();

    public IPlayerDataFacade PlayerData => _playerData;

    public IContentProgressAccess ContentProgressAccess => _contentProgressAccess;

    public int LastUnlockOrder => _playerData.CollectionProgressPersistentInfo.Select(collection => collection.UnlockOrder).DefaultIfEmpty(-1).Max();

    public void SaveLocalData() => _saver.TrySave();

    public Task SaveLocalDataLater() => _saver.TrySaveLater();

    public bool IsCloudVersionSupported() => _saver.IsCloudVersionSupported();

    public string GetLocalData() => _rawDataAccess.Get();

    public Task<string> GetLocalDataLater() => _rawDataAccess.GetLater();

    public DateTime GetLastTimeOfSavingLocalData() => _saver.LastSaveTime;

    public async Task<ConflictResolveResult> MergeNewDataToLocalData(string localData, string cloudData)
    {
        try
        {
            using var resolver = UsingObjectScope(() => new ConflictResolverFacade());
            return await Async.WaitFor(resolver.GetResolvedConflictData(cloudData, localData));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Error("Cannot deserialize data on loading data " + error.Message);
            OVL.Fatal("Merge to New Data Exception: " + error.Message);
            OnMergeNewDataToLocalDataFailed.Invoke(error.Message);
            return new ConflictResolveResult(null, MergeStatus.Failed);
        }
    }

    public void ClearData()
    {
        SetNewData("");
        _lastGood.Clear();
        _saver.TrySave();
    }

    public void SetNewData(string dataToSet) => SetNewData(new RecordDocument(dataToSet));

    // The record outlives the scene in which it is replaced.
    public void SetNewData(RecordDocument document, bool keepsGifts = false) => UsingObjectScope(() =>
    {
        var gifts = _playerData.CollectionProgressPersistentInfo.Where(collection => keepsGifts && collection.WasGiven)
            .Select(collection => (collection.CollectionID, collection.UnlockOrder, collection.UnlockTime)).ToList();
        _playerData.SetNewData(document);
        _contentProgressAccess.FillData(_playerData);
        foreach (var (id, order, time) in gifts)
        {
            var collection = _contentProgressAccess.GetCollectionProgressToModify(id);
            if (!collection.WasGiven) (collection.WasGiven, collection.UnlockOrder, collection.UnlockTime) = (true, order, time);
        }
    });

    private PlayerDataFacade Load()
    {
        if (TryRead(_rawDataAccess, out var text) is { } record)
        {
            if (text.Length > 0) _lastGood.Save(text);
            return record;
        }

        if (TryRead(_lastGood, out text) is not { } earlier) return new PlayerDataFacade("", fullyCreated: true);

        if (text.Length > 0) _rawDataAccess.Save(text);
        return earlier;
    }

    private PlayerDataFacade? TryRead(IRawDataAccess access, out string text)
    {
        text = "";
        try
        {
            text = access.Get();
            return new PlayerDataFacade(text, fullyCreated: true);
        }
        // Without a record there is no game, and over the unreadable one the next save would go.
        catch (Exception error)
        {
            access.KeepAside();
            OVL.Fatal("The player's record cannot be read. It is kept aside, and the last good one or a new one takes its place. " + error.Message);
            return null;
        }
    }
}
