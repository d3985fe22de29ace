namespace Orvane.Services;

/// <summary>The cloud store of whoever is the player at the moment.</summary>
public interface IOrvaneCloudStrategy : IDisposable
{
    /// <summary>Never raised here; the account manager has its own.</summary>
    OrvaneEventSource OnErrorReceivedEmptyPlayerIdsFromConsolidator { get; set; }

    OrvaneEventSource OnErrorMultipleSaveAttempts { get; set; }

    /// <summary>With the new player's id.</summary>
    OrvaneEventSource<string> OnAccountChanged { get; set; }

    Task<bool> InitializeAndAuthenticate();

    Task<OrvaneCloudLoadResult> Load();

    Task<OrvaneCloudSaveResult> Save(string data);

    /// <inheritdoc cref="IOrvaneCloudStorage.ForgetVersion"/>
    void ForgetVersion();
}

public interface IOrvaneCloudStrategyDebug
{
    string CurrentSaveVersion { get; }

    OrvaneEventSource<string> OnLoadResult { get; set; }

    OrvaneEventSource<string> OnSaveResult { get; set; }
}

/// <inheritdoc cref="IOrvaneCloudStrategy"/>
[AutoRegister([typeof(IOrvaneCloudStrategy), typeof(IOrvaneCloudStrategyDebug)])]
public class OrvaneCloudStrategy : OrvaneObject, IOrvaneCloudStrategy, IOrvaneCloudStrategyDebug
{
    private static readonly OrvaneCloudSaveResult SaveError = new(OrvaneCloudSaveStatus.ERROR);

    [Inject] private readonly IPlayerAccountProvider _playerAccountProvider = null!;
    [Inject] private readonly IOrvaneCloudStorageFactory _orvaneCloudStorageFactory = null!;
    [AutoDispose] private IOrvaneCloudStorage? _primaryOrvaneCloudStorage;
    private PlayerAuthorizationId? _playerAccountId;
    private bool _saveInProgress;

    public OrvaneCloudStrategy() => _playerAccountProvider.OnPlayerAccountChanged += CreateHandler(() => OnAccountChanged.Invoke(Initialize().Id));

    public OrvaneEventSource<string> OnAccountChanged { get; set; } = new();
    public OrvaneEventSource OnErrorReceivedEmptyPlayerIdsFromConsolidator { get; set; } = new();
    public OrvaneEventSource OnErrorMultipleSaveAttempts { get; set; } = new();
    public OrvaneEventSource<string> OnLoadResult { get; set; } = new();
    public OrvaneEventSource<string> OnSaveResult { get; set; } = new();

    public string CurrentSaveVersion => _primaryOrvaneCloudStorage?.CurrentSaveVersion ?? "";

    public Task<bool> InitializeAndAuthenticate()
    {
        Initialize();
        return Task.FromResult(true);
    }

    public async Task<OrvaneCloudLoadResult> Load()
    {
        var result = await UnlessReplaced(Reinitialize().Load(), new OrvaneCloudLoadResult(OrvaneCloudLoadStatus.Error, "", ""));
        OnLoadResult.Invoke($"Load: {result.Status}");
        return result;
    }

    public async Task<OrvaneCloudSaveResult> Save(string data)
    {
        var storage = Reinitialize();
        if (_playerAccountId!.Id.IsNullOrEmpty() || _saveInProgress)
        {
            OnSaveResult.Invoke("Save: Error");
            if (_saveInProgress) OnErrorMultipleSaveAttempts.Invoke();
            return SaveError;
        }

        _saveInProgress = true;
        try
        {
            var result = await UnlessReplaced(storage.Save(data), SaveError);
            OnSaveResult.Invoke($"Save: {result.Status}");
            return result;
        }
        finally
        {
            _saveInProgress = false;
        }
    }

    public void ForgetVersion() => _primaryOrvaneCloudStorage?.ForgetVersion();

    private IOrvaneCloudStorage Reinitialize()
    {
        if (_playerAccountId?.Id != _playerAccountProvider.PlayerId.Id) Initialize();
        return _primaryOrvaneCloudStorage!;
    }

    private PlayerAuthorizationId Initialize()
    {
        var player = _playerAccountId = _playerAccountProvider.PlayerId;
        OVL.Info($"Initializing Orvane Cloud Strategy with player id: {player.Id}");
        // The old client last: its end wakes whoever has waited for it, and they must find the new one.
        using var old = _primaryOrvaneCloudStorage;
        _primaryOrvaneCloudStorage = _orvaneCloudStorageFactory.CreateOrvaneCloudStorage(player);
        return player;
    }

    /// <summary>A change of the player ends the calls of the old client; for the caller that is a failure like any other.</summary>
    private async Task<T> UnlessReplaced<T>(Task<T> call, T failure)
    {
        var ownEnd = Async.CancellationToken;
        try
        {
            return await Async.WaitFor(call);
        }
        catch (OperationCanceledException) when (!ownEnd.IsCancellationRequested)
        {
            return failure;
        }
    }
}
