using Orvane.Engine.Json;
using static Orvane.Tests.CloudWorld;

namespace Orvane.Services.Tests;

public class OlderCloudsTests
{
    private const string BothImports = """
        { "NewOrvaneCloudConfig": [{ "name": "new", "weight": 100, "is_enabled": true, "import_native_data": true, "import_orvane_data": true }] }
        """;

    [Theory]
    [InlineData("12 0", "9 5", "12 0")]
    [InlineData("9 5", "12 0", "12 0")]
    [InlineData("7 3", "7 2", "7 3")]
    [InlineData("7 3", "damaged", "7 3")]
    [InlineData(null, "4 0", "4 0")]
    [InlineData(null, "damaged", "1 0")]
    public void A_newcomer_gets_the_older_record_that_has_come_further(string? native, string legacy, string standing)
    {
        using var world = new CloudWorld();
        world.SwitchOn("a", BothImports);
        var platform = new SavedGames(native is null ? null : RecordAt(native));
        Orl.AddInterface<INativeCloudTokenProvider>(platform);
        Orl.AddInterface<INativeCloudLegacyDataImporter>(platform);
        var value = legacy == "damaged" ? "?" : new DataPacker().Zip(RecordAt(legacy));
        world.Host.Network.Answer("LEGACY", $$"""{"status":"ok","value":"{{value}}"}""");

        world.Start();
        world.Settle(80);

        Assert.Equal(standing, $"{Data.PlayerData.PlayerLevel} {Data.PlayerData.PlayerExp}");

        static string RecordAt(string standing) => $$"""{"PLAYER_LEVEL_KEY":{{standing.Split(' ')[0]}},"PLAYER_EXP_KEY":{{standing.Split(' ')[1]}}}""";
    }

    [Theory]
    [InlineData("""{"status":"ok","version":"2","value":"PACKED"}""", OrvaneCloudLoadStatus.NewDataLoaded, OrvaneCloudSaveStatus.SUCCESS)]
    [InlineData("""{"status":"cloud_token_not_exists"}""", OrvaneCloudLoadStatus.EmptyData, OrvaneCloudSaveStatus.ERROR)]
    [InlineData("""{"status":"up_to_date"}""", OrvaneCloudLoadStatus.CurrentDataUpToDate, OrvaneCloudSaveStatus.ERROR)]
    [InlineData("""{"status":"conflict","last_version":"2","last_value":"PACKED"}""", OrvaneCloudLoadStatus.Error, OrvaneCloudSaveStatus.CONFLICT)]
    [InlineData("<html>", OrvaneCloudLoadStatus.Error, OrvaneCloudSaveStatus.ERROR)]
    public void Answers_of_the_older_store(string answer, OrvaneCloudLoadStatus ofLoad, OrvaneCloudSaveStatus ofSave)
    {
        using var world = new LibraryWorld();
        world.Host.Network.Answer("older", answer.Replace("PACKED", new DataPacker().Zip("{}")));
        var connection = new ConnectionWrapper("https://older", "key", "token", "app", "slot", "v1", useOrvaneCloudAsMainCloud: false, deviceId: "");
        using var load = new OrvaneCloudLoadMethods(new LastStoredVersionAndDataProvider("p"), connection);
        using var save = new CloudSaveMethods(new LastStoredVersionAndDataProvider("p"), connection);

        Assert.Equal((ofLoad, ofSave), (world.Host.Run(load.LoadAsync(null)).Status, world.Host.Run(save.SaveAsync("{}")).Status));
        var request = world.Host.Network.Requests[0];
        Assert.Equal(("https://older/get_value?app_id=app&key=slot&storage_version=v1", "User-Authorization"), (request.FullAddress, request.Headers[1].Key));
    }

    [Theory]
    [InlineData(true, 3, 0, 1, true)]
    [InlineData(false, 3, 10, 50, false)]
    [InlineData(true, 1, 9, 4, false)]
    [InlineData(true, 1, 10, 0, true)]
    [InlineData(true, 0, 0, 50, true)]
    public void A_backup_is_applied_when_it_may_and_holds_enough(bool isAllowed, int level, int collections, int arts, bool isApplied)
    {
        using var world = new CloudWorld();
        world.SwitchOn("a");
        for (var i = 0; i < 10; i++) world.Catalogue.Add($"c{i}", string.Join(' ', Enumerable.Range(i * 5, 5).Select(art => $"a{art}")));
        world.Start();
        var backup = new JsonObject
        {
            ["should_apply_fallback"] = isAllowed, ["level"] = level, ["categories"] = Marked("c", collections, "given"), ["arts"] = Marked("a", arts, "finished"),
        };
        var user = LibraryWorld.Get<IUserIdProvider>().GetUserId();
        world.Host.Network.Answer($"/{user}.zip", Zip.Archive(backup.ToString(), $"{user}_fallback_cloud_data_v2.json"));
        var changes = 0;
        Manager.OnCloudDataChanged += new EventSink(() => changes++);

        LibraryWorld.Get<IDebugCloudFallbackManager>().Debug_ForceDownloadingFallbackCloud();
        world.Settle();

        var given = Data.PlayerData.CollectionProgressPersistentInfo.Count(collection => collection.WasGiven);
        Assert.Equal(isApplied ? (1, Math.Max(level, 1), collections, arts) : (0, 1, 0, 0), (changes, Data.PlayerData.PlayerLevel, given, Finished.Length));

        static JsonObject Marked(string prefix, int count, string flag)
        {
            JsonObject entries = [];
            for (var i = 0; i < count; i++) entries[$"{prefix}{i}"] = new JsonObject { [flag] = true };
            return entries;
        }
    }

    [Fact]
    public void A_backup_that_cannot_be_read_is_none_and_a_user_id_cannot_change_the_address()
    {
        using var world = new LibraryWorld();
        using var downloader = new Downloader();
        foreach (var archive in (byte[][])[[1, 2, 3], Zip.Archive("{}", "other.json"), Zip.Archive("{ broken", "../a?_fallback_cloud_data_v2.json")])
        {
            world.Host.Network.Answer("backups", archive);
            Assert.Null(world.Host.Run(downloader.DownloadAsync("../a?", "https://backups/{1}.zip")));
        }

        Assert.Equal("https://backups/..%2Fa%3F.zip", world.Host.Network.Requests[0].Address);
    }

    private sealed class SavedGames(string? record) : INativeCloudTokenProvider, INativeCloudLegacyDataImporter
    {
        public Task<ResultValue<bool, string>> GetToken() => Task.FromResult(new ResultValue<bool, string>(true, "token"));

        public Task<ResultValue<bool, string>> ImportData() => Task.FromResult(new ResultValue<bool, string>(record is not null, record ?? ""));
    }
}
