using System.Net;

namespace Orvane.Backend.Tests;

public class AnalyticsEndpointTests(BackendFixture backend) : IClassFixture<BackendFixture>
{
    private const string Event = """{"category":"<b>Link","eventNumberFromAppInstall":"7","eventTime":"2026-03-02T12:00:00.0000000Z"}""";

    [Theory]
    [InlineData("""{"access_token":"wrong","gameId":"g","userId":"u","eventPack":{"events":[]}}""", HttpStatusCode.Unauthorized)]
    [InlineData("""{"access_token":"TOKEN","gameId":"g","userId":"u","eventPack":{"events":[1]}}""", HttpStatusCode.BadRequest)]
    [InlineData("""{"access_token":"TOKEN"}""", HttpStatusCode.BadRequest)]
    [InlineData("[{", HttpStatusCode.BadRequest)]
    public async Task What_is_no_pack_of_ours_is_refused(string pack, HttpStatusCode status) => Assert.Equal(status, await Post(pack));

    [Fact]
    public async Task The_page_shows_an_event_once_and_not_its_markup()
    {
        var pack = $$$"""{"access_token":"TOKEN","gameId":"g","userId":"u","eventPack":{"events":[{{{Event}}}]}}""";
        Assert.Equal([HttpStatusCode.OK, HttpStatusCode.OK], [await Post(pack), await Post(pack)]);

        var page = await backend.Client.GetStringAsync(backend.Options.EventsPage(backend.Backend.HostAndPort) + "&filter=link", TestContext.Current.CancellationToken);

        Assert.Equal(2, page.Split("&lt;b&gt;Link").Length);
    }

    [Theory]
    [InlineData("/analytics")]
    [InlineData("/analytics.json?key=guessed")]
    public async Task Events_are_shown_only_to_who_has_the_key(string path) =>
        Assert.Equal(HttpStatusCode.Unauthorized, (await backend.Client.GetAsync(path, TestContext.Current.CancellationToken)).StatusCode);

    private async Task<HttpStatusCode> Post(string pack)
    {
        using var content = new StringContent(pack.Replace("TOKEN", backend.Keys["ANALYTICS_TOKEN"].ToLowerInvariant()));
        return (await backend.Client.PostAsync("/analytics", content, TestContext.Current.CancellationToken)).StatusCode;
    }
}
