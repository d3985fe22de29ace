using Orvane.Content;
using Orvane.Content.Format;
using Orvane.Engine;

namespace Orvane.Game.Tests.Content;

public class CatalogueTests
{
    private const string Document = """
        { "categories": [
          { "id": "old", "release_date": "05.02.2026", "type": "Normal", "loading_color": "ff8000", "arts": [
              { "id": "a1", "zip_file_version": "4", "spots_count": 120, "lock_type": "LockedByAd", "experience": 75 },
              { "id": "../a2", "zip_file_version": 1 },
              { "id": "a3", "lock_type": "9", "loading_color": "red" } ] },
          { "id": "new", "release_date": "23.02.2026", "type": "event" },
          { "id": "tomorrow", "release_date": "02.03.2026", "type": "Normal" },
          { "id": "tomorrow2", "release_date": "02.03.2026", "type": "WelcomePack" },
          { "id": "later", "release_date": "09.03.2026", "type": "Normal" },
          { "id": "hidden", "release_date": "09.03.2044", "type": "Hidden" },
          { "id": "premium", "release_date": "05.02.2026", "type": "Normal", "is_premium_only": "0" },
          { "id": "undated", "release_date": "soon", "type": "Normal" },
          { "id": "/etc", "release_date": "05.02.2026", "type": "Normal" },
          { "id": "unknown", "release_date": "05.02.2026", "type": "Seasonal" },
          { "id": "huge", "release_date": "05.02.2026", "type": "99999999999" },
          { "id": "future", "release_date": "05.02.2026", "type": "7" },
          { "id": "dly_gal_03_2026", "type": "Daily", "arts": [ { "id": "dly_pic_01_03_2026" }, { "id": "dly_pic_02_03_2026" }, { "id": "dly_pic_32_03_2026" } ] },
          { "id": "dly_gal_04_2026", "type": "Daily" },
          { "id": "dly_gal_05_2026", "type": "Daily" },
          { "id": "dly_gal", "type": "Daily" }
        ], "welcome_pack_id": "tomorrow2" }
        """;

    [Fact]
    public void One_document_gives_the_whole_library_and_what_it_shows_and_bad_entries_cost_only_themselves()
    {
        using var world = new ContentWorld();
        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", Document);
        world.LoadCatalogue();

        var (entire, visible) = (ContentWorld.Catalogue.Entire, ContentWorld.Catalogue.Visible);
        Assert.Equal("old new tomorrow tomorrow2 later hidden premium dly_gal_03_2026 dly_gal_04_2026 dly_gal_05_2026", Ids(entire.Collections));
        Assert.Equal("old new tomorrow tomorrow2 hidden premium", Ids(visible.NormalAndEventCollections));
        Assert.Equal("dly_gal_04_2026 dly_gal_03_2026", Ids(visible.DailyCollections));
        Assert.NotNull(visible.GetCollection("dly_gal_05_2026"));
        Assert.Equal(["dly_pic_02_03_2026", "dly_pic_01_03_2026"], visible.GetCollection("dly_gal_03_2026")!.GetArtsIDs());
        Assert.Equal(["dly_pic_01_03_2026", "dly_pic_02_03_2026"], entire.GetCollection("dly_gal_03_2026")!.GetArtsIDs());

        Assert.Equal(["a1", "a3"], visible.GetCollection("old")!.GetArtsIDs());
        var art = visible.GetArt("a1")!;
        Assert.Equal((4, 120, 75, ArtLockedType.LockedByAd), (art.ConentVersion, art.SpotsCount, art.Exp, art.GetLockType()));
        Assert.Equal((null, ArtLockedType.Dynamic), (visible.GetArt("a3")!.Exp, visible.GetArt("a3")!.GetLockType()));
        Assert.Equal("new", string.Join(' ', entire.NormalAndEventCollections.Where(collection => collection.IsNew()).Select(collection => collection.Id)));
        Assert.True(visible.GetCollection("premium")!.IsPremium());

        var today = visible.GetArt("dly_pic_01_03_2026")!;
        Assert.True(today.IsDailyForToday(new DateTime(2026, 3, 1, 23, 0, 0)) && today.IsDailyForFuture(new DateTime(2026, 2, 28)));
    }

