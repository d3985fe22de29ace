using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Game.Tests.Content;

public class PlayerDataStorageTests
{
    private const string Plain = "CLOUD_DATA";
    private const string Zipped = "ZIPPED_LOCAL_PLAYER_DATA";

    [Theory]
    [InlineData(null, null, "")]
    [InlineData("old", null, "old")]
    [InlineData(null, "new", "new")]
    [InlineData("old", "new", "old")]
    [InlineData("old", "damaged", "old")]
    public void What_older_versions_stored_is_moved_once(string? plain, string? zipped, string expected)
    {
        using var world = new LibraryWorld();
        if (plain is not null) Preferences.SetText(Plain, plain);
        if (zipped is not null) Preferences.SetText(Zipped, zipped == "damaged" ? "AAAA" : ZippedPrefsAccess.GetProcessedDataToSave(zipped));

        using var factory = new RawDataAccessFactory();
        using var access = factory.Create();
        Assert.Equal(expected, access.Get());
        Assert.False(Preferences.Has(Plain));
        if (plain is not null && zipped is not null) Assert.Contains(TestGame.Logged(LogSeverity.Error), text => text == "Main and legacy player data accesses are not empty");
    }

    [Fact]
    public void The_latest_save_counts_also_when_an_earlier_one_is_still_being_packed()
    {
        using var world = new LibraryWorld();
        using var access = new ZippedPrefsAccess();
        var first = access.SaveLater(new JsonObject { ["number"] = 1 });
        access.Save("2");
        world.Host.Run(first);
        Assert.Equal("2", access.Get());

        var stored = "";
        world.Host.Run(access.SaveLater(new JsonObject { ["number"] = 3 }, data => stored = data));
        Assert.Equal("""{"number":3}""", access.Get());
        Assert.Equal(Preferences.GetText(Zipped), stored);
    }

    [Fact]
    public void A_burst_of_changes_is_written_at_its_begin_and_a_second_later()
    {
        using var world = new LibraryWorld();
        var manager = LibraryWorld.Get<IPlayerDataManager>();
        world.Host.Until(() => manager.GetLocalData().Length > 0);
        world.Host.Seconds(3);
        var writes = 0;
        var stored = manager.GetLocalData();
        for (var frame = 0; frame < 150; frame++)
        {
            if (frame < 30) manager.PlayerData.PlayerExp++;
            world.Host.Frame();
            // What is packed beside the frames takes real time, and the frames of a test take none.
            while (Jobs.UnderWay > 0) Thread.Sleep(0);
            if (manager.GetLocalData() == stored) continue;

            stored = manager.GetLocalData();
            writes++;
        }

        Assert.Equal(2, writes);
        Assert.Equal("30", JsonNode.Parse(stored)["PLAYER_EXP_KEY"].Value);

        manager.PlayerData.PlayerExp = 40;
        manager.SaveLocalData();
        Assert.Equal("40", JsonNode.Parse(manager.GetLocalData())["PLAYER_EXP_KEY"].Value);
    }

    [Fact]
    public void The_record_is_stored_before_the_system_may_end_the_program()
    {
        using var world = new LibraryWorld();
        var manager = LibraryWorld.Get<IPlayerDataManager>();
        world.Host.Seconds(3);
        manager.PlayerData.PlayerLevel = 5;
        LibraryWorld.Get<IApplicationEvents>().OnApplicationUnFocused.Invoke();
        Assert.Equal("5", JsonNode.Parse(manager.GetLocalData())["PLAYER_LEVEL_KEY"].Value);
        Assert.Contains(TestGame.Logged(LogSeverity.Fatal), text => text.StartsWith("PlayerDataSaver data doesn't match last saved MD5."));

        manager.PlayerData.PlayerLevel = 6;
        LibraryWorld.Get<IApplicationEvents>().OnApplicationPaused.Invoke();
        Assert.Equal("6", JsonNode.Parse(manager.GetLocalData())["PLAYER_LEVEL_KEY"].Value);
    }

    [Fact]
    public void A_save_that_fails_is_tried_again()
    {
        using var world = new LibraryWorld();
        using var record = new PlayerDataFacade("", fullyCreated: true);
        var access = new FailingAccess { Failures = 2 };
        using var saver = new PlayerDataSaver(record, access);
        world.Host.Seconds(4);
        Assert.Equal("", access.Stored);
        Assert.True(record.NeedsSave);
        world.Host.Seconds(12);
        Assert.NotEqual("", access.Stored);
        Assert.False(record.NeedsSave);
    }

    [Fact]
    public void A_clock_that_is_set_back_does_not_stop_the_saving()
    {
        using var world = new LibraryWorld();
        using var record = new PlayerDataFacade("", fullyCreated: true);
        var access = new FailingAccess();
        using var saver = new PlayerDataSaver(record, access);
        world.Host.Frames(2);
        world.Host.UtcNow -= TimeSpan.FromDays(1);

        record.PlayerExp = 7;
        world.Host.Seconds(2);

        Assert.Equal("7", JsonNode.Parse(access.Stored)["PLAYER_EXP_KEY"].Value);
    }

    [Fact]
    public void The_last_good_record_takes_the_place_of_an_unreadable_one()
    {
        using var world = new LibraryWorld();
        Preferences.SetText(Zipped, ZippedPrefsAccess.GetProcessedDataToSave("""{"PLAYER_LEVEL_KEY":12}"""));
        new PlayerDataManager().Dispose();
        Preferences.SetText(Zipped, "no archive");

        Assert.Equal(12, LibraryWorld.Get<IPlayerDataManager>().PlayerData.PlayerLevel);
    }

    [Theory]
    [InlineData("no archive")]
    [InlineData("no JSON")]
    [InlineData("""{"PLAYER_LEVEL_KEY":"high"}""")]
    public void An_unreadable_record_is_kept_aside_and_the_game_goes_on(string damaged)
    {
        using var world = new LibraryWorld();
        var stored = damaged == "no archive" ? damaged : ZippedPrefsAccess.GetProcessedDataToSave(damaged);
        Preferences.SetText(Zipped, stored);
        var manager = LibraryWorld.Get<IPlayerDataManager>();
        Assert.Equal(1, manager.PlayerData.PlayerLevel);
        manager.SaveLocalData();
        Assert.Equal(stored, Preferences.GetText(Zipped + ".damaged"));
        Assert.NotEqual("", manager.GetLocalData());
        Assert.Contains(TestGame.Logged(LogSeverity.Fatal), text => text.StartsWith("The player's record cannot be read."));
    }

    private sealed class FailingAccess : IRawDataAccess
    {
        public int Failures { get; set; }
        public string Stored { get; private set; } = "";

        public Task SaveLater(JsonObject document, OnPlayerDataSavingEnd? onEnd = null)
        {
            if (Failures-- > 0) throw new IOException("The disk is full.");

            Save(document.ToString(), onEnd);
            return Task.CompletedTask;
        }

        public void Save(string data, OnPlayerDataSavingEnd? onEnd = null) => Stored = data;
        public string Get() => Stored;
        public void Clear() => Stored = "";
        public void KeepAside() { }
        public void Dispose() { }
    }
}
