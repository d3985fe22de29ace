namespace Orvane.Services;

/// <summary>Turns the store's statuses into "is there something to merge"; for a newcomer with an empty place it asks the older clouds.</summary>
[LogModule("PLAYER_ACCOUNT_ORVANE_CLOUD")]
public class NewOrvaneCloud : OrvaneObject, ICloud
{
    [Inject] private readonly IIsNewUserProvider _isNewUserProvider = null!;
    [AutoDispose] private IOrvaneCloudStrategy _orvaneCloudStrategy = null!;

    public OrvaneEventSource<string> OnAccountChanged { get; set; } = new();

    [LogEvent("Cloud", "LegacyNativeCloudImport", ["withSuccess"])]
    public OrvaneEventSource<bool> OnLegacyNativeCloudImport { get; set; } = new();

    public async Task<bool> InitializeAndAuthenticate()
    {
        OVL.Info("Initializing the cloud strategy");
        _orvaneCloudStrategy = GetDependency<IOrvaneCloudStrategy>();
        var isAuthenticated = await Async.WaitFor(_orvaneCloudStrategy.InitializeAndAuthenticate());
        _orvaneCloudStrategy.OnAccountChanged += CreateHandler(OnAccountChanged);
        return isAuthenticated;
    }

    public async Task<LoadResult> Load()
    {
        OVL.Info("Orvane Cloud Loading ...");
        var result = await Async.WaitFor(_orvaneCloudStrategy.Load());
        OVL.Info(result.Status);
        switch (result.Status)
        {
            case OrvaneCloudLoadStatus.NewDataLoaded:
                OVL.Info("Orvane Cloud Loaded New Data");
                return Answer(success: true, result.Data, wasUpToDate: false);
            case OrvaneCloudLoadStatus.CurrentDataUpToDate:
                OVL.Info("Orvane Cloud Loaded Data Up To Date");
                return Answer(success: true, result.Data, wasUpToDate: true);
            case OrvaneCloudLoadStatus.Error:
                OVL.Warning("Orvane Cloud Loaded Data With Error");
                return Answer(success: false, "", wasUpToDate: false);
            case OrvaneCloudLoadStatus.EmptyData:
                if (_isNewUserProvider.IsNewUser && await ImportLegacyData() is { } imported) return Answer(success: true, imported, wasUpToDate: false);

                OVL.Info("Orvane Cloud Loaded Empty Data");
                return Answer(success: false, "", wasUpToDate: true);
            default:
                throw new NotImplementedException($"Nobody knows the load status {result.Status}.");
        }

        LoadResult Answer(bool success, string? data, bool wasUpToDate) => new(success, result.PlayerId, new CloudDataToMerge(data ?? "", wasUpToDate));
    }

    public async Task<SaveResult> Save(string data, OnConflictOccuredDelegate onConflictOccured)
    {
        OVL.Info("Orvane Cloud Saving ...");
        var result = await Async.WaitFor(_orvaneCloudStrategy.Save(data));
        OVL.Info($"Orvane Cloud Saved data with status: {result.Status}");
        if (result.Status == OrvaneCloudSaveStatus.CONFLICT) onConflictOccured(result.ConflictData!.newData);
        return result.Status == OrvaneCloudSaveStatus.SUCCESS ? SaveResult.Success : SaveResult.Fail;
    }

    public void ForgetVersion() => _orvaneCloudStrategy.ForgetVersion();

    private async Task<string?> ImportLegacyData()
    {
        OVL.Info("Importing legacy data from native cloud for fresh user");
        using var importer = GetDependency<ILegacyNativeCloudImporter>();
        var import = await Async.WaitFor(importer.Import());
        OnLegacyNativeCloudImport.Invoke(import.Result);
        if (!import.Result) return null;

        OVL.Info("Imported legacy data from native cloud");
        return import.Value;
    }
}