    [Theory]
    [InlineData("}{ nonsense")]
    [InlineData("""{ "message": "Please sign in to use this network." }""")]
    public void Nonsense_does_not_replace_a_good_catalogue(string answer)
    {
        using var world = new ContentWorld();
        Files.Write(ContentWorld.FileOf("ContentConfigV17.json"), Document);
        world.Network.Answer("ContentConfigV17.json", answer);
        world.LoadCatalogue();

        Assert.Equal(6, ContentWorld.Catalogue.Visible.NormalAndEventCollections.Count);
    }

    [Fact]
    public void The_first_start_without_a_connection_fills_the_library_as_soon_as_there_is_one()
    {
        using var world = new ContentWorld(isOnline: false);
        world.LoadCatalogue();
        Assert.Empty(ContentWorld.Catalogue.Visible.Collections);
        var changes = 0;
        ContentWorld.Catalogue.Visible.NormalAndEventCollections.OnChanged += new EventsHandler().Create(() => changes++);

        world.Host.Seconds(10);
        Assert.Equal(0, changes);
        world.Network.Answer("ContentConfigV17.json", Document);
        world.Host.Until(() => changes > 0);

        Assert.Equal(6, ContentWorld.Catalogue.Visible.NormalAndEventCollections.Count);
        Assert.DoesNotContain("categories", File.ReadAllText(ContentWorld.FileOf("ContentConfigV17.json")));
    }

    [Theory]
    // What lies on the device from an earlier start, and what the server answers now.
    [InlineData("""{ "old": 1 }""", """{ "new": 1 }""", "new")]
    [InlineData("""{ "old": 1 }""", null, "old")]
    [InlineData(null, null, null)]
    [InlineData(null, "no JSON", null)]
    public void Tags_are_those_downloaded_last(string? kept, string? served, string? expected)
    {
        using var world = new ContentWorld(
            """{ "TagsInCollectionMenu": [{ "name": "Default", "weight": 100, "isEnabled": true, "dynamicUnfinishedTagIsEnabled": true }] }""");
        if (kept is not null) Files.Write(ContentWorld.FileOf("tags.json"), kept);
        if (served is not null) world.Network.Answer("tags.json", served);

        var provider = new TagsConfigProvider();
        world.Host.Run(provider.DownloadData());

        Assert.Equal(expected, provider.GetTagsData().GetValueOrDefault()?.Keys.Single());
    }

    [Fact]
    public void The_document_is_written_as_it_was_read_and_older_ones_can_be_brought_up_to_date()
    {
        using var game = new TestGame();
        var model = ContentImporter.Import(Document);
        var written = Orvane.Content.Format.ContentParser.ParseToJSON(model).ToString();
        Assert.Equal(written, Orvane.Content.Format.ContentParser.ParseToJSON(ContentImporter.Import(written)).ToString());
        Assert.StartsWith(
            """{"categories":[{"id":"old", "release_date":"05.02.2026", "type":"Normal", "is_premium_only":"false", "event_length_in_days":"0", "loading_color":"#FF8000FF", "arts":[{"id":"a1", "zip_file_version":"4", "spots_count":"120", "loading_color":"#FFFFFFFF", "lock_type":"LockedByAd", "experience":"75"}""",
            written);

        var older = ContentImporterOld.Import("""{ "welcomePack": "w", "categories": [ { "id": "x", "isForEvent": true, "arts": [ { "id": "a", "spotsCount": 3 } ] } ] }""");
        Assert.Equal((CategoryType.Event, 3, "w"), (older.categories[0].type, older.categories[0].arts[0].spotsCount, older.welcomePackGalleryID));
        Assert.Equal(1, ContentImporterOld.Import(ContentParserOld.ParseToJSON(older).ToString()).categories.Count(category => category.type == CategoryType.Event));
        Assert.Empty(ContentImporter.Import("no JSON").categories);
    }

    private static string Ids(ContentCollections collections) => string.Join(' ', collections.Select(collection => collection.Id));
}
