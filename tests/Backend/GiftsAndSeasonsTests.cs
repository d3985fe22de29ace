using System.IO.Compression;
using System.Net.Http.Json;
using System.Text.Json.Nodes;

namespace Orvane.Backend.Tests;

public class GiftsAndSeasonsTests(BackendFixture fixture) : IClassFixture<BackendFixture>
{
    private static CancellationToken Token => TestContext.Current.CancellationToken;

    [Fact]
    public async Task A_gift_needs_the_right_key_and_is_listed_until_it_is_closed()
    {
        Assert.Equal(401, (await Ask("create", "GIFT_API_KEY", "forged")).Status);
        Assert.Equal(400, (await Ask("create", "GIFT_ADD_KEY", "")).Status);
        foreach (var (id, version) in new[] { ("z", 3), ("a", 0), ("new", 4) }) Assert.Equal(201, (await Ask("create", "GIFT_ADD_KEY", id, version)).Status);
        Assert.Equal((200, """{"data":{"z":"text","a":"text"}}"""), await Ask("list"));
        Assert.Equal((200, """{"data":{}}"""), await Ask("list", user: "other"));

        Assert.Equal(401, (await Ask("invalidate", "GIFT_API_KEY", "z")).Status);
        Assert.Equal(404, (await Ask("claim", "GIFT_API_KEY", "z", user: "other")).Status);
        Assert.Equal(200, (await Ask("invalidate", "GIFT_INVALIDATE_KEY", "z")).Status);
        Assert.Equal(200, (await Ask("claim", "GIFT_API_KEY", "a")).Status);
        Assert.Equal(200, (await Ask("claim", "GIFT_API_KEY", "a")).Status);
        Assert.Equal(409, (await Ask("create", "GIFT_ADD_KEY", "a")).Status);
        Assert.Equal((200, """{"data":{}}"""), await Ask("list"));
    }

    [Theory]
    [InlineData("08/12 00:00", "01/03 00:00", "2027-02-28", "08/12/2026 00:00 01/03/2027 00:00")]
    [InlineData("08/12 00:00", "01/03 00:00", "2027-03-01", "08/12/2027 00:00 01/03/2028 00:00")]
    [InlineData("08/03 00:00", "01/06 00:00", "2040-12-31", "08/03/2041 00:00 01/06/2041 00:00")]
    [InlineData("08/03/2020 00:00", "soon", "2040-12-31", "08/03/2020 00:00 soon")]
    public void An_event_without_a_year_gets_its_present_or_next_run(string start, string end, string today, string dated)
    {
        var gameEvent = new JsonObject { ["start_date"] = start, ["end_date"] = end };
        SeasonsEndpoint.Date(new JsonObject { ["gameEvents"] = new JsonArray(gameEvent) }, DateTime.Parse(today));
        Assert.Equal(dated, $"{gameEvent["start_date"]} {gameEvent["end_date"]}");
    }

    [Fact]
    public async Task Only_a_season_has_an_archive()
    {
        const string folder = "/events/com.orvanedale.game.events/com.orvanedale.jigsaw/Gameplay/V1/";
        using var zip = new ZipArchive(new MemoryStream(await fixture.Client.GetByteArrayAsync(folder + "winter_tales.zip", Token)));
        Assert.Equal(["background.png", "top.png", "icon.png"], zip.Entries.Select(entry => entry.FullName));
        using var other = await fixture.Client.GetAsync(folder + "green_room.zip", Token);
        Assert.Equal(404, (int)other.StatusCode);
    }

    private async Task<(int Status, string Text)> Ask(string what, string? key = null, string? gift = null, int version = 3, string user = "me")
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, "/api/v1/gifts/" + what);
        request.Content = JsonContent.Create(new { user_id = user, platform = "android", game_id = "jigsaw", gift_id = gift, data = "text", gift_version = version });
        if (key is not null) request.Headers.Add("x-api-key", fixture.Keys[key]);
        using var response = await fixture.Client.SendAsync(request, Token);
        return ((int)response.StatusCode, await response.Content.ReadAsStringAsync(Token));
    }
}
