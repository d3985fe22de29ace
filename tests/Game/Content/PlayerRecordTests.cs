using Orvane.Content;
using Orvane.Engine;

namespace Orvane.Game.Tests.Content;

public class PlayerRecordTests
{
    /// <summary>Reads a document and writes it again, without what each save sets anew.</summary>
    private static string RoundTrip(string document)
    {
        using var record = new PlayerDataFacade(document, fullyCreated: false);
        record.SetNewData(document);
        var written = record.SerializeToJson();
        Assert.Equal("2", written["CLOUD_FORMAT_VERSION"].Value);
        foreach (var key in new[] { "CLOUD_SAVE_ID", "CLOUD_FORMAT_VERSION", "SAVE_DATE_KEY" })
        {
            Assert.True(written.Has(key), key);
            written.Remove(key);
        }

        return written.ToString();
    }

    [Theory]
    [InlineData("", """{"USER_ID":"","USER_COUNTRY_TIER":{"COUNTRY_TIER_KEY":0,"ECONOMY_VERSION_KEY":0},"FIRST_INSTALL_TIME_KEY":"01/01/1970 00:00:00"}""")]
    [InlineData( // keys of every kind, and some that nobody knows
        """
        {"unknown":1,"USER_ID":"u","PLAYER_LEVEL_KEY":12,"PLAYER_EXP_KEY":30,"APP_VERSION_KEY":"1.2","WAS_FACEEBOK_PICTURE_GRANTED_KEY":true,
         "EXPERIMENT_VARIATION_KEY":3,"USER_COUNTRY_TIER":{"COUNTRY_TIER_KEY":2,"ECONOMY_VERSION_KEY":1},"PREMIUM_CURRENCY_KEY":[{"GUID_KEY":"g","AMOUNT_KEY":-50}],
         "HAS_USED_SOCIAL_INVITATION":true,"HAS_FIRST_INSTALL_TIME_KEY":true,"FIRST_INSTALL_TIME_KEY":"28/02/2025 23:59:58"}
        """,
        """{"USER_ID":"u","PLAYER_LEVEL_KEY":12,"PLAYER_EXP_KEY":30,"APP_VERSION_KEY":"1.2","WAS_FACEEBOK_PICTURE_GRANTED_KEY":true,"EXPERIMENT_VARIATION_KEY":3,"USER_COUNTRY_TIER":{"COUNTRY_TIER_KEY":2,"ECONOMY_VERSION_KEY":1},"PREMIUM_CURRENCY_KEY":[{"GUID_KEY":"g","AMOUNT_KEY":-50}],"HAS_USED_SOCIAL_INVITATION":true,"HAS_FIRST_INSTALL_TIME_KEY":true,"FIRST_INSTALL_TIME_KEY":"28/02/2025 23:59:58"}""")]
    [InlineData( // arts and collections of today, of older versions, and dailies of the oldest
        """
        {"ART_PROGRESSES_KEY":[{"ART_ID_KEY":"a","ART_CAT_ID_KEY":"c","NORMALIZED_PROGRESS_KEY":1,"NUMBER_OF_SOLD_KEY":3,"ART_FINISHED_MILLIS":1772366400123},
                               {"ART_ID_KEY":"b","ART_CAT_ID_KEY":"c","NORMALIZED_PROGRESS_KEY":"0.25","WAS_CLAIMED_KEY":"true"}],
         "CATEGORY_PROGRESSES_KEY":[{"CATEGORY_ID_KEY":"c","NEXT_ART_UNLOCK_TIME_KEY":"01/03/2026 10:00:00","PARTICIPATED_IN_EVENT_KEY":true,"UNLOCK_ORDER":0,"UNLOCK_TIME":"02/03/2026 10:00:00"},{"CATEGORY_ID_KEY":"f"}],
         "DAILY_CATEGORIES_PROGRESS_KEY":[{"CATEGORY_ID_KEY":"d","NEXT_ART_UNLOCK_TIME_KEY":"03/03/2026 10:00:00","WAS_BOUGHT_KEY":true,"ARTS_KEY":[{"ART_ID_KEY":"e","ART_CAT_ID_KEY":"d","NORMALIZED_PROGRESS_KEY":"NaN","ART_FINISHED_MILLIS":"NaN"}]}]}
        """,
        """{"USER_ID":"","ART_PROGRESSES_KEY":[{"ART_ID_KEY":"a","ART_CAT_ID_KEY":"c","NORMALIZED_PROGRESS_KEY":1,"WAS_FINISHED":true,"ART_FINISHED_MILLIS":1772366400123},{"ART_ID_KEY":"b","ART_CAT_ID_KEY":"c","NORMALIZED_PROGRESS_KEY":0.25,"WAS_CLAIMED_KEY":true},{"ART_ID_KEY":"e","ART_CAT_ID_KEY":"d"}],"CATEGORY_PROGRESSES_KEY":[{"CATEGORY_ID_KEY":"c","NEXT_ART_UNLOCK_TIME_KEY":"01/03/2026 10:00:00","WAS_GIVEN_KEY":true,"UNLOCK_ORDER":0,"UNLOCK_TIME":"02/03/2026 10:00:00"},{"CATEGORY_ID_KEY":"f","NEXT_ART_UNLOCK_TIME_KEY":"01/01/1970 00:00:00"},{"CATEGORY_ID_KEY":"d","NEXT_ART_UNLOCK_TIME_KEY":"03/03/2026 10:00:00","WAS_BOUGHT_KEY":true}],"USER_COUNTRY_TIER":{"COUNTRY_TIER_KEY":0,"ECONOMY_VERSION_KEY":0},"FIRST_INSTALL_TIME_KEY":"01/01/1970 00:00:00"}""")]
    public void A_document_is_written_as_it_was_read(string document, string written)
    {
        using var world = new LibraryWorld();
        Assert.Equal(written, RoundTrip(document));
        Assert.Equal(written, RoundTrip(written));
    }

