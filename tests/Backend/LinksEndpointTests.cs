/*
 * Posts JSON text to the offer and notification routes and checks who is let in and which offers a
 * game gets. A test names a key, and Post looks up its value in the shared BackendFixture and
 * sends it in the x-api-key header.
 */
namespace Orvane.Backend.Tests;

public class LinksEndpointTests(BackendFixture fixture) : IClassFixture<BackendFixture>
{
    private const string Offers = "/api/v1/cross_promo/get_offer";
    /// <summary>
    /// This stops in the middle of the JSON: each use adds the array of offers and the closing
    /// brace.
    /// </summary>
    private const string Nobody = """{"player_data":{"player_id":"","game_id":"com.orvanedale.jigsaw"},"available_offers":""";

    /// <summary>
    /// The first two rows differ only in the key, so the 401 comes from it alone. The third has the
    /// right key and fails by its guessed credential.
    /// </summary>
    [Theory]
    [InlineData(Offers, "CROSS_PROMO_API_KEY", Nobody + "[]}", 200)]
    [InlineData(Offers, "OTHER", Nobody + "[]}", 401)]
    [InlineData(Offers, "CROSS_PROMO_API_KEY", """{"player_data":{"player_id":"p","player_credential":"guess","game_id":"g"}}""", 401)]
    [InlineData(Offers, "CROSS_PROMO_API_KEY", Nobody + "[7]}", 400)]
    [InlineData(Offers, "CROSS_PROMO_API_KEY", "[", 400)]
    [InlineData("/api/v1/notification/register_token", "PUSH_MESSAGES_API_KEY", """{"messaging_token":"t"}""", 401)]
    [InlineData("/api/v1/notification/send", "OTHER", """{"title":"t"}""", 401)]
    public async Task Strangers_and_nonsense_are_refused(string route, string key, string body, int status)
    {
        using var response = await Post(route, key, body);

        Assert.Equal(status, (int)response.StatusCode);
    }

    [Fact]
    public async Task A_game_is_offered_each_of_its_sisters_and_never_itself()
    {
        using var response = await Post(Offers, "CROSS_PROMO_API_KEY", Nobody + """[{"placement_id":"HomeTab","offers":[{"offer_type":"BigTileAppOpener"}]}]}""");

        var answer = System.Text.Json.Nodes.JsonNode.Parse(await response.Content.ReadAsStringAsync(TestContext.Current.CancellationToken))!;
        // Only the last part of each dotted id is compared, in sorted order, so the order of the
        // offers does not count. The asking game, jigsaw, is missing from the list.
        Assert.Equal(
            ["blockjigsaw", "coloring", "crossstitch", "diamond"],
            answer["offers"]![0]!["available_offers"]!.AsArray().Select(offer => ((string)offer!["target_game_id"]!).Split('.')[^1]).Order());
    }

    private async Task<HttpResponseMessage> Post(string route, string key, string body)
    {
        // The body goes out as plain text and not through a serializer, so that broken JSON such
        // as "[" can be sent too.
        using var request = new HttpRequestMessage(HttpMethod.Post, route) { Content = new StringContent(body, null, "application/json") };
        request.Headers.Add("x-api-key", fixture.Keys[key]);
        return await fixture.Client.SendAsync(request, TestContext.Current.CancellationToken);
    }
}
