/*
 * Tests two small readers of outside data: the lookup of a banner's eCPM in the groups of a JSON
 * array, and the file name taken from the address of a house video.
 */
using Orvane.Engine.Json;

namespace Orvane.Services.Tests;

/// <summary>What is read from the makers' words about banners and the house video.</summary>
public class AdSourcesTests
{
    [Theory]
    [InlineData("a", 1f)]
    [InlineData("free", 0f)]
    [InlineData("A", null)]
    [InlineData("plain", null)]
    [InlineData("priceless", null)]
    public void A_banner_is_worth_what_its_first_entry_in_a_group_says(string placement, float? ecpm)
    {
        // The first match wins, so "a" is worth 1 and not 2. A price of 0 is a valid answer, but a
        // missing one throws, as do an item outside "entries" and a name in another case.
        var banners = JsonNode.Parse("""
            [{ "placement_id": "plain", "ecpm": 3 },
             { "entries": [{ "placement_id": "priceless" }, { "placement_id": "a", "ecpm": 1 }] },
             { "entries": [{ "placement_id": "a", "ecpm": 2 }, { "placement_id": "free", "ecpm": 0 }] }]
            """).AsArray;
        float Find() => new BannerECPMInfoProvider().ProvideECPMInfoForPlacement(banners, placement).ECPM;

        if (ecpm is null) Assert.Throws<ECPMNotFoundException>(() => Find());
        else Assert.Equal(ecpm, Find());
    }

    /// <summary>
    /// Slashes in the query do not count, so the first address gives "a.avi". An empty last part,
    /// ".." or backslashes give null.
    /// </summary>
    [Theory]
    [InlineData("https://host/films/a.avi?next=/b/c#d", "a.avi")]
    [InlineData("https://host/films/", null)]
    [InlineData("https://host/..", null)]
    [InlineData(@"https://host/..\..\preferences.db", null)]
    public void The_house_video_cannot_be_written_outside_its_folder(string url, string? name) =>
        Assert.Equal(name, OrvaneRewardedDownloader.FileNameOf(url));
}