    [Fact]
    public void Only_real_changes_make_a_record_dirty()
    {
        using var world = new LibraryWorld();
        using var record = new PlayerDataFacade("""{"CLOUD_FORMAT_VERSION":1}""", fullyCreated: true);
        Assert.Equal(1, record.CloudFormatVersion);
        record.OnSaved();
        var (dirtied, changed) = (0, 0);
        record.OnBecomeDirty += new EventSink(() => dirtied++);
        record.OnChanged += new EventSink(() => changed++);

        record.SaveDate = world.Host.UtcNow;
        record.PlayerLevel = record.PlayerLevel;
        Assert.False(record.NeedsSave);
        record.PlayerLevel++;
        record.ArtProgressPersistentInfos.Add(new ArtProgressPersistentInfo());
        record.ArtProgressPersistentInfos[0].WasBought = true;
        Assert.Equal((1, 3), (dirtied, changed));
        Assert.True(record.NeedsSave);
    }

    [Fact]
    public void An_art_that_was_finished_stays_so()
    {
        using var world = new LibraryWorld();
        var art = new ArtProgressPersistentInfo { NormalizedProgress = 0.999f };
        Assert.False(art.WasFinished);
        art.NormalizedProgress = 0.9999995f;
        art.NormalizedProgress = 0.5f;
        // A picture without anything to paint has no progress that could be stored.
        art.NormalizedProgress = float.NaN;
        Assert.Equal(0.5f, art.NormalizedProgress);
        Assert.True(art.WasFinished);
        Assert.False(art.IsFinished);
    }

    [Fact]
    public void A_document_that_cannot_be_read_changes_nothing()
    {
        using var world = new LibraryWorld();
        using var record = new PlayerDataFacade("""{"USER_ID":"u","PLAYER_LEVEL_KEY":7,"CLOUD_SAVE_ID":"id"}""", fullyCreated: true);
        var before = record.GetDataToSave();
        foreach (var damaged in new[]
        {
            "no JSON", "[]", """{"PLAYER_LEVEL_KEY":"many"}""", """{"PLAYER_LEVEL_KEY":9,"ART_PROGRESSES_KEY":5}""",
            """{"PLAYER_LEVEL_KEY":9,"FIRST_INSTALL_TIME_KEY":"soon"}""", """{"PLAYER_LEVEL_KEY":9,"CLOUD_FORMAT_VERSION":"x"}""",
        })
        {
            Assert.ThrowsAny<Exception>(() => record.SetNewData(damaged));
            Assert.Equal(before, record.GetDataToSave());
        }
    }

    [Fact]
    public void Each_start_completes_the_record()
    {
        using var world = new LibraryWorld();
        using (var first = new PlayerDataFacade("", fullyCreated: true))
        {
            Assert.Equal(new Orvane.Commons.DeviceMethods().GetDeviceID(), first.UserID);
            Assert.Equal(Device.ApplicationVersion, first.AppVersion);
            Assert.Equal(world.Host.UtcNow, first.FirstValidDateTimeDownloaded);
            Assert.True(LibraryWorld.Get<IFirstRunInfo>().IsFirstRun);
        }

        using var second = new PlayerDataFacade("""{"USER_ID":"known"}""", fullyCreated: true);
        Assert.Equal("known", LibraryWorld.Get<IUserIdProvider>().GetUserId());
        Assert.False(LibraryWorld.Get<IFirstRunInfo>().IsFirstRun);
    }

    [Fact]
    public void An_older_month_of_dailies_is_written_with_its_arts()
    {
        using var world = new LibraryWorld();
        using var month = new DailyCollectionPersistentInfo(Orvane.Engine.Json.JsonNode.Parse(
            """{"CATEGORY_ID_KEY":"d","WAS_UNLOCKED_BY_LEVEL":true,"UNLOCK_ORDER":3,"UNLOCK_TIME":"02/03/2026 10:00:00","ARTS_KEY":[{"ART_ID_KEY":"a","ART_CAT_ID_KEY":"d"}]}"""));
        var changes = 0;
        month.OnChanged += new EventSink(() => changes++);
        month.Arts[0].WasClaimed = true;

        Assert.Equal(1, changes);
        Assert.False(month.WasUnlockedByLevel);
        Assert.Equal("""{"CATEGORY_ID_KEY":"d","ARTS_KEY":[{"ART_ID_KEY":"a","ART_CAT_ID_KEY":"d","WAS_CLAIMED_KEY":true}],"UNLOCK_ORDER":3,"UNLOCK_TIME":"02/03/2026 10:00:00"}""", month.SerializeToJson().ToString());
        using var copy = new DailyCollectionPersistentInfo(month);
        Assert.Equal("""{"CATEGORY_ID_KEY":"d","ARTS_KEY":[{"ART_ID_KEY":"a","ART_CAT_ID_KEY":"d","WAS_CLAIMED_KEY":true}],"UNLOCK_ORDER":3}""", copy.SerializeToJson().ToString());
    }
}
