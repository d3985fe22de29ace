namespace Orvane.Backend.Tests;

public class FeaturedGalleryTests(BackendFixture fixture) : IClassFixture<BackendFixture>
{
    [Theory]
    [InlineData(true, """{"game_id":"app.jigsaw"}""", 200, """{"gallery_id":"far_away"}""")]
    [InlineData(true, """{"game_id":"app.other"}""", 200, """{"gallery_id":null}""")]
    [InlineData(true, """{"game_id":7}""", 400, null)]
    [InlineData(true, "[", 400, null)]
    [InlineData(false, """{"game_id":"app.jigsaw"}""", 401, null)]
    public async Task A_game_with_the_key_learns_its_gallery(bool hasKey, string question, int status, string? answer)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, "/api/v1/featured_gallery/get_featured_gallery") { Content = new StringContent(question) };
        request.Headers.Add("x-api-key", hasKey ? fixture.Keys["CROSS_PROMO_API_KEY"] : "guess");
        using var response = await fixture.Client.SendAsync(request, TestContext.Current.CancellationToken);

        Assert.Equal(status, (int)response.StatusCode);
        if (answer is not null) Assert.Equal(answer, await response.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
    }
}
