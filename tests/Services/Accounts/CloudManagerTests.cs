using Orvane.Configuration;
using Orvane.Engine;
using static Orvane.Tests.CloudWorld;

namespace Orvane.Services.Tests;

public class CloudManagerTests
{
    private static string Packed(string record) => new DataPacker().Zip(record);

    /// <summary>Somebody with a fox on another phone signs in on one with a koi.</summary>
    private static CloudWorld AskWhichPlayerToBe()
    {
        var world = new CloudWorld();
        world.Open("a");
        world.Finish("fox");
        world.SignIn("hazel");
        world.Save();
        world.Open("b");
        world.Finish("koi");
        world.Save();
        world.SignIn("hazel");
        world.Settle();
        return world;
    }

    private static int Count(CloudWorld world, string call) => world.Host.Network.Requests.Count(request => request.Address.Contains(call));

    [Theory]
    [InlineData("cloud_version/get", 500, "", SaveSkippReason.FailedToCheckVersion, false, false)]
    [InlineData("cloud_version/get", 404, "Not here", SaveSkippReason.FailedToCheckVersion, false, false)]
    [InlineData("cloud_version/get", 200, "<html>", SaveSkippReason.FailedToCheckVersion, false, false)]
    [InlineData("cloud_version/get", 200, """{"version":3}""", SaveSkippReason.IncompatibleFormatVersion, true, true)]
    [InlineData("cloud_version/create", 200, "<html>", SaveSkippReason.FailedToSaveVersion, false, true)]
    [InlineData("cloud_version/create", 200, """{"status_code":201,"message":"created successfully"}""", SaveSkippReason.FailedToSaveVersion, false, true)]
    [InlineData("cloud_version/create", 201, """{"status_code":201,"message":"Created successfully"}""", SaveSkippReason.FailedToSaveVersion, false, true)]
    public void A_skipped_save_tells_why_and_sends_nothing(string call, int status, string answer, SaveSkippReason reason, bool isDone, bool hasNewId)
    {
        using var world = new CloudWorld();
        world.Open("a");
        List<SaveSkippReason> reasons = [];
        Manager.OnCloudSaveSkipped += new EventSink<SaveSkippReason>(reasons.Add);
        var id = Data.PlayerData.CloudSaveID;
        world.Host.Network.Answer(call, answer, status);

        Assert.Equal((isDone, hasNewId), (world.Save(), Data.PlayerData.CloudSaveID != id));
        Assert.Equal([reason], reasons);
        Assert.Equal((0, false, DateTime.UnixEpoch), (Count(world, "put_value"), Manager.WasCloudSaved, Manager.LastSaveTime));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-2)]
    public void The_record_goes_out_once_a_minute_while_it_changes_and_so_does_what_changed_on_the_way(int hoursByWhichTheClockIsSet)
    {
        using var world = new CloudWorld();
        world.Open("a");
        world.Finish("fox");
        var slowness = new TaskCompletionSource();
        world.Wire = async (request, send) =>
        {
            if (request.Address.Contains("put_value")) await slowness.Task;
            return send();
        };

        world.Seconds(62);
        world.Host.UtcNow += TimeSpan.FromHours(hoursByWhichTheClockIsSet);
        world.Finish("owl");
        slowness.SetResult();
        world.Seconds(1);
        Assert.Equal(["fox"], world.FinishedInCloud());

        world.Seconds(180);
        Assert.Equal(["fox", "owl"], world.FinishedInCloud());
        Assert.Equal(2, Count(world, "put_value"));

        var saved = Manager.LastSaveTime;
        world.Open("a");
        Assert.InRange(saved - Manager.LastSaveTime, TimeSpan.Zero, TimeSpan.FromSeconds(1));
        Assert.True(Manager.WasCloudSaved && Manager.WasCloudLoaded);
    }

    [Fact]
    public void A_build_can_leave_loading_and_saving_to_hand()
    {
        using var world = new CloudWorld();
        world.SwitchOn("a");
        var settings = DBs.BuildSettingsDB.CloudSettings;
        settings.EnableAutoCloudLoad = settings.EnableAutoCloudSave = false;
        world.Start();
        world.Settle();
        world.Finish("fox");
        world.Seconds(180);
        Assert.Equal((false, 0), (Manager.WasCloudLoaded, Count(world, "put_value")));

        Assert.True(world.Save());
    }

    [Theory]
    [InlineData("not even Base64", false)]
    [InlineData("{ broken", true)]
    [InlineData("""{"ART_PROGRESSES_KEY":7}""", true)]
    [InlineData("""{"CLOUD_FORMAT_VERSION":3,"PLAYER_LEVEL_KEY":40}""", true)]
    public void An_unreadable_or_newer_copy_is_never_overwritten_and_never_overwrites(string copy, bool isPacked)
    {
        using var world = new CloudWorld();
        world.Open("a");
        world.Finish("fox");
        world.Save();
        var stored = isPacked ? Packed(copy) : copy;
        world.Store(stored);

        // First as the player's own record, then as that of another player, which is taken without a question.
        foreach (var owner in (string[])["", "", "somebody else"])
        {
            Preferences.SetText("CloudManager_PlayerId", owner);
            world.Save();
            world.Save();
            world.Open("a");
            Assert.Equal((stored, 1, null), (world.Stored(Player), Data.PlayerData.PlayerLevel, Question));
            Assert.Equal(["fox"], Finished);
        }
    }

    [Theory]
    [InlineData(StorageType.Cloud, "owl")]
    [InlineData(StorageType.Local, "koi")]
    public void A_conflict_waits_for_the_player_even_beyond_a_kill(StorageType choice, string kept)
    {
        using var world = new CloudWorld();
        world.Open("a");
        world.Finish("owl");
        var ofOtherPhone = Data.GetLocalData();
        world.Open("b");
        world.Finish("koi");
        world.Store(Packed(ofOtherPhone));

        Assert.False(world.Save());
        world.Seconds(130);
        world.Kill();
        world.Open("b");
        Assert.False(world.Save());
        Assert.Equal(["owl"], world.FinishedInCloud());

        Question!.SetResult(choice);
        world.Settle();
        Assert.True(world.Save());
        world.Open("b");
        Assert.Null(Question);
        Assert.Equal([kept, kept], [.. Finished, .. world.FinishedInCloud()]);
    }

    [Fact]
    public void A_choice_between_two_players_is_asked_again_once_though_the_kit_starts_after_the_look_up()
    {
        using var world = AskWhichPlayerToBe();

        var kit = new LateKit();
        world.SwitchOn("b");
        Orl.AddInterface<ISocialSdk>(kit);
        world.Start();
        world.Settle();
        kit.IsInitialized = true;
        world.Settle();
        Assert.NotNull(Question);
        Question.SetResult(StorageType.Local);
        world.Settle();

        Assert.Null(Question);
        Assert.Equal(["koi"], Finished);
    }

    [Fact]
    public void A_save_that_was_overtaken_leaves_the_newer_record_in_the_cloud()
    {
        using var world = new CloudWorld();
        world.Open("a");
        var (isFirst, held) = (true, new TaskCompletionSource());
        world.Wire = async (request, send) =>
        {
            if (request.Address.EndsWith("cloud_version/create", StringComparison.Ordinal) && Interlocked.Exchange(ref isFirst, false)) await held.Task;
            return send();
        };
        var first = Manager.Save();
        world.Settle();
        world.Finish("fox");
        Assert.True(world.Save());

        held.SetResult();
        world.Run(first);
        Assert.Equal(["fox"], world.FinishedInCloud());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_picture_that_was_not_sent_yet_waits_under_its_own_name_and_stays_here_while_it_cannot(bool isCloudInReach)
    {
        using var world = new CloudWorld();
        world.Open("a");
        world.Finish("fox");
        world.SignIn("hazel");
        world.Save();
        world.Open("b");
        world.Finish("fox", "koi");
        world.SignIn("robin");
        world.Save();
        world.Open("c");
        world.SignIn("hazel");
        world.Settle();
        Assert.Equal(["fox"], Finished);

        world.Finish("owl");
        var hazel = Player;
        if (!isCloudInReach)
            world.Wire = (request, send) => Task.FromResult(request.Address.Contains("_value") && request.Headers[0].Value == hazel.Id
                ? WebResponse.Failed(WebResult.ConnectionError, "The wire is cut.") : send());
        LibraryWorld.Get<IFacebookAuthLogin>().SignOut();
        world.SignIn("robin");
        world.Seconds(20);
        Assert.Contains("owl", isCloudInReach ? FinishedIn(new DataPacker().Unzip(world.Stored(hazel))) : Finished);
        Assert.Equal(isCloudInReach, Question is null);
    }

    [Fact]
    public void Whoever_has_chosen_another_players_record_is_not_asked_again()
    {
        using var world = AskWhichPlayerToBe();
        Question!.SetResult(StorageType.Cloud);
        world.Settle();
        Assert.Null(Question);
        Assert.Equal(["fox"], Finished);
    }

    [Fact]
    public void Whoever_answers_otherwise_after_a_kill_gets_the_other_record()
    {
        using var world = AskWhichPlayerToBe();
        Question!.SetResult(StorageType.Local);
        world.Settle(frames: 3);
        world.Kill();

        world.Open("b");
        Question!.SetResult(StorageType.Cloud);
        world.Settle();
        world.Save();
        Assert.Equal(["fox"], world.FinishedInCloud());
    }

    [Fact]
    public void A_sign_in_during_a_load_brings_the_new_players_record()
    {
        using var world = new CloudWorld();
        world.Open("a");
        world.Finish("fox");
        world.SignIn("hazel");
        world.Save();
        world.Open("b");

        var isFirst = true;
        world.Wire = (request, send) => request.Address.Contains("get_value") && Interlocked.Exchange(ref isFirst, false)
            ? new TaskCompletionSource<WebResponse>().Task : Task.FromResult(send());
        Manager.Load();
        world.SignIn("hazel");
        world.Settle(80);

        Assert.Equal(["fox"], Finished);
    }

    [Theory]
    [InlineData("""{"status":"key_not_exists"}""", OrvaneCloudLoadStatus.EmptyData, "old", "old record")]
    [InlineData("""{"status":"up_to_date","version":"old"}""", OrvaneCloudLoadStatus.CurrentDataUpToDate, "old", "old record")]
    [InlineData("""{"status":"ok","version":"new","value":"PACKED"}""", OrvaneCloudLoadStatus.NewDataLoaded, "new", "Grüße ✿")]
    [InlineData("""{"status":"ok","version":"new","value":""}""", OrvaneCloudLoadStatus.Error, "old", null)]
    [InlineData("""{"status":"OK","version":"new","value":"PACKED"}""", OrvaneCloudLoadStatus.Error, "old", null)]
    [InlineData("""{"status":"user_not_exists"}""", OrvaneCloudLoadStatus.Error, "old", null)]
    [InlineData("<html>", OrvaneCloudLoadStatus.Error, "old", null)]
    public void Answers_to_a_load(string answer, OrvaneCloudLoadStatus status, string version, string? data)
    {
        using var world = new LibraryWorld();
        using var storage = StorageThatIsAnswered(world, answer);
        var result = world.Host.Run(storage.Load());
        Assert.Equal((status, version, data), (result.Status, storage.CurrentSaveVersion, result.Data));
    }

    [Theory]
    [InlineData("record", """{"status":"ok","version":"new"}""", OrvaneCloudSaveStatus.SUCCESS, "new", null)]
    [InlineData("record", """{"status":"conflict","last_version":"new","last_value":"PACKED"}""", OrvaneCloudSaveStatus.CONFLICT, "new", "Grüße ✿")]
    [InlineData("record", """{"status":"conflict","last_version":"new","last_value":"?"}""", OrvaneCloudSaveStatus.ERROR, "old", null)]
    [InlineData("record", """{"status":"key_is_locked"}""", OrvaneCloudSaveStatus.ERROR, "old", null)]
    [InlineData("record", "<html>", OrvaneCloudSaveStatus.ERROR, "old", null)]
    [InlineData("", """{"status":"ok","version":"new"}""", OrvaneCloudSaveStatus.ERROR, "old", null)]
    public void Answers_to_a_save(string record, string answer, OrvaneCloudSaveStatus status, string version, string? ofCloud)
    {
        using var world = new LibraryWorld();
        using var storage = StorageThatIsAnswered(world, answer);
        var result = world.Host.Run(storage.Save(record));
        Assert.Equal((status, version, ofCloud), (result.Status, storage.CurrentSaveVersion, result.ConflictData?.newData));
        Assert.Equal(record.Length > 0, world.Host.Network.Requests.Count > 0);
    }

    [Fact]
    public void The_packer_answers_damage_with_a_text()
    {
        using var world = new LibraryWorld();
        var (packer, otherEntry) = (new DataPacker(), Zip.Archive("record", "other.json"));

        Assert.Equal("Grüße ✿", packer.Unpack(Convert.FromBase64String(Packed("Grüße ✿"))).Data);
        Assert.Equal((null, "Data is null or empty"), packer.Pack(""));
        Assert.Equal((null, "Zipped bytes are null or empty"), packer.Unpack([]));
        Assert.StartsWith("Unzipping exception: ", packer.Unpack(otherEntry).Error);
        Assert.All(["?", "AAAA", Convert.ToBase64String(otherEntry)], text => Assert.Matches(@"^Unzipping exception\w", packer.Unpack(text).Error));
    }

    [Fact]
    public void The_editors_store_refuses_a_save_over_a_version_that_it_has_not_seen()
    {
        using var world = new LibraryWorld();
        var player = new PlayerAuthorizationId("p", "");
        using var first = new OrvaneCloudStorageEditor(player);
        using var second = new OrvaneCloudStorageEditor(player);
        using var stranger = new OrvaneCloudStorageEditor(new PlayerAuthorizationId("q", ""));
        world.Host.Run(first.Save("one"));
        world.Host.Run(first.Save("two"));

        Assert.Equal("two", world.Host.Run(second.Save("three")).ConflictData?.newData);
        Assert.Equal(OrvaneCloudSaveStatus.SUCCESS, world.Host.Run(second.Save("three")).Status);
        Assert.Equal(("three", "3"), (world.Host.Run(first.Load()).Data, first.CurrentSaveVersion));
        Assert.Equal(OrvaneCloudLoadStatus.EmptyData, world.Host.Run(stranger.Load()).Status);
    }

    private static OrvaneCloudStorage StorageThatIsAnswered(LibraryWorld world, string answer)
    {
        world.Host.Network.Answer("_value", answer.Replace("PACKED", Packed("Grüße ✿")));
        new LastStoredVersionAndDataProvider("p").Set("old", "old record");
        return new OrvaneCloudStorage(new PlayerAuthorizationId("p", "secret"));
    }

    private sealed class LateKit : ISocialSdk
    {
        public bool IsInitialized { get; set; }
        public bool IsLoggedIn => IsInitialized;
        public bool LimitsEventUsage { get; set; }

        public void Initialize(Action onInitialized) { }

        public void ActivateApp() { }

        public void LogAppEvent(string name, float? valueToSum, IReadOnlyDictionary<string, string>? parameters) { }

        public void SetAdvertiserTrackingEnabled(bool isEnabled) { }
    }
}
