using System.Text.Json;

namespace Orvane.Backend.Tests;

public class FormerPicturesTests(BackendFixture fixture) : IClassFixture<BackendFixture>
{
    /// <summary>Also when the game is started again on a later day.</summary>
    [Theory]
    [InlineData(true, "2 2 4")]
    [InlineData(false, "4 4 4")]
    public async Task Who_has_played_before_finds_the_days_until_now_as_they_were(bool hasPlayed, string versions)
    {
        DateTime noon = new DateTime(2026, 12, 28, 12, 0, 0, DateTimeKind.Local).ToUniversalTime(), now = noon;
        var database = Path.Combine(fixture.Folder, $"{hasPlayed}.db");
        // As a version that knew only the former pictures has left it.
        if (hasPlayed) new Database(database).Transact(transaction => transaction.Execute("CREATE TABLE first_day AS SELECT 1 AS number, '2026-12-20' AS day"));

        foreach (var start in new[] { 0, 3 })
        {
            now = noon.AddDays(start);
            var options = new LocalBackendOptions { SampleFolder = fixture.Folder, ContentFolder = fixture.Folder, Keys = fixture.Keys, Database = new Database(database), Clock = () => now };
            var catalogue = JsonDocument.Parse(await options.Library.Get("coloring", "ContentConfigV17.json")).RootElement;
            var arts = catalogue.GetProperty("categories").EnumerateArray().SelectMany(collection => collection.GetProperty("arts").EnumerateArray())
                .ToDictionary(art => art.GetProperty("id").GetString()!, art => art.GetProperty("zip_file_version").GetInt32());

            Assert.Equal(versions, $"{arts["dly_pic_27_12_2026"]} {arts["dly_pic_28_12_2026"]} {arts["dly_pic_29_12_2026"]}");
        }
    }
}
