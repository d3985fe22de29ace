using Orvane.Content;

namespace Orvane.Services;

/// <summary>Looks for a newcomer's record where earlier versions of the game kept it.</summary>
public interface ILegacyNativeCloudImporter : IDisposable
{
    Task<ResultValue<bool, string>> Import();
}

[AutoRegister]
public class NativeCloudImporterService : OrvaneService<ILegacyNativeCloudImporter>
{
    public override Type[] Interfaces { get; } = [typeof(ILegacyNativeCloudImporter)];

    protected override void OnStart() => Service = GetConfig<CloudConfig>().ImportLegacyData ? new NativeCloudImporter() : new NativeCloudImporterDummy();
}

public class NativeCloudImporterDummy : OrvaneObject, ILegacyNativeCloudImporter
{
    public Task<ResultValue<bool, string>> Import() => Task.FromResult(LegacyText.None);
}

/// <summary>Asks the platform's saved games and our older cloud, and takes the record that has come further.</summary>
public class NativeCloudImporter : OrvaneObject, ILegacyNativeCloudImporter
{
    [Inject] private readonly CloudConfig config;

    public async Task<ResultValue<bool, string>> Import()
    {
        var native = config.ImportLegacyDataFromNativeCloud ? await ImportFromNativeCloud() : LegacyText.None;
        var legacy = config.ImportLegacyDataFromLegacyOrvaneCloud ? await ImportFromOrvaneCloud() : LegacyText.None;
        if (!native.Result) return legacy;
        if (!legacy.Result) return native;

        using var ofNative = new PlayerDataFacade(native.Value, fullyCreated: true);
        using var ofLegacy = new PlayerDataFacade(legacy.Value, fullyCreated: true);
        return (ofNative.PlayerLevel, ofNative.PlayerExp).CompareTo((ofLegacy.PlayerLevel, ofLegacy.PlayerExp)) > 0 ? native : legacy;
    }

    private Task<ResultValue<bool, string>> ImportFromNativeCloud() => Async.WaitFor(GetDependency<INativeCloudLegacyDataImporter>().ImportData());

    private async Task<ResultValue<bool, string>> ImportFromOrvaneCloud()
    {
        var token = await Async.WaitFor(GetDependency<INativeCloudTokenProvider>().GetToken());
        if (!token.Result) return LegacyText.None;

        using var importer = UsingObjectScope(() => new OrvaneCloudLegacyDataImporter());
        return await Async.WaitFor(importer.LoadData(token.Value));
    }
}
